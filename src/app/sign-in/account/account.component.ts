import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import handWavingDuotone from '@phosphor-icons/core/duotone/hand-waving-duotone.svg';
import { AnalyticsEventsService } from '../../core/analytics/analytics-events.service';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';

/** Greets somebody who is not signed in. */
@Component({
  selector: 'app-account',
  imports: [NoticePageComponent],
  template: '<app-notice-page [notice]="notice" />',
})
export class AccountComponent {
  private readonly analytics = inject(AnalyticsEventsService);
  private readonly nav = inject(NavController);

  protected readonly notice: Notice = {
    picture: { handWavingDuotone, carProfileDuotone },
    title: 'ACCOUNT.WELCOME',
    buttons: [{ text: 'ACCOUNT.CREATE_ACCOUNT', action: () => this.signIn() }],
  };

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
