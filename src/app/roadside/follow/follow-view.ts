import { ActiveReportRecord } from '../../claims/claim';
import { Cause, Scenario, UNTRACKED_KEY } from '../../claims/codes';

/** Where a roadside claim stands between its request and the screen that follows its help. */
export type FollowView =
  | 'express'
  | 'appointment'
  /** Nothing happens until a message comes. */
  | 'registered'
  | 'generating'
  | 'assigning'
  | 'untracked'
  | 'connecting'
  | 'finished'
  | 'notAttended'
  | 'cancelled'
  /** The claim has gone on to the screen that its record names. */
  | 'elsewhere';

/** Who brings the help; undefined while the dispatch has not said. */
export function helperOf({ tipoReporte, monitor }: ActiveReportRecord) {
  if (tipoReporte === 'grua' || tipoReporte === 'cerrajero' || monitor === 'WUNT')
    return 'proveedor';
  return monitor == null ? undefined : 'ajustador';
}

const ENDED: Partial<Record<Scenario, FollowView>> = {
  [Scenario.finished]: 'finished',
  [Scenario.notAttended]: 'notAttended',
  [Scenario.cancelled]: 'cancelled',
};

export function followView(record: ActiveReportRecord): FollowView {
  const { claveAjustador, escenario, paso, urlPage } = record;
  // A message that came after the end has given the claim a step again.
  const ended = paso === null && escenario && ENDED[escenario];
  if (ended) return ended;
  if (record.expressColition === '1' && record.fechaTerminoAjuste === null) return 'express';
  if (record.cita) return 'appointment';
  if (paso && paso >= 5 && urlPage && urlPage !== '/seguir-asistencia') return 'elsewhere';
  // The page of an attended theft was left open: by now the car is looked for, or found.
  if (paso === 1 && record.tipoReporte === Cause.totalTheft)
    return urlPage ? 'elsewhere' : 'finished';
  if (!helperOf(record)) return 'registered';
  if (paso === 2 && !claveAjustador) return 'generating';
  if (paso === 3) return 'assigning';
  if (paso === 4) return claveAjustador === UNTRACKED_KEY ? 'untracked' : 'connecting';
  return 'registered';
}
