import { expect, type Page } from '@playwright/test';
import { typeDriver } from './report.ts';
import { heading, tap } from '../taps.ts';

export async function startTheft(page: Page, kind: 'Robo parcial' | 'Robo total') {
  await tap(page, /^Elegir/);
  await tap(page, new RegExp(`^${kind}`));
  await expect(page.locator('h1').filter({ visible: true })).toHaveText([kind]);
  await expect(page.locator('ion-modal')).toHaveCount(0);
}

export async function confirmKind(page: Page) {
  await tap(page, 'Continuar');
  await page.locator('app-modal-robo').getByRole('button', { name: 'Continuar' }).tap();
  await expect(heading(page, 'Compártenos los detalles')).toBeVisible();
}

/** Sets the theft's date to noon of that many days ago, and gives it. */
export async function setDaysAgo(page: Page, days: number) {
  const date = `${new Date(Date.now() - days * 86_400_000).toISOString().slice(0, 10)}T12:00`;
  await page.getByLabel('Fecha del robo').fill(date);
  return date;
}

export async function fillDetails(page: Page) {
  await typeDriver(page);
  const date = await setDaysAgo(page, 2);
  await tap(page, 'Continuar');
  await expect(heading(page, '¿Cuál es tu ubicación?')).toBeVisible();
  return date;
}
