import { place } from './place';

const phone = { width: 390, height: 844 };
const box = (top: number, left: number, width = 50, height = 50) => ({
  top,
  left,
  width,
  height,
  bottom: top + height,
});

it.each([
  ['below an element with room under it', box(300, 170), 'top', phone, { top: 370, left: 45 }],
  ['above the tab bar', box(770, 0, 390, 74), 'top', phone, { top: 500, left: 45 }],
  ['below whatever the space', box(700, 170), 'bottom', phone, { top: 770, left: 45 }],
  ['inside the left edge', box(10, 0), 'bottom', phone, { top: 80, left: 20 }],
  ['inside the right edge', box(10, 340), 'bottom', phone, { top: 80, left: 70 }],
  ['in the middle', box(10, 0), 'center', phone, { top: 297, left: 45 }],
  ['inside the screen without an element', undefined, 'top', phone, { top: 253.2, left: 45 }],
  [
    'never above the top edge',
    box(200, 0),
    'top',
    { width: 568, height: 320 },
    { top: 20, left: 20 },
  ],
])('puts the card %s', (_, element, position, screen, card) => {
  const placed = place(element, position, screen);
  expect(placed.card).toEqual(card);
  expect(!placed.focus).toBe(!element);
});
