import { computed, inject, Injectable, Signal, signal, WritableSignal } from '@angular/core';
import { ActiveReportCard } from '../core/backend/colision.service';
import { KeyValueStore } from '../core/platform/key-value-store';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { ActiveReportRecord } from './claim';

/**
 * The memory of each claim: one record per report number. A screen is a view of it:
 *
 *     readonly report = input<string>();
 *     readonly record = inject(ReporteService).watch(this.report);
 *
 * and moves the claim on with `await reporte.change(report, { paso: 5, urlPage: '/mapa-ajustador' })`. A report's own
 * form creates the record with `updatePartialReport`, once. Calls take effect in their order, awaited or not.
 */
@Injectable({ providedIn: 'root' })
export class ReporteService {
  private readonly store = inject(KeyValueStore);
  private readonly state = inject(DataBeahaviorService);
  private readonly watched = new Map<
    string,
    WritableSignal<ActiveReportRecord | null | undefined>
  >();
  private last: Promise<unknown> = Promise.resolve();

  /** The claim's record now; null when the phone has none. */
  read(report: string): Promise<ActiveReportRecord | null> {
    return this.next(() => this.store.get(key(report)));
  }

  /** The claim's record as it is and becomes, whoever changes it; undefined until it was read, null when there is none. */
  watch(report: () => string | undefined): Signal<ActiveReportRecord | null | undefined> {
    return computed(() => {
      const number = report();
      return number ? this.watching(number)() : null;
    });
  }

  /**
   * Sets these fields of the claim's record and leaves all others as they are by then; a field given as undefined goes.
   * Its card shows a new `mensaje` at once. Gives the new record, or null when there is none: then nothing is written.
   */
  change(report: string, fields: ActiveReportRecord): Promise<ActiveReportRecord | null> {
    return this.next(async () => {
      const record = await this.store.get(key(report));
      if (!record) return null;
      if (fields.mensaje !== undefined) this.changeCard(report, { mensaje: fields.mensaje });
      return this.write(report, { ...record, ...fields });
    });
  }

  /** Changes what the claim's card says, until the claims are loaded again. */
  changeCard(report: string, fields: Partial<ActiveReportCard>): void {
    const cards = this.state.$getActiveReports.value;
    const changed = cards.map((card) => (card.reporte === report ? { ...card, ...fields } : card));
    this.state.saveActiveReports(changed);
  }

  /** Writes a claim's record whole: for the birth of a claim. Everybody else uses `change`. */
  async updatePartialReport(record: ActiveReportRecord, numReporte: string): Promise<void> {
    await this.next(() => this.write(numReporte, record));
  }

  private async write(report: string, record: ActiveReportRecord) {
    await this.store.set(key(report), record);
    this.watched.get(report)?.set(record);
    return record;
  }

  private watching(report: string) {
    let record = this.watched.get(report);
    if (!record) {
      this.watched.set(report, (record = signal(undefined)));
      this.read(report).then(record.set);
    }
    return record;
  }

  private next<T>(operation: () => Promise<T>): Promise<T> {
    const result = this.last.then(operation);
    this.last = result.catch(() => undefined);
    return result;
  }
}

const key = (report: string) => `repActivo-${report}`;
