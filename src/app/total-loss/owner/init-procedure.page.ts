/*
 * Shows the owner's form if a report is active, and otherwise a notice that data are missing. The
 * check has to come first, because the form's draft reads the active file without allowing for its
 * absence.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { Navigation } from '../../core/common/navigation';
import { HeaderComponent } from '../../core/ui/header.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { FormInitProcedureComponent } from './form-init-procedure.component';

@Component({
  selector: 'app-init-procedure',
  imports: [FormInitProcedureComponent, HeaderComponent, MissingDataComponent, TranslatePipe],
  template: `
    <app-header
      [heading]="'INIT_PROCEDURE.TITLE' | translate"
      (close)="nav.backTo('/active-reports')"
    />
    @if (hasFile) {
      <app-form-init-procedure />
    } @else {
      <app-missing-data />
    }
  `,
})
export default class InitProcedurePage {
  protected readonly nav = inject(Navigation);
  /**
   * Read once at construction, so a later change of the active file does not swap the form under
   * the user.
   */
  protected readonly hasFile = !!inject(ReportsStore).file();
}
