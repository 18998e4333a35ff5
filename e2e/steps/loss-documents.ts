import type { Page } from '@playwright/test';
import { heading, tap } from '../taps.ts';
import { enter } from './total-loss.ts';

/** The steps on the phone of somebody who has filled in the forms. */
export const afterForms = { proccesStatus: 'started', indexStep: 'checkDigital' };

/** From the home to the page of the digital review, which has this title. */
export async function enterReview(page: Page, title: string) {
  await enter(page);
  await tap(page, /Revisión digital/);
  await heading(page, title).first().waitFor();
}
