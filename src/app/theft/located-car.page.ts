import { Component, inject } from '@angular/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import mapPinDuotone from '@phosphor-icons/core/duotone/map-pin-duotone.svg';
import { callButton } from '../claims/flow/call-button';
import { Navigation } from '../core/common/navigation';
import { settings } from '../core/settings';
import { Notice, NoticePageComponent } from '../core/ui/notice-page.component';

/** The stolen car was found. The theft desk knows how it goes on. */
@Component({
  selector: 'app-located-car',
  imports: [NoticePageComponent],
  template: '<app-notice-page [notice]="notice" />',
})
export default class LocatedCarPage {
  private readonly nav = inject(Navigation);

  protected readonly notice: Notice = {
    header: 'LOCATED_CAR.TITLE',
    close: () => this.nav.back(),
    picture: { carProfileDuotone, mapPinDuotone },
    title: 'LOCATED_CAR.HEADING',
    text: 'LOCATED_CAR.DESC',
    buttons: [
      callButton(undefined, {
        text: 'LOCATED_CAR.CALL_THEFT_DESK',
        line: settings.THEFT_LINE,
      }),
    ],
  };
}
