import { expect, type Page } from '@playwright/test';
import { expectTitle, heading, pickRadio, tap } from '../taps.ts';
import { answer, DETAILS, PLACE, typeDriver } from './report.ts';

export async function startTheft(page: Page, kind: 'Robo parcial' | 'Robo total') {
  await tap(page, /^Elegir/);
  await tap(page, new RegExp(`^${kind}`));
  await expectTitle(page, kind);
  await expect(page.locator('ion-modal')).toHaveCount(0);
}

export async function confirmKind(page: Page) {
  await tap(page, 'Continuar');
  await page.locator('app-modal-robo').getByRole('button', { name: 'Continuar' }).tap();
  await expect(heading(page, DETAILS)).toBeVisible();
}

/** From the choice of the car to the details of a total theft. */
export async function stolenFromGarage(page: Page) {
  await startTheft(page, 'Robo total');
  await answer(page, '¿Dónde fue robado?', 'Estacionado');
  await page.locator('ion-select').tap();
  await pickRadio(page, 'Garaje');
  await answer(page, '¿Hay lesionados?', 'No');
  await confirmKind(page);
}

/** Sets the theft's date to noon of that many days ago, and gives it. */
export async function setDaysAgo(page: Page, days: number) {
  const date = `${new Date(Date.now() - days * 86_400_000).toISOString().slice(0, 10)}T12:00`;
  await page.getByLabel('Fecha del robo').fill(date);
  return date;
}

export async function fillTheftDetails(page: Page) {
  await typeDriver(page);
  const date = await setDaysAgo(page, 2);
  await tap(page, 'Continuar');
  await expect(heading(page, PLACE)).toBeVisible();
  return date;
}
