import { Signal, signal } from '@angular/core';
import { Pattern, writeDate } from '../common/dates';
import { poll } from './timers';

/** The present as the value of a date field, for its limits. It goes on while the page is shown. */
export function presentTime(format: Pattern): Signal<string> {
  const read = () => writeDate(new Date(), format);
  const now = signal(read());
  poll(10_000, () => now.set(read()), undefined, { atOnce: true });
  return now.asReadonly();
}
