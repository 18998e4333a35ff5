import type { Page } from '@playwright/test';
import { tap } from '../taps.ts';

/** The secrets as older versions of the app stored them. */
export const secrets = {
  objectPin: JSON.stringify({ pinCode: '1234' }),
  objectQuestion: JSON.stringify({ question: '1', answer: 'tacos' }),
};

export async function typeCode(page: Page, code: string) {
  for (const digit of code) await tap(page, digit);
}

export async function chooseCar(page: Page) {
  await page.locator('app-cendrix app-policy-card ion-button').first().tap();
  await page.waitForURL('/cendrix-code');
}
