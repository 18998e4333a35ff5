import type { Page } from '@playwright/test';
import { enter, fill, FINANCED_VEHICLE } from '../steps/total-loss.ts';
import { heading, pickRadio, tap } from '../taps.ts';
import type { Screen } from './index.ts';

const started = { proccesStatus: 'started' };

/** A screen that these buttons lead to from the claim's card, with the title that it shows. */
const reached = (
  name: string,
  like: string,
  local: Screen['local'],
  taps: (string | RegExp)[],
  title: string,
  more?: (page: Page) => Promise<unknown>,
): Screen => ({
  path: '/menu/tabs',
  name: `total-loss ${name}`,
  order: { customer: { like } },
  local,
  async act(page) {
    await enter(page);
    await page.waitForURL('/total-lost-advice');
    for (const button of taps) await tap(page, button);
    await heading(page, title).first().waitFor();
    await more?.(page);
  },
});

const open = '5570000000';
const financed = '5570000001';
const first = /Compártenos tus datos/;
const atVehicle = { ...started, formNext: 'thirdForm' };
const atTax = { ...started, formNext: 'secondForm' };
const atBank = { ...started, initialForm: 'completed' };

export default [
  reached('welcome', open, {}, [], 'Pérdida total'),
  reached('steps', '5570000004', started, [], 'Tu trámite de pago'),
  reached('summary', open, started, ['Datos del reporte'], 'Colisión'),
  reached('owner', open, started, [first], 'Registro'),
  reached('tax data', open, atTax, [first], 'Domicilio'),
  reached('tax guide', open, atTax, [first], 'Domicilio', async (page) => {
    await pickRadio(page, 'No');
    await heading(page, 'Importante').waitFor();
  }),
  reached('vehicle', open, atVehicle, [first], 'Datos del vehículo'),
  reached('plates help', open, atVehicle, [first, 'Placas'], 'Placas'),
  {
    ...reached(
      'plates letter',
      open,
      atVehicle,
      [first, 'Tramitar baja de placas'],
      'Carta para baja',
    ),
    reaches: '/si-baja-tramite',
  },
  {
    ...reached('disclaimer', open, atVehicle, [first, 'No tramitar baja de placas'], 'deslinde'),
    reaches: '/no-baja-tramite',
  },
  {
    ...reached('bank', open, atBank, [/Datos bancarios/], 'Método de pago', async (page) => {
      await fill(page, {
        RFC: 'x',
        'Número de cuenta': '1',
        'Confirma el número': '2',
        CLABE: '3',
      });
      await tap(page, 'Continuar');
    }),
    reaches: '/bank-data',
  },
  {
    ...reached('financed', financed, started, [first], 'Datos del vehículo', (page) =>
      fill(page, FINANCED_VEHICLE),
    ),
    reaches: '/financial-form-init',
  },
  { path: '/total-lost-advice', name: 'total-loss without a file' },
  { path: '/init-procedure', name: 'total-loss form without a file' },
  { path: '/tap-landing', name: 'total-loss landing' },
] satisfies Screen[];
