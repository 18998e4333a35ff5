import { Component, computed, inject } from '@angular/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import garageDuotone from '@phosphor-icons/core/duotone/garage-duotone.svg';
import { callButton } from '../../claims/flow/call-button';
import { ShippedDocuments } from '../../core/common/shipped-documents';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';
import { task } from '../../core/ui/task';
import { CurrentRepair } from '../current-repair';

/** A total loss whose car must still be taken to the workshop. */
@Component({
  selector: 'app-perdida-total-end',
  imports: [NoticePageComponent],
  template: '<app-notice-page [notice]="notice()" />',
})
export default class PerdidaTotalEndPage {
  private readonly call = callButton();
  private readonly documents = inject(ShippedDocuments);
  private readonly record = inject(CurrentRepair).record;
  private readonly download = task(() => this.documents.open('RequisitosTramite.pdf'));

  protected readonly notice = computed<Notice>(() => {
    const name = this.record()?.insuredName;
    return {
      header: 'TAB2.TITLE',
      picture: { carProfileDuotone, garageDuotone },
      title: 'PERDIDA_TOTAL_END.RESULT',
      text: [
        name
          ? 'PERDIDA_TOTAL_END.DETERMINED_TOTAL_LOSS'
          : 'PERDIDA_TOTAL_END.DETERMINED_WITHOUT_NAME',
        'PERDIDA_TOTAL_END.CONTINUE_PAYMENT_NOTICE',
        'PERDIDA_TOTAL_END.DOWNLOAD_REQUIREMENTS_LABEL',
      ],
      params: { name },
      buttons: [
        { text: 'TOTAL_LOST_ADVICE.DOWNLOAD_REQUIREMENTS', action: this.download },
        this.call,
      ],
    };
  });
}
