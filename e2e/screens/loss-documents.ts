import type { Page } from '@playwright/test';
import { afterForms } from '../steps/loss-documents.ts';
import { pickFile, tap } from '../taps.ts';
import { enter } from '../steps/total-loss.ts';
import type { Screen } from './index.ts';

/** What a customer of the sandbox sees after these taps on the dashboard. */
const after = (
  name: string,
  like: string,
  taps: RegExp[],
  shows: string,
  more?: (page: Page) => Promise<unknown>,
): Screen => ({
  name: `loss-documents ${name}`,
  path: '/',
  order: { customer: { like } },
  local: afterForms,
  async act(page) {
    await enter(page);
    for (const button of taps) await tap(page, button);
    await page.locator(`${shows}:not(.ion-page-invisible)`).waitFor();
    await more?.(page);
  },
});

const review = /Revisión digital/;

export default [
  after('upload', '5570000000', [review, /^Identificación/], 'app-choice-sheet', (page) =>
    pickFile(page, 'Cargar archivo', 'INE frente.pdf'),
  ),
  after('help', '5570000000', [review, /^Ayuda: Identificación/], 'app-help'),
  { ...after('in review', '5570000003', [review], 'app-check-digital'), reaches: '/check-digital' },
  after('rejected', '5570000004', [review], 'app-check-digital'),
  {
    ...after('note', '5570000004', [review, /^Comprobante/], 'app-comments-pending'),
    reaches: '/comments-pending',
  },
  {
    ...after('history', '5570000004', [review, /^Historial/], 'app-history-coments'),
    reaches: '/history-coments',
  },
  {
    ...after('rebilling', '5570000004', [review, /^Descargar documentos/], 'app-pdf-list-down'),
    reaches: '/pdf-list-down',
  },
  after('approved, financed', '5570000008', [review], 'app-check-digital'),
  {
    ...after('cheque', '5570000011', [/Confirmación de pago/], 'app-check-paid-out'),
    reaches: '/check-paid-out',
  },
  ...[
    'doctos-delivery',
    'aprobed-documents',
    'total-lost-screens-digital-review',
    'pay-confirm',
    'paid-out-info',
    'total-lost-screens-payment',
  ].map((path) => ({ name: `loss-documents ${path}`, path: `/${path}` })),
] satisfies Screen[];
