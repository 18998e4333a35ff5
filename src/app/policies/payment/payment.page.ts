import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import shieldCheckDuotone from '@phosphor-icons/core/duotone/shield-check-duotone.svg';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { HeaderComponent } from '../../core/ui/header.component';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';
import { PaymentFormCardComponent } from './payment-form-card.component';

useIcons({ shieldCheckDuotone });

/** Pays a receipt of the policy that was chosen before. */
@Component({
  selector: 'app-payment',
  imports: [
    HeaderComponent,
    IonButton,
    IonContent,
    PaymentFormCardComponent,
    PictureComponent,
    TranslatePipe,
  ],
  template: `
    <app-header noBack [heading]="'PAYMENT.TITLE' | translate" (close)="nav.back()" />
    <ion-content class="page">
      @if (policyObject) {
        <app-payment-form-card [policyObject]="policyObject" />
      } @else {
        <section class="state">
          <app-picture [icons]="['shield-check-duotone']" />
          <h1>{{ 'ASSISTANCE_PAGES.WHICH_POLICY' | translate }}</h1>
          <ion-button (click)="nav.navigateRoot('/menu/tabs/tab3/1')">
            {{ 'TAB3.TITLE' | translate }}
          </ion-button>
        </section>
      }
    </ion-content>
  `,
})
export class PaymentPage {
  protected readonly nav = inject(NavController);
  protected readonly policyObject = inject(DataBeahaviorService).selected();
}
