import { paymentDay } from './payment-day';

const FRIDAY_NOON = new Date(2026, 2, 6, 12);

it.each([
  ['2026-03-05 10:00:00', '10 / marzo / 2026'], // over the weekend
  ['2026-03-03 10:00:00', '06 / marzo / 2026'],
  ['2026-03-02 10:00:00', ''], // the day has passed
  ['', ''],
  [undefined, ''],
])('originals delivered on "%s" promise the payment for "%s"', (delivered, day) => {
  expect(paymentDay(delivered, FRIDAY_NOON)).toBe(day);
});
