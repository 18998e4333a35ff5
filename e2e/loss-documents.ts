import { expect, type Page } from '@playwright/test';
import { tap } from './taps.ts';

/** From the list of open reports: makes the first claim's file the active one, then follows a link to a step's page. */
export async function openStep(page: Page, step: string) {
  await tap(page, /^Continuar/);
  await expect(page).toHaveURL(/total-lost-advice/);
  await expect(page.locator('.ion-page-invisible')).toHaveCount(0);
  await page.evaluate((step) => (window as any).phone.link(`zintra://open?view=${step}`), step);
  await page.locator(`app-${step}:not(.ion-page-invisible)`).waitFor();
}

/** Taps a button that opens the file chooser, and picks a PDF. */
export async function pickFile(page: Page, button: string | RegExp, name: string, buffer = Buffer.from('%PDF-1.4')) {
  const chooser = page.waitForEvent('filechooser');
  await tap(page, button);
  await (await chooser).setFiles({ name, mimeType: 'application/pdf', buffer });
  await expect(page.locator('ion-modal')).toHaveCount(0);
}
