import { inject, Injectable } from '@angular/core';
import { crm } from '../../core/backend/addresses';
import { BackEnd, BARE } from '../../core/backend/back-end';
import { fields, flag, maybe, Read, text } from '../../core/common/shapes';

/** The total-loss CRM's file of one report, as far as entering the procedure needs it. */
const TotalLossRecord = fields({
  reporte: text,
  statusCrm: text,
  statusDescripcion: text,
  /** "RT" is a total theft. */
  tipoPT: text,
  isRobo: flag,
  isPago: flag,
  nombreAsegurado: text,
  /** "I" individual, "F" financed, "E" special account. */
  tipoPoliza: text,
});
export type TotalLossRecord = Read<typeof TotalLossRecord>;

@Injectable({ providedIn: 'root' })
export class PerdidaTotalService {
  private readonly backEnd = inject(BackEnd);

  /** The report's total-loss file; undefined when the CRM has none yet. */
  async getStatusReport(reporte: string, ejercicio: string): Promise<TotalLossRecord | undefined> {
    const reply = await this.backEnd.get(
      crm`consultareporte?reporte=${reporte}&ejercicio=${ejercicio}`,
      maybe(fields({ dataCRM: maybe(TotalLossRecord) })),
      BARE,
    );
    return reply?.dataCRM ?? undefined;
  }
}

/** The year of a report, its 3rd and 4th digits. */
export const yearOf = (report: string) => report.slice(2, 4);
