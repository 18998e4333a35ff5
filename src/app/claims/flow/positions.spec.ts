import { GruaInfo } from '../../core/backend/grua.service';
import { toPoint } from './points';
import { providerScreen } from './provider-status';

const CENTRE = { lat: 19.43, lng: -99.13 };

it.each([
  ['19.43', '-99.13', CENTRE],
  ['-99.13', '19.43', CENTRE],
  ['19.43', '99.13', CENTRE],
  ['0', '0', undefined],
  ['19.43', 'null', undefined],
  ['', '', undefined],
])('the position %s, %s is %o', (latitud, longitud, point) => {
  expect(toPoint(latitud, longitud)).toEqual(point);
});

it.each<[GruaInfo, string | null, string]>([
  [{ ubicSin: true }, '7', '/mapa-grua'],
  [{ ubicSin: null }, '95555', '/mapa-grua'],
  [{ ubicSin: true, longAjus: null }, '7', '/sinmapa-grua'],
  [{ ubicSin: false }, '95555', '/clave-grua'],
  [{ ubicSin: false }, '7', '/sinmapa-grua'],
  [{ ubicSin: false }, null, '/sinmapa-grua'],
])('a provider with %o and the key %s is followed on %s', (status, key, screen) => {
  expect(providerScreen({ latAjus: '19.43', longAjus: '-99.13', ...status }, key)).toBe(screen);
});
