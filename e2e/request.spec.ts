import { holdWaits } from './clock.ts';
import { expect, test } from './fixtures.ts';
import { bodies, intercept } from './requests.ts';
import { takePhotos } from './steps/express.ts';
import {
  answer,
  choosePolicy,
  DETAILS,
  goBack,
  goOn,
  located,
  photo,
  PHOTOS,
  PLACE,
  searchField,
  searchPlace,
  takeUsualDriver,
  toDetails,
  toMap,
  typeDriver,
  typeVehicle,
} from './steps/report.ts';
import { toCheck, toDestination } from './steps/request.ts';
import { answerAlert, expectTitle, field, heading, pressBack, shown, tap } from './taps.ts';

test('a tow truck is asked for from the home, also after a refusal', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { policies: 1 } });
  await holdWaits(page);
  await open('/', { phone: { photo } });
  await tap(page, /Asistencia vial/);
  await tap(page, 'Grúa');
  await page.clock.runFor(4_000);
  await toMap(page);
  await field(page, 'referencia').fill('Km 12');
  await toDestination(page);
  await tap(page, 'Continuar');
  await answerAlert(page, 'Destino vacío');
  await toCheck(page);
  await field(page, 'referencia').fill('Taller #2');
  await goOn(page, DETAILS);
  await takeUsualDriver(page);
  await answer(page, 'pasajeros', 'Conductor + 1 pasajero');
  await answer(page, 'Acompañas', 'No');
  await answer(page, 'estacionamiento', 'No');
  await answer(page, 'neutral', 'Sí');
  await tap(page, 'Continuar');
  await expect(shown(page, 'Este campo es obligatorio')).toHaveCount(2);
  await field(page, 'responsable').fill('Ana Núñez 2');
  await field(page, 'recibe').fill('Luis');
  await goOn(page, PHOTOS);
  await takePhotos(page, 3);

  // Only the destination is asked for again.
  await goBack(page, DETAILS, PLACE);
  await toDestination(page);
  await toCheck(page);
  await goOn(page, DETAILS);
  await goOn(page, PHOTOS);

  await sandbox({ fail: { path: 'alta-reporte', body: { codigo: '2' } } });
  await tap(page, 'Enviar Reporte');
  await answerAlert(page, 'Reporte de asistencia vial', 'OK');
  await sandbox({ log: true });
  await tap(page, 'Enviar Reporte');
  await expect(page).toHaveURL(/seguir-asistencia\?report=\d+/);
  const sent = await sandbox({ log: true });
  expect(bodies(sent, 'alta-reporte')[0]).toMatchObject({
    tipoBeneficio: 'GRUA',
    latitud: '19.4326',
    referencia: 'Km 12',
    preguntas: {
      acompanaGrua: false,
      numPasajeros: null,
      quienEntrega: 'Ana Núñez ',
      neutral: true,
      longitud: expect.stringMatching(/^-99\.6/),
      referenciaDestino: 'Taller #2',
    },
  });
  expect(bodies(sent, `guarda-imagenes-morla/reporte/${sent.claims[0].reporte}`)[0]).toMatchObject(
    ['Placas', 'Vehiculo', 'Serie'].map((nombreArchivo) => ({ nombreArchivo })),
  );
  await expect(heading(page, PHOTOS)).toHaveCount(0);
  await pressBack(page);
  await expect(page).toHaveURL('/menu/tabs/tab1');
});

test('a tow truck goes only to places of this request, also when they were only typed', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { policies: 1 } });
  const earlier = { latitude: 25.67, longitude: -100.31, latitudeDes: 25.7, longitudeDes: -100.4 };
  await open('/reporte-grua', { phone: { position: null }, store: earlier });
  await choosePolicy(page);
  await answerAlert(page, 'Ubicación no disponible', 'Ingresar manual');
  await tap(page, 'Continuar');
  await answerAlert(page, 'Falta la ubicación');
  await searchPlace(page, 'Puebla');
  await toDestination(page);
  await searchField(page).fill('Toluca');
  await page.locator('app-place-search ion-item').first().waitFor();
  await tap(page, 'Continuar');
  await answerAlert(page, 'Revisa ubicaciones');
  await expect(page.locator('app-facts')).toContainText(/Puebla.*Toluca/);
  await goOn(page, DETAILS);
  await tap(page, 'Regresar');
  await expect(heading(page, PLACE)).toBeVisible();
  await expect(searchField(page)).toHaveValue(/Puebla/);
});

test('a request resumes at each step after a restart, and photos that were lost are told', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { policies: 1 } });
  const start = '/reporte-asistencia?asistencia=2';
  const restart = async (title: string) => {
    await page.goto(start);
    await answerAlert(page, 'Continuar alta pendiente', 'Continuar');
    await expectTitle(page, title);
  };
  await open(start, { phone: { photo } });
  await toMap(page);
  await searchPlace(page, 'Puebla');
  await restart(PLACE);
  await expect(searchField(page)).toHaveValue(/Puebla/);
  await goOn(page, DETAILS);
  await restart(DETAILS);
  await takeUsualDriver(page);
  await answer(page, 'birlo de seguridad', 'Sí');
  await answer(page, 'llave del birlo', 'Sí');
  await answer(page, 'birlo de seguridad', 'No');
  await answer(page, 'refacción', 'Sí');
  await goOn(page, PHOTOS);
  await restart(PHOTOS);
  await takePhotos(page, 3);
  await sandbox({ fail: { path: 'guarda-imagenes', status: 500 } });
  await tap(page, 'Enviar Reporte');
  await answerAlert(page, 'No pudimos enviar tus fotos');
  await expect(page).toHaveURL(/seguir-asistencia/);
  expect(bodies(await sandbox({ log: true }), 'alta-reporte').at(-1)).toMatchObject({
    tipoBeneficio: 'LLANTAS',
    longitud: expect.stringMatching(/^-98\./),
    preguntas: { birloSeguridad: false, birloSeguridadMano: false, refaccionBuenEstado: true },
  });
});

test('fuel comes without a policy too, also after going back to the first page', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { card: null } });
  await open('/reporte-asistencia?asistencia=4', { phone: { photo } });
  await typeVehicle(page);
  await goOn(page, PLACE);
  await located(page);
  await goOn(page, DETAILS);
  await typeDriver(page);
  await goOn(page, PHOTOS);
  await takePhotos(page, 3);
  await goBack(page, DETAILS, PLACE);
  await tap(page, 'Regresar');
  await expect(searchField(page)).toHaveCount(0);
  await goOn(page, PLACE);
  await goOn(page, DETAILS);
  await answer(page, 'litros', 'Sí, ¿cuántos?');
  await answer(page, 'Selecciona', '10L');
  await goOn(page, PHOTOS);
  await sandbox({ fail: { path: 'avb-sin-poliza', body: { codigo: '1', respuesta: {} } } });
  await tap(page, 'Enviar Reporte');
  await answerAlert(page, 'Reporte de asistencia vial', 'OK');
  await tap(page, 'Enviar Reporte');
  await expect(page).toHaveURL(/seguir-asistencia/);
  const sent = await sandbox({ log: true });
  expect(bodies(sent, 'avb-sin-poliza')[0]).toMatchObject({
    placas: 'ABC123',
    preguntas: { litrosAdicionales: 10, tipoGasolina: 'MAGNA' },
  });
  expect(bodies(sent, 'guarda-imagenes')).toHaveLength(2);
});

test('a request that is cancelled while its photos are being sent can be made again', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { policies: 1 } });
  const held = intercept(page, /guarda-imagenes/);
  await open('/reporte-asistencia?asistencia=3', { phone: { photo } });
  const request = async () => {
    await toDetails(page);
    await answer(page, 'llaves', 'Sí');
    await goOn(page, PHOTOS);
    await takePhotos(page, 3);
    await tap(page, 'Enviar Reporte');
    await expect(page).toHaveURL(/seguir-asistencia/); // the photos are sent behind it
  };
  await request();
  const upload = await held;
  await sandbox({ advance: 8_000 });
  await tap(page, 'Cancelar');
  await answerAlert(page, '¿Quieres cancelar el reporte?', 'OK');
  await expect(page).toHaveURL('/menu/tabs/tab1');
  await upload.fulfill({ json: { codigo: '2' } });
  await page.unroute(/guarda-imagenes/);

  await tap(page, /Asistencia vial/);
  await tap(page, 'Solicitud de cerrajero');
  await request();
  expect(bodies(await sandbox({ log: true }), 'alta-reporte')).toHaveLength(2);
  await expect(page.locator('ion-alert')).toHaveCount(0);
});
