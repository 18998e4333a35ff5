import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { Navigation } from '../../core/common/navigation';
import { HeaderComponent } from '../../core/ui/header.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { FormBankDataComponent } from './form-bank-data.component';

@Component({
  selector: 'app-bank-data',
  imports: [FormBankDataComponent, HeaderComponent, MissingDataComponent, TranslatePipe],
  template: `
    <app-header
      [heading]="'TOTAL_LOST_GRID.BANK_DETAILS' | translate"
      (close)="nav.backTo('/active-reports')"
    />
    @if (hasFile) {
      <app-form-bank-data />
    } @else {
      <app-missing-data />
    }
  `,
})
export default class BankDataPage {
  protected readonly nav = inject(Navigation);
  protected readonly hasFile = !!inject(ReportsStore).file();
}
