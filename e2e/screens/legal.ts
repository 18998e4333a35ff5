import type { Page } from '@playwright/test';
import { position } from '../steps/report.ts';
import { tap, tapSegment } from '../taps.ts';
import type { Screen } from './index.ts';

/** The case of a customer of the table, opened from the home. */
const legalCase = (name: string, like: string, act?: Screen['act']): Screen => ({
  name,
  path: '/menu/tabs/tab1',
  order: { customer: { like } },
  async act(page) {
    await tap(page, /Verifica tu estatus jurídico/);
    await page.locator('app-juridico h1').waitFor();
    await act?.(page);
  },
});

async function team(page: Page) {
  await tap(page, 'Datos de mi equipo legal');
  await page.getByText('abogado@').waitFor();
}

export default [
  { ...legalCase('legal-waiting', '5580000020'), reaches: '/juridico' },
  legalCase('legal-documents', '5580000026'),
  legalCase('legal-released', '5580000023', (page) => page.locator('summary').tap()),
  legalCase('legal-driver', '5580000025'),
  { ...legalCase('legal-team', '5580000027', team), reaches: '/juridico-equipo-legal' },
  legalCase('legal-information', '5580000027', async (page) => {
    await team(page);
    await tapSegment(page, 'Información');
  }),
  {
    name: 'legal-map',
    path: '/mapa-juridico-abogado',
    phone: { position },
  },
] satisfies Screen[];
