import { Component } from '@angular/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import fileTextDuotone from '@phosphor-icons/core/duotone/file-text-duotone.svg';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { NoticePageComponent } from '../../core/ui/notice-page.component';
import { LETTER_PAGE, letterPage, plateLetterBody } from './plate-letter';

@Component({
  selector: 'app-si-baja-tramite',
  imports: [MissingDataComponent, NoticePageComponent],
  template: LETTER_PAGE,
})
export default class SiBajaTramitePage {
  protected readonly notice = letterPage({
    header: 'SI_BAJA_TRAMITE.TITLE',
    picture: { fileTextDuotone, carProfileDuotone },
    title: 'TOTAL_LOST_GRID.LETTER_PLATE_CANCELLATION',
    text: 'SI_BAJA_TRAMITE.MESSAGE',
    button: 'SI_BAJA_TRAMITE.DOWNLOAD_LETTER',
    operation: 'postBajaPlacas',
    body: plateLetterBody,
  });
}
