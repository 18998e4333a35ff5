// The steps of a request for roadside help.
import { expect, type Page } from '@playwright/test';
import { answerAlert, searchPlace } from './report-steps.ts';
import { tap } from './taps.ts';

export async function toDestination(page: Page) {
  await tap(page, 'Continuar');
  await answerAlert(page, 'Ingresa el destino');
}

export async function toCheck(page: Page) {
  await searchPlace(page, 'Toluca');
  await tap(page, 'Continuar');
  await answerAlert(page, 'Revisa ubicaciones');
}

export async function takePhotos(page: Page) {
  for (const [taken, name] of [/^Placas/, /^Vehículo y Calle/, /^Núm. de serie/].entries()) {
    await tap(page, name);
    await expect(page.locator('app-photo-step img')).toHaveCount(taken + 1);
  }
}
