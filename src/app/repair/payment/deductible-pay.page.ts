import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { TranslatePipe } from '@ngx-translate/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import shieldCheckDuotone from '@phosphor-icons/core/duotone/shield-check-duotone.svg';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { Navigation } from '../../core/common/navigation';
import { settings } from '../../core/settings';
import { FactsComponent } from '../../core/ui/facts.component';
import { HeaderComponent } from '../../core/ui/header.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';
import { whenShown } from '../../core/ui/when-shown';
import { PaymentFormCardComponent } from '../../policies/payment/payment-form-card.component';
import { CurrentRepair } from '../current-repair';
import { withFacts } from '../explanation/explanation';
import { payable, paymentQuery } from './payable';
import { ReferencedPaymentComponent } from './referenced-payment.component';

/** Pays the deductible of the current repair: by a card link or, outside production, by a barcode. */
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
    NoticePageComponent,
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
    } @else if (record() && !owed()) {
      <app-notice-page [notice]="nothingOwed" />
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
  protected readonly nothingOwed: Notice = {
    picture: { carProfileDuotone, shieldCheckDuotone },
    title: 'DEDUCTIBLE_PAY.NOTHING_OWED',
    buttons: [{ text: 'MISSING_DATA.HOME', action: () => this.nav.home() }],
  };

  protected readonly record = inject(CurrentRepair).record;
  private readonly common = inject(CommonsFunctionsService);

  protected readonly owed = computed(() => {
    const repair = this.record();
    return repair && payable(withFacts(repair, this.common)).deductible ? repair : undefined;
  });

  /** The card form reads the claim from the address: unless it names what is owed, its link would pay for something else. */
  protected readonly deductible = computed(() => {
    const repair = this.owed();
    return repair &&
      repair.reporte === this.reporte() &&
      repair.siniestro === this.siniestro() &&
      repair.montoDeducible === this.deducible()
      ? repair
      : undefined;
  });

  constructor() {
    // A link names only the page.
    whenShown(() => {
      const repair = this.owed();
      if (repair && !this.deductible()) this.nav.replace('/deductible-pay', paymentQuery(repair));
    });
  }
}
