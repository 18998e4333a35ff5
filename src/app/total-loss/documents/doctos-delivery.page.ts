import { Component } from '@angular/core';
import buildingsDuotone from '@phosphor-icons/core/duotone/buildings-duotone.svg';
import filesDuotone from '@phosphor-icons/core/duotone/files-duotone.svg';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';
import { officeButton } from './office-button';

/** The originals are still to be handed in. */
@Component({
  selector: 'app-doctos-delivery',
  imports: [NoticePageComponent],
  template: '<app-notice-page [notice]="notice" />',
})
export default class DoctosDeliveryPage {
  protected readonly notice: Notice = {
    header: 'TOTAL_LOST_GRID.DELIVERY_OF_ORIGINALS',
    picture: { filesDuotone, buildingsDuotone },
    title: 'DOCTOS_DELIVERY.PENDING_ORIGINAL_DOCUMENTS',
    text: 'DOCTOS_DELIVERY.PENDING_ORIGINAL_DOCUMENTS_DESC',
    buttons: [officeButton()],
  };
}
