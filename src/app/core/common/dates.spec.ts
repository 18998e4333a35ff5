import { compareDates, readDate, writeDate } from './dates';

it.each([
  [' 5/3/2024', new Date(2024, 2, 5)],
  ['05/03/2024 14:07:30', new Date(2024, 2, 5, 14, 7, 30)],
  ['05/03/2024, 12:07 am', new Date(2024, 2, 5, 0, 7)],
  ['05/03/2024, 2:07 pm', new Date(2024, 2, 5, 14, 7)],
  ['2024-03-05', new Date(2024, 2, 5)],
  ['2024-03-05 14:07', new Date(2024, 2, 5, 14, 7)],
  ['2024-03-05T14:07:00-06:00', new Date(Date.UTC(2024, 2, 5, 20, 7))],
  ['31/02/2024', undefined],
  ['20', undefined],
  [null, undefined],
])('%j is read as %s', (text, date) => expect(readDate(text)).toEqual(date));

it('writes month names in Spanish unless told otherwise, and nothing for what is no date', () => {
  expect(writeDate('5/9/2024', 'dd/MMMM/yyyy')).toBe('05/septiembre/2024');
  expect(writeDate('5/9/2024', 'dd/MMMM/yyyy', 'en')).toBe('05/September/2024');
  expect([writeDate('N/A'), writeDate(new Date(NaN))]).toEqual(['', '']);
});

it('sorts by the date, not by its text', () => {
  expect(['02/04/2025', '5/3/2025', ''].sort(compareDates)).toEqual(['', '5/3/2025', '02/04/2025']);
});
