import type { Page } from '@playwright/test';
import { holdWaits } from './clock.ts';
import { expect, test } from './fixtures.ts';
import { bodies, hold } from './requests.ts';
import { claimAt, expressRequests, fillDetails, takePhotos } from './steps/express.ts';
import {
  choosePolicy,
  DETAILS,
  goBack,
  goOn,
  located,
  photo,
  PLACE,
  position,
  takeUsualDriver,
  typeDriver,
  typeVehicle,
} from './steps/report.ts';
import { answerAlert, button, field, heading, pressBack, tap } from './taps.ts';

const phone = { position, photo };
const refused = { body: { codigo: '2', mensaje: 'SIN CUPO' } };
const DOCUMENTS = 'Placas VE47 KSIN, Serie VE47 KSIN, Ine VE03 KSID';

async function givePlace(page: Page) {
  await located(page);
  await field(page, 'referencia').fill('Portón & azul');
  await goOn(page, DETAILS);
}

test('broken glass is marked on the car, reported, and adjusted with photos', async ({
  page,
  sandbox,
  open,
  number,
}) => {
  test.slow(); // without a graphics card the car takes its time
  const { policies } = await sandbox({ customer: { policies: [{ poliza: '7654321' }] } });
  const fetched: string[] = [];
  page.on('request', (request) => fetched.push(request.url()));
  await holdWaits(page);
  await open('/', { phone });
  await tap(page, /Rotura de\s*cristales/);
  await choosePolicy(page);
  await expect(heading(page, 'ubicación')).toBeVisible();
  await givePlace(page);

  await field(page, 'Nombre(s)').fill('iña2ki');
  await field(page, 'Primer apellido').fill('Ruiz');
  await field(page, 'Segundo apellido').fill('Paz');
  await page.locator('input[type=date]').fill('2024-05-01');
  await tap(page, 'Continuar');
  await expect(heading(page, 'Selecciona el cristal dañado')).toBeVisible();
  await tap(page, 'Continuar');
  await tap(page, 'ACEPTAR'); // no pane is marked
  await tap(page, 'Quemacocos');
  await tap(page, 'Ventana delantera izquierda');
  // Beside its hotspot, on the pane itself.
  const hotspot = (await button(page, 'Parabrisas').boundingBox())!;
  await page.touchscreen.tap(hotspot.x + 12, hotspot.y - 8);
  await tap(page, 'Quemacocos');
  await goBack(page, DETAILS, PLACE);
  await goOn(page, DETAILS);
  await expect(field(page, 'Nombre(s)')).toHaveValue('IÑAKI');
  await tap(page, 'Continuar');
  await expect(button(page, 'Parabrisas')).toHaveAttribute('aria-pressed', 'true');
  await sandbox({ fail: { path: 'registraCristales', ...refused } });
  await tap(page, 'Continuar');
  await answerAlert(page, 'Solicitud de Cristales', 'OK');
  await tap(page, 'Continuar');

  await expect(page).toHaveURL(/seguir-ajustador\?report=\d{11}/);
  expect(fetched.filter((url) => !/^(http:\/\/localhost|blob:|data:)/.test(url))).toEqual([]);
  const { log } = await sandbox({ log: true });
  expect(log!.findLast(({ path }) => path.endsWith('registraCristales'))!.body).toEqual({
    cristales: ['PA', 'V1'],
    datosReporte: {
      poliza: '0007654321',
      inciso: policies[0].inciso,
      telefono: number,
      uuid: number,
      latitud: '19.4189',
      longitud: '-99.1626',
      referencia: 'Portón & azul',
      pushToken: '12345',
      tipoDispositivo: 'IOS',
      tipoBeneficio: 'CRISTALES',
      tipoLugar: 'CIUDAD',
      nombreCond: 'IÑAKI',
      apCond: 'RUIZ',
      amCond: 'PAZ',
      fechaOcurrido: expect.stringMatching(/^2024-05-01T\d\d:\d\d:00-06:00$/),
    },
  });

  await expect(heading(page, 'Generando tu reporte')).toBeVisible();
  await page.clock.runFor(10_000);
  await expect(heading(page, 'Reporte generado exitosamente')).toBeVisible();
  await tap(page, 'OK');
  await fillDetails(page, '34', 'ana+auto@correo.mx');
  await sandbox({ fail: { path: 'actuajuste', ...refused } });
  await tap(page, 'Continuar');
  await answerAlert(page, 'No se pudo enviar la información');
  await tap(page, 'Continuar');
  await expect(heading(page, 'Toma fotos de')).toBeVisible();
  await takePhotos(page, 3);
  // A visit to the home, with its refresh, must leave the claim its panes and photos.
  await pressBack(page);
  await tap(page, /Envía tus fotografías/);
  await tap(page, 'Enviar reporte');
  await tap(page, 'Ventana delantera izquierda');
  await tap(page, 'Enviar reporte');
  await expect(heading(page, '¿Dónde está el daño?')).toBeVisible();
  await pressBack(page);
  await tap(page, /Completa información/);
  await page.getByRole('radio', { name: 'Zona Azul' }).tap();
  await tap(page, 'Continuar');
  await expect(page.getByText('No pagas deducible')).toBeVisible();
  await tap(page, 'Continuar');
  await tap(page, 'OK');
  await expect(page.getByText('IÑAKI, estamos revisando tu información')).toBeVisible();
  const adjusted = await sandbox({ log: true });
  expect(expressRequests(adjusted)).toEqual([
    'status 4',
    'status 5',
    `V1 FT01 KSFDA, ${DOCUMENTS}`,
    'status 7',
    'status 8', // each time the windshield's zones are shown
    'status 8',
  ]);
  expect(bodies(adjusted, 'actuajuste')[0]).toMatchObject({
    correo: 'ana+auto@correo.mx',
    tipo: '',
  });

  await sandbox({ advance: 1 });
  await sandbox({ advance: 30_000 });
  await expect(heading(page, 'Selecciona una cristalera')).toBeVisible();
});

test('an unfinished report is resumed after a restart, and the car turns under the finger', async ({
  page,
  sandbox,
  open,
}) => {
  test.slow();
  await sandbox({ customer: { policies: 1 } });
  await open('/', { phone });
  await tap(page, /Rotura de\s*cristales/);
  await choosePolicy(page);
  await givePlace(page);
  await page.goto('/');
  await tap(page, /Rotura de\s*cristales/);
  await answerAlert(page, 'Continuar alta pendiente', 'Continuar');
  await takeUsualDriver(page);
  await goOn(page, 'Selecciona el cristal dañado');

  // The drag begins on the windshield, and must not mark it.
  await expect(button(page, 'Parabrisas')).toBeVisible();
  await expect(button(page, 'Medallón')).toBeHidden();
  const hotspot = (await button(page, 'Parabrisas').boundingBox())!;
  const touch = await page.context().newCDPSession(page);
  await touch.send('Input.synthesizeScrollGesture', {
    x: hotspot.x + 12,
    y: hotspot.y - 8,
    xDistance: -120,
    gestureSourceType: 'touch',
  });
  await tap(page, 'Medallón');

  const release = await hold(page, '**/registraCristales');
  await tap(page, 'Continuar');
  await expect(button(page, 'Regresar')).toBeHidden();
  await pressBack(page);
  await expect(heading(page, DETAILS)).toBeVisible();
  release();
  await expect(page).toHaveURL(/seguir-ajustador\?report=\d{11}/);
  expect(bodies(await sandbox({ log: true }), 'registraCristales').at(-1)).toMatchObject({
    cristales: ['ME'],
    datosReporte: { latitud: '19.4189', referencia: 'Portón & azul' },
  });
});

test('without a policy and without WebGL, panes are marked in the list', async ({
  page,
  sandbox,
  open,
}) => {
  await sandbox({ customer: { like: '5510000011' } });
  await page.addInitScript(() => {
    const { getContext } = HTMLCanvasElement.prototype;
    HTMLCanvasElement.prototype.getContext = function (this: unknown, kind: string) {
      return kind.startsWith('webgl') ? null : getContext.call(this, kind);
    } as typeof getContext;
  });
  await open('/rotura-cristales', { phone });
  await typeVehicle(page);
  await goOn(page, PLACE);
  await givePlace(page);
  await typeDriver(page);
  // The chosen colour is only a code here.
  await expect(page.locator('app-cristales-confirmar app-facts')).not.toContainText('Color');
  await tap(page, 'Continuar');
  await page.getByRole('checkbox', { name: 'Medallón' }).tap();
  // The viewer is no part of the page's code, which is fetched in the background.
  expect(await page.evaluate(() => !!customElements.get('model-viewer'))).toBe(false);
  await sandbox({ fail: { path: 'altaReporteCristales', body: { codigo: '1' } } }); // no number
  await tap(page, 'Continuar');
  await answerAlert(page, 'Solicitud de Cristales', 'OK');
  await tap(page, 'Continuar');
  await expect(page).toHaveURL(/seguir-ajustador\?report=\d{11}/);
  const { log } = await sandbox({ log: true });
  const { body, headers } = log!.find(({ path }) => path.endsWith('altaReporteCristales'))!;
  expect(headers.authorization).toBeUndefined();
  expect(body).toMatchObject({
    cristales: ['ME'],
    datosReporte: {
      poliza: '',
      comentario1: 'Portón & azul',
      apellidoPaternoConductor: 'NÚÑEZ',
      vehiculo: { serie: '' },
    },
  });

  await tap(page, 'Cerrar');
  await tap(page, /Estamos buscando/);
  await expect(page.locator('app-seguir-ajustador ion-title')).toHaveText('Rotura de cristales');
});

test('without the windshield a refused status does not stop the claim, which can be cancelled', async ({
  page,
  sandbox,
  show,
}) => {
  const claim = claimAt(
    'glass',
    '/cristales-fotos',
    {
      paso: 5,
      cristales: ['ME'],
      wind: '0',
    },
    '04260000813',
  );
  await show({ ...claim, phone });
  await sandbox({
    fail: [
      { path: 'status/5', ...refused },
      { path: 'guarda-imagenes', ...refused },
      { path: 'status/8', status: 500 },
    ],
  });
  await takePhotos(page, 3);
  await tap(page, 'Enviar reporte');
  await expect(button(page, 'Medallón')).toBeVisible();
  for (let failures = 0; failures < 2; failures++) {
    await tap(page, 'Enviar reporte');
    await answerAlert(page, 'Favor de intentarlo más tarde');
  }
  await tap(page, 'Enviar reporte');
  await expect(heading(page, 'Asignando a tu ajustador')).toBeVisible();
  const send = [DOCUMENTS, 'status 7', 'status 8'];
  expect(expressRequests(await sandbox({ log: true }))).toEqual([
    'status 5',
    DOCUMENTS,
    ...send,
    ...send,
  ]);

  // A late answer leaves the user in the report that was begun meanwhile.
  const release = await hold(page, '**/cancela-reporte/**');
  await tap(page, 'Cancelar');
  await answerAlert(page, '¿Quieres cancelar el reporte?', 'OK');
  await tap(page, 'Cerrar');
  await tap(page, 'Colisión');
  await expect(page).toHaveURL('/reporte-colision');
  release();
  await expect(page.getByText('Reporte cancelado')).toBeVisible();
  await expect(page).toHaveURL('/reporte-colision');
});

test('damage at the edge of the windshield is offered no repair', async ({ page, show }) => {
  await show(claimAt('glass', '/reparacion-cristales', { paso: 6 }, '04260000819'));
  await tap(page, 'Continuar');
  await expect(page.getByText('Este campo es obligatorio')).toBeVisible();
  await page.getByRole('radio', { name: 'Zona Amarilla' }).tap();
  await tap(page, 'Continuar');
  await expect(heading(page, 'Asignando a tu ajustador')).toBeVisible();
});

test('a link to a later step leaves the claim where it stands', async ({ page, sandbox, show }) => {
  const step = { paso: 4, mensaje: 'Completa información' };
  const claim = claimAt('glass', '/cristales-info-personal', step, '04260000820');
  for (const [path, title] of [
    ['/reparacion-cristales', '¿Dónde está el daño?'],
    ['/seguir-cristales', 'Asignando a tu ajustador'],
  ]) {
    await show({ ...claim, path: `${path}?report=04260000820` });
    await expect(heading(page, title)).toBeVisible();
    await tap(page, 'Cerrar');
    await tap(page, /Completa información/);
    await expect(page).toHaveURL('/cristales-info-personal?report=04260000820');
  }
  expect(expressRequests(await sandbox({ log: true }))).toEqual([]);
});

test("a shop is chosen in the claim's state, or in another", async ({ page, sandbox, show }) => {
  const claim = claimAt(
    'glass',
    '/cristaleras',
    {
      paso: 8,
      mensaje: 'Selecciona una cristalera',
      latitud: '19.4189',
      longitud: '-99.1626',
    },
    '04260000814',
  );
  await show(claim);
  await expect(heading(page, 'Parabrisas Ortega Ciudad De México')).toBeVisible();

  await sandbox({
    fail: [
      { path: 'estado/14000', status: 500 },
      { path: 'asignaCristalera', ...refused },
    ],
  });
  await page.locator('ion-select').tap();
  await page.locator('ion-action-sheet').getByText('Jalisco').tap();
  await tap(page, 'ACEPTAR');
  await tap(page, 'Intentar de nuevo');
  await page.getByAltText('CRISTALES DEL VALLE GUADALAJARA').tap();
  await expect(page.getByText(/Las Flores, Guadalajara Jalisco, C\.P\. \d{5}/)).toBeVisible();
  await tap(page, 'Elegir');
  await tap(page, 'Cambiar');
  await tap(page, /Parabrisas Ortega Guadalajara/);
  await tap(page, 'Elegir');
  await tap(page, 'Aceptar');
  await expect(page.getByText('Sin Cupo')).toBeVisible();
  await tap(page, 'Aceptar');
  await expect(page).toHaveURL(/tab1/);

  await tap(page, /Selecciona una cristalera/);
  await tap(page, /Parabrisas Ortega/);
  await tap(page, 'Elegir');
  await sandbox({ fail: { path: 'asignaCristalera', ...refused } });
  const release = await hold(page, '**/asignaCristalera');
  await tap(page, 'Aceptar');
  await pressBack(page);
  await expect(page.locator('ion-modal')).toHaveCount(0);
  release();
  await answerAlert(page, 'SIN CUPO');
  await sandbox({ fail: { path: 'asignaCristalera', body: { codigo: '1', respuesta: {} } } });
  await tap(page, 'Elegir');
  await tap(page, 'Aceptar');
  await expect(page.getByRole('alert')).toHaveText('Cristalera Asignada');
  const { log } = await sandbox({ log: true });
  expect(log!.at(-1)!.body).toEqual({
    claveCristalera: '72',
    claveSucursal: 9002,
    reporte: '04260000814',
  });
  await tap(page, 'Aceptar');
  await page.reload();
  await tap(page, /datos de tu cristalera/);
  await expect(heading(page, /Parabrisas Ortega/)).toBeVisible();
  await expect(button(page, 'Elegir')).toBeHidden();
});
