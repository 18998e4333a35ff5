import type { Page } from '@playwright/test';
import { answerAlert, heading, tap } from '../taps.ts';
import { enter } from './total-loss.ts';

/** The steps on the phone of somebody who has filled in the forms. */
export const afterForms = { proccesStatus: 'started', indexStep: 'checkDigital' };

/** From the home to the page of the digital review, which has this title. */
export async function enterReview(page: Page, title: string) {
  await enter(page);
  await tap(page, /Revisión digital/);
  await heading(page, title).first().waitFor();
}

/** Sends what is there, although the alert names documents that are not. */
export async function sendIncomplete(page: Page) {
  await tap(page, 'Enviar');
  await answerAlert(page, 'Faltan documentos', 'Enviar así');
}
