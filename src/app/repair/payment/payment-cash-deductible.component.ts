import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import bankDuotone from '@phosphor-icons/core/duotone/bank-duotone.svg';
import infoDuotone from '@phosphor-icons/core/duotone/info-duotone.svg';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';

/** How to pay at a bank's counter. No page offers it yet: the insurer issues no voucher. */
@Component({
  selector: 'app-payment-cash-deductible',
  imports: [PictureComponent, TranslatePipe],
  host: { class: 'stack' },
  template: `
    <h1>{{ 'PAYMENT.BANK_TELLER.TITLE' | translate }}</h1>
    <p>{{ 'PAYMENT.BANK_TELLER.INSTRUCTIONS' | translate }}</p>
    <app-picture [icons]="icons" />
  `,
})
export class PaymentCashDeductibleComponent {
  protected readonly icons = useIcons({ bankDuotone, infoDuotone });
}
