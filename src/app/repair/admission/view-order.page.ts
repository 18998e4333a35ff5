import { Component, computed, inject } from '@angular/core';
import fileTextDuotone from '@phosphor-icons/core/duotone/file-text-duotone.svg';
import hourglassMediumDuotone from '@phosphor-icons/core/duotone/hourglass-medium-duotone.svg';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';
import { CurrentRepair } from '../current-repair';

/** Says whether the admission order is still being prepared. Only a link opens it. */
@Component({
  selector: 'app-view-order',
  imports: [NoticePageComponent],
  template: '<app-notice-page [notice]="notice()" />',
})
export default class ViewOrderPage {
  private readonly record = inject(CurrentRepair).record;

  protected readonly notice = computed<Notice>(() => ({
    header: 'VIEW_ORDER.TITLE',
    picture: { fileTextDuotone, hourglassMediumDuotone },
    ...(this.record()?.documentos?.length === 0
      ? { title: 'VIEW_ORDER.LOADING_ORDER', text: 'VIEW_ORDER.LOADING_MSG' }
      : { title: 'VIEW_ORDER.PDF_OPEN_MSG' }),
  }));
}
