import { ActiveReportCard, OpenClaimEntry } from '../core/backend/colision.service';
import { GruaInfo } from '../core/backend/grua.service';
import { fields, maybe, Read, text } from '../core/common/shapes';
import { storedKey } from '../core/stores/keys';
import { ActiveReportRecord } from './claim';
import { causeName, RepairCard } from './codes';
import { serviceOf } from './roadside-services';
import { Translate } from './status-text';

/** What the phone keeps of a claim's repair. */
const RepairSnapshot = fields({
  /** The stage's code; empty while the workshop has reported none. */
  escenario: maybe(text),
  fechaIngreso: text,
  /** The status line, as it was shown. */
  mensaje: text,
});
export type RepairSnapshot = Read<typeof RepairSnapshot>;

export const repairKey = (report: string) => storedKey(`dateLocal${report}`, RepairSnapshot);

/** An open claim as the home and the report list show it. */
export function reportCard(
  entry: OpenClaimEntry,
  record: ActiveReportRecord | null,
  repair: RepairSnapshot | null,
  gruaInfo: GruaInfo | null | undefined,
  translate: Translate,
): ActiveReportCard {
  const totalLoss = entry.pt ? translate('TAB1_MESSAGES.START_TOTAL_LOSS_PROCESS') : '';
  // In a repair the workshop's stage is the status, until the car is a total loss.
  const inRepair = (entry.pt && record?.textoPT) || totalLoss;
  return {
    ...entry,
    causa: causeName(entry.causa),
    tipo: serviceOf(entry.descripcionTipoAV) ?? entry.tipo,
    vehiculo: entry.vehiculo ?? '',
    isReparacion: entry.reparacion,
    reparacion: !repair
      ? RepairCard.none
      : repair.escenario === ''
        ? RepairCard.withoutStage
        : RepairCard.withStage,
    mensajeReparacion: repair?.mensaje || translate('TAB1_MESSAGES.REPAIR_STATUS'),
    mensaje: entry.reparacion ? inRepair : record?.mensaje || totalLoss,
    gruaInfo,
  };
}
