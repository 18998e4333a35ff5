import type { Page } from '@playwright/test';
import { claimAt, takePhotos } from '../steps/express.ts';
import { photo } from '../steps/report.ts';
import { tapMainButton } from '../taps.ts';
import type { Screen } from './index.ts';

const photos = {
  ...claimAt('collision', '/ajuste-expres-fotos', { paso: 5 }),
  phone: { photo },
};
const toDamage = async (page: Page) => {
  await takePhotos(page, 3);
  await tapMainButton(page);
  await page.locator('[role=progressbar][aria-valuenow="3"]').waitFor();
};

export default [
  {
    name: 'express-details',
    ...claimAt('collision', '/ajuste-expres', { paso: 4 }),
  },
  { ...photos, name: 'express-documents', act: (page) => takePhotos(page, 2) },
  { ...photos, name: 'express-damage', act: toDamage },
  {
    name: 'express-closed',
    ...claimAt('collision', '/seguir-ajuste-expres', { paso: 7 }),
  },
] satisfies Screen[];
