import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import handWavingDuotone from '@phosphor-icons/core/duotone/hand-waving-duotone.svg';
import { AnalyticsEventsService } from '../../core/analytics/analytics-events.service';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';

useIcons({ carProfileDuotone, handWavingDuotone });

/** Greets somebody who is not signed in. */
@Component({
  selector: 'app-account',
  imports: [IonButton, IonContent, IonFooter, PictureComponent, TranslatePipe],
  template: `
    <ion-content class="page">
      <section class="state">
        <app-picture [icons]="['hand-waving-duotone', 'car-profile-duotone']" />
        <h1 [innerHTML]="'ACCOUNT.WELCOME' | translate"></h1>
      </section>
    </ion-content>
    <ion-footer>
      <ion-button (click)="signIn()">{{ 'ACCOUNT.CREATE_ACCOUNT' | translate }}</ion-button>
    </ion-footer>
  `,
})
export class AccountComponent {
  private readonly analytics = inject(AnalyticsEventsService);
  private readonly nav = inject(NavController);

  constructor() {
    this.analytics.trackScreenView({ screenName: 'login_bienvenida' });
  }

  protected signIn(): void {
    this.analytics.trackClickEvent({
      eventCategory: 'bienvenida',
      eventAction: 'click',
      eventLabel: 'crear_cuenta',
      screenName: 'login_bienvenida',
    });
    this.nav.navigateForward('/login');
  }
}
