import { inject } from '@angular/core';
import { Dialler } from '../../core/platform/dialler';
import { settings } from '../../core/settings';
import { NoticeButton } from '../../core/ui/notice-page.component';

/** A button that dials at once, by default "Llamar a Brevanta" to the claims line. `tapped` is for analytics. */
export function callButton(
  tapped?: () => unknown,
  { text = 'COMMON.CALL_BREVANTA', line = settings.CLAIMS_LINE } = {},
): NoticeButton {
  const dialler = inject(Dialler);
  const action = () => {
    tapped?.();
    dialler.call(line);
  };
  return { text, action, dials: true };
}
