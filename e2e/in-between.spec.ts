// What comes between two steps of a report: it must not change which car is reported, nor where.
import type { Page } from '@playwright/test';
import type { Order, Result } from '../sandbox/control.ts';
import { expect, test } from './fixtures.ts';
import { bodies } from './requests.ts';
import { takePhotos } from './steps/express.ts';
import {
  answer,
  describeCollision,
  DETAILS,
  goBack,
  goOn,
  located,
  photo,
  PHOTOS,
  searchField,
  takeUsualDriver,
  toDetails,
  toMap,
} from './steps/report.ts';
import { toCheck, toDestination } from './steps/request.ts';
import { answerAlert, expectTitle, field, shown, tap } from './taps.ts';

const other = { poliza: '0000000099', inciso: '0001' };

for (const [start, finish] of [
  ['/reporte-colision', describeCollision],
  [
    '/reporte-asistencia?asistencia=3',
    async (page) => {
      await answer(page, 'llaves', 'Sí');
      await goOn(page, PHOTOS);
      await takePhotos(page, 3);
    },
  ],
] as const satisfies [string, (page: Page) => Promise<void>][])
  test(`${start} is for its own car when a receipt of another one falls due`, async ({
    page,
    open,
    phone,
    sandbox,
  }) => {
    const { policies } = await sandbox({ customer: { policies: [{}, other] } });
    await open(start, { phone: { photo } });
    await toDetails(page);
    await phone('push', { idNotificacion: 'RECVEN', ...other });
    await expectTitle(page, `Póliza ${other.poliza}`);
    await goBack(page, DETAILS);
    await finish(page);
    await tap(page, start === '/reporte-colision' ? 'Continuar' : 'Enviar Reporte');
    await expect(page).toHaveURL(/seguir-/);
    const [body] = bodies(await sandbox({ log: true }), 'alta-reporte');
    expect(body).toMatchObject({ poliza: policies[0].poliza });
  });

const here = { lat: 19.4189, lng: -99.1626 };
const there = { lat: 20.5881, lng: -100.3899 };

/** Sends the collision; gives what the insurer got. */
async function sent(page: Page, sandbox: (order: Order) => Promise<Result>) {
  await tap(page, 'Continuar');
  await expect(page).toHaveURL(/seguir-ajustador/);
  return bodies(await sandbox({ log: true }), 'alta-reporte')[0];
}

const driveOn = (page: Page) =>
  page.evaluate((to) => void ((window as any).phone.position = to), there);

test('a report that is resumed at its map asks for the place anew', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { policies: 1 } });
  await open('/reporte-colision', { phone: { position: here } });
  await toMap(page);
  await field(page, 'referencia').fill('Km 12');
  await tap(page, 'Cerrar');
  await driveOn(page);
  await tap(page, /^Colisión/);
  await answerAlert(page, 'Continuar alta pendiente', 'Continuar');
  await located(page);
  await expect(field(page, 'referencia')).toHaveValue('');
  await goOn(page, DETAILS);
  await takeUsualDriver(page);
  await describeCollision(page);
  expect(await sent(page, sandbox)).toMatchObject({ latitud: '20.5881', referencia: '' });
});

test('a form that stood open in the background for long leads back to its map, with its answers', async ({
  page,
  open,
  phone,
  sandbox,
}) => {
  await sandbox({ customer: { policies: 1 } });
  await page.clock.install();
  await open('/reporte-colision', { phone: { position: here } });
  await toDetails(page);
  await describeCollision(page);
  await phone('pause');
  await driveOn(page);
  await page.clock.setSystemTime(Date.now() + 11 * 60_000);
  await phone('resume');
  await expectTitle(page, '¿Dónde está tu vehículo?');
  await located(page);
  await goOn(page, DETAILS);
  expect(await sent(page, sandbox)).toMatchObject({
    latitud: '20.5881',
    preguntas: { comoOcurrio: 2 },
  });
});

test('an address that was typed is shown on the map, and then sent', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { policies: 1 } });
  await open('/reporte-colision', { phone: { position: here } });
  await toMap(page);
  for (const goOnFrom of [() => searchField(page).press('Enter'), () => tap(page, 'Continuar')]) {
    await searchField(page).fill('zzzz');
    await goOnFrom();
    await expect(shown(page, 'No encontramos esta dirección')).toBeVisible();
  }
  await searchField(page).fill('Puebla');
  await tap(page, 'Continuar');
  await expect(searchField(page)).toHaveValue(/Puebla,/);
  await goOn(page, DETAILS);
  await takeUsualDriver(page);
  await describeCollision(page);
  expect(await sent(page, sandbox)).toMatchObject({ latitud: expect.stringMatching(/^19\.0/) });
});

test('a tow truck whose address comes late is never checked with an earlier one', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { policies: 1 } });
  await open('/reporte-grua', { phone: { position: here } });
  await toMap(page);
  const earlier = await searchField(page).inputValue();
  await driveOn(page);
  await page.evaluate(() => Object.assign(window, { mapTrouble: { address: { delay: 3_000 } } }));
  await tap(page, 'Mi ubicación actual');
  await expect(searchField(page)).toHaveValue('');
  await toDestination(page);
  await toCheck(page);
  await expect(page.locator('app-facts')).not.toContainText(earlier);
  await expect(page.locator('app-facts')).toContainText('Querétaro');
});

test('a tow truck whose later map stood open for long starts again at the first, at the new place', async ({
  page,
  open,
  phone,
  sandbox,
}) => {
  await sandbox({ customer: { policies: 1 } });
  await page.clock.install();
  await open('/reporte-grua', { phone: { position: here } });
  await toMap(page);
  await toDestination(page);
  await toCheck(page);
  await phone('pause');
  await driveOn(page);
  await page.clock.setSystemTime(Date.now() + 3_600_000);
  await phone('resume');
  await expectTitle(page, '¿Cuál es tu ubicación?');
  await located(page);
  await toDestination(page);
  await toCheck(page);
  await expect(page.locator('app-facts')).toContainText('Querétaro');
});

test('one step back from a resumed report, the same car has its answers', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { policies: 1 } });
  await open('/reporte-colision');
  await toDetails(page);
  await describeCollision(page);
  await tap(page, 'Cerrar');
  await tap(page, /^Colisión/);
  await answerAlert(page, 'Continuar alta pendiente', 'Continuar');
  await expectTitle(page, DETAILS);
  await tap(page, 'Regresar');
  await toMap(page);
  await goOn(page, DETAILS);
  await expect(page.getByRole('checkbox')).toBeChecked();
});
