import { Component } from '@angular/core';
import headsetDuotone from '@phosphor-icons/core/duotone/headset-duotone.svg';
import { callButton } from '../../claims/flow/call-button';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';

/** Says that an adjuster will call. Only a link opens it, and a link names no claim. */
@Component({
  selector: 'app-ajustador',
  imports: [NoticePageComponent],
  template: '<app-notice-page [notice]="notice" />',
})
export default class AjustadorComponent {
  protected readonly notice: Notice = {
    header: 'COMMON.ADJUSTER',
    picture: { headsetDuotone },
    title: 'Tu ajustador te llamará',
    text: 'Estamos revisando tu información y un ajustador te llamará desde una lada 55, para continuar con tu proceso.',
    buttons: [callButton()],
  };
}
