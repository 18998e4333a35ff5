import { computed, inject, Injectable, Signal, signal, WritableSignal } from '@angular/core';
import {
  ActiveReportCard,
  ColisionService,
  OpenClaimEntry,
} from '../core/backend/colision.service';
import { GruaInfo, GruaService } from '../core/backend/grua.service';
import { Language } from '../core/common/language';
import { fields, id, list, text } from '../core/common/shapes';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { storedKey } from '../core/stores/keys';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { onPersonChange, Session } from '../core/stores/session';
import { ActiveReportRecord, recordKey } from './claim';
import { causeName } from './codes';
import { withLocalFields } from './local-fields';
import { repairKey, reportCard } from './report-card';
import { roadsideFields } from './flow/provider-status';
import { isRoadside } from './roadside';
import { scenario } from './scenario';

/** Which service each roadside request of this phone asked for. */
const ROADSIDE_REQUESTS = storedKey(
  'reportesAsistencia',
  list(fields({ reporte: id, tipo: text })),
);

/** A position says nothing of a claim's progress, so storing one does not hold back a refresh. */
const POSITIONS = ['latitud', 'longitud', 'latAjustador', 'lngAjustador'];

/** A record that names its claim. A few changed fields are no record: `change` takes those. */
type NewClaim = ActiveReportRecord & { numReport: string };

/** One request for the open claims. Requests overlap, so each knows when it began. */
interface Refresh {
  begunAt: number;
  reply: ReturnType<ColisionService['getCommonBase']>;
}

/**
 * The memory of each claim: one record per report number. A screen is a view of it:
 *
 *     readonly report = input<string>();
 *     readonly record = inject(ReporteService).watch(this.report);
 *
 * and moves the claim on with `await reporte.change(report, { paso: 5, urlPage: '/mapa-ajustador' })`. A report's own
 * form creates the record with `updatePartialReport`, once. Calls take effect in their order, awaited or not, and a full
 * store stops nobody.
 */
@Injectable({ providedIn: 'root' })
export class ReporteService {
  private readonly store = inject(SecureStorageService);
  private readonly state = inject(DataBeahaviorService);
  private readonly colision = inject(ColisionService);
  private readonly providers = inject(GruaService);
  private readonly language = inject(Language);
  private readonly session = inject(Session);
  private readonly watched = new Map<
    string,
    WritableSignal<ActiveReportRecord | null | undefined>
  >();
  /** Counts changes and refreshes, so that their order is known. */
  private clock = 0;
  /** When a message or a screen last changed each claim. A refresh begun before that knows less, and leaves it alone. */
  private readonly changedAt = new Map<string, number>();
  /** The refresh whose claims are shown. */
  private latest: { begunAt: number; open?: Set<string>; time?: number } = { begunAt: 0 };
  private prefetched?: Refresh;

  constructor() {
    onPersonChange(() => {
      this.watched.clear();
      this.changedAt.clear();
      this.prefetched = undefined;
      this.latest = { begunAt: ++this.clock }; // stops a refresh that is under way
    });
  }

  /** The claim's record now; null when the phone has none. */
  read(report: string): Promise<ActiveReportRecord | null> {
    return this.store.getItem(recordKey(report));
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
  async change(report: string, fields: ActiveReportRecord): Promise<ActiveReportRecord | null> {
    if (Object.keys(fields).some((field) => !POSITIONS.includes(field)))
      this.changedAt.set(report, ++this.clock);
    const record = await this.write(report, (stored) => stored && { ...stored, ...fields });
    const { mensaje } = fields;
    if (record && mensaje != null) this.setCardFields(report, { mensaje });
    return record;
  }

  /** Writes a claim's record whole: for the birth of a claim. Everybody else uses `change`. */
  async updatePartialReport(record: NewClaim, numReporte: string): Promise<void> {
    this.changedAt.set(numReporte, ++this.clock);
    await this.write(numReporte, () => record);
  }

  /** Takes over what the dispatch of providers says of a roadside claim, for a screen that asks it by itself. */
  async takeStatus(report: string, status: GruaInfo | null | undefined): Promise<void> {
    const record = await this.read(report);
    const claim = this.cardOf(report) ?? { tipo: record?.tipoReporte ?? '' };
    await this.change(report, roadsideFields(claim, status, record, this.language.text));
  }

  /** For the total-loss procedure and its messages: their text stays when the claims are loaded again. */
  setTotalLossText(report: string, text: string): Promise<ActiveReportRecord | null> {
    return this.change(report, { mensaje: text, mensajeNotificacion: text, textoPT: text });
  }

  /** Changes what the claim's card says, until the claims are loaded again. */
  changeCard(report: string, fields: Partial<ActiveReportCard>): void {
    this.changedAt.set(report, ++this.clock);
    this.setCardFields(report, fields);
  }

  /**
   * Loads the user's open claims into `$getActiveReports` of `DataBeahaviorService` and gives their number. Ends with the
   * reply: closed claims are removed by then, and the cards of the others follow one by one. A failure or a refusal
   * changes no card.
   */
  async findActiveReports(): Promise<number> {
    const { begunAt, reply } = this.prefetched ?? this.beginRefresh();
    this.prefetched = undefined;
    const entries = await reply;
    if (begunAt < this.latest.begunAt) return this.latest.open?.size ?? 0;
    if (!entries) return this.state.$getActiveReports.value.length;
    const open = new Set(entries.map(({ reporte }) => reporte));
    this.latest = { begunAt, open, time: Date.now() };
    this.state.saveActiveReports(
      this.state.$getActiveReports.value.filter(
        ({ reporte }) => open.has(reporte) || this.changedSince(begunAt, reporte),
      ),
    );
    void this.refreshAll(entries, begunAt);
    return open.size;
  }

  /** The claims of the last list, and those that this phone has made or moved; undefined when the list is older. */
  knownClaims(maxAge: number): string[] | undefined {
    const { open, time = 0 } = this.latest;
    if (!open || Date.now() - time > maxAge) return undefined;
    return [...open, ...this.changedAt.keys()];
  }

  /** Sends the request of the next `findActiveReports` now, and stores nothing until then. Gives a function that undoes it. */
  askAhead(): () => void {
    this.prefetched = this.beginRefresh();
    this.prefetched.reply.catch(() => undefined); // `findActiveReports` reports the failure
    return () => (this.prefetched = undefined);
  }

  /** Adds the card of a claim that was just reported. */
  async addActiveReportBind(poliza: string, inciso: string): Promise<void> {
    const entry = await this.openClaim(poliza, inciso);
    if (!entry || this.cardOf(entry.reporte)) return;
    const record = await this.read(entry.reporte);
    this.showCard(reportCard(entry, record, null, undefined, this.language.text));
  }

  /** Completes a claim's record with what the server knows of it by now. */
  async addKeysSiniestro(reporte: string): Promise<void> {
    const record = await this.read(reporte);
    if (!record) return;
    const entry = await this.openClaim(record.poliza ?? '', record.inciso ?? '');
    // A policy can have a newer claim.
    if (entry?.reporte === reporte) await this.change(reporte, serverFields(entry));
  }

  /** Gives a claim that has none its record, after a second attention was asked for it. */
  async addReportActive(poliza: string, inciso: string, atencion: boolean, reporte: string) {
    const entry = await this.openClaim(poliza, inciso);
    if (entry?.reporte !== reporte) return;
    const localFields = { numReport: reporte, poliza, inciso, segundaAtencionEnviada: atencion };
    const fields = serverFields(entry);
    await this.updatePartialReport({ ...fields, ...localFields, mensaje: 'N/A' }, reporte);
  }

  /** Remembers which service a roadside request asked for. */
  async saveReporteAsistencia(reporte: string, tipo: string): Promise<void> {
    await this.store.changeItem(ROADSIDE_REQUESTS, (asked) => [
      ...(asked ?? []),
      { reporte, tipo },
    ]);
  }

  private beginRefresh(): Refresh {
    return { begunAt: ++this.clock, reply: this.colision.getCommonBase(this.session.phone()) };
  }

  private changedSince(begunAt: number, report: string): boolean {
    return (this.changedAt.get(report) ?? 0) > begunAt;
  }

  /** Refreshes one claim after the other, with room for the user's taps between them, until a later refresh takes over. */
  private async refreshAll(entries: OpenClaimEntry[], begunAt: number) {
    for (const entry of entries) {
      if (begunAt !== this.latest.begunAt) return;
      void this.saveStorageReport(entry, begunAt);
      await new Promise((resolve) => setTimeout(resolve));
    }
  }

  /** Rewrites a claim's record from the server's entry, and shows its card. */
  private async saveStorageReport(entry: OpenClaimEntry, begunAt: number) {
    const { reporte } = entry;
    const isStale = () => begunAt !== this.latest.begunAt;
    const repair = entry.reparacion ? await this.store.getItem(repairKey(reporte)) : null;
    const show = (record: ActiveReportRecord | null, provider?: GruaInfo | null) => {
      if (isStale()) return;
      const card = reportCard(entry, record, repair, provider, this.language.text);
      const { mensaje, mensajeReparacion } =
        (this.changedSince(begunAt, reporte) && this.cardOf(reporte)) || card;
      this.showCard({ ...card, mensaje, mensajeReparacion });
    };

    let provider: GruaInfo | null | undefined;
    let dispatchFailed = false;
    if (isRoadside(entry)) {
      entry.tipo ||= await this.serviceAskedFor(reporte);
      // The stored status shows until the dispatch answers.
      if (!this.cardOf(reporte)) show(await this.read(reporte));
      const reply = await this.providers.getGruaInfo(reporte).catch(() => undefined);
      provider = reply ?? this.cardOf(reporte)?.gruaInfo ?? null;
      dispatchFailed = reply !== provider; // what the card knows can be older than the record
    }
    if (isStale()) return;
    const record = await this.write(reporte, (stored) => {
      // The list can lag behind the message that names the adjuster.
      const isAhead = stored?.idNotificacion === 'AAJU' && stored.paso === 4;
      const knowsMore =
        this.changedSince(begunAt, reporte) ||
        (isAhead && !entry.claveAjustador && !entry.cita && !entry.fechaTerminoAjuste) ||
        (dispatchFailed && stored?.mensaje && !entry.fechaTerminoAjuste);
      if (stored && knowsMore) return stored;
      return withLocalFields(entry, scenario(entry, provider, this.language.text, stored), stored);
    });
    show(record, provider);
  }

  private async serviceAskedFor(report: string): Promise<string> {
    const asked = await this.store.getItem(ROADSIDE_REQUESTS);
    return asked?.find(({ reporte }) => reporte === report)?.tipo ?? '';
  }

  private cardOf(report: string) {
    return this.state.$getActiveReports.value.find(({ reporte }) => reporte === report);
  }

  private showCard(card: ActiveReportCard): void {
    if (this.cardOf(card.reporte)) this.setCardFields(card.reporte, card);
    else this.state.saveActiveReports([...this.state.$getActiveReports.value, card]);
  }

  private setCardFields(report: string, fields: Partial<ActiveReportCard>): void {
    const cards = this.state.$getActiveReports.value;
    const changed = cards.map((card) => (card.reporte === report ? { ...card, ...fields } : card));
    this.state.saveActiveReports(changed);
  }

  /** The open claim of a policy. Runs in the background: a failed request counts as no open claim. */
  private openClaim(poliza: string, inciso: string): Promise<OpenClaimEntry | null> {
    return this.colision.getConsultSinesterOpen(poliza, inciso).catch(() => null);
  }

  /** Changes a record in the order of the calls; null leaves a claim without one. */
  private async write<R extends ActiveReportRecord | null>(
    report: string,
    change: (stored: ActiveReportRecord | null) => R,
  ): Promise<R> {
    let record: R | undefined;
    const changed = (stored: ActiveReportRecord | null) => {
      record = change(stored);
      return sameContent(record, stored) ? stored : record;
    };
    await this.store.changeItem(recordKey(report), changed);
    record ??= change(null);
    this.watched.get(report)?.set(record);
    return record;
  }

  private watching(report: string) {
    let record = this.watched.get(report);
    if (!record) {
      this.watched.set(report, (record = signal(undefined, { equal: sameContent })));
      void this.read(report).then(record.set);
    }
    return record;
  }
}

const sameContent = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

function serverFields(claim: OpenClaimEntry): ActiveReportRecord {
  const { codigo, asignado, fechaReporte, seguir, telefono, tipo } = claim;
  return {
    codigo: String(codigo),
    causa: causeName(claim.causa),
    asignado,
    fechaReporte,
    seguir,
    telefono,
    tipo,
  };
}
