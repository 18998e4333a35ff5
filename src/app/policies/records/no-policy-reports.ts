import { inject, Injectable } from '@angular/core';
import { readDate } from '../../core/common/dates';
import { anything, fields, maybe, numeric, oneOf, text } from '../../core/common/shapes';
import { storedKey } from '../../core/stores/keys';
import { SecureStorageService } from '../../core/stores/secure-storage.service';

/** A report made without a policy: the server lists none of them, so the phone does, for a day. */
export interface NoPolicyReportEntry {
  reporte: string;
  poliza: 'SIN POLIZA';
  tipoReporte: string;
  /** When it happened: "DD/MM/YYYY HH:mm" or ISO 8601. */
  fechaLevantamientoReporte: string;
}

const entryKey = (name: string) =>
  storedKey(
    name,
    fields({
      poliza: oneOf('SIN POLIZA'),
      reporte: text,
      numReport: text,
      tipoReporte: text,
      fechaLevantamientoReporte: text,
      /** When the report was sent, in ms; earlier versions of the app did not note it. */
      sentAt: maybe(numeric),
    }),
  );

/** False for a date that cannot be read: that report stays listed. */
const isOlder = (date: number | Date | undefined, hours: number) =>
  Date.now() - Number(date) > hours * 60 * 60_000;

@Injectable({ providedIn: 'root' })
export class NoPolicyReports {
  private readonly store = inject(SecureStorageService);

  async add(entry: NoPolicyReportEntry): Promise<void> {
    const key = storedKey(`reporteSinPoliza-${entry.reporte}`, anything);
    await this.store.setItem(key, { ...entry, sentAt: Date.now() });
  }

  /** Its claim was cancelled. */
  async remove(report: string): Promise<void> {
    await this.store.removeItem(entryKey(`reporteSinPoliza-${report}`));
  }

  /** Those sent within the last 24 hours; older ones are forgotten. */
  async list(): Promise<NoPolicyReportEntry[]> {
    const listed: NoPolicyReportEntry[] = [];
    for (const name of await this.store.keys()) {
      if (!name.startsWith('reporteSinPoliza')) continue;
      const entry = await this.store.getItem(entryKey(name));
      if (!entry) continue;
      const sentAt = entry.sentAt ?? readDate(entry.fechaLevantamientoReporte);
      if (isOlder(sentAt, 24)) await this.store.removeItem(entryKey(name));
      else listed.push({ ...entry, reporte: entry.reporte || entry.numReport });
    }
    return listed;
  }

  /** Whether a reported collision happened within the last 12 hours; one without a date counts. */
  async hasRecentCollision(): Promise<boolean> {
    return (await this.list()).some(
      ({ fechaLevantamientoReporte, tipoReporte }) =>
        tipoReporte === 'Colisión' && !isOlder(readDate(fechaLevantamientoReporte), 12),
    );
  }
}
