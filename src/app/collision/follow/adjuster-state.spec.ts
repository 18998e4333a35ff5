import { ActiveReportRecord } from '../../claims/claim';
import { AdjusterState, adjusterState } from './adjuster-state';

it.each<[string | undefined, number, ActiveReportRecord, AdjusterState]>([
  ['1', 3, {}, 'expressChoice'],
  ['1', 4, {}, 'searching'],
  ['1', 4, { urlPage: '/ajuste-expres' }, 'elsewhere'],
  // An adjuster who is assigned after all ends the express adjustment.
  ['2', 4, { urlPage: '/ajuste-expres', claveAjustador: '7' }, 'connecting'],
  ['2', 4, { claveAjustador: '44444' }, 'untracked'],
  ['2', 5, {}, 'following'],
  ['2', 5, { urlPage: '/mapa-ajustador' }, 'elsewhere'],
  ['2', 6, { urlPage: '/llegada-ajustador' }, 'elsewhere'],
  [undefined, 1, { esAjustador: false }, 'glassGenerating'],
  [undefined, 1, { esAjustador: '' }, 'registered'],
  ['4', 2, { express: true }, 'expressChoice'],
  ['4', 2, { express: false }, 'theftAssigning'],
  ['4', 4, { express: true }, 'searching'],
])('kind %s at step %i with %o is "%s"', (expressColition, paso, fields, state) => {
  const record: ActiveReportRecord = { urlPage: '/seguir-ajustador', expressColition, paso };
  expect(adjusterState({ ...record, ...fields }, true)).toBe(state);
});

it('a claim without a place opens the map only when the home built its record', () => {
  expect(adjusterState({ expressColition: '2', paso: 5 }, false)).toBe('registered');
  expect(adjusterState({ expressColition: 'false', paso: 5 }, false)).toBe('following');
});
