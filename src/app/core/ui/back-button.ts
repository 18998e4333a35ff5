import { inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { whenShown } from './when-shown';

/** What the phone's own back button does while this page is shown and no window covers it. */
export function onBackButton(run: () => unknown): void {
  const { backButton } = inject(Platform);
  whenShown(() => {
    // The promise of `run` is not returned: until it ends, Ionic ignores the button, which then could not close an
    // alert that `run` has opened.
    const pressed = backButton.subscribeWithPriority(1, () => void run());
    return () => pressed.unsubscribe();
  });
}
