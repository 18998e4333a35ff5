import { Component } from '@angular/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import signatureDuotone from '@phosphor-icons/core/duotone/signature-duotone.svg';
import { callButton } from '../../claims/flow/call-button';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { NoticePageComponent } from '../../core/ui/notice-page.component';
import { insuredName } from '../forms/requests';
import { LETTER_PAGE, letterPage, plateLetterBody } from './plate-letter';

/** The disclaimer of an owner who does not cancel the plates. */
@Component({
  selector: 'app-no-baja-tramite',
  imports: [MissingDataComponent, NoticePageComponent],
  template: LETTER_PAGE,
})
export default class NoBajaTramitePage {
  protected readonly notice = letterPage({
    header: 'NO_BAJA_TRAMITE.TITLE',
    picture: { signatureDuotone, carProfileDuotone },
    title: 'NO_BAJA_TRAMITE.LETTER',
    text: 'NO_BAJA_TRAMITE.MESSAGE',
    button: 'NO_BAJA_TRAMITE.DOWNLOAD_LETTER',
    more: [callButton(undefined, { text: 'Llamar a Brevanta' })],
    operation: 'postDeslinde',
    body: (file) =>
      plateLetterBody(file, { nombreAsegurado: insuredName(file) || file.nombrePropietario }),
  });
}
