import { readDay } from '../../core/common/dates';

const HOURS = 3_600_000;

/**
 * A kept report was made without a policy, for a collision, in the last 12 hours; one without a date counts. Dates are
 * DD/MM/YYYY HH:mm.
 */
export function isRecentCollision(report: any, now = Date.now()): boolean {
  if (report?.poliza !== 'SIN POLIZA' || report.tipoReporte !== 'Colisión') return false;
  const text: string = report.fechaLevantamientoReporte;
  if (!text) return true;
  const [hours, minutes] = text.slice(-5).split(':');
  const made = readDay(text)?.setHours(Number(hours), Number(minutes)) ?? NaN;
  return now - made <= 12 * HOURS;
}
