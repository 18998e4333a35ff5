import { inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { whenShown } from './when-shown';

/** What the phone's own back button does while this page is shown and no window covers it. */
export function onBackButton(run: () => unknown): void {
  const { backButton } = inject(Platform);
  whenShown(() => {
    // "void": the button waits for what it gets, and could not close a question that `run` asks.
    const pressed = backButton.subscribeWithPriority(1, () => void run());
    return () => pressed.unsubscribe();
  });
}
