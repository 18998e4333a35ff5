import type { Page } from '@playwright/test';
import { rm } from 'node:fs/promises';
import { holdWaits } from './clock.ts';
import { expect, test } from './fixtures.ts';
import { bodies, hold } from './requests.ts';
import { afterForms, enterReview, sendIncomplete } from './steps/loss-documents.ts';
import { photo } from './steps/report.ts';
import { currentStep, enter } from './steps/total-loss.ts';
import { alert, answerAlert, button, field, heading, pickFile, shown, tap } from './taps.ts';

const start = { local: afterForms, phone: { photo } };

const rows = (page: Page, state: string) => page.locator('app-document-row', { hasText: state });
const entries = (body: any) =>
  body.checkList.map(
    (item: any) =>
      `${item.clave} ${item.status} ${item.contenidosEnviar?.[0].fileName.replace(/\d{13}/, 'TIME') ?? '-'}`,
  );

/** The insurer has the documents, but neither its reply nor the question whether they have arrived gets through. */
const loseConnection = (page: Page) =>
  page.route(
    /solicitudrevision/,
    async (route) => {
      await route.fetch();
      await page.route(/consultareporte/, (route) => route.abort(), { times: 1 });
      await route.abort();
    },
    { times: 1 },
  );

/** A JPEG of 3,000 by 1,500 pixels that says it has to be turned by a quarter, as cameras write them. */
async function turnedPhoto(page: Page) {
  const jpeg = await page.evaluate(async () => {
    const canvas = new OffscreenCanvas(3000, 1500);
    canvas.getContext('2d')!.fillRect(0, 0, 3000, 1500);
    const blob = await canvas.convertToBlob({ type: 'image/jpeg' });
    return [...new Uint8Array(await blob.arrayBuffer())];
  });
  const turned = 'ffe10022 457869660000 4d4d002a00000008 0001 0112 0003 00000001 00060000 00000000';
  const exif = Buffer.from(turned.replaceAll(' ', ''), 'hex');
  return Buffer.concat([Buffer.from(jpeg.slice(0, 2)), exif, Buffer.from(jpeg.slice(2))]);
}

test('documents are sent, and none is lost when sending fails', async ({ page, sandbox, open }) => {
  await sandbox({
    customer: { like: '5570000000' },
    fail: { path: 'solicitudrevision', status: 500 },
  });
  await open('/', start);
  await enterReview(page, 'Documentos para pago');
  await tap(page, 'Enviar');
  await answerAlert(page, 'Todavía no hay nada que enviar');
  await tap(page, /^Identificación/);
  await pickFile(page, 'Cargar archivo', 'frente.pdf');
  await tap(page, /frente\.pdf/);
  await pickFile(page, 'Cargar archivo', 'ajeno.pdf');
  await tap(page, /ajeno\.pdf/);
  await tap(page, 'Quitar');
  await tap(page, /frente\.pdf/);
  await tap(page, 'Tomar foto');
  await expect(rows(page, 'Adjuntado')).toHaveCount(2);
  await expect(rows(page, 'Por adjuntar')).toHaveCount(2);
  await field(page, '¿Deseas agregar').fill('Va por ambos lados');

  await tap(page, 'Enviar');
  await expect(alert(page)).toContainText('Comprobante de domicilio, Carátula');
  await answerAlert(page, 'Faltan documentos', 'Agregar documentos');
  await sendIncomplete(page);
  await answerAlert(page, 'Favor de intentarlo más tarde');
  await sandbox({ fail: { path: 'solicitudrevision', body: { status: 2, message: 'Ilegible' } } });
  await sendIncomplete(page);
  await answerAlert(page, 'Ilegible');
  await expect(rows(page, 'Adjuntado')).toHaveCount(2);
  await expect(field(page, '¿Deseas agregar')).toHaveValue('Va por ambos lados');
  await sendIncomplete(page);
  await expect(page).toHaveURL(/active-reports/);
  const body = bodies(await sandbox({ log: true }), 'solicitudrevision').at(-1);
  expect(body).toMatchObject({ statusCrm: 'E0007', comentarios: 'Va por ambos lados' });
  expect(entries(body)).toEqual(['GN19 C frente.pdf', 'GN19 C GN19_TIME.jpg']);
  expect(await page.evaluate(() => localStorage.getItem('doctosForm'))).toBe('submited');
});

test('large photos are sent upright and smaller, picked or taken', async ({
  page,
  sandbox,
  open,
}) => {
  await sandbox({ customer: { like: '5570000000' } });
  const large = await turnedPhoto(page);
  await open('/', {
    ...start,
    phone: { photo: `data:image/jpeg;base64,${large.toString('base64')}` },
  });
  await enterReview(page, 'Documentos para pago');
  await tap(page, /^Identificación/);
  await pickFile(page, 'Cargar archivo', 'frente.jpeg', large);
  await expect(rows(page, 'Adjuntado')).toHaveCount(1);

  // A slow phone: the photo just taken is sent too, and the button waits for it.
  await page.evaluate(() => {
    const { promise, resolve } = Promise.withResolvers<void>();
    const decode = window.createImageBitmap;
    window.createImageBitmap = (photo: ImageBitmapSource) => promise.then(() => decode(photo));
    Object.assign(window, { finishPhoto: resolve });
  });
  await tap(page, /frente\.jpg/);
  await tap(page, 'Tomar foto');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(button(page, /Cargando/)).toBeDisabled();
  await page.evaluate(() => (window as any).finishPhoto());
  await sendIncomplete(page);
  await expect(page).toHaveURL(/active-reports/);
  const [body] = bodies(await sandbox({ log: true }), 'solicitudrevision');
  expect(entries(body)).toEqual(['GN19 C frente.jpg', 'GN19 C GN19_TIME.jpg']);
  const files: string[] = body.checkList.map((item: any) => item.contenidosEnviar[0].file);
  const sizes = await page.evaluate(async (files) => {
    const blobs = await Promise.all(files.map(async (file) => (await fetch(file)).blob()));
    const photos = await Promise.all(blobs.map((blob) => createImageBitmap(blob)));
    return photos.map(({ width, height }, n) => [blobs[n].type, width, height]);
  }, files);
  expect(sizes).toEqual(Array(2).fill(['image/jpeg', 1000, 2000]));
});

test('a picked file that is gone is named, and the others stay', async ({
  page,
  sandbox,
  open,
}) => {
  await sandbox({ customer: { like: '5570000000' } });
  await open('/', start);
  await enterReview(page, 'Documentos para pago');
  await tap(page, /^Identificación/);
  await pickFile(page, 'Cargar archivo', 'frente.pdf');
  await tap(page, /^Comprobante/);
  await rm(await pickFile(page, 'Cargar archivo', 'recibo.pdf'));
  await tap(page, 'Enviar');
  await answerAlert(page, 'Comprobante de domicilio (recibo.pdf)');
  await expect(rows(page, 'Adjuntado')).toHaveText([/Identificación/]);
  await tap(page, /^Comprobante.*Por adjuntar/);
  await pickFile(page, 'Cargar archivo', 'recibo.pdf');
  await sendIncomplete(page);
  await expect(page).toHaveURL('/active-reports');
  const [body] = bodies(await sandbox({ log: true }), 'solicitudrevision');
  expect(entries(body)).toEqual(['GN19 C frente.pdf', 'GN58 C recibo.pdf']);
});

test('who leaves while documents are sent finds that send again, and loses nothing', async ({
  page,
  sandbox,
  open,
}) => {
  await sandbox({
    customer: { like: '5570000000' },
    fail: { path: 'solicitudrevision', status: 500 },
  });
  await open('/', start);
  await enterReview(page, 'Documentos para pago');
  await tap(page, /^Identificación/);
  await pickFile(page, 'Cargar archivo', 'frente.pdf');
  await field(page, '¿Deseas agregar').fill('Es la nueva');

  const sendAndReturn = async () => {
    const release = await hold(page, /solicitudrevision/);
    await sendIncomplete(page);
    await tap(page, 'Regresar');
    await tap(page, /Revisión digital/);
    await expect(page.locator('app-checklist app-car-loader')).toBeVisible();
    release();
  };
  await sendAndReturn();
  await answerAlert(page, 'Favor de intentarlo más tarde');
  await expect(rows(page, 'Adjuntado')).toHaveCount(1);
  await expect(field(page, '¿Deseas agregar')).toHaveValue('Es la nueva');
  await sendAndReturn();
  await expect(page).toHaveURL('/active-reports');
  await expect(shown(page, 'en proceso de revisión')).toBeVisible();
  expect(bodies(await sandbox({ log: true }), 'solicitudrevision')).toHaveLength(2);
});

test('an answer to the reviewers is in review everywhere, also when the user has left', async ({
  page,
  sandbox,
  open,
}) => {
  await sandbox({ customer: { like: '5570000004' } });
  await open('/', start);
  await enterReview(page, 'Documentos con pendientes');
  await field(page, '¿Deseas agregar').fill('El recibo es de este mes');
  const release = await hold(page, /solicitudrevision/);
  await sendIncomplete(page);
  await tap(page, 'Regresar');
  release();
  await expect(currentStep(page).getByLabel('En proceso')).toBeVisible();
  await currentStep(page).tap();
  await expect(heading(page, 'Documentos en revisión')).toBeVisible();
  await tap(page, 'Cerrar');
  await expect(shown(page, 'en proceso de revisión')).toBeVisible();

  // The insurer's next answer counts, although it says the same as the last one.
  await sandbox({ file: { statusCrm: 'E0020' } });
  await tap(page, /^Continuar, Reporte/);
  await expect(currentStep(page).getByLabel('Requiere atención')).toBeVisible();
  await tap(page, 'Cerrar');
  await expect(shown(page, 'existen comentarios')).toBeVisible();
});

test('documents whose reply was lost are not sent twice', async ({
  page,
  sandbox,
  open,
  expectedErrors,
}) => {
  expectedErrors.push(/ERR_FAILED/);
  await sandbox({ customer: { like: '5570000000' } });
  await open('/', start);
  await enterReview(page, 'Documentos para pago');
  // The next try finds them at the insurer's.
  await loseConnection(page);
  await tap(page, /^Identificación/);
  await pickFile(page, 'Cargar archivo', 'frente.pdf');
  await sendIncomplete(page);
  await answerAlert(page, 'Favor de intentarlo más tarde');
  await sendIncomplete(page);
  await answerAlert(page, 'Tu trámite avanzó');
  await expect(heading(page, 'Documentos en revisión')).toBeVisible();
  expect(bodies(await sandbox({ log: true }), 'solicitudrevision')).toHaveLength(1);
});

test('a document that arrived without a reply, and was rejected since, is not sent again', async ({
  page,
  sandbox,
  open,
  expectedErrors,
}) => {
  expectedErrors.push(/ERR_FAILED/);
  await sandbox({ customer: { like: '5570000000' } });
  await open('/', start);
  await enterReview(page, 'Documentos para pago');
  await tap(page, /^Comprobante/);
  await pickFile(page, 'Cargar archivo', 'viejo.pdf');
  await loseConnection(page);
  await sendIncomplete(page);
  await answerAlert(page, 'Favor de intentarlo más tarde');
  await expect(rows(page, 'Adjuntado')).toHaveCount(1);
  await tap(page, 'Regresar');
  await tap(page, 'Cerrar');

  await sandbox({ advance: 25_000 }); // its message opens the steps
  await tap(page, /Revisión digital/);
  await expect(rows(page, 'Con observaciones')).toHaveText([/Comprobante/]);
  await tap(page, 'Enviar');
  await answerAlert(page, 'Todavía no hay nada que enviar');
});

test('what another phone has sent meanwhile is not sent again, and what was picked stays', async ({
  page,
  phone,
  sandbox,
  open,
}) => {
  await sandbox({ customer: { like: '5570000004' } });
  await open('/', start);
  await enterReview(page, 'Documentos con pendientes');
  await tap(page, /^Comprobante/);
  await tap(page, 'Subir archivo');
  await tap(page, 'Tomar foto');
  await expect(rows(page, 'Adjuntado')).toHaveCount(1);
  await sandbox({ file: { statusCrm: 'E0019' } });
  await sendIncomplete(page);
  await answerAlert(page, 'Tu trámite avanzó');
  await expect(heading(page, 'Documentos en revisión')).toBeVisible();
  expect(bodies(await sandbox({ log: true }), 'solicitudrevision')).toEqual([]);

  await sandbox({ file: { statusCrm: 'E0020' } });
  await phone('resume');
  await expect(rows(page, 'Adjuntado')).toHaveCount(1);
});

test("the reviewers' answer shows on the open page within a minute", async ({
  page,
  sandbox,
  open,
}) => {
  await sandbox({ customer: { like: '5570000003' } });
  await holdWaits(page);
  await open('/', start);
  await enterReview(page, 'Documentos en revisión');
  await sandbox({ file: { statusCrm: 'E0020' } });
  await page.clock.runFor(60_000);
  await expect(heading(page, 'Documentos con pendientes')).toBeVisible();
});

test('a file that was cancelled and is opened again asks for everything anew', async ({
  page,
  sandbox,
  open,
}) => {
  const { claims } = await sandbox({ customer: { like: '5570000000' } });
  const sent = { initialForm: 'completed', doctosForm: 'submited' };
  await open('/', { local: { ...afterForms, ...sent } });
  await sandbox({ push: { code: 'CANCELADO', reporte: claims[0].reporte } });
  await expect(shown(page, 'Acude a nuestras oficinas')).toBeVisible();
  await enter(page);
  await expect(currentStep(page)).toContainText('Inicia tu trámite');
});

test('the reviewers can be answered with a comment alone', async ({ page, sandbox, open }) => {
  await sandbox({ customer: { like: '5570000004' } });
  await open('/', start);
  await enterReview(page, 'Documentos con pendientes');
  await tap(page, 'Enviar');
  await answerAlert(page, 'Todavía no hay nada que enviar');
  await field(page, '¿Deseas agregar').fill('El recibo es de este mes');
  await sendIncomplete(page);
  await expect(page).toHaveURL('/active-reports');
  const [body] = bodies(await sandbox({ log: true }), 'solicitudrevision');
  expect(body.comentarios).toBe('El recibo es de este mes');
  expect(entries(body)).toEqual(['GN79 A -', 'GN19 A -', 'TA36 A -']);
});

test('rejected documents are replaced, and only their own claim sends them', async ({
  page,
  phone,
  sandbox,
  open,
}) => {
  const { claims } = await sandbox({ customer: { like: '5570000004' } });
  await open('/', start);
  await enterReview(page, 'Documentos con pendientes');
  await tap(page, /^Comprobante/);
  await expect(page.getByText('tiene más de tres meses')).toBeVisible();
  await tap(page, 'Subir archivo');
  await tap(page, 'Tomar foto');
  await expect(heading(page, 'Documentos con pendientes')).toBeVisible();
  await tap(page, /^Comprobante.*Adjuntado/);
  await pickFile(page, 'Cargar archivo', 'reverso.pdf');
  await expect(rows(page, 'Con observaciones')).toHaveText([/Refacturación/]);

  const other = (await sandbox({ claim: { state: 'total loss' }, file: { statusCrm: 'E0020' } }))
    .claims[1];
  const byMessage = async (reporte: string) => {
    await sandbox({ push: { code: 'ACBACK', reporte } });
    await expect(page.locator('app-check-digital')).toHaveCount(0);
    await phone('link', 'zintra://open?view=check-digital');
    await expect(heading(page, 'Documentos con pendientes')).toBeVisible();
  };
  await byMessage(other.reporte);
  await expect(rows(page, 'Adjuntado')).toHaveCount(0);
  await byMessage(claims[0].reporte);

  await sendIncomplete(page);
  await expect(page).toHaveURL(/active-reports/);
  const [body] = bodies(await sandbox({ log: true }), 'solicitudrevision');
  expect(body.comentarios).toBe(' ');
  expect(entries(body)).toEqual([
    'GN79 A -',
    'GN19 A -',
    'TA36 A -',
    'GN58 C GN58 TIME',
    'GN58 C reverso.pdf',
  ]);
});

test("a message about another claim closes this claim's checklist", async ({
  page,
  sandbox,
  open,
}) => {
  await sandbox({ customer: { like: '5570000000' } });
  await open('/', start);
  await enterReview(page, 'Documentos para pago');
  const { claims } = await sandbox({ claim: { state: 'total loss' }, file: { tipoPT: 'RT' } });
  await sandbox({ push: { code: 'ACBACK', reporte: claims[1].reporte } });
  await expect(page).toHaveURL('/total-thief');
  await tap(page, 'Regresar');
  await expect(page).toHaveURL('/menu/tabs/tab1');
});

test('the holder of a financed policy reads the notes, and uploads nothing', async ({
  page,
  sandbox,
  open,
}) => {
  await sandbox({ customer: { like: '5570000006' } });
  await open('/', start);
  await enterReview(page, 'Revisión con observaciones');
  await tap(page, 'Continuar');
  await expect(button(page, 'Descargar documentos')).toBeVisible();
  await expect(button(page, 'Enviar')).toHaveCount(0);
  await tap(page, /^Comprobante/);
  await expect(page.getByText('tiene más de tres meses')).toBeVisible();
  await expect(button(page, 'Subir archivo')).toHaveCount(0);
});

test('ten documents of 5 MB are sent in one request, behind the wait', async ({
  page,
  sandbox,
  open,
}) => {
  test.slow();
  await sandbox({ customer: { like: '5570000000' } });
  await open('/', start);
  await enterReview(page, 'Documentos para pago');
  for (let n = 0; n < 10; n++) {
    await tap(page, /^Identificación/);
    await pickFile(page, 'Cargar archivo', `${n}.pdf`, Buffer.alloc(5_000_000, n));
  }
  await sendIncomplete(page);
  await expect(page.locator('app-checklist app-car-loader')).toBeVisible();
  // The browser also hands Playwright a copy of these 67 MB, which takes a busy machine a minute.
  await expect(page).toHaveURL(/active-reports/, { timeout: 180_000 });
});

test("the cheque's office opens on the map", async ({ page, sandbox, open }) => {
  await sandbox({ customer: { like: '5570000011' } });
  await open('/', start);
  await enter(page);
  await tap(page, /Confirmación de pago/);
  await expect(page.getByText('el día de mañana')).toBeVisible();
  await tap(page, 'Ver ubicación');
  await expect(page.getByText('No hay información disponible')).toBeVisible();
});

test('approved documents lead to the offices', async ({ page, sandbox, open }) => {
  await sandbox({ customer: { like: '5570000008' } });
  await open('/', start);
  await enter(page);
  await tap(page, /Revisión digital/);
  await tap(page, 'Buscar oficinas');
  await expect(page).toHaveURL('/buscar-oficina');
});
