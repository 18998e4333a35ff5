import type { Page } from '@playwright/test';
import { chooseCar, secrets, typeCode } from '../steps/tracking.ts';
import { button, tap } from '../taps.ts';
import type { Screen } from './index.ts';

const entry = { path: '/cendrix', order: { customer: { like: '5510000006' } }, local: secrets };

async function positions(page: Page) {
  await chooseCar(page);
  await typeCode(page, '1234');
  await page.locator('.map-marker').first().waitFor();
}

export default [
  { ...entry, name: 'tracking-entry' },
  { name: 'tracking-notice', path: '/cendrix-code' },
  {
    name: 'tracking-pad',
    path: '/cendrix-code',
    local: secrets,
    act: (page) => typeCode(page, '12'),
  },
  {
    name: 'tracking-wrong-code',
    path: '/cendrix-code',
    local: secrets,
    async act(page) {
      await typeCode(page, '0000');
      await button(page, 'Contestar pregunta').waitFor();
    },
  },
  { name: 'tracking-question', path: '/cendrix-question', local: secrets },
  {
    ...entry,
    name: 'tracking-question-new',
    local: { objectPin: secrets.objectPin },
    reaches: '/cendrix-question',
    async act(page) {
      await chooseCar(page);
      await typeCode(page, '1234');
      await page.locator('app-cendrix-question form').waitFor();
    },
  },
  { name: 'tracking-reset', path: '/cendrix-restart', local: secrets },
  { ...entry, name: 'tracking-positions', reaches: '/cendrix-locations', act: positions },
  {
    ...entry,
    name: 'tracking-detail',
    reaches: '/cendrix-detail',
    async act(page) {
      await positions(page);
      await tap(page, 'Ver mapa');
      await page.locator('app-cendrix-detail .map-marker').waitFor();
    },
  },
] satisfies Screen[];
