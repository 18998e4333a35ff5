import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import cloudWarningDuotone from '@phosphor-icons/core/duotone/cloud-warning-duotone.svg';
import creditCardDuotone from '@phosphor-icons/core/duotone/credit-card-duotone.svg';
import paperPlaneTiltDuotone from '@phosphor-icons/core/duotone/paper-plane-tilt-duotone.svg';
import warningCircleDuotone from '@phosphor-icons/core/duotone/warning-circle-duotone.svg';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';

useIcons({ cloudWarningDuotone, creditCardDuotone, paperPlaneTiltDuotone, warningCircleDuotone });

export interface LinkResult {
  heading: string;
  icon: string;
  /** A dictionary key, or the gateway's own words. */
  text: string;
  /** Where the link was sent. */
  to?: string;
}

/** The notice that tells what became of a request for a payment link. */
@Component({
  selector: 'app-link-result',
  imports: [IonButton, PictureComponent, TranslatePipe],
  template: `
    <h2>{{ result().heading | translate }}</h2>
    <app-picture [icons]="[result().icon, 'credit-card-duotone']" />
    <p>
      {{ result().text | translate }} <strong>{{ result().to }}</strong>
    </p>
    <ion-button (click)="modals.dismiss()">{{ 'PAYMENT.CARD.GOT_IT_BTN' | translate }}</ion-button>
  `,
})
export class LinkResultComponent {
  readonly result = input.required<LinkResult>();
  protected readonly modals = inject(ModalController);
}
