import type { Page } from '@playwright/test';
import type { Screen } from './index.ts';

const store = { phone: null, Uuid: null };

/** To the next step, in either language: the filled button of the page. */
const next = (page: Page) =>
  page.locator('ion-footer ion-button').filter({ visible: true }).first().tap();

async function toCode(page: Page) {
  await page.getByRole('textbox').fill('5610000000');
  await next(page);
  await page.getByRole('checkbox').waitFor();
}

export default [
  { path: '/onboarding', store },
  { name: 'onboarding slides', path: '/onboarding', store, act: next },
  { path: '/account', store },
  { path: '/version', store },
  { path: '/login', store },
  { name: 'login code', path: '/login', store, act: toCode },
  {
    name: 'login created',
    path: '/login',
    store,
    act: async (page) => {
      await toCode(page);
      await page.getByRole('textbox').fill('123456');
      await page.getByRole('checkbox').tap();
      await next(page);
      await page.getByRole('checkbox').waitFor({ state: 'detached' });
    },
  },
] satisfies Screen[];
