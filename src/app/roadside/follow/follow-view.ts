import { ActiveReportRecord } from '../../claims/claim';
import { UNTRACKED_KEY } from '../../claims/flow/adjuster-lookup';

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
  /** The claim has gone on to the screen that its record names. */
  | 'elsewhere';

/** Who brings the help; undefined while the dispatch has not said. */
export function helperOf({ tipoReporte, monitor }: ActiveReportRecord) {
  if (tipoReporte === 'grua' || tipoReporte === 'cerrajero' || monitor === 'WUNT')
    return 'proveedor';
  return monitor == null ? undefined : 'ajustador';
}

export function followView(record: ActiveReportRecord): FollowView {
  const { claveAjustador, paso, urlPage } = record;
  if (record.expressColition === '1' && record.fechaTerminoAjuste === null) return 'express';
  if (record.cita) return 'appointment';
  if (paso && paso >= 5 && urlPage && urlPage !== '/seguir-asistencia') return 'elsewhere';
  if (!helperOf(record)) return 'registered';
  if (paso === 2 && !claveAjustador) return 'generating';
  if (paso === 3) return 'assigning';
  if (paso === 4) return claveAjustador === UNTRACKED_KEY ? 'untracked' : 'connecting';
  return 'registered';
}
