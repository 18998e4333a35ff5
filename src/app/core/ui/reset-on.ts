import { linkedSignal, type WritableSignal } from '@angular/core';

/** View state that starts over when `source` changes: Ionic keeps a page for the next report. */
export const resetOn = <T>(source: () => unknown, initial: T): WritableSignal<T> =>
  linkedSignal({ source, computation: () => initial });
