import { Component, inject } from '@angular/core';
import { Navigation } from '../../core/common/navigation';
import shieldCheckDuotone from '@phosphor-icons/core/duotone/shield-check-duotone.svg';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';

/** In place of a policy's page when it was opened without one, as by a link. */
@Component({
  selector: 'app-no-policy',
  imports: [NoticePageComponent],
  styles: ':host { display: contents }',
  template: '<app-notice-page [notice]="notice" />',
})
export class NoPolicyComponent {
  private readonly nav = inject(Navigation);

  protected readonly notice: Notice = {
    picture: { shieldCheckDuotone },
    title: 'ASSISTANCE_PAGES.WHICH_POLICY',
    buttons: [{ text: 'TAB3.TITLE', action: () => this.nav.open('/menu/tabs/tab3/1') }],
  };
}
