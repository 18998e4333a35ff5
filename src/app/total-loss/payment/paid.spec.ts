import { officePosition } from './paid';

it.each([
  ['19.43,-99.13', { latitud: '19.43', longitud: '-99.13' }],
  ['19.432607712 -99.133208012', { latitud: '19.432607712', longitud: '-99.133208012' }],
  ['19.43, -99.13', { latitud: '19.43', longitud: '-99.13' }],
  ['19.43,99.13', undefined],
  ['-99.13', undefined],
  ['194.3,-99.13', undefined],
  ['', undefined],
])('the office at "%s"', (ubicacion, position) => {
  expect(officePosition(ubicacion)).toEqual(position);
});
