import { addThreeBusinessDays, readDay, startOfDay, writeDate } from '../../core/common/dates';

/** When to expect the payment; empty without a day of delivery, or once the day has passed. */
export function paymentDay(delivered: string | null | undefined, now: Date): string {
  const day = readDay(delivered);
  const due = day && addThreeBusinessDays(day);
  return due && due >= startOfDay(now) ? writeDate(due, 'dd / MMMM / yyyy') : '';
}
