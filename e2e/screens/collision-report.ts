import type { Page } from '@playwright/test';
import { choosePolicy, located, photo, toDetails, toMap } from '../steps/report.ts';
import { answerAlert, tap } from '../taps.ts';
import type { Screen } from './index.ts';

const start = { path: '/reporte-colision', order: { customer: { policies: 1 } } };
const cardOnly = { ...start, order: { customer: { like: '5510000000' } }, phone: { photo } };
const sendCard = async (page: Page) => {
  await tap(page, 'Tarjeta de circulación');
  await page.locator('app-circulation-report img').waitFor();
  await tap(page, 'Enviar tarjeta');
  await page.getByText('Sí, son correctos').waitFor();
};

export default [
  { ...start, name: 'report: start' },
  { path: start.path, name: 'report: start without a policy' },
  {
    path: start.path,
    name: 'report: start after a collision without a policy',
    store: { 'reporteSinPoliza-04260000001': { poliza: 'SIN POLIZA', tipoReporte: 'Colisión' } },
    act: (page) => answerAlert(page, 'sin póliza', 'Llamar'),
  },
  {
    path: start.path,
    name: 'report: start without the list of policies',
    order: { fail: { path: 'polizas/telefono', status: 500, always: true } },
    act: (page) => answerAlert(page, 'Favor de intentarlo más tarde'),
  },
  {
    ...cardOnly,
    name: 'report: the policy of the circulation card',
    act: sendCard,
  },
  {
    ...cardOnly,
    name: 'report: the car typed in',
    act: async (page) => {
      await sendCard(page);
      await tap(page, 'No son correctos');
      await page.getByText('Ingresa los datos').waitFor();
    },
  },
  { ...start, name: 'report: place', reaches: '/colision-ubicacion', act: toMap },
  {
    ...start,
    name: 'report: place without a position',
    phone: { position: null },
    act: async (page) => {
      await choosePolicy(page);
      await page.getByText('No pudimos obtener').waitFor();
    },
  },
  {
    ...start,
    name: 'report: details with answers missing',
    act: async (page) => {
      await toDetails(page);
      await tap(page, 'Continuar');
    },
  },
  { path: '/colision-confirmar', name: 'report: details by a link' },
  {
    path: '/cambiar-ubicacion?report=04260000901',
    name: 'report: moving a collision',
    store: { 'repActivo-04260000901': { latitud: '19.42', longitud: '-99.16' } },
    act: located,
  },
  {
    path: '/editar-ubicacion?report=04260000901',
    name: 'report: moving roadside help',
    store: { 'reporte-nueva-ubicacion-04260000901': { lat: 19.42, lng: -99.16 } },
    act: (page) => page.locator('.map-marker').waitFor(),
  },
] satisfies Screen[];
