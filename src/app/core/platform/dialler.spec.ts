import { digitsToDial } from './dialler';

it.each([
  ['8005550100,4', '8005550100,4'],
  ['+52 (55) 5550-0142', '+525555500142'],
  ['(55) 5550 0142 ext. 12', '5555500142'],
  ['Tel. 55 5550 0142, Ext 12', '5555500142'],
  ['55 5550 0142 / 5550 0143', '5555500142'],
  ['Sin teléfono', ''],
])('of "%s", "%s" is dialled', (number, digits) => expect(digitsToDial(number)).toBe(digits));
