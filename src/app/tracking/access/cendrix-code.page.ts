import { Component, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import lockKeyDuotone from '@phosphor-icons/core/duotone/lock-key-duotone.svg';
import { HeaderComponent } from '../../core/ui/header.component';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';
import { PinCodeComponent } from './pin-code.component';
import { accessCode } from './secrets';

/** Asks for the access code; on a phone without one, a notice comes first. */
@Component({
  selector: 'app-cendrix-code',
  imports: [HeaderComponent, IonContent, NoticePageComponent, PinCodeComponent, TranslatePipe],
  template: `
    <app-header [heading]="'CENDRIX.TITLE' | translate" />
    @if (showsPad()) {
      <ion-content class="page"><app-pin-code /></ion-content>
    } @else {
      <app-notice-page [notice]="notice">
        <p>
          <strong>{{ 'CENDRIX.REGISTER_NOTICE' | translate }}</strong>
        </p>
      </app-notice-page>
    }
  `,
})
export default class CendrixCodePage {
  protected readonly showsPad = signal(accessCode.exists());

  protected readonly notice: Notice = {
    picture: { carProfileDuotone, lockKeyDuotone },
    title: 'CENDRIX.REGISTER_TITLE',
    text: 'CENDRIX.REGISTER_DESC',
    buttons: [{ text: 'CENDRIX.CONTINUE', action: () => this.showsPad.set(true) }],
  };
}
