import type { Page } from '@playwright/test';
import { tapMainButton } from '../taps.ts';
import type { Screen } from './index.ts';

const path = '/active-reports';

const detail = {
  path: '/reporte-historico',
  order: { customer: { policies: 1, claims: [{ state: 'attended' }] } },
} satisfies Screen;
const open = (page: Page) => page.getByRole('button', { name: /^(Ver detalle|View detail)/ }).tap();
const help = async (page: Page) => {
  await open(page);
  await page.locator('ion-segment-button').nth(1).tap();
};
const place = async (page: Page) => {
  await help(page);
  await page.locator('ion-radio').nth(2).tap();
  await page.locator('ion-input input').first().fill('Ana Ruiz');
  await tapMainButton(page);
  await page.locator('.map-marker').waitFor();
};

export default [
  {
    path,
    order: {
      customer: {
        policies: 1,
        claims: [
          { kind: 'collision', state: 'on the way' },
          { kind: 'roadside', state: 'ASIGNADO' },
          { kind: 'collision', state: 'legal' },
          { kind: 'collision', state: 'total loss' },
        ],
      },
    },
    store: {
      'reporteSinPoliza-04260000001': {
        reporte: '04260000001',
        poliza: 'SIN POLIZA',
        tipoReporte: 'Colisión',
        fechaLevantamientoReporte: '01/01/2100 10:30',
      },
      'repActivo-04260000001': { urlPage: '/seguir-ajustador' },
    },
  },
  { name: 'active-reports-none', path },
  {
    name: 'active-reports-failed',
    path,
    order: { fail: { path: 'tronco-comun', status: 500, always: true } },
  },
  { path: '/reporte-historico', order: { customer: { like: '5520000007' } } },
  {
    ...detail,
    name: 'claim-detail',
    act: async (page) => {
      await open(page);
      await page.locator('summary').first().tap();
    },
  },
  { ...detail, name: 'claim-detail-help', act: help },
  { ...detail, name: 'claim-detail-place', act: place },
  {
    ...detail,
    name: 'claim-detail-requested',
    act: async (page) => {
      await place(page);
      await tapMainButton(page);
      await page.locator('.notice h2').waitFor();
    },
  },
  {
    name: 'claim-detail-sent',
    path: '/detalle-historial?report=04260000110&alias=Coup%C3%A9&nombre=Ana',
    store: { 'repActivo-04260000110': { segundaAtencionEnviada: true } },
    act: (page) => page.locator('ion-segment-button').nth(1).tap(),
  },
] satisfies Screen[];
