import type { Page } from '@playwright/test';
import { tap } from '../taps.ts';
import type { Screen } from './index.ts';

const path = '/menu/tabs/tab3/1';
const detail = async (page: Page) => {
  await tap(page, /^(Ver detalle|View detail)/);
  await page.locator('app-segment-policy').waitFor();
};

const payment = {
  path: '/menu/tabs/tab3/0',
  order: { customer: { like: '5510000001' } },
} satisfies Screen;
const pay = async (page: Page) => {
  await detail(page);
  await page.locator('summary').first().tap();
  await tap(page, /^(Ir a pagar|Go to pay)$/);
  await page.locator('app-payment-form-card').waitFor();
};

export default [
  { path, order: { customer: { like: '5510000002' } } },
  { name: 'policies-none', path },
  {
    name: 'policies-failed',
    path,
    order: { fail: { path: 'polizas/telefono', status: 500, always: true } },
    act: (page) => tap(page, /^(ACEPTAR|ACCEPT)$/),
  },
  { name: 'policy-detail', path, order: { customer: { like: '5510000001' } }, act: detail },
  {
    name: 'policy-coverages',
    path,
    order: { customer: { like: '5510000001' } },
    async act(page) {
      await detail(page);
      await page.locator('ion-segment-button').nth(1).tap();
      await page.locator('summary').first().tap();
    },
  },
  {
    name: 'policy-receipts',
    reaches: '/recibos-segment',
    path: '/menu/tabs/tab3/0',
    order: { customer: { like: '5510000007' } },
    async act(page) {
      await detail(page);
      await page.locator('summary').nth(2).tap();
    },
  },
  {
    name: 'policy-edit',
    reaches: '/editar-poliza',
    path,
    order: { customer: { like: '5510000001' } },
    async act(page) {
      await detail(page);
      await tap(page, /^Edit/);
      await page.locator('app-editar-poliza form').waitFor();
    },
  },
  { name: 'policy-payment', ...payment, act: pay },
  {
    name: 'policy-payment-sent',
    ...payment,
    async act(page) {
      await pay(page);
      await page.locator('ion-radio').first().tap();
      await page.locator('app-payment-form-card app-main-button').tap();
      await page.locator('.notice h2').waitFor();
    },
  },
  { path: '/editar-poliza-conductor?param=5510000001&inciso=0001' },
  { name: 'policy-not-chosen', path: '/detalle-poliza' },
] satisfies Screen[];
