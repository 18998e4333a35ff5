import { inject, Injectable, Injector, signal } from '@angular/core';
import { Address, Navigation } from '../../core/common/navigation';
import { localTexts } from '../../core/stores/local-texts';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { onPersonChange } from '../../core/stores/session';
import { TheftScenario } from '../codes';
import { ReporteService } from '../reporte.service';
import {
  allProgress,
  getProgress,
  OWNER_BODY,
  restoreProgress,
  setProgress,
  TotalLossProgress,
} from './total-loss-progress';
import type { TotalLossRecord } from './total-loss-record';

/** A claim's card or a push message's data. */
type Claim = { reporte: string; escenarioRobo?: string | null };

const isClaimList = (path: Address) => path.startsWith('/menu/tabs') || path === '/active-reports';

/** The one way into the total-loss procedure, for the home, the report list and the push messages. */
@Injectable({ providedIn: 'root' })
export class TotalLossEntry {
  private readonly reporte = inject(ReporteService);
  private readonly nav = inject(Navigation);
  private readonly injector = inject(Injector);
  private readonly store = inject(SecureStorageService);
  private readonly loading = signal(false);
  /** For the home's wait: a message leads here without a tap on a claim. */
  readonly busy = this.loading.asReadonly();

  constructor() {
    onPersonChange(() => this.loading.set(false));
  }

  /**
   * Loads a claim's file and opens the screen where its procedure goes on: the search of a stolen car, the page for a
   * file that doesn't exist yet, the start of a total theft, or the dashboard. Ends when that screen is open. The caller
   * shows its wait meanwhile, and the common alert when it fails (`task` does both).
   */
  async goTotalLostPage(claim: Claim): Promise<void> {
    this.loading.set(true);
    try {
      if (claim.escenarioRobo === TheftScenario.notLocated) await this.nav.open('/finding-vehicle');
      else await this.openFile(claim.reporte);
    } finally {
      this.loading.set(false);
    }
  }

  /** Makes the steps in local storage this report's, at the step that its file stands for. */
  async resume(report: string, file: TotalLossRecord): Promise<TotalLossProgress['indexStep']> {
    await this.switchProgressTo(report);
    if (file.statusCrm === 'E0032') await this.forgetSent(report);
    const step = stepOf(file, getProgress('indexStep'), getProgress('initialForm'));
    setProgress('indexStep', step);
    return step;
  }

  /** If the insurer opens a cancelled file again, all of it has to be sent again. */
  forgetSent(report: string): Promise<void> {
    return this.setProgressOf(report, {
      indexStep: undefined,
      initialForm: undefined,
      formNext: undefined,
      doctosForm: undefined,
    });
  }

  /** Notes steps when a reply has come: the user may have gone on to another claim meanwhile. */
  async setProgressOf(report: string, steps: Partial<TotalLossProgress>): Promise<void> {
    if (((await this.progressOwner()) || report) === report)
      return restoreProgress({ ...allProgress(), ...steps });
    const before = (await this.reporte.read(report))?.progreso;
    await this.reporte.change(report, { progreso: { ...before, ...steps } });
  }

  private async openFile(reporte: string): Promise<void> {
    const from = this.nav.path;
    const [{ PerdidaTotalService }, { ReportsStore }] = await Promise.all([
      import('./perdida-total.service'),
      import('./reports.store'),
    ]);
    const file = await this.injector.get(PerdidaTotalService).getStatusReport(reporte);
    // The user has gone on meanwhile, perhaps with another claim.
    if (this.nav.path !== from) return;
    const store = this.injector.get(ReportsStore);
    const isAnother = (store.file()?.reporte ?? reporte) !== reporte;
    store.setActive(file);
    const screen = file ? await this.screenOf(reporte, file) : '/no-info-report';
    // A message can come over another claim's pages. Left open, they would send its papers with this file.
    if (isAnother && !isClaimList(from)) await this.nav.replaceAll(screen);
    else await this.nav.open(screen);
  }

  private async screenOf(reporte: string, file: TotalLossRecord): Promise<Address> {
    const step = await this.resume(reporte, file);
    const unpaidTheft = file.tipoPT === 'RT' && !(file.isRobo && file.isPago);
    const started = step !== 'initProcess' || getProgress('proccesStatus');
    return unpaidTheft && !started ? '/total-thief' : '/total-lost-advice';
  }

  /** The steps in local storage are one claim's: those of the claim before are kept with its record. */
  private async switchProgressTo(report: string): Promise<void> {
    const before = await this.progressOwner();
    localTexts.set('progressOf', report);
    if (!before || before === report) return;
    await this.reporte.change(before, { progreso: allProgress() });
    restoreProgress((await this.reporte.read(report))?.progreso ?? {});
  }

  /** Whose the steps in local storage are. Earlier versions of the app did not note it, but kept the owner's data. */
  private async progressOwner(): Promise<string | undefined> {
    const noted = localTexts.get('progressOf');
    // The CRM's own key is the report's number between a "0" and two more digits.
    return noted ?? (await this.store.getItem(OWNER_BODY))?.reporteCompleto.slice(1, 12);
  }
}

/** The step of the procedure that the CRM's status stands for. */
function stepOf(
  { statusCrm, statusDescripcion }: Pick<TotalLossRecord, 'statusCrm' | 'statusDescripcion'>,
  before: string | null,
  ownerForm: string | null,
): TotalLossProgress['indexStep'] {
  const open = ownerForm === 'completed' ? 'infoBank' : 'initProcess';
  const approved = statusDescripcion === 'Documentos Digitales Aprobados';
  const steps: Record<string, TotalLossProgress['indexStep']> = {
    E0007: before === 'checkDigital' ? 'checkDigital' : open,
    E0016: approved ? 'deliverDocs' : 'checkDigital',
    E0019: 'checkDigital',
    E0020: 'checkDigital',
  };
  return steps[statusCrm] ?? 'payConfirm';
}
