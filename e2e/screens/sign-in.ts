import type { Page } from '@playwright/test';
import { signedOut } from '../steps/sign-in.ts';
import { tapMainButton } from '../taps.ts';
import type { Screen } from './index.ts';

const store = signedOut;

async function toCode(page: Page) {
  await page.getByRole('textbox').fill('5610000000');
  await tapMainButton(page);
  await page.getByRole('checkbox').waitFor();
}

export default [
  { path: '/onboarding', store },
  { name: 'onboarding slides', path: '/onboarding', store, act: tapMainButton },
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
      await tapMainButton(page);
      await page.getByRole('checkbox').waitFor({ state: 'detached' });
    },
  },
] satisfies Screen[];
