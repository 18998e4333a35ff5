import { ActiveReportCard, OpenClaimEntry } from '../core/backend/colision.service';
import { GruaInfo } from '../core/backend/grua.service';
import { ActiveReportRecord, causeName } from './claim';
import { Say, serviceOf } from './roadside';

/** What the phone keeps of a claim's repair, under `dateLocal<report>`. */
export interface RepairSnapshot {
  /** The stage's code; empty while the workshop has reported none. */
  escenario: string;
  fechaIngreso: string;
  /** The status line, as it was shown. */
  mensaje: string;
}

/** An open claim as the home and the report list show it. */
export function reportCard(
  entry: OpenClaimEntry,
  codigo: string | number,
  record: ActiveReportRecord | null,
  repair: RepairSnapshot | null,
  gruaInfo: GruaInfo | null | undefined,
  say: Say,
): ActiveReportCard {
  const totalLoss = entry.pt ? say('TAB1_MESSAGES.START_TOTAL_LOSS_PROCESS') : '';
  return {
    ...entry,
    codigo,
    causa: causeName(entry.causa),
    tipo: serviceOf(entry.descripcionTipoAV) ?? entry.tipo,
    vehiculo: entry.vehiculo ?? '',
    isReparacion: entry.reparacion,
    reparacion: !repair ? 2 : repair.escenario === '' ? 0 : 1,
    mensajeReparacion: repair?.mensaje || say('TAB1_MESSAGES.REPAIR_STATUS'),
    mensaje: entry.reparacion ? '' : record?.mensaje || totalLoss,
    gruaInfo,
  };
}
