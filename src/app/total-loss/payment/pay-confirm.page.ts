import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import clockDuotone from '@phosphor-icons/core/duotone/clock-duotone.svg';
import handCoinsDuotone from '@phosphor-icons/core/duotone/hand-coins-duotone.svg';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { TextKey } from '../../core/common/language';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';

/** The payment is under way. */
@Component({
  selector: 'app-pay-confirm',
  imports: [NoticePageComponent, TranslatePipe],
  template: `
    <app-notice-page [notice]="notice">
      <p>
        @for (line of lines(); track line) {
          {{ line | translate }}
        }
      </p>
    </app-notice-page>
  `,
})
export default class PayConfirmPage {
  private readonly file = inject(ReportsStore).file;

  protected readonly notice: Notice = {
    header: 'TOTAL_LOST_GRID.PAYMENT_CONFIRMATION',
    picture: { handCoinsDuotone, clockDuotone },
    title: 'PAY_CONFIRM.TITLE',
  };

  /** The dictionaries hold the message in five lines; it shows as one paragraph. */
  protected readonly lines = computed(() => {
    const wording = this.file()?.tipoPoliza === 'F' ? 'F' : 'NOT_F';
    return ([1, 2, 3, 4, 5] as const).map(
      (n) => `PAY_CONFIRM.MSG_${wording}_PART${n}` satisfies TextKey,
    );
  });
}
