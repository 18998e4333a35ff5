import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '../../core/common/navigation';
import { HeaderComponent } from '../../core/ui/header.component';
import { chosenPolicy } from '../detail/chosen-policy';
import { NoPolicyComponent } from '../detail/no-policy.component';
import { PaymentFormCardComponent } from './payment-form-card.component';

/** Pays a receipt of the policy that was chosen before. */
@Component({
  selector: 'app-payment',
  imports: [
    HeaderComponent,
    IonContent,
    NoPolicyComponent,
    PaymentFormCardComponent,
    TranslatePipe,
  ],
  template: `
    <app-header noBack [heading]="'PAYMENT.TITLE' | translate" (close)="nav.back()" />
    @if (policyObject(); as policy) {
      <ion-content class="page">
        <app-payment-form-card [policyObject]="policy" />
      </ion-content>
    } @else {
      <app-no-policy />
    }
  `,
})
export default class PaymentPage {
  protected readonly nav = inject(Navigation);
  protected readonly policyObject = chosenPolicy();
}
