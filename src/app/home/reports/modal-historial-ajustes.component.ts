import { Component } from '@angular/core';
import checkCircleDuotone from '@phosphor-icons/core/duotone/check-circle-duotone.svg';
import headsetDuotone from '@phosphor-icons/core/duotone/headset-duotone.svg';
import { NoticeBody } from '../../core/ui/notice-body';
import { NoticeWindowComponent } from '../../core/ui/notice-window.component';

/** The request for a second attention has arrived. */
@Component({
  selector: 'app-modal-historial-ajustes',
  imports: [NoticeWindowComponent],
  template:
    '<app-notice-window [notice]="notice" button="MODAL_HISTORIAL_AJUSTES.ACCEPT_BUTTON" />',
})
export class ModalHistorialAjustesComponent {
  protected readonly notice: NoticeBody = {
    picture: { checkCircleDuotone, headsetDuotone },
    tone: 'success',
    title: 'MODAL_HISTORIAL_AJUSTES.TITLE',
    text: 'MODAL_HISTORIAL_AJUSTES.MESSAGE',
  };
}
