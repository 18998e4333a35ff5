// What the app sends: read it afterwards, or keep it from the sandbox for a while.
import type { Page, Route } from '@playwright/test';
import type { Result } from '../sandbox/control.ts';

/** The bodies of the logged requests whose address has this text, the oldest first. */
export const bodies = ({ log = [] }: Result, text: string) =>
  log.filter(({ path }) => path.includes(text)).map(({ body }) => body);

/** Holds these requests back until the returned function is called. */
export async function hold(page: Page, address: string | RegExp) {
  const { promise, resolve: release } = Promise.withResolvers<void>();
  await page.route(address, (route) => promise.then(() => route.continue()));
  return release;
}

/** Gives the next such request, for the test to answer. */
export const intercept = (page: Page, address: string | RegExp) =>
  new Promise<Route>((caught) => void page.route(address, caught));
