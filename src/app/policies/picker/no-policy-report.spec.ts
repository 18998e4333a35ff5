/*
 * Checks the 12-hour limit and the kinds of report that `isRecentCollision` leaves out, with the
 * current time passed in.
 */
import { isRecentCollision } from './no-policy-report';

describe('isRecentCollision', () => {
  const now = new Date(2026, 2, 5, 9, 30).getTime();
  const collision = { poliza: 'SIN POLIZA', tipoReporte: 'Colisión' };

  // From 21:30 to 09:30 is exactly 12 hours, which still counts. The unreadable "??" gives NaN,
  // and a comparison with NaN is false.
  it.each([
    ['11 hours ago', '04/03/2026 22:30', true],
    ['12 hours ago', '04/03/2026 21:30', true],
    ['a minute more', '04/03/2026 21:29', false],
    ['without a date', undefined, true],
    ['with a date that is none', '??', false],
  ])('%s: %s', (_, fechaLevantamientoReporte, recent) => {
    expect(isRecentCollision({ ...collision, fechaLevantamientoReporte }, now)).toBe(recent);
  });

  it('leaves out other reports', () => {
    expect(isRecentCollision({ ...collision, tipoReporte: 'Cristales' }, now)).toBe(false);
    expect(isRecentCollision({ ...collision, poliza: '0010638965' }, now)).toBe(false);
    // Null stands for no report at all and must not throw.
    expect(isRecentCollision(null, now)).toBe(false);
  });
});
