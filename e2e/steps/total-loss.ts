// The ways into and through the forms of a total loss, for its journeys and its screens.
import { type Page } from '@playwright/test';
import { choose, field, heading, pickRadio, tap } from '../taps.ts';

/** From the home, by the claim's card. */
export const enter = (page: Page) =>
  page.locator('app-tab1 .slider > *').filter({ visible: true }).first().tap();

export const currentStep = (page: Page) =>
  page.locator('[aria-current=step]').filter({ visible: true });

export async function fill(page: Page, values: Record<string, string>) {
  for (const [label, value] of Object.entries(values))
    await field(page, new RegExp(`^${label.replace(/[().]/g, '\\$&')}`)).fill(value);
}

export async function fillOwner(page: Page, status: string, email = 'ana@example.com') {
  await pickRadio(page, status);
  await fill(page, {
    'Nombre(s)': 'Ana',
    'Primer apellido': 'López',
    'Segundo apellido': 'Núñez',
    'Correo electrónico': email,
    'Confirma correo': email,
    Teléfono: '05 1234-5678',
  });
  await choose(page, 'Elige tu estado', 'Ciudad De Mexico');
}

export async function fillBank(page: Page) {
  await heading(page, 'Método de pago').waitFor();
  await choose(page, 'Elige un banco', 'BANCO ALAMEDA');
  await fill(page, {
    Titular: 'Ana López Núñez',
    'Número de cuenta': '0012345678',
    'Confirma el número': '0012345678',
    CLABE: '012 180 00123456789 1',
    'Confirma la CLABE': '012180001234567891',
  });
}

export const FINANCED_VEHICLE = {
  'Nombre del propietario': 'Crédito Alameda',
  'Modelo del vehículo': 'Nissan Versa',
  'Año del vehículo': '2015',
  'Núm. de serie': 'abc123',
  'Núm. de motor': 'M1',
  Placas: 'xyz-12',
};

/** Taps a button that opens a document, and closes the document. */
export async function download(page: Page, name: string) {
  const opened = page.context().waitForEvent('page');
  await tap(page, name);
  await (await opened).close();
}
