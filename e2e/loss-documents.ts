import { expect, type Page } from '@playwright/test';
import { tap } from './taps.ts';

/** From the list of open reports: makes the first claim's file the active one, then opens a step's page. */
export async function openStep(page: Page, step: string) {
  await tap(page, /^Continuar/);
  await followLink(page, step);
}

/** Waits for the dashboard, and opens a step's page whatever the grid offers. */
export async function followLink(page: Page, step: string) {
  await expect(page).toHaveURL(/total-lost-advice/);
  await expect(page.locator('.ion-page-invisible')).toHaveCount(0);
  await page.evaluate((step) => (window as any).phone.link(`zintra://open?view=${step}`), step);
  await page.locator(`app-${step}:not(.ion-page-invisible)`).waitFor();
}
