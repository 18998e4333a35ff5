import type { Page } from '@playwright/test';
import { openStep } from '../loss-documents.ts';
import { pickFile, tap } from '../taps.ts';
import type { Screen } from './index.ts';

/** A step's page, for a customer of the sandbox. */
const step = (
  name: string,
  like: string,
  page: string,
  more?: (page: Page) => Promise<unknown>,
): Screen => ({
  name: `loss-documents ${name}`,
  path: '/active-reports',
  order: { customer: { like } },
  local: { proccesStatus: 'started' },
  act: async (browser) => {
    await openStep(browser, page);
    await more?.(browser);
  },
});

const opens = (button: string | RegExp, next: string) => async (page: Page) => {
  await tap(page, button);
  await page.locator(`${next}:not(.ion-page-invisible)`).waitFor();
};

const notice = (path: string): Screen => ({ name: `loss-documents ${path}`, path: `/${path}` });

export default [
  step('upload', '5570000000', 'check-digital', async (page) => {
    await tap(page, /^Identificación/);
    await pickFile(page, 'Cargar archivo', 'INE frente.pdf');
  }),
  step('choice', '5570000000', 'check-digital', opens(/^Identificación/, 'app-upload-choice')),
  step('help', '5570000000', 'check-digital', opens(/^Ayuda: Identificación/, 'app-help')),
  step('in review', '5570000003', 'check-digital'),
  step('rejected', '5570000004', 'check-digital'),
  step('note', '5570000004', 'check-digital', opens(/^Comprobante/, 'app-comments-pending')),
  step('history', '5570000004', 'history-coments'),
  step('rebilling', '5570000004', 'pdf-list-down'),
  step('approved, financed', '5570000008', 'check-digital'),
  step('cheque', '5570000011', 'check-paid-out'),
  ...[
    'doctos-delivery',
    'aprobed-documents',
    'total-lost-screens-digital-review',
    'pay-confirm',
    'paid-out-info',
    'total-lost-screens-payment',
  ].map(notice),
] satisfies Screen[];
