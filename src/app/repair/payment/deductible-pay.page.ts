import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '../../core/common/navigation';
import { settings } from '../../core/settings';
import { FactsComponent } from '../../core/ui/facts.component';
import { HeaderComponent } from '../../core/ui/header.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { whenShown } from '../../core/ui/when-shown';
import { PaymentFormCardComponent } from '../../policies/payment/payment-form-card.component';
import { CurrentRepair } from '../current-repair';
import { paymentQuery } from '../explanation/amounts';
import { ReferencedPaymentComponent } from './referenced-payment.component';

/** Pays the deductible that the address names: by a card link or, outside production, by a barcode. */
@Component({
  selector: 'app-deductible-pay',
  imports: [
    FactsComponent,
    HeaderComponent,
    IonContent,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    MissingDataComponent,
    PaymentFormCardComponent,
    ReferencedPaymentComponent,
    TranslatePipe,
  ],
  template: `
    <app-header [heading]="'DEDUCTIBLE_PAY.TITLE' | translate" (close)="nav.back()" />
    @if (deductible(); as deductible) {
      <ion-content class="page">
        @if (!isProduction) {
          <ion-segment value="card" (ionChange)="byCard.set($event.detail.value === 'card')">
            <ion-segment-button value="card">
              <ion-label>{{ 'DEDUCTIBLE_PAY.CARD' | translate }}</ion-label>
            </ion-segment-button>
            <ion-segment-button value="referenciado">
              <ion-label>{{ 'DEDUCTIBLE_PAY.REFERENCED' | translate }}</ion-label>
            </ion-segment-button>
          </ion-segment>
        }
        <app-facts
          class="card"
          [facts]="[
            ['DELIVER_GENERAL.DEDUCTIBLE_AMOUNT', deductible.montoDeducible],
            ['ACTIVE_REPORTS.REPORT', deductible.reporte],
          ]"
        />
        @if (byCard()) {
          <app-payment-form-card />
        } @else {
          @defer (on immediate) {
            <app-referenced-payment [policyObject]="deductible" />
          }
        }
      </ion-content>
    } @else {
      <app-missing-data />
    }
  `,
})
export default class DeductiblePayPage {
  readonly reporte = input<string>();
  readonly siniestro = input<string>();
  readonly deducible = input<string>();

  protected readonly nav = inject(Navigation);
  protected readonly isProduction = settings.environment.production;
  protected readonly byCard = signal(true);

  /** With a value missing there is no form: its link would pay for something else. */
  protected readonly deductible = computed(() => {
    const [reporte, siniestro, montoDeducible] = [
      this.reporte(),
      this.siniestro(),
      this.deducible(),
    ];
    return reporte && siniestro && montoDeducible
      ? { reporte, siniestro, montoDeducible }
      : undefined;
  });

  constructor() {
    // A link names only the page, and the card form reads the claim from the address.
    const { record } = inject(CurrentRepair);
    whenShown(() => {
      const repair = record();
      if (repair && !this.reporte()) this.nav.replace('/deductible-pay', paymentQuery(repair));
    });
  }
}
