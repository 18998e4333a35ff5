import { ActiveReportRecord } from '../../claims/claim';
import { readDate } from '../../core/common/dates';

/** Whole minutes until the provider's estimated arrival, never below 0; undefined without a time of assignment. */
export function minutesLeft(record: ActiveReportRecord, now: number): number | undefined {
  const assigned = readDate(record.fechaAsignacion);
  const estimate = Number(record.tiempoEstimadoArribo) || 0;
  return assigned && Math.max(0, Math.round(estimate - (now - Number(assigned)) / 60_000));
}
