import { inject, Injectable, signal } from '@angular/core';
import { RepairCard } from '../claims/codes';
import { repairKey, RepairSnapshot } from '../claims/report-card';
import { ReporteService } from '../claims/reporte.service';
import { Language } from '../core/common/language';
import { read } from '../core/common/shapes';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { onPersonChange, Session } from '../core/stores/session';
import { PolicyRecords } from '../policies/records/policy-records.service';
import { RepairRecord, RepairReply, RepairReportsService } from './repair-reports.service';
import { scenarioOf, SCENARIOS } from './scenarios';

/** The repair that the dashboard has loaded, for the screens behind it, and what the phone keeps of it. */
@Injectable({ providedIn: 'root' })
export class CurrentRepair {
  private readonly client = inject(RepairReportsService);
  private readonly language = inject(Language);
  private readonly policies = inject(PolicyRecords);
  private readonly reporte = inject(ReporteService);
  private readonly session = inject(Session);
  private readonly state = inject(DataBeahaviorService);
  private readonly store = inject(SecureStorageService);

  private readonly current = signal<RepairRecord | undefined>(undefined);
  readonly record = this.current.asReadonly();

  constructor() {
    onPersonChange(() => this.current.set(undefined));
  }

  /** With `dateConfirmed`, the stored entry date is sent without asking the insurer whether it wants one. */
  async coreReports(
    { reporte = '', poliza = '' }: { reporte?: string; poliza?: string },
    dateConfirmed: boolean,
    dropped: AbortSignal,
  ): Promise<RepairRecord> {
    if (this.current()?.reporte !== reporte) this.current.set(undefined);
    const nombre = (await this.policies.detail(poliza))?.nombreAsegurado ?? '';
    const snapshot = await this.store.getItem(repairKey(reporte));
    const stored = snapshot?.fechaIngreso ?? '';
    const { pedirFecha, fecha } =
      dateConfirmed && stored
        ? { pedirFecha: true, fecha: '' }
        : await this.client.postConsultDate(reporte);
    const fechaIngreso = pedirFecha ? stored : fecha;

    const body = { fechaIngreso, nombre, telefono: this.session.phone() };
    const repair = await this.client.postRepairEntryReports(reporte, body);
    const workshop = (await this.client.getInfoWorkshop(reporte)) ?? { telefonoSupervisor: '' };
    dropped.throwIfAborted();

    const reply = read(RepairReply, { ...repair, ...workshop });
    const { escenario } = reply;
    const record = {
      ...reply,
      reporte: reply.reporte || reporte,
      needsEntryDate: pedirFecha && !stored && !SCENARIOS.get(escenario)?.needsNoEntryDate,
      entryDate: fechaIngreso,
      insuredName: nombre,
    };
    this.current.set(record);
    const mensaje = this.language.text(scenarioOf(record).message ?? '');
    // Without a snapshot, the claim counts as one whose repair has not begun.
    if (record.needsEntryDate && !snapshot)
      this.reporte.changeCard(reporte, { mensajeReparacion: mensaje });
    else await this.keep(reporte, { escenario, fechaIngreso, mensaje });
    return record;
  }

  /** Only the phone learns the date here; the dashboard's next load sends it. */
  async confirmEntryDate(reporte: string, fechaIngreso: string): Promise<void> {
    const mensaje = this.language.text('REPAIR_ENTRY.EVALUATING_DAMAGES');
    await this.keep(reporte, { escenario: this.current()?.escenario ?? '', fechaIngreso, mensaje });
    // The admission page may have been opened by a link, without the dashboard.
    if (!this.current()) {
      const card = this.state.$getActiveReports.value.find((one) => one.reporte === reporte);
      this.state.bindSingleReport(card ?? { reporte });
    }
  }

  /** Stores the snapshot, then shows its message in the lists of claims. */
  private async keep(reporte: string, snapshot: RepairSnapshot): Promise<void> {
    await this.store.setItem(repairKey(reporte), snapshot);
    const status = snapshot.mensaje || this.language.text('TAB1_MESSAGES.REPAIR_STATUS');
    const reparacion = snapshot.escenario ? RepairCard.withStage : RepairCard.withoutStage;
    this.reporte.changeCard(reporte, { mensajeReparacion: status, reparacion });
    this.state.bindObjectJoined(
      this.state.$getObjectJoined.value.map((card) =>
        card.reporte === reporte ? { ...card, estatus: status } : card,
      ),
    );
  }
}
