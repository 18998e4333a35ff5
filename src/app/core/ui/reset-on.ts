import { linkedSignal, type WritableSignal } from '@angular/core';

/**
 * A signal that goes back to `initial` when `source` changes. For what the user changes on a page: Ionic uses the same
 * page for the next report, which would otherwise open with the last one's state.
 */
export const resetOn = <T>(source: () => unknown, initial: T): WritableSignal<T> =>
  linkedSignal({ source, computation: () => initial });
