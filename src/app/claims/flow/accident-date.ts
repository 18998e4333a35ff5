import { WritableSignal } from '@angular/core';
import { Pattern, writeDate } from '../../core/common/dates';
import { whenShown } from '../../core/ui/when-shown';
import { kept } from '../report-in-progress';

/** Fills in a report's date by itself: with the time at which its form is shown, until the user changes it. */
export function fillDate(date: () => { value: WritableSignal<string> }, format: Pattern): void {
  const filled = kept('filledDate', '');
  whenShown(() => {
    const { value } = date();
    if (value() !== filled()) return;
    filled.set(writeDate(new Date(), format));
    value.set(filled());
  });
}
