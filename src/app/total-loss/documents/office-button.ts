import { inject } from '@angular/core';
import { Navigation } from '../../core/common/navigation';
import { NoticeButton } from '../../core/ui/notice-page.component';

/** The button of the notices that send the insured to an office with the originals. */
export function officeButton(text = 'CHECK_DIGITAL.SEARCH_OFFICES'): NoticeButton {
  const nav = inject(Navigation);
  return { text, action: () => nav.open('/buscar-oficina') };
}
