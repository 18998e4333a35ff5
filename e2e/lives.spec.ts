// Whole lives of a claim, from a new number's sign-up: by taps and stepped clocks alone.
import { holdWaits } from './clock.ts';
import { expect } from './fixtures.ts';
import { takePhotos } from './steps/express.ts';
import {
  answer,
  describeCollision,
  located,
  photo,
  position,
  searchPlace,
  toDetails,
  typeVehicle,
} from './steps/report.ts';
import { test } from './steps/sign-up.ts';
import { fillTheftDetails, stolenFromGarage } from './steps/theft.ts';
import * as loss from './steps/total-loss.ts';
import {
  answerAlert,
  button,
  closeWindow,
  expectTitle,
  field,
  heading,
  heardEvents,
  pickFile,
  shown,
  tap,
} from './taps.ts';

const MINUTE = 60_000;

test('a collision, the adjuster, the workshop and the deductible', async ({
  page,
  sandbox,
  signUp,
}) => {
  const card = (status: string) => page.locator('app-tab1 .claim', { hasText: status });
  await holdWaits(page);
  await signUp();

  await test.step('the report', async () => {
    await tap(page, /^Colisión/);
    await toDetails(page);
    await describeCollision(page, { how: 'Me pegaron', otherCar: 'Sí' });
    await tap(page, 'Continuar');
    await expect(page.getByText('ELENA, espera unos minutos')).toBeVisible();
    // The wait begins only with the dispatch's first answer, so it may have to pass twice.
    await expect(async () => {
      await page.clock.runFor(5_000);
      await expect(button(page, 'OK')).toBeVisible({ timeout: 2_000 });
    }).toPass();
    await tap(page, 'OK');
    await expect(card('Estamos buscando')).toBeVisible();
  });

  await test.step('the adjuster is there within five minutes', async () => {
    await sandbox({ advance: 20_000 });
    await expect(heading(page, 'Buscando Ajustador')).toBeVisible();
    await page.clock.runFor(5_000);
    await expect(heading(page, /\d min/)).toBeVisible();
    await tap(page, 'Cerrar');
    await card('en camino').tap();
    await expect(heading(page, /\d min/)).toBeVisible();
    const { claims } = await sandbox({ advance: 3.5 * MINUTE });
    await expect(heading(page, '¡Tu ajustador llegó!')).toBeVisible();
    await expect(page.locator('app-llegada-ajustador')).toContainText(
      claims[0].scene.helper.placas,
    );
    await sandbox({ advance: MINUTE });
    await tap(page, 'OK');
    await expect(card('Reporte')).toHaveCount(0);
  });

  const heard = heardEvents(page);
  await test.step('the workshop', async () => {
    await sandbox({ advance: MINUTE });
    await tap(page, /^Seguimiento/);
    await tap(page, /^Continuar, /);
    await tap(page, /Confirmar fecha de ingreso/);
    await tap(page, 'Confirmar fecha');
    await page.locator('ion-modal input').fill(new Date().toLocaleDateString('sv'));
    await tap(page, 'Guardar');
    await expect(button(page, /Evaluando daños/)).toBeVisible();
    await tap(page, 'Cerrar');
  });

  await test.step('the deductible and the delivery', async () => {
    await sandbox({ advance: 5 * MINUTE });
    await card('Evaluando daños').tap();
    await tap(page, /^Entrega Reparamos/);
    await tap(page, 'Ir a pagar');
    await page.getByText('WhatsApp').tap();
    await tap(page, 'Enviar liga de pago');
    await tap(page, 'Entendido');
    await tap(page, 'Cerrar');
    await expect(page.locator('app-deductible-pay')).toHaveCount(0);
    await sandbox({ advance: 2 * MINUTE });
    await tap(page, 'Cerrar');
    await card('Reparamos tu').tap();
    await tap(page, /Vehículo entregado/);
    await tap(page, 'Finalizar');
    await expect(card('Vehículo entregado')).toBeVisible();
  });
  // The repair's own pages tell analytics nothing.
  expect((await heard()).filter((event) => !/home$|reportes/.test(event))).toEqual([]);
});

test.describe('in English on a small phone', () => {
  test.use({ viewport: { width: 320, height: 568 } });

  test('a tow truck without a policy, until it arrives', async ({ page, sandbox, signUp }) => {
    const next = async (title: string) => {
      await tap(page, 'Continue');
      await expectTitle(page, title);
    };
    await holdWaits(page);
    await signUp({ lang: 'en', policy: false, phone: { photo } });

    await test.step('the circulation card finds no policy', async () => {
      await tap(page, /^Road/);
      await tap(page, 'Tow truck');
      await page.clock.runFor(4_000);
      await typeVehicle(page, 'en');
      await next('What is your location?');
    });

    await test.step('the request', async () => {
      await located(page);
      await tap(page, 'Continue');
      await answerAlert(page, 'Enter the destination', 'ACCEPT');
      await searchPlace(page, 'Toluca');
      await tap(page, 'Continue');
      await answerAlert(page, 'Check the locations', 'ACCEPT');
      await next('Share the details with us');
      await field(page, 'Name(s)').fill('Elena');
      await field(page, 'First last name').fill('Ruiz');
      await field(page, 'Second last name').fill('Mora');
      await answer(page, 'passengers', 'Driver only');
      await answer(page, 'parking lot', 'No');
      await answer(page, 'neutral', 'Yes');
      await next('Take photos of:');
      await takePhotos(page, 3);
      await tap(page, 'Send Report');
      await expect(heading(page, 'Generating your report...')).toBeVisible();
      await sandbox({ advance: 8_000 });
      await expect(heading(page, 'Assigning your provider...')).toBeVisible();
      await tap(page, 'OK');
      await expect(page).toHaveURL('/menu/tabs/tab1');
    });

    await test.step('the truck comes, although the user has gone to the home', async () => {
      const [{ reporte, scene }] = (await sandbox({ advance: 12_000 })).claims;
      await expect(heading(page, 'Connecting to your provider...')).toBeVisible();
      await page.clock.runFor(5_000);
      await expect(heading(page, /\d min/)).toBeVisible();
      await sandbox({ advance: 600_000 });
      await expect(heading(page, 'Your tow truck arrived!')).toBeVisible();
      await expect(page.locator('app-llegada-grua')).toContainText(scene.helper.placas);
      await tap(page, 'Finish');
      await expect(page.locator('app-tab1 .claim')).toContainText('Your tow truck arrived');
      await tap(page, /^Report ?Tracking/);
      await expect(page.locator('app-list-reparation-reports').getByText(reporte)).toHaveCount(1);
    });
  });
});

test('a stolen car is paid for, after one document was rejected', async ({
  page,
  sandbox,
  signUp,
}) => {
  test.slow();
  const wait = (seconds: number) => sandbox({ advance: seconds * 1000 });
  const takeStep = (name: string) => loss.currentStep(page).filter({ hasText: name }).tap();
  const sendDocuments = async () => {
    await tap(page, 'Enviar');
    await expect(page).toHaveURL('/active-reports');
    await wait(5);
    await takeStep('Revisión digital');
    await expect(heading(page, 'Documentos en revisión')).toBeVisible();
    await tap(page, 'Regresar');
    await expect(page.locator('app-check-digital')).toHaveCount(0);
    await tap(page, 'Cerrar');
    await expect(shown(page, 'en proceso de revisión')).toBeVisible();
    await wait(20);
  };
  await signUp({ phone: { position } });

  const heard = heardEvents(page);
  await tap(page, 'Robo');
  await stolenFromGarage(page);
  await fillTheftDetails(page);
  await located(page);
  await tap(page, 'Enviar reporte');
  await expect(page).toHaveURL(/seguir-ajustador/);
  await wait(20);
  await expect(page.locator('app-follow')).toBeVisible();
  await wait(3600);
  await expect(page).toHaveURL(/llegada-ajustador/);
  await expect(page.locator('app-follow')).toBeHidden();
  await tap(page, 'Cerrar');

  await tap(page, /Inicia tu trámite de pérdida total/);
  await loss.download(page, 'Descargar requisitos');
  await tap(page, 'Iniciar trámite');
  await takeStep('Inicia tu trámite');
  await loss.fillOwner(page, 'Persona física');
  await tap(page, 'Continuar');
  await expect(heading(page, 'Datos del vehículo')).toBeVisible();
  await tap(page, 'Continuar');
  await takeStep('Datos bancarios');
  await loss.fillBank(page);
  await loss.fill(page, { RFC: 'LONA850312AB1' });
  await shown(page, 'Formato autorización').tap();
  await loss.download(page, 'Descargar formato');
  await tap(page, 'Continuar');

  await takeStep('Revisión digital');
  for (const name of [/^Identificación/, /^Comprobante/, /^Carátula/, /^Carpeta/]) {
    await tap(page, name);
    await pickFile(page, 'Cargar archivo', 'documento.pdf');
  }
  await sendDocuments();
  await tap(page, /existen +comentarios/);
  await takeStep('Revisión digital');
  await tap(page, /^Comprobante/);
  await expect(shown(page, 'No se alcanza a leer')).toBeVisible();
  await tap(page, 'Subir archivo');
  await pickFile(page, 'Cargar archivo', 'legible.pdf');
  await sendDocuments();

  await expect(heading(page, 'Documentos aprobados')).toBeVisible();
  await wait(60);
  await closeWindow(page, 'Originales recibidos', 'OK');
  await wait(60);
  await closeWindow(page, 'Pago realizado', 'OK');
  await tap(page, /El pago fue realizado/);
  await takeStep('Confirmación de pago');
  await expect(shown(page, 'transferencia a la cuenta que nos compartiste')).toBeVisible();
  // Apart from the home and the list, analytics hears only the adjuster's map and arrival, both without a name.
  expect((await heard()).filter((event) => !/home$|reportes$/.test(event))).toEqual([
    expect.stringMatching(/^mi_carro \d+ activa$/),
    expect.stringMatching(/^click ok mi_carro \d+ activa$/),
  ]);
});
