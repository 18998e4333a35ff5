import { webAddress } from './web-pages';

it.each(['https://www.brevanta.example/a.pdf?b=1', 'http://localhost:4300/a.pdf'])(
  'opens %s',
  (address) => expect(webAddress(address)).toBe(address),
);

it.each([
  'http://www.brevanta.example/',
  'http://localhost.brevanta.example/',
  'http://localhost@brevanta.example/',
  'https://localhost/_capacitor_file_/data',
  ' JavaScript:alert(1)',
  'intent://scan#Intent;end',
  'zintra://open?view=login',
  '/login',
  '',
])('refuses "%s"', (address) => expect(() => webAddress(address)).toThrow());
