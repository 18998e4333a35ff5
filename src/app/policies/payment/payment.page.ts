/*
 * Shows the facts of the receipt held in `ReceiptToPay` above the card payment form, and passes
 * its policy to that form. The choice is a signal shared through a root service, so the page
 * follows it: once it is cleared, the template changes to the component for no policy.
 */
import { Component, computed, DestroyRef, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '../../core/common/navigation';
import { Fact, FactsComponent } from '../../core/ui/facts.component';
import { HeaderComponent } from '../../core/ui/header.component';
import { NoPolicyComponent } from '../detail/no-policy.component';
import { deadlineOf } from '../detail/receipts';
import { PaymentFormCardComponent } from './payment-form-card.component';
import { ReceiptToPay } from './receipt-to-pay';

/** Pays the receipt that was chosen before; opened by a link, it leads to the policies. */
@Component({
  selector: 'app-payment',
  imports: [
    FactsComponent,
    HeaderComponent,
    IonContent,
    NoPolicyComponent,
    PaymentFormCardComponent,
    TranslatePipe,
  ],
  template: `
    <app-header noBack [heading]="'PAYMENT.TITLE' | translate" (close)="nav.back()" />
    @if (chosen(); as chosen) {
      <ion-content class="page">
        <app-payment-form-card [policyObject]="chosen.policy">
          <app-facts class="card" [facts]="facts()" />
        </app-payment-form-card>
      </ion-content>
    } @else {
      <app-no-policy />
    }
  `,
})
export default class PaymentPage {
  protected readonly nav = inject(Navigation);
  /**
   * This is the service's own signal, not a copy; setting it here changes it for every holder.
   */
  protected readonly chosen = inject(ReceiptToPay).chosen;

  protected readonly facts = computed<Fact[]>(() => {
    const { policy, endoso, place, receipt } = this.chosen()!;
    return [
      ['POLICY_DETAIL.POLICY', policy.poliza],
      ['POLICY_DETAIL.ENDORSEMENT', endoso],
      ['PAYMENT.RECEIPT', place],
      ['POLICY_DETAIL.AMOUNT', `$ ${receipt.importe}`],
      ['POLICY_DETAIL.PAYMENT_DEADLINE', deadlineOf(receipt)],
    ];
  });

  /**
   * The service outlives the page, so the choice is dropped with it. Otherwise a later visit by a
   * link would offer the receipt of the visit before.
   */
  constructor() {
    inject(DestroyRef).onDestroy(() => this.chosen.set(undefined));
  }
}
