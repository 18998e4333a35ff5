import { inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { PerdidaTotalService, TotalLossRecord, yearOf } from './perdida-total.service';
import { getProgress, openProgress, setProgress, TotalLossProgress } from './total-loss-progress';

/** The one way into the total-loss procedure, for the home, the report list and the push messages. */
@Injectable({ providedIn: 'root' })
export class TotalLossEntry {
  private readonly crm = inject(PerdidaTotalService);
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);

  /**
   * Takes a claim's file up and opens the screen where its procedure goes on: the dashboard, the total theft's start,
   * the page without a file yet (or `noFile`), or the search of a stolen car. Ends when that screen is open; the caller
   * shows its wait meanwhile, and the common alert when it fails (`task` does both).
   */
  async goTotalLostPage(
    claim: { reporte: string; escenarioRobo?: string | null },
    noFile = '/no-info-report',
  ): Promise<void> {
    await this.router.navigateByUrl(await this.screen(claim, noFile));
  }

  private async screen(
    { reporte, escenarioRobo }: { reporte: string; escenarioRobo?: string | null },
    noFile: string,
  ): Promise<string> {
    if (escenarioRobo === '1') return '/finding-vehicle';
    const [file, { ReportsStore }] = await Promise.all([
      this.crm.getStatusReport(reporte, yearOf(reporte)),
      import('./reports.store'),
    ]);
    this.injector.get(ReportsStore).setActive(file);
    if (!file) return noFile;
    openProgress(reporte);
    const step = stepOf(file, getProgress('indexStep'), getProgress('initialForm'));
    setProgress('indexStep', step);
    const paid = file.isRobo && file.isPago;
    const newTheft =
      file.tipoPT === 'RT' && step === 'initProcess' && !getProgress('proccesStatus');
    return newTheft && !paid ? '/total-thief' : '/total-lost-advice';
  }
}

/** The step of the procedure that the CRM's status stands for. */
export function stepOf(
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
