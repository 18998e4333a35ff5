import { inject } from '@angular/core';
import { filter, map, Observable, switchMap, take } from 'rxjs';
import { AppState } from '../core/platform/app-state';

/** Who looks at a place again after this time may be somewhere else. */
export const PLACE_LASTS_MS = 10 * 60_000;

/** Emits when the user comes back to the app after so long. */
export function longAbsences(): Observable<void> {
  const app = inject(AppState);
  return app.pause$.pipe(
    map(() => Date.now()),
    switchMap((left) =>
      app.resume$.pipe(
        take(1),
        filter(() => Date.now() - left > PLACE_LASTS_MS),
      ),
    ),
  );
}
