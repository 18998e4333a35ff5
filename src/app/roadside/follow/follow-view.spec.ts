import { ActiveReportRecord } from '../../claims/claim';
import { FollowView, followView, helperOf } from './follow-view';

it.each<[ActiveReportRecord, FollowView]>([
  [{ expressColition: '1', fechaTerminoAjuste: null, cita: true }, 'express'],
  [{ expressColition: '1', paso: 3 }, 'assigning'],
  [{ cita: true, paso: 4 }, 'appointment'],
  [{ paso: 2 }, 'generating'],
  [{ paso: 2, claveAjustador: '7' }, 'registered'],
  [{ paso: 2, tipoReporte: 'gasolina' }, 'registered'],
  [{ paso: 4, claveAjustador: '44444' }, 'untracked'],
  [{ paso: 4, claveAjustador: '7', urlPage: '/mapa-grua' }, 'connecting'],
  [{ paso: 6, urlPage: '/llegada-grua' }, 'elsewhere'],
  [{ paso: 1, tipoReporte: ' ROBO TOTAL', urlPage: '/robo-localizado' }, 'elsewhere'],
  [{ paso: 1, tipoReporte: ' ROBO TOTAL', urlPage: '' }, 'finished'],
])('a request with %o is "%s"', (fields, view) => {
  expect(followView({ tipoReporte: 'grua', ...fields })).toBe(view);
});

it.each([
  ['cerrajero', 'DEX', 'proveedor'],
  ['llanta', 'WUNT', 'proveedor'],
  ['llanta', 'DEX', 'ajustador'],
])('"%s" sent by %s is brought by a %s', (tipoReporte, monitor, helper) => {
  expect(helperOf({ tipoReporte, monitor })).toBe(helper);
});
