import { Component, computed, inject } from '@angular/core';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';
import { PAID } from './paid';

/** The indemnity was transferred to the insured, or to the lender. */
@Component({
  selector: 'app-paid-out-info',
  imports: [NoticePageComponent],
  template: '<app-notice-page [notice]="notice()" />',
})
export default class PaidOutInfoPage {
  private readonly file = inject(ReportsStore).file;

  protected readonly notice = computed<Notice>(() => ({
    ...PAID,
    title: 'PAID_OUT_INFO.TITLE',
    text:
      this.file()?.tipoPoliza === 'F'
        ? 'PAID_OUT_INFO.FINANCE_DESC'
        : 'PAID_OUT_INFO.TRANSFER_DESC',
  }));
}
