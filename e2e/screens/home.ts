import type { Page } from '@playwright/test';
import type { Screen } from './index.ts';

const path = '/menu/tabs/tab1';
const there = (page: Page) => page.locator('#coach-siniestro').waitFor();

export default [
  {
    path,
    name: 'home',
    store: { nombreAsegurado: 'Elena Ruiz Mora' },
    order: { customer: { like: '5520000002' } },
    act: there,
  },
  { path, name: 'home-fifty-claims', order: { customer: { like: '5520000010' } }, act: there },
  { path, name: 'home-no-claims', order: { customer: { policies: 1 } }, act: there },
  {
    path,
    name: 'home-roadside',
    act: async (page) => {
      await page.locator('#coach-siniestro button').nth(1).tap();
      await page.locator('ion-modal .bar').waitFor();
    },
  },
  {
    path,
    name: 'home-payment',
    store: { idFromTap: 'PAGOTRANS' },
    act: (page) => page.locator('ion-modal h2').waitFor(),
  },
] satisfies Screen[];
