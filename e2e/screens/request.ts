import type { Page } from '@playwright/test';
import { answer, DETAILS, goOn, toMap } from '../steps/report.ts';
import { toCheck, toDestination } from '../steps/request.ts';
import { answerAlert } from '../taps.ts';
import type { Screen } from './index.ts';

const tow = { path: '/reporte-grua', order: { customer: { policies: 1 } } };
const fuel = { ...tow, path: '/reporte-asistencia?asistencia=4' };

/** A screen as a draft resumes it. */
const resumed = (
  start: typeof tow,
  type: string,
  route: string,
  handedOver: object,
  act?: Screen['act'],
) => ({
  ...start,
  reaches: route,
  store: {
    [`reportDraft:${type}`]: {
      route,
      policyObject: { poliza: '10638965', inciso: '1', hasPolicy: true, ...handedOver },
      latitudOrigen: 19.4,
      longitudOrigen: -99.1,
      latitudDestino: 19.3,
      longitudDestino: -99.2,
    },
  },
  act: async (page: Page) => {
    await answerAlert(page, 'Continuar alta pendiente', 'Continuar');
    await page.locator('app-steps').waitFor();
    await act?.(page);
  },
});
const car = {
  descripcionAuto: 'NISSAN VERSA SENSE 2020',
  color: 'AZUL',
  placa: 'JKL016B',
  nombreAsegurado: 'ELENA RUIZ MORA',
};

export default [
  { ...tow, name: 'request: tow, origin', reaches: '/grua-ubicacion', act: toMap },
  {
    ...tow,
    name: 'request: tow, check',
    act: async (page) => {
      await toMap(page);
      await toDestination(page);
      await toCheck(page);
    },
  },
  {
    name: 'request: tow, details',
    ...resumed(tow, 'grua', '/grua-confirmar', car, (page) => answer(page, 'Acompañas', 'No')),
  },
  {
    name: 'request: tow, photos',
    ...resumed(tow, 'grua', '/grua-fotos', { tipoBeneficio: 'GRUA' }),
  },
  { ...fuel, name: 'request: fuel, start' },
  { ...fuel, name: 'request: fuel, place', reaches: '/asistencia-ubicacion', act: toMap },
  {
    ...fuel,
    name: 'request: fuel, details',
    reaches: '/asistencia-confirmar',
    act: async (page) => {
      await toMap(page);
      await goOn(page, DETAILS);
      await answer(page, 'litros', 'Sí, ¿cuántos?');
    },
  },
  ...[
    ['gasolina', 4, '/gasolina-fotos', 'GASOLINA'] as const,
    ['llanta', 2, '/llantas-fotos', 'LLANTAS'] as const,
    ['cerrajero', 3, '/cerrajero-fotos', 'LLAVES'] as const,
    ['corriente', 5, '/corriente-fotos', 'PASO_CORRIENTE'] as const,
  ].map(([type, key, route, tipoBeneficio]) => ({
    name: `request: ${type}, the service's own photo page`,
    ...resumed({ ...tow, path: `/reporte-asistencia?asistencia=${key}` }, type, route, {
      tipoBeneficio,
    }),
  })),
  { path: '/asistencia-fotos', name: 'request: photos by a link' },
] satisfies Screen[];
