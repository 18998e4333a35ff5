import { Component } from '@angular/core';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';
import { APPROVED } from './cards';
import { officeButton } from './office-button';

/** Opened by the message that the documents were approved. */
@Component({
  selector: 'app-aprobed-documents',
  imports: [NoticePageComponent],
  template: '<app-notice-page [notice]="notice" />',
})
export default class AprobedDocumentsPage {
  protected readonly notice: Notice = {
    ...APPROVED,
    header: 'CHECK_DIGITAL.TITLE',
    buttons: [officeButton()],
  };
}
