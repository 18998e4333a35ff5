import { inject, Injectable } from '@angular/core';
import { BackEnd, crm } from '../../core/backend/back-end';

/** The total-loss CRM's file of one report, as far as entering the procedure needs it. */
export interface TotalLossRecord {
  reporte: string;
  statusCrm: string;
  statusDescripcion: string;
  /** "RT" is a total theft. */
  tipoPT: string;
  isRobo: boolean;
  isPago: boolean;
  nombreAsegurado: string;
  /** "I" individual, "F" financed, "E" special account. */
  tipoPoliza: string;
}

@Injectable({ providedIn: 'root' })
export class PerdidaTotalService {
  private readonly backEnd = inject(BackEnd);

  /** The report's total-loss file; undefined when the CRM has none yet. */
  async getStatusReport(reporte: string, ejercicio: string): Promise<TotalLossRecord | undefined> {
    const reply = await this.backEnd.get<{ dataCRM?: TotalLossRecord | null } | null>(
      crm`consultareporte?reporte=${reporte}&ejercicio=${ejercicio}`,
    );
    return reply?.dataCRM ?? undefined;
  }
}

/** The year of a report, its 3rd and 4th digits. */
export const yearOf = (report: string) => report.slice(2, 4);
