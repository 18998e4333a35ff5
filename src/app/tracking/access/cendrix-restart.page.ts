import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import lockKeyDuotone from '@phosphor-icons/core/duotone/lock-key-duotone.svg';
import phoneCallDuotone from '@phosphor-icons/core/duotone/phone-call-duotone.svg';
import { Navigation } from '../../core/common/navigation';
import { Dialler } from '../../core/platform/dialler';
import { settings } from '../../core/settings';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';
import { secretAnswer } from './secrets';

/** Neither code nor answer was right: only a call to the insurer is left. */
@Component({
  selector: 'app-cendrix-restart',
  imports: [NoticePageComponent, TranslatePipe],
  template: `
    <app-notice-page [notice]="notice">
      <strong>{{ 'CENDRIX.CONTACT_BREVANTA' | translate }}</strong>
    </app-notice-page>
  `,
})
export default class CendrixRestartPage {
  private readonly dialler = inject(Dialler);
  private readonly nav = inject(Navigation);

  protected readonly notice: Notice = {
    header: 'CENDRIX.TITLE',
    picture: { lockKeyDuotone, phoneCallDuotone },
    title: 'CENDRIX.RESET_CODE_TITLE',
    // On a phone without a question, none was asked.
    text: [secretAnswer.exists() ? 'CENDRIX.WRONG_QUESTION' : '', 'CENDRIX.CALL_TO_RESET'],
    buttons: [
      {
        text: 'CENDRIX.CALL_BREVANTA',
        dials: true,
        action: () => this.dialler.call(settings.CLAIMS_LINE),
      },
      { text: 'COMMON.CANCEL', action: () => this.nav.back() },
    ],
  };
}
