import type { Page } from '@playwright/test';
import { rm } from 'node:fs/promises';
import { expect, test } from './fixtures.ts';
import { bodies, hold } from './requests.ts';
import {
  answer,
  located,
  photo,
  position,
  searchField,
  searchPlace,
  typeDriver,
  typeVehicle,
} from './steps/report.ts';
import { confirmKind, fillTheftDetails, setDaysAgo, stolenFromGarage } from './steps/theft.ts';
import { answerAlert, button, field, heading, pickFile, tap } from './taps.ts';

const refusal = {
  path: 'registraRobos',
  body: { codigo: '2', mensaje: 'Póliza <b>sin</b> cobertura' },
};

test('a total theft is reported, and goes on to its total loss', async ({
  page,
  sandbox,
  open,
}) => {
  test.slow();
  const { policies } = await sandbox({ customer: { policies: 1 }, fail: refusal });
  await open('/', { phone: { position } });
  await tap(page, 'Robo');
  await stolenFromGarage(page);

  await typeDriver(page);
  await setDaysAgo(page, 6);
  await tap(page, 'Continuar');
  await expect(page.getByText('hace más de 4 días')).toBeVisible();
  const date = await fillTheftDetails(page);
  await located(page);
  await tap(page, 'Enviar reporte');
  await answerAlert(page, 'Póliza <b>sin</b> cobertura', 'OK');
  await sandbox({ fail: { ...refusal, body: { codigo: '2' } } });
  await tap(page, 'Enviar reporte');
  await answerAlert(page, 'Favor de intentarlo más tarde', 'OK');
  await tap(page, 'Enviar reporte');
  await expect(page).toHaveURL(/seguir-ajustador\?report=\d{11}/);

  const result = await sandbox({ log: true });
  expect(bodies(result, 'registraRobos')[1]).toMatchObject({
    poliza: policies[0].poliza,
    latitud: position.lat,
    nombreCond: 'JOSÉ Ü ',
    referencia: '',
    tipoRobo: '02',
    claveTipoEstacionamiento: '07',
    colorVehiculo: expect.stringMatching(/^\d\d$/),
    fechaOcurrido: expect.stringContaining(date),
  });

  await sandbox({ advance: 3_600_000 });
  await open('/');
  await page.getByText(result.claims[0].reporte).tap();
  await expect(page.getByText('aún no ha sido localizado')).toBeVisible();
  await page.route('**/base64-checklist.json', (route) => route.fulfill({ body: '' }), {
    times: 1,
  });
  await tap(page, 'Descargar requisitos');
  await answerAlert(page, 'No pudimos abrir el documento');
  await expect(button(page, 'Iniciar trámite')).toHaveCount(0);
  await tap(page, 'Descargar requisitos');
  await tap(page, 'Iniciar trámite');
  await expect(page).toHaveURL('/total-lost-advice');
  expect(await page.evaluate(() => localStorage.getItem('proccesStatus'))).toBe('started');
});

test('a partial theft without a policy needs a place, and keeps its answers', async ({
  page,
  sandbox,
  open,
  phone,
}) => {
  test.slow();
  await page.clock.install();
  await sandbox({
    customer: { policies: 0, card: null },
    fail: { path: 'registraRobos', status: 500 },
  });
  await open('/reporte-robo', { phone: { photo, position: null } });
  await typeVehicle(page);
  await page.locator('app-circulation-report app-main-button ion-button').tap();
  await field(page, 'Describe las partes').fill('Espejos');
  await answer(page, '¿Hay lesionados?', 'Sí');
  await tap(page, 'Continuar');
  await phone('language', 'en');
  await expect(page.locator('ion-modal')).toContainText('saved as Partial theft');
  await phone('language', 'es');
  await tap(page, 'Cancelar');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await confirmKind(page);
  await expect(page.getByRole('checkbox')).toHaveCount(0);
  await page.clock.runFor(120_000);
  await setDaysAgo(page, -1);
  await expect(page.getByText('no puede estar en el futuro')).toBeVisible();
  await page.getByLabel('Fecha del robo').fill(await minuteAgo(page));
  await expect(page.getByText('no puede estar en el futuro')).toHaveCount(0);
  await fillTheftDetails(page);
  await tap(page, 'Regresar');
  await expect(field(page, 'Primer apellido')).toHaveValue('NÚÑEZ');
  await tap(page, 'Continuar');

  await tap(page, 'Enviar reporte');
  await answerAlert(page, 'Falta la ubicación');
  await searchPlace(page, 'Reforma');
  await expect(searchField(page)).toHaveValue(/CDMX/);
  const release = await hold(page, '**/registraRobos');
  await tap(page, 'Enviar reporte');
  await tap(page, 'Regresar');
  release();
  await answerAlert(page, 'Favor de intentarlo más tarde');
  await tap(page, 'Continuar');
  await tap(page, 'Enviar reporte');
  await expect(page).toHaveURL(/seguir-ajustador\?report=/);
  const [, body] = bodies(await sandbox({ log: true }), 'registraRobos');
  expect(body).toMatchObject({
    tipoRobo: '03',
    vehiculo: { placas: 'ABC123' },
    preguntas: { lesionados: true },
  });
  expect(body).not.toHaveProperty('referencia');

  // Two days after the theft, after a restart, and with a server that lists no claim without a policy.
  const none = { codigo: '1', mensaje: '', respuesta: null };
  await sandbox({ fail: { path: 'tronco-comun', body: none, always: true } });
  await page.goto('/active-reports');
  await expect(page.locator('article')).toContainText('Estamos atendiendo tu reporte');
  await tap(page, /^Continuar, Reporte/);
  await expect(heading(page, 'Generando tu reporte')).toBeVisible();
  await page.clock.runFor(10_000);
  await tap(page, 'Cancelar');
  await answerAlert(page, 'cancelar', 'OK');
  await expect(page).toHaveURL('/menu/tabs/tab1');
  await page.locator('#coach-seguimiento').tap();
  await expect(page.getByText('No tienes reportes abiertos')).toBeVisible();
});

/** A minute ago by the phone's clock, as the value of a date-and-time field. */
const minuteAgo = (page: Page) =>
  page.evaluate(() =>
    new Date(Date.now() - 60_000)
      .toLocaleString('sv', { dateStyle: 'short', timeStyle: 'short' })
      .replace(' ', 'T'),
  );

async function sendMail(page: Page, reply: string) {
  const opened = page.waitForEvent('popup');
  await tap(page, 'Enviar reporte');
  const text = await (await opened).locator('body').innerText();
  await answerAlert(page, '¿Enviaste el correo?', reply);
  return text;
}

test('the investigation folder is a PDF, and counts as sent when the user says so', async ({
  page,
  sandbox,
  open,
}) => {
  const { claims } = await sandbox({ customer: { like: '5540000005' } });
  const { reporte } = claims[0];
  await open('/');
  await page.getByText(reporte).tap();
  await tap(page, /^Carpeta de investigación/);
  await pickFile(page, 'Cargar archivo', 'foto.pdf', Buffer.from('JFIF'));
  await answerAlert(page, 'El archivo no es un PDF');
  await tap(page, 'Enviar reporte');
  await answerAlert(page, 'Elige el archivo PDF');

  await tap(page, /^Carpeta de investigación/);
  const deleted = await pickFile(page, 'Cargar archivo', 'borrada.pdf');
  await expect(page.getByText('borrada.pdf')).toBeVisible();
  await rm(deleted);
  await tap(page, 'Enviar reporte');
  await answerAlert(page, 'ya no está en tu teléfono');

  await tap(page, /^Carpeta de investigación/);
  await pickFile(page, 'Cargar archivo', 'carpeta.pdf');
  expect(await sendMail(page, 'Todavía no')).toContain(`ZINTRA AVP REPORTE ${reporte}`);
  await sendMail(page, 'Sí, lo envié');
  await expect(heading(page, 'Carpeta de investigación enviada')).toBeVisible();
  await page.reload();
  await expect(heading(page, 'Carpeta de investigación enviada')).toBeVisible();
});

test('a double tap on the details sends no theft from a place that was not seen', async ({
  page,
  sandbox,
  open,
}) => {
  await sandbox({ customer: { policies: 1 } });
  await open('/reporte-robo', { phone: { position } });
  await stolenFromGarage(page);
  await typeDriver(page);
  await setDaysAgo(page, 2);
  await page.evaluate(() => {
    Object.defineProperty(MouseEvent.prototype, 'timeStamp', { value: 1e12 }); // all taps at once
  });
  await tap(page, 'Continuar');
  await located(page);
  await tap(page, 'Enviar reporte');
  await expect(button(page, 'Enviar reporte')).toBeEnabled();
  expect((await sandbox({})).claims).toEqual([]);
});
