import { expect, type Page } from '@playwright/test';
import { answer, located, position } from '../steps/report.ts';
import { confirmKind, fillTheftDetails, startTheft } from '../steps/theft.ts';
import { tap } from '../taps.ts';
import type { Screen } from './index.ts';

const report = (name: string, act: (page: Page) => Promise<unknown>): Screen => ({
  name: `theft ${name}`,
  path: '/reporte-robo',
  order: { customer: { policies: 2 } },
  phone: { position },
  act,
});

const parked = async (page: Page) => {
  await startTheft(page, 'Robo total');
  await answer(page, '¿Dónde fue robado?', 'Estacionado');
  await answer(page, '¿Hay lesionados?', 'No');
};

export default [
  report('start', (page) => page.getByText('Elegir').first().waitFor()),
  report('kind', async (page) => {
    await tap(page, /^Elegir/);
    await page.locator('app-modal-tipo-robo').waitFor();
  }),
  { ...report('partial', (page) => startTheft(page, 'Robo parcial')), reaches: '/robo' },
  report('total', parked),
  report('confirmation', async (page) => {
    await parked(page);
    await tap(page, 'Continuar');
    await page.locator('app-modal-robo h2').waitFor();
  }),
  report('details', async (page) => {
    await parked(page);
    await confirmKind(page);
    await tap(page, 'Continuar');
  }),
  report('place', async (page) => {
    await parked(page);
    await confirmKind(page);
    await fillTheftDetails(page);
    await located(page);
  }),
  {
    name: 'theft hand-over',
    reaches: '/total-thief',
    path: '/active-reports',
    order: { customer: { like: '5570000020' } },
    async act(page) {
      await tap(page, /^Continuar/);
      await expect(page.getByText('aún no ha sido localizado')).toBeVisible();
    },
  },
  { name: 'theft folder', path: '/robo-localizado?report=04260000001' },
  {
    name: 'theft folder sent',
    path: '/robo-localizado?report=04260000001',
    store: { 'repActivo-04260000001-carpeta': 'enviada' },
  },
  ...[
    'modal-tipo-robo',
    'finding-vehicle',
    'located-car',
    'no-info-report',
    'robo-no-localizado',
  ].map((path) => ({ name: `theft ${path}`, path: `/${path}` })),
] satisfies Screen[];
