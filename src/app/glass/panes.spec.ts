import { paneSlots, toggled } from './panes';

it.each([
  ['ME PA', 'PA ME'],
  ['ME PA PA', 'ME'],
  ['A1 A2 A3 A4 ME PA QC V1 V2 V3 V4', 'PA V2 V4 V1 V3 ME QC A1 A3 A4 A2'],
])('taps on %s mark %s', (taps, marked) => {
  expect(taps.split(' ').reduce(toggled, []).join(' ')).toBe(marked);
});

it('asks for photos of the first five panes only', () => {
  const slots = paneSlots(['PA', 'ME', 'QC', 'A1', 'A3', 'A4', 'A2']);
  expect(slots.map(({ tag }) => tag)).toEqual(['PA', 'ME', 'QC', 'A1', 'A3']);
});
