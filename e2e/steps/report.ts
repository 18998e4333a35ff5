// The steps that all reports share.
import { expect, type Page } from '@playwright/test';
import en from '../../src/assets/i18n/en.json' with { type: 'json' };
import es from '../../src/assets/i18n/es.json' with { type: 'json' };
import { expectTitle, field, tap } from '../taps.ts';

/** The titles of the steps. */
export const PLACE = '¿Cuál es tu ubicación?';
export const DETAILS = 'Compártenos los detalles';
export const PHOTOS = 'Toma fotos de:';

/** Where the phone is, for a test that checks the place. */
export const position = { lat: 19.4189, lng: -99.1626 };

/** What the camera gives. */
export const photo =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAIAAAACAQMAAABIeJ9nAAAAA1BMVEVtj5pLtJt3AAAADElEQVQI12NgYGAAAAAEAAEnNCcKAAAAAElFTkSuQmCC';

export const choosePolicy = (page: Page) => page.locator('app-my-policies article').first().tap();

export const searchField = (page: Page) => page.locator('app-place-search').getByRole('searchbox');

/** Waits until the map names the phone's position. */
export const located = (page: Page) => expect(searchField(page)).toHaveValue(/\d/);

export async function searchPlace(page: Page, text: string) {
  await searchField(page).fill(text);
  await page.locator('app-place-search ion-item', { hasText: text }).first().tap();
}

/** Taps "Continuar", and waits for the page with this title. */
export async function goOn(page: Page, title: string) {
  await tap(page, 'Continuar');
  await expectTitle(page, title);
}

/** Taps "Regresar" once for each title, and waits each time until only that page is in sight. */
export async function goBack(page: Page, ...titles: string[]) {
  for (const title of titles) {
    await tap(page, 'Regresar');
    await expectTitle(page, title);
  }
}

export const answer = (page: Page, question: string, name: string) =>
  page
    .locator('app-question', { hasText: question })
    .getByRole('radio', { name, exact: true })
    .tap();

export const takeUsualDriver = (page: Page) => page.getByRole('checkbox').tap();

/** From the choice of the car to the map, with the phone's position on it. */
export async function toMap(page: Page) {
  await choosePolicy(page);
  await located(page);
}

/** From the choice of the car to the details, with the usual driver taken. */
export async function toDetails(page: Page) {
  await toMap(page);
  await goOn(page, DETAILS);
  await takeUsualDriver(page);
}

export async function describeCollision(
  page: Page,
  { how = 'Yo pegué', otherCar = 'No', injured = 'No' } = {},
) {
  await answer(page, '¿Qué pasó?', how);
  await answer(page, 'otro vehículo', otherCar);
  await answer(page, 'lesionados', injured);
  await answer(page, 'grúa', 'No');
}

export async function typeDriver(page: Page) {
  await field(page, 'Nombre').first().fill('josé-ü 2');
  await field(page, /Primer apellido|Paterno/).fill('Núñez');
  await field(page, /Segundo apellido|Materno/).fill('Paz');
}

/** For a customer whose circulation card cannot be read. */
export async function typeVehicle(page: Page, lang: 'es' | 'en' = 'es') {
  const { CIRCULATION_CARD, MODEL, PLATES, VEHICLE } = { es, en }[lang].CIRCULATION_REPORT;
  await tap(page, CIRCULATION_CARD);
  await page.locator('app-circulation-report img').waitFor();
  await page.locator('app-circulation-report app-main-button ion-button').tap();
  await field(page, VEHICLE).fill('Versa');
  await field(page, PLATES).fill('ABC123');
  await field(page, MODEL).fill('2020');
  for (const select of await page.locator('ion-select').all()) {
    await select.tap();
    await page.locator('ion-action-sheet').getByRole('radio').first().tap();
    await expect(page.locator('ion-action-sheet')).toHaveCount(0);
  }
}
