import { Component, inject } from '@angular/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import filesDuotone from '@phosphor-icons/core/duotone/files-duotone.svg';
import { callButton } from '../../claims/flow/call-button';
import { ShippedDocuments } from '../../core/common/shipped-documents';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';
import { task } from '../../core/ui/task';

/** The valuation found a total loss. The procedure itself does not start here. */
@Component({
  selector: 'app-perdida-total',
  imports: [NoticePageComponent],
  template: '<app-notice-page [notice]="notice" />',
})
export default class PerdidaTotalPage {
  private readonly documents = inject(ShippedDocuments);
  private readonly download = task(() => this.documents.open('RequisitosTramite.pdf'));

  protected readonly notice: Notice = {
    header: 'TAB2.TOTAL_LOSS',
    picture: { carProfileDuotone, filesDuotone },
    title: 'TAB2.TOTAL_LOSS',
    text: 'TOTAL_LOST_ADVICE.TOTAL_LOSS_MESSAGE',
    buttons: [
      { text: 'TOTAL_LOST_ADVICE.DOWNLOAD_REQUIREMENTS', action: this.download },
      callButton(),
    ],
  };
}
