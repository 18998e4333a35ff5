import { Component, inject } from '@angular/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import handWavingDuotone from '@phosphor-icons/core/duotone/hand-waving-duotone.svg';
import { callButton } from '../../claims/flow/call-button';
import { analytics } from '../../core/analytics/analytics';
import { Navigation } from '../../core/common/navigation';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';

/** Greets somebody who is not signed in. */
@Component({
  selector: 'app-account',
  imports: [NoticePageComponent],
  template: '<app-notice-page [notice]="notice" />',
})
export class AccountComponent {
  private readonly nav = inject(Navigation);
  private readonly track = analytics({
    screenName: 'login_bienvenida',
    eventCategory: 'bienvenida',
  });

  protected readonly notice: Notice = {
    picture: { handWavingDuotone, carProfileDuotone },
    title: 'ACCOUNT.WELCOME',
    buttons: [{ text: 'ACCOUNT.CREATE_ACCOUNT', action: () => this.signIn() }, callButton()],
  };

  constructor() {
    this.track.view();
  }

  protected signIn(): void {
    this.track.click('crear_cuenta');
    this.nav.open('/login');
  }
}
