import { Component, inject } from '@angular/core';
import filesDuotone from '@phosphor-icons/core/duotone/files-duotone.svg';
import hourglassMediumDuotone from '@phosphor-icons/core/duotone/hourglass-medium-duotone.svg';
import { ShippedDocuments } from '../core/common/shipped-documents';
import { Notice, NoticePageComponent } from '../core/ui/notice-page.component';
import { task } from '../core/ui/task';

/** The car is a total loss, but its file does not exist yet. */
@Component({
  selector: 'app-no-info-report',
  imports: [NoticePageComponent],
  template: '<app-notice-page [notice]="notice" />',
})
export default class NoInfoReportPage {
  private readonly documents = inject(ShippedDocuments);
  private readonly downloadPdfViewNext = task(() => this.documents.open('base64-checklist.json'));

  protected readonly notice: Notice = {
    header: 'NO_INFO_REPORT.HEADER_TITLE',
    picture: { hourglassMediumDuotone, filesDuotone },
    title: 'NO_INFO_REPORT.TITLE',
    text: ['NO_INFO_REPORT.MESSAGE_1', 'NO_INFO_REPORT.MESSAGE_2'],
    buttons: [{ text: 'NO_INFO_REPORT.DOWNLOAD_REQUIREMENTS', action: this.downloadPdfViewNext }],
  };
}
