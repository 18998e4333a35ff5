import { inject, Injectable } from '@angular/core';
import { SecureStorageService } from '../../core/stores/secure-storage.service';

/** A report made without a policy: the server lists none of them, so the phone does, for a day. */
export interface NoPolicyReportEntry {
  reporte: string;
  poliza: 'SIN POLIZA';
  tipoReporte: string;
  /** "DD/MM/YYYY HH:mm" or ISO 8601. */
  fechaLevantamientoReporte: string;
}

const A_DAY = 24 * 60 * 60_000;

@Injectable({ providedIn: 'root' })
export class NoPolicyReports {
  private readonly store = inject(SecureStorageService);

  /** Those of the last 24 hours; older ones are forgotten. */
  async list(): Promise<NoPolicyReportEntry[]> {
    const listed: NoPolicyReportEntry[] = [];
    for (const name of await this.store.keys()) {
      if (!name.startsWith('reporteSinPoliza')) continue;
      const key = name as `reporteSinPoliza-${string}`;
      const entry = await this.store.getItem<NoPolicyReportEntry & { numReport?: string }>(key);
      if (entry?.poliza !== 'SIN POLIZA') continue;
      const { reporte = entry.numReport ?? '' } = entry;
      if (Date.now() - madeAt(entry) > A_DAY) await this.store.removeItem(key);
      else listed.push({ ...entry, reporte });
    }
    return listed;
  }
}

/** When it was made; NaN for a date that nobody can read: that report stays listed. */
export function madeAt({ fechaLevantamientoReporte: date = '' }: NoPolicyReportEntry): number {
  return Date.parse(date.replace(/^(\d\d)\/(\d\d)\/(\d{4}) (\d\d:\d\d)$/, '$3-$2-$1T$4'));
}
