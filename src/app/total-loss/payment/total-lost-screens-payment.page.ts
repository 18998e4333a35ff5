import { Component } from '@angular/core';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';
import { PAID } from './paid';

/** The notice of the payment by transfer, for links. */
@Component({
  selector: 'app-total-lost-screens-payment',
  imports: [NoticePageComponent],
  template: '<app-notice-page [notice]="notice" />',
})
export default class TotalLostScreensPaymentPage {
  protected readonly notice: Notice = {
    ...PAID,
    title: 'TOTAL_LOST_PAYMENT.PAYMENT_MADE',
    text: 'TOTAL_LOST_PAYMENT.MADE_MSG',
  };
}
