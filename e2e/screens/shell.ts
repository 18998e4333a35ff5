import type { Screen } from './index.ts';

const photo = `data:image/svg+xml;base64,${btoa(
  '<svg xmlns="http://www.w3.org/2000/svg" width="800" height="600" style="background:gray"/>',
)}`;

export default [
  { path: '/menu/tabs/tab4' },
  { path: '/menu/polizas', order: { customer: { policies: 1 } } },
  {
    path: `/show-photo?imagen=${encodeURIComponent(photo)}&name=ASSISTANCE_PAGES.PLATES`,
    name: 'show-photo',
  },
  {
    path: '/menu/tabs/tab4',
    name: 'menu',
    store: { nombreAsegurado: 'Elena Ruiz Mora' },
    act: (page) => page.evaluate(() => document.querySelector<any>('ion-menu').open()),
  },
] satisfies Screen[];
