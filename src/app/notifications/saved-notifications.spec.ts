import { timeAgo, writeTime } from './saved-notifications';

const now = new Date(2024, 4, 17, 14, 3, 59);

it.each([
  [now, '17/05/2024, 2:03 pm', 'SECONDS_AGO', 1],
  [new Date(2024, 4, 17, 13, 58), '17/05/2024, 1:58 pm', 'MINUTES_AGO', 6],
  [new Date(2024, 4, 17, 13, 2), '17/05/2024, 1:02 pm', 'HOUR_AGO', 1],
  [new Date(2024, 4, 17, 12, 5), '17/05/2024, 12:05 pm', 'HOURS_AGO', 2],
  [new Date(2024, 4, 17, 0, 5), '17/05/2024, 12:05 am', 'HOURS_AGO', 14],
  [new Date(2024, 4, 16, 9, 30), '16/05/2024, 9:30 am', 'DAY_AGO', 1],
  [new Date(2024, 2, 17), '17/03/2024, 12:00 am', 'MONTHS_AGO', 2],
  [new Date(2021, 4, 17), '17/05/2021, 12:00 am', 'YEARS_AGO', 3],
])('%s is written %s: %s, %i', (date, text, ago, count) => {
  expect(writeTime(date)).toBe(text);
  expect(timeAgo(text, now)).toEqual({ text: `NOTIFICATIONS.${ago}`, count });
});
