import { linkedAddress } from './links';

it.each([
  ['zintra://open?view=menu/tabs', '/menu/tabs'],
  [
    'zintra://open?from=mail&view=seguir-ajustador%3Freport%3D1&view=login',
    '/seguir-ajustador?report=1',
  ],
  ['zintra://open?view=', undefined],
  ['zintra://open?view=%3Freport%3D1', undefined],
  ['zintra://open', undefined],
  ['zintra://open/x?view=login', undefined],
  ['https://open?view=login', undefined],
])('%s opens %s', (link, address) => expect(linkedAddress(link)).toBe(address));
