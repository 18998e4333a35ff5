import type { Page } from '@playwright/test';
import { claimAt, REPORT, takePhotos } from '../express-taps.ts';
import { photo } from '../report-steps.ts';
import type { Screen } from './index.ts';

const photos = {
  path: `/ajuste-expres-fotos?report=${REPORT}`,
  ...claimAt('collision', { paso: 5, urlPage: '/ajuste-expres-fotos' }),
  phone: { photo },
};
const toDamage = async (page: Page) => {
  await takePhotos(page, 3);
  await page.locator('app-photo-step ion-footer ion-button').tap();
  await page.locator('[role=progressbar][aria-valuenow="3"]').waitFor();
};

export default [
  {
    name: 'express-details',
    path: `/ajuste-expres?report=${REPORT}`,
    ...claimAt('collision', { paso: 4, urlPage: '/ajuste-expres' }),
  },
  { ...photos, name: 'express-documents', act: (page) => takePhotos(page, 2) },
  { ...photos, name: 'express-damage', act: toDamage },
  {
    name: 'express-closed',
    path: `/seguir-ajuste-expres?report=${REPORT}`,
    ...claimAt('collision', { paso: 7, urlPage: '/seguir-ajuste-expres' }),
  },
] satisfies Screen[];
