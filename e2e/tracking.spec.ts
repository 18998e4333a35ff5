import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { bodies } from './requests.ts';
import { signIn, signOut } from './steps/sign-in.ts';
import { chooseCar, secrets, typeCode } from './steps/tracking.ts';
import { answerAlert, button, choose, field, fromMenu, heading, pressBack, tap } from './taps.ts';

const cards = (page: Page) => page.locator('app-location-card');
const dots = (page: Page, count: number) =>
  page.getByRole('img', { name: `${count} de 4 dígitos` });
const stored = (page: Page) =>
  page.evaluate(() => localStorage.objectPin + localStorage.objectQuestion);

async function answer(page: Page, question: string, text: string) {
  await choose(page, 'Pregunta', question);
  await field(page, 'respuesta secreta').fill(text);
  await tap(page, 'Continuar');
}

test('the first time: a code and a question lead to the positions, and going back replaces neither', async ({
  page,
  open,
  sandbox,
}) => {
  const car = { poliza: '7001234', inciso: '1', proveedorSatelital: 'GPS 700-HXW', positions: 51 };
  const { policies } = await sandbox({ customer: { policies: [{}, car] } });
  await open();
  await fromMenu(page, 'Asistencia satelital');
  await chooseCar(page);
  await tap(page, 'Continuar');
  await typeCode(page, '2580');
  await expect(heading(page, 'Confirma tu código')).toBeVisible();
  await expect(dots(page, 0)).toBeVisible();
  await typeCode(page, '2581');
  await answerAlert(page, 'Los códigos no coinciden.', 'OK');
  await typeCode(page, '2580');

  await expect(page).toHaveURL('/cendrix-question');
  await expect(heading(page, 'Elige una pregunta de seguridad')).toBeVisible();
  await tap(page, 'Continuar');
  await answerAlert(page, 'Completa todos los campos', 'OK');
  await answer(page, '¿En cuál ciudad naciste?', 'Mérida');

  await expect(cards(page)).toHaveCount(51);
  await expect(cards(page).first()).toContainText(
    /20:\d\d\s*CIUDAD DE MÉXICO, CDMX\s*\d{4}-\d\d-\d\d/,
  );
  await cards(page).last().scrollIntoViewIfNeeded();
  await expect(cards(page).last().locator('.map-marker')).toBeVisible();
  await expect(cards(page).first().locator('app-map')).toHaveCount(0);
  expect(await page.locator('app-map').count()).toBeLessThan(10);
  const time = await cards(page).last().locator('.figure').innerText();
  await cards(page).last().getByRole('button', { name: 'Ver mapa' }).tap();
  await expect(page.locator('app-cendrix-detail ion-footer')).toContainText(time);
  await pressBack(page);
  await expect(cards(page).last().locator('.map-marker')).toBeVisible();
  const { log } = await sandbox({ log: true });
  const ofCar = `poliza/7001234/inciso/0001/vin/${policies[1].vin}`;
  expect(log!.flatMap(({ path }) => path.split('cendrix/')[1] ?? []).sort()).toEqual([
    `deteccion-movimiento/${ofCar}`,
    `geolocalizacion/${ofCar}`,
  ]);

  const kept = await stored(page);
  expect(kept).not.toMatch(/"2580"|rida/);
  await pressBack(page);
  await expect(heading(page, 'contesta la pregunta de seguridad')).toBeVisible();
  await expect(field(page, 'respuesta secreta')).toHaveValue('');
  await answer(page, '¿En cuál ciudad naciste?', 'Puebla');
  await expect(page.getByText('La pregunta de seguridad es incorrecta.')).toBeVisible();
  await tap(page, 'Cancelar');
  await expect(field(page, 'respuesta secreta')).toBeVisible();
  await pressBack(page);
  await expect(heading(page, 'Ingresa tu código')).toBeVisible();
  await typeCode(page, '2580');
  await expect(page).toHaveURL('/cendrix-locations');
  expect(await stored(page)).toBe(kept);
});

test('a wrong code leads to the question; a position that fails is told and can be asked for again', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({
    customer: { like: '5510000006' },
    fail: { path: 'geolocalizacion', status: 500 },
  });
  await open('/cendrix', { local: secrets });
  await chooseCar(page);
  await typeCode(page, '0000');
  await expect(heading(page, 'El código es incorrecto')).toBeVisible();
  await page.touchscreen.tap(10, 10);
  await typeCode(page, '1');
  await expect(dots(page, 4)).toBeVisible();
  await tap(page, 'Borrar');
  await typeCode(page, '9999');
  await tap(page, 'Contestar pregunta');
  await answer(page, '¿Cuál es tu comida favorita?', 'TACOS');

  await answerAlert(page, 'No se pudo obtener información');
  await expect(cards(page)).toHaveCount(3);
  await expect(heading(page, 'No se pudo obtener información')).toBeVisible();
  // An answer without a position is no failure.
  await sandbox({ fail: { path: 'geolocalizacion', body: { codigo: '1', respuesta: null } } });
  await tap(page, 'Intentar de nuevo');
  await expect(cards(page)).toHaveCount(4);
  await expect(cards(page).first()).toContainText('No tenemos la ubicación');
});

test('a message about another car leaves the positions of the chosen one', async ({
  page,
  open,
  phone,
  sandbox,
}) => {
  const { policies } = await sandbox({ customer: { like: '5510000006' } });
  await open('/cendrix', { local: secrets });
  await chooseCar(page);
  const { poliza, inciso } = policies[1];
  await phone('push', { idNotificacion: 'RECVEN', poliza, inciso });
  await expect(heading(page, poliza)).toBeVisible();
  await pressBack(page);
  await sandbox({ log: true });
  await typeCode(page, '1234');
  await expect(cards(page).first()).toContainText('CDMX');
  const { log } = await sandbox({ log: true });
  const paths = log!.map(({ path }) => path).filter((path) => path.includes('cendrix/'));
  expect(paths).toEqual([
    expect.stringContaining(policies[0].poliza),
    expect.stringContaining(policies[0].poliza),
  ]);
});

test('links get past the code neither before it is typed, nor once tracking was left, nor after a sign-out', async ({
  page,
  open,
  sandbox,
  phone,
  number,
}) => {
  await sandbox({ customer: { like: '5580000001' } });
  await open('/cendrix', { local: { objectPin: secrets.objectPin } });
  const isRefused = async (...views: string[]) => {
    await sandbox({ log: true });
    for (const view of views) {
      await tap(page, 'Cerrar');
      await expect(button(page, 'Menú')).toBeVisible();
      await phone('link', `zintra://open?view=${view}`);
      await expect(heading(page, 'Selecciona tu póliza')).toBeVisible();
      await expect(page).toHaveURL('/cendrix');
    }
    expect(bodies(await sandbox({ log: true }), 'cendrix')).toEqual([]);
  };

  // Without a stored question, a wrong code is no way to set one.
  await chooseCar(page);
  await typeCode(page, '0000');
  await tap(page, 'Contestar pregunta');
  await expect(heading(page, 'Restablecer código')).toBeVisible();
  await isRefused('cendrix-question', 'cendrix-locations', 'cendrix-detail');

  // Nor is a right code that was typed on an earlier visit.
  await chooseCar(page);
  await typeCode(page, '1234');
  await expect(field(page, 'respuesta secreta')).toBeVisible();
  await isRefused('cendrix-question');

  await chooseCar(page);
  await typeCode(page, '1234');
  await answer(page, 'Nombre de tu primer jefe', 'Ana');
  await expect(cards(page)).toContainText('CDMX');
  await tap(page, 'Ver mapa');
  await expect(page.locator('app-cendrix-detail .map-marker')).toBeVisible();
  await isRefused('cendrix-locations', 'cendrix-detail');

  // Another screen opens over the positions: going back does not show them again.
  await chooseCar(page);
  await typeCode(page, '1234');
  await expect(cards(page)).toContainText('CDMX');
  await phone('link', 'zintra://open?view=beneficio-morsk');
  await expect(page.locator('app-cendrix-locations')).toBeHidden();
  await pressBack(page);
  await expect(heading(page, 'Selecciona tu póliza')).toBeVisible();
  await expect(cards(page)).toHaveCount(0);

  await tap(page, 'Cerrar');
  await signOut(page);
  await signIn(page, number);
  await fromMenu(page, 'Asistencia satelital');
  await chooseCar(page);
  await expect(heading(page, 'Ingresa tu código')).toBeVisible();
  await isRefused('cendrix-locations', 'cendrix-detail');
});
