import { expect, test } from './fixtures.ts';
import { hold } from './requests.ts';
import { takePhotos } from './steps/express.ts';
import {
  answer,
  choosePolicy,
  describeCollision,
  DETAILS,
  goOn,
  photo,
  PHOTOS,
  toDetails,
} from './steps/report.ts';
import { answerAlert, expectTitle, heading, pressBack, tap } from './taps.ts';

test('a collision whose draft is resumed and sent before the reply makes one claim', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { policies: 1 } });
  const release = await hold(page, '**/alta-reporte');
  await open('/reporte-colision');
  await toDetails(page);
  await describeCollision(page);
  await tap(page, 'Continuar');
  await tap(page, 'Cerrar');
  await expect(heading(page, DETAILS)).toHaveCount(0);
  await tap(page, /^Colisión/);
  await answerAlert(page, 'Continuar alta pendiente', 'Continuar');
  await expect(heading(page, DETAILS)).toBeVisible();
  await tap(page, 'Continuar');
  release();
  await expect(page).toHaveURL(/seguir-ajustador/);
  expect((await sandbox({})).claims).toHaveLength(1);
});

test('a request that is sent again during its upload makes one claim, and leaves no draft', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { policies: 1 } });
  const release = await hold(page, '**/guarda-imagenes-morla/**');
  const start = '/reporte-asistencia?asistencia=3';
  await open(start, { phone: { photo } });
  await toDetails(page);
  await answer(page, 'llaves', 'Sí');
  const upload = page.waitForRequest('**/guarda-imagenes-morla/**');
  await goOn(page, PHOTOS);
  await takePhotos(page, 3);
  await tap(page, 'Enviar Reporte');
  await upload;
  await pressBack(page);
  await expectTitle(page, DETAILS);
  await goOn(page, PHOTOS);
  await tap(page, 'Enviar Reporte');
  release();
  await expect(page).toHaveURL(/seguir-asistencia/);
  expect((await sandbox({})).claims).toHaveLength(1);

  await page.goto(start);
  await choosePolicy(page); // no question about a draft stands in the way
  await expect(page).toHaveURL(/asistencia-ubicacion/);
});
