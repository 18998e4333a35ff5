import { Component, inject } from '@angular/core';
import { ReportStartComponent } from '../claims/flow/report-start.component';
import { Navigation } from '../core/common/navigation';
import { task } from '../core/ui/task';
import { Windows } from '../core/ui/windows.service';
import { PolicyChoice } from '../policies/picker/my-policies.component';
import { ModalTipoRoboPage } from './modal-tipo-robo.component';

/** The first step of a theft report: which car, and which kind of theft. */
@Component({
  selector: 'app-reporte-robo',
  imports: [ReportStartComponent],
  template:
    '<app-report-start header="ROBO.ROBO_REPORT" mode="theft" type="robo" (chosen)="openSheetModal($event)" />',
})
export default class ReporteRoboPage {
  private readonly nav = inject(Navigation);
  private readonly windows = inject(Windows);

  /** With a circulation card only a partial theft can be reported. */
  protected readonly openSheetModal = task(async ({ source }: PolicyChoice) =>
    source === 'list'
      ? this.windows.sheet(ModalTipoRoboPage, 'ROBO.WHAT_TYPE_OF_THEFT')
      : this.nav.open('/robo', { tipoRobo: 'roboParcial' }),
  );
}
