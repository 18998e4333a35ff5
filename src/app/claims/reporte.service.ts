import { computed, inject, Injectable, Signal, signal, WritableSignal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  ActiveReportCard,
  ColisionService,
  OpenClaimEntry,
} from '../core/backend/colision.service';
import { GruaInfo, GruaService } from '../core/backend/grua.service';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { ActiveReportRecord, causeName } from './claim';
import { keepOwn } from './own-steps';
import { RepairSnapshot, reportCard } from './report-card';
import { isRoadside } from './roadside';
import { scenario, Variant } from './scenario';

type Assistance = { reporte: string; tipo: string };
type Reply = { codigo: string | number; respuesta: OpenClaimEntry | null };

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
  private readonly claims = inject(ColisionService);
  private readonly providers = inject(GruaService);
  private readonly translate = inject(TranslateService);
  private readonly watched = new Map<
    string,
    WritableSignal<ActiveReportRecord | null | undefined>
  >();
  /** Loads overlap: the last one begun, and the one whose claims are shown. */
  private begun = 0;
  private load = 0;
  /** The claims that were changed since the open claims were asked for: they know more than the reply. */
  private readonly newer = new Set<string>();
  private ahead?: ReturnType<ColisionService['getCommonBase']>;

  /** The claim's record now; null when the phone has none. */
  read(report: string): Promise<ActiveReportRecord | null> {
    return this.store.getItem(`repActivo-${report}`);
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
    this.newer.add(report);
    const record = await this.write(report, (stored) => stored && { ...stored, ...fields });
    const { mensaje } = fields;
    if (record && mensaje !== undefined) this.changeCard(report, { mensaje });
    return record;
  }

  /** Writes a claim's record whole: for the birth of a claim. Everybody else uses `change`. */
  async updatePartialReport(record: ActiveReportRecord, numReporte: string): Promise<void> {
    this.newer.add(numReporte);
    await this.write(numReporte, () => record);
  }

  /** For the total-loss procedure and its messages: their text stays when the claims are loaded again. */
  setTotalLossText(report: string, text: string): Promise<ActiveReportRecord | null> {
    return this.change(report, { mensaje: text, mensajeNotificacion: text, textoPT: text });
  }

  /** Changes what the claim's card says, until the claims are loaded again. */
  changeCard(report: string, fields: Partial<ActiveReportCard>): void {
    const cards = this.state.$getActiveReports.value;
    const changed = cards.map((card) => (card.reporte === report ? { ...card, ...fields } : card));
    this.state.saveActiveReports(changed);
  }

  /**
   * Loads the user's open claims into `$getActiveReports` of `DataBeahaviorService`. Ends with the reply, and fails
   * without one: claims that were closed are gone then, and the cards of the others follow one by one. Gives how many
   * there are.
   */
  async findActiveReports(variant: Variant = 'service'): Promise<number> {
    const load = ++this.begun;
    const reply = this.ahead ?? this.askOpenClaims();
    this.ahead = undefined;
    const { codigo, respuesta } = await reply;
    // One that says nothing of itself keeps nobody from the others.
    const entries = (respuesta ?? []).filter((entry) => entry?.reporte && entry.causa);
    if (load < this.load) return 0; // a later reply came first
    this.load = load;
    const open = new Set(entries.map(({ reporte }) => reporte));
    const cards = this.state.$getActiveReports.value;
    this.state.saveActiveReports(cards.filter(({ reporte }) => open.has(reporte)));
    void this.refreshAll(entries, codigo, variant, load);
    return open.size;
  }

  /** Asks now what the next load would ask, and keeps nothing of the reply until then. What it gives calls that off. */
  askAhead(): () => void {
    this.ahead = this.askOpenClaims();
    this.ahead.catch(() => undefined); // the load tells of it
    return () => (this.ahead = undefined);
  }

  /** Adds the card of a claim that was just reported. */
  async addActiveReportBind(poliza: string, inciso: string): Promise<void> {
    const { codigo, respuesta } = await this.openClaim(poliza, inciso);
    if (!respuesta || this.shown(respuesta.reporte)) return;
    const record = await this.read(respuesta.reporte);
    this.show(reportCard(respuesta, codigo, record, null, undefined, this.say));
  }

  /** Completes a claim's record with what the server knows of it by now. */
  async addKeysSiniestro(reporte: string): Promise<void> {
    const record = await this.read(reporte);
    if (!record) return;
    const { codigo, respuesta } = await this.openClaim(record.poliza ?? '', record.inciso ?? '');
    // A policy can have a newer claim.
    if (respuesta?.reporte === reporte) await this.change(reporte, serverFields(codigo, respuesta));
  }

  /** Gives a claim that has none its record, after a second attention was asked for it. */
  async addReportActive(poliza: string, inciso: string, atencion: boolean, reporte: string) {
    const { codigo, respuesta } = await this.openClaim(poliza, inciso);
    if (respuesta?.reporte !== reporte) return;
    const own = { numReport: reporte, poliza, inciso, segundaAtencionEnviada: atencion };
    const fields = serverFields(codigo, respuesta);
    await this.updatePartialReport({ ...fields, ...own, mensaje: 'N/A' }, reporte);
  }

  /** Remembers which service a roadside request asked for. */
  async saveReporteAsistencia(reporte: string, tipo: string): Promise<void> {
    const add = (list: Assistance[] | null) => [...(list ?? []), { reporte, tipo }];
    await this.store.changeItem('reportesAsistencia', add).catch(notKept);
  }

  private async askOpenClaims() {
    const phone = await this.store.getItem<string>('phone');
    this.newer.clear();
    return this.claims.getCommonBase(String(phone));
  }

  /** One claim after the other, with room for the user's taps between them, until a later load takes over. */
  private async refreshAll(
    entries: OpenClaimEntry[],
    codigo: string | number,
    variant: Variant,
    load: number,
  ) {
    for (const entry of entries) {
      if (load !== this.load) return;
      void this.refresh(entry, codigo, variant, load);
      await new Promise((resolve) => setTimeout(resolve));
    }
  }

  /** Rewrites a claim's record from the server's entry, and shows its card, unless a later load took over. */
  private async refresh(
    entry: OpenClaimEntry,
    codigo: string | number,
    variant: Variant,
    load: number,
  ): Promise<void> {
    const { reporte, reparacion } = entry;
    const repair = reparacion
      ? await this.store.getItem<RepairSnapshot>(`dateLocal${reporte}`)
      : null;
    const card = (record: ActiveReportRecord | null, provider?: GruaInfo | null) =>
      reportCard(entry, codigo, record, repair, provider, this.say);

    let provider: GruaInfo | null | undefined;
    if (isRoadside(entry)) {
      entry.tipo ||= await this.serviceAskedFor(reporte);
      // What the phone knew stands until the dispatch of providers answers.
      if (!this.shown(reporte)) this.show(card(await this.read(reporte)), load);
      const reply = await this.providers.getGruaInfo(reporte).catch(() => null);
      provider = reply?.respuesta ?? this.shown(reporte)?.gruaInfo ?? null;
    }
    if (load !== this.load) return;
    const mapped = (variant === 'home' || !reparacion) && !this.newer.has(reporte);
    const found = this.scenario(entry, variant, provider);
    const record = mapped
      ? await this.write(reporte, (stored) => keepOwn(entry, found, stored))
      : await this.read(reporte);
    this.show(card(record, provider), load);
  }

  /** Of some claims only the home's rules have something to say. */
  private scenario(entry: OpenClaimEntry, variant: Variant, provider: GruaInfo | null | undefined) {
    const found = scenario(entry, variant, provider, this.say);
    return found.mensaje === undefined ? scenario(entry, 'home', provider, this.say) : found;
  }

  private async serviceAskedFor(report: string): Promise<string> {
    const asked = await this.store.getItem<Assistance[]>('reportesAsistencia');
    return asked?.find(({ reporte }) => reporte === report)?.tipo ?? '';
  }

  private readonly say = (key: string): string => this.translate.instant(key);

  private readonly shown = (report: string) =>
    this.state.$getActiveReports.value.find(({ reporte }) => reporte === report);

  private show(card: ActiveReportCard, load = this.load): void {
    if (load !== this.load) return;
    if (this.shown(card.reporte)) this.changeCard(card.reporte, card);
    else this.state.saveActiveReports([...this.state.$getActiveReports.value, card]);
  }

  /** The open claim of a policy. Nobody waits for it, so a failure is no claim. */
  private openClaim(poliza: string, inciso: string): Promise<Reply> {
    const none = { codigo: '', respuesta: null };
    return this.claims.getConsultSinesterOpen(poliza, inciso).catch(() => none);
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
    await this.store.changeItem(`repActivo-${report}`, changed).catch(notKept);
    record ??= change(null);
    this.watched.get(report)?.set(record);
    return record;
  }

  private watching(report: string) {
    let record = this.watched.get(report);
    if (!record) {
      this.watched.set(report, (record = signal(undefined, { equal: sameContent })));
      this.read(report).then(record.set);
    }
    return record;
  }
}

const notKept = (error: unknown) => console.error('The claim could not be kept', error);

const sameContent = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

function serverFields(codigo: string | number, claim: OpenClaimEntry): ActiveReportRecord {
  const { asignado, fechaReporte, seguir, telefono, tipo } = claim;
  return { codigo, causa: causeName(claim.causa), asignado, fechaReporte, seguir, telefono, tipo };
}
