/*
 * Checks the texts and positions of an office: title case, coordinates that give no point, and the
 * links to the map apps.
 */
import { WordCasePipe } from '../core/common/pipes';
import { pointOf } from '../core/maps/coordinates';
import { directionLinks } from './office-texts';

describe('an office', () => {
  it('has its address in title case, also after a hyphen and with accents', () => {
    expect(new WordCasePipe().transform('SAN-PEDRO 5B, ÁLVARO OBREGÓN')).toBe(
      'San-Pedro 5b, Álvaro Obregón',
    );
  });

  // Both empty, one not a number, and a latitude of -99.1, which lies beyond the limit of -90.
  it.each([
    ['', ''],
    ['19.4', 'N/D'],
    ['-99.1', '19.4'],
  ])('at %j, %j has no position', (latitud, longitud) => {
    expect(pointOf(latitud, longitud)).toBeUndefined();
  });

  // JavaScript would write -0.0000001 as -1e-7, and the trailing zero of 19.43260 has to go.
  it('has directions with the shortest coordinates, and no exponent', () => {
    expect(directionLinks(pointOf('19.43260', '-0.0000001')!).map(({ url }) => url)).toEqual([
      'https://maps.apple.com/?ll=19.4326,-0.0000001',
      'https://www.google.com/maps?q=19.4326,-0.0000001',
      'https://www.waze.com/ul?ll=19.4326%2C-0.0000001&navigate=yes&zoom=17',
    ]);
  });
});
