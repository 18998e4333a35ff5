import { Component, inject } from '@angular/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import clockDuotone from '@phosphor-icons/core/duotone/clock-duotone.svg';
import magnifyingGlassDuotone from '@phosphor-icons/core/duotone/magnifying-glass-duotone.svg';
import { callButton } from '../claims/flow/call-button';
import { Navigation } from '../core/common/navigation';
import { Notice, NoticePageComponent } from '../core/ui/notice-page.component';

/** The stolen car is still being looked for. */
@Component({
  selector: 'app-finding-vehicle',
  imports: [NoticePageComponent],
  template: '<app-notice-page [notice]="notice" />',
})
export default class FindingVehiclePage {
  private readonly nav = inject(Navigation);

  protected readonly notice: Notice = {
    header: 'FINDING_VEHICLE.TITLE',
    back: false,
    close: () => this.nav.back(),
    picture: { carProfileDuotone, magnifyingGlassDuotone, clockDuotone },
    title: 'FINDING_VEHICLE.SEARCHING_VEHICLE',
    text: 'FINDING_VEHICLE.SEARCHING_DESC',
    buttons: [callButton(undefined, { text: 'FINDING_VEHICLE.CALL_BREVANTA' })],
  };
}
