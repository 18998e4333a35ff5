import { Component } from '@angular/core';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';
import { APPROVED } from './cards';
import { officeButton } from './office-button';

/** The notice of the approved documents, for links. */
@Component({
  selector: 'app-total-lost-screens-digital-review',
  imports: [NoticePageComponent],
  template: '<app-notice-page [notice]="notice" />',
})
export default class TotalLostScreensDigitalReviewPage {
  protected readonly notice: Notice = {
    ...APPROVED,
    header: 'CHECK_DIGITAL.TITLE',
    title: 'TOTAL_LOST_REVIEW.DOCS_APPROVED',
    text: [
      'TOTAL_LOST_REVIEW.DOCS_APPROVED_MSG.PART1',
      'TOTAL_LOST_REVIEW.DOCS_APPROVED_MSG.PART2',
    ],
    buttons: [officeButton('TOTAL_LOST_REVIEW.SEARCH_OFFICES')],
  };
}
