import { test as base, expect } from '@playwright/test';
import { createHash } from 'node:crypto';
import { sandbox } from '../sandbox/client.ts';
import type { Order, Result } from '../sandbox/control.ts';
import type { Screen } from './screens/index.ts';

export { expect };

/** How the phone is when the app starts. */
export interface Start {
  /** What the app stored earlier, over the sign-in; `null` takes an entry away. */
  store?: Record<string, unknown>;
  /** The web view's own text store, with the steps of a total loss. */
  local?: Record<string, string>;
  /** Of `window.phone`: platform, versionCode, pushGranted, position, photo... */
  phone?: Record<string, unknown>;
}

interface Fixtures {
  /** The test's own customer, whom no other test touches. */
  number: string;
  /** Puts customer, claims, failures and messages in place; `docs/sandbox.md` has the orders. */
  sandbox(order: Order): Promise<Result>;
  /** Starts the app at an address, signed in as the customer. */
  open(path?: string, start?: Start): Promise<void>;
  /** Opens a screen of the sweep's table and waits until all of it is there. */
  show(screen: Screen): Promise<void>;
  /** What happens on the phone outside the app: `await phone('tap', { idNotificacion: 'AAJU' })`. */
  phone(
    event: 'push' | 'tap' | 'token' | 'link' | 'pause' | 'resume' | 'active' | 'language',
    value?: unknown,
  ): Promise<void>;
  /** The orders sent so far. */
  orders: Order[];
  /** Console errors that this test causes on purpose: `expectedErrors.push(/could not be kept/)`. */
  expectedErrors: RegExp[];
}

export const test = base.extend<Fixtures>({
  number: async ({}, use, { testId, repeatEachIndex }) => {
    const digits =
      createHash('sha1').update(`${testId} ${repeatEachIndex}`).digest().readUInt32BE() % 1e8;
    await use(`56${String(digits).padStart(8, '0')}`);
  },
  orders: async ({}, use) => use([]),
  expectedErrors: async ({}, use) => use([]),
  sandbox: async ({ number, orders, baseURL }, use) => {
    await sandbox({ phone: number, reset: true }, baseURL);
    await use((order) => {
      orders.push(order);
      return sandbox({ phone: number, ...order }, baseURL);
    });
  },

  // A test fails on anything thrown and not caught, and on every console error that it did not ask for.
  page: async ({ page, orders, expectedErrors }, use) => {
    const thrown: string[] = [];
    const reported: string[] = [];
    page.on('pageerror', (error) => thrown.push(error.stack ?? error.message));
    page.on('console', (message) => {
      if (message.type() === 'error') reported.push(`${message.text()} ${message.location().url}`);
    });
    // Playwright taps the next page sooner than a person can. Without a time, no tap counts as half of a double tap.
    await page.addInitScript(() => {
      const timeless = { value: NaN, configurable: true };
      Object.defineProperty(MouseEvent.prototype, 'timeStamp', timeless);
    });
    await use(page);
    const failures = orders.flatMap(({ fail }) => fail ?? []);
    // The browser itself reports each request that fails.
    const isOrdered = (error: string) =>
      error.startsWith('Failed to load resource') &&
      failures.some(({ path = '' }) => error.includes(path));
    const isExpected = (error: string) => expectedErrors.some((pattern) => pattern.test(error));
    expect(thrown).toEqual([]);
    expect(reported.filter((error) => !isOrdered(error) && !isExpected(error))).toEqual([]);
  },

  open: async ({ page, context, number, baseURL }, use) =>
    use(async (path = '/', { store, local = {}, phone = {} } = {}) => {
      const signedIn = { phone: number, Uuid: number, first: 'true', tutorial_seen: true };
      const entries = Object.entries({ ...signedIn, ...store })
        .filter(([, value]) => value !== null)
        .map(([key, value]) => {
          // What lies bare in the encrypted store is taken over and encrypted.
          const stored = ['lang', 'tutorial_seen'].includes(key) ? value : { _value: value };
          return [`CapacitorStorage.${key}`, JSON.stringify(stored)];
        });
      const { hostname: domain, origin } = new URL(baseURL!);
      const cookie = { name: 'customer', value: number, domain, path: '/', expires: -1 };
      await context.setStorageState({
        // So the sandbox knows whose a request is that names nobody.
        cookies: [{ ...cookie, httpOnly: false, secure: false, sameSite: 'Lax' }],
        origins: [
          {
            origin,
            localStorage: [...entries, ...Object.entries(local)].map(([name, value]) => ({
              name,
              value,
            })),
          },
        ],
      });
      await page.addInitScript((phone) => Object.assign(window, { phone }), {
        deviceId: number,
        ...phone,
      });
      await page.goto(path);
    }),

  show: async ({ page, sandbox, open }, use) =>
    use(async ({ path, order, act, reaches, ...start }) => {
      if (order) await sandbox(order);
      await open(path, start);
      // The app opens its first screen, then the address over it.
      const content = page.locator('.ion-page ion-content');
      await content.filter({ visible: true }).first().waitFor();
      await expect(page).toHaveURL(({ href }) =>
        decodeURIComponent(href).includes(decodeURIComponent(path)),
      );
      await expect(page.locator('.ion-page-invisible')).toHaveCount(0);
      await expect(page.locator('ion-skeleton-text').filter({ visible: true })).toHaveCount(0);
      await act?.(page);
      if (reaches) await expect(page).toHaveURL(({ pathname }) => pathname === reaches);
      // A page that was left stays in sight until the next one is open.
      const headers = page.locator('ion-header').filter({ visible: true });
      await expect.poll(() => headers.count()).toBeLessThan(2);
      await expect(page.locator('.leaflet-tile:not(.leaflet-tile-loaded)')).toHaveCount(0);
      await page.evaluate(() => document.fonts.ready);
    }),

  phone: async ({ page }, use) =>
    use((event, value) =>
      page.evaluate(
        ([event, value]) => (window as any).phone[event as string](value),
        [event, value],
      ),
    ),
});
