import type { Screen } from './index.ts';

export default [
  { path: '/menu/tabs/tab4' },
  { path: '/mapa-llanta', name: 'not-here' },
  {
    path: '/show-photo?imagen=assets/img/zintra.svg&name=ASSISTANCE_PAGES.PLATES',
    name: 'show-photo',
  },
  {
    path: '/menu/tabs/tab4',
    name: 'menu',
    store: { nombreAsegurado: 'Elena Ruiz Mora' },
    act: (page) => page.evaluate(() => document.querySelector<any>('ion-menu').open()),
  },
] satisfies Screen[];
