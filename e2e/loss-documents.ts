import type { Page } from '@playwright/test';
import { heading, tap } from './taps.ts';
import { enter } from './total-loss-taps.ts';

/** The steps on the phone of somebody who has filled in the forms. */
export const afterForms = { proccesStatus: 'started', indexStep: 'checkDigital' };

/** Taps the dashboard's row of the digital review, and waits for its page. */
export async function openReview(page: Page, title: string) {
  await tap(page, /Revisión digital/);
  await heading(page, title).first().waitFor();
}

/** The same from the home. */
export async function enterReview(page: Page, title: string) {
  await enter(page);
  await openReview(page, title);
}
