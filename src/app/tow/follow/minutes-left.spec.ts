import { minutesLeft } from './minutes-left';

const TEN = '2026-03-05 10:00';

it.each([
  [TEN, '49', '10:03:20', 46],
  [TEN, '49', '10:03:30', 46],
  [TEN, '49', '10:48:40', 0],
  [TEN, '49', '10:53:20', 0],
  [TEN, 'pronto', '10:00:10', 0],
  ['ayer', '49', '10:03:20', undefined],
  [undefined, '49', '10:03:20', undefined],
])('assigned %s for %s minutes, at %s: %s', (fechaAsignacion, tiempoEstimadoArribo, time, left) => {
  const now = Date.parse(`2026-03-05T${time}`);
  expect(minutesLeft({ fechaAsignacion, tiempoEstimadoArribo }, now)).toBe(left);
});
