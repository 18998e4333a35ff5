import { Component, inject } from '@angular/core';
import { Navigation } from '../../core/common/navigation';
import trafficConeDuotone from '@phosphor-icons/core/duotone/traffic-cone-duotone.svg';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';

/** In the place of a screen that is still to be built. */
@Component({
  selector: 'app-not-here',
  imports: [NoticePageComponent],
  template: '<app-notice-page [notice]="notice" />',
})
export default class NotHerePage {
  private readonly nav = inject(Navigation);

  protected readonly notice: Notice = {
    header: 'Zintra',
    picture: { trafficConeDuotone },
    title: 'NOT_HERE.TITLE',
    text: 'NOT_HERE.MESSAGE',
    buttons: [{ text: 'NOT_HERE.HOME', action: () => this.nav.home() }],
  };
}
