import { timeAgo, writeTime } from './saved-notifications';

const now = new Date(2024, 4, 17, 14, 3, 59);

it.each([
  [now, '17/05/2024, 2:03 pm', 'unos segundos'],
  [new Date(2024, 4, 17, 13, 58), '17/05/2024, 1:58 pm', '6 minutos'],
  [new Date(2024, 4, 17, 13, 2), '17/05/2024, 1:02 pm', 'una hora'],
  [new Date(2024, 4, 17, 12, 5), '17/05/2024, 12:05 pm', '2 horas'],
  [new Date(2024, 4, 17, 0, 5), '17/05/2024, 12:05 am', '14 horas'],
  [new Date(2024, 4, 16, 9, 30), '16/05/2024, 9:30 am', 'un día'],
  [new Date(2024, 2, 17), '17/03/2024, 12:00 am', '2 meses'],
  [new Date(2021, 4, 17), '17/05/2021, 12:00 am', '3 años'],
])('%s is written %s and was %s ago', (date, text, ago) => {
  expect(writeTime(date)).toBe(text);
  expect(timeAgo(text, now)).toBe(ago);
});
