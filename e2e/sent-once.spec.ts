import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { bodies, hold } from './requests.ts';
import { takePhotos } from './steps/express.ts';
import {
  answer,
  choosePolicy,
  describeCollision,
  DETAILS,
  goOn,
  located,
  photo,
  PHOTOS,
  position,
  toDetails,
} from './steps/report.ts';
import { fillTheftDetails, stolenFromGarage } from './steps/theft.ts';
import { alert, answerAlert, button, expectTitle, pressBack, shown, tap } from './taps.ts';

/** What each flow does from the choice of the car to its last page, and the request that its last button sends. */
const flows = {
  collision: {
    start: '/reporte-colision',
    async fill(page) {
      await toDetails(page);
      await describeCollision(page);
    },
    send: 'Continuar',
    request: '**/alta-reporte',
    before: '¿Dónde está tu vehículo?',
  },
  'roadside help': {
    start: '/reporte-asistencia?asistencia=3',
    async fill(page) {
      await toDetails(page);
      await answer(page, 'llaves', 'Sí');
      await goOn(page, PHOTOS);
      await takePhotos(page, 3);
    },
    send: 'Enviar Reporte',
    request: '**/alta-reporte',
    before: DETAILS,
  },
  theft: {
    start: '/reporte-robo',
    async fill(page) {
      await stolenFromGarage(page);
      await fillTheftDetails(page);
      await located(page);
    },
    send: 'Enviar reporte',
    request: '**/registraRobos',
    before: DETAILS,
  },
} satisfies Record<string, Flow>;

interface Flow {
  start: string;
  fill(page: Page): Promise<void>;
  send: string;
  request: string;
  /** The title of the page before the last one. */
  before: string;
}

for (const [name, flow] of Object.entries<Flow>(flows)) {
  test(`${name}: while a report is sent, its earlier page says so and takes no change`, async ({
    page,
    open,
    sandbox,
  }) => {
    await sandbox({ customer: { policies: 1 } });
    const release = await hold(page, flow.request);
    await open(flow.start, { phone: { photo } });
    await flow.fill(page);
    await tap(page, flow.send);
    await pressBack(page);
    await expectTitle(page, flow.before);
    await expect(page.locator('form[inert]').filter({ visible: true })).toHaveCount(1);
    await expect(button(page, 'Enviando…')).toBeDisabled();
    release();
    await expect(page).toHaveURL(/seguir-(ajustador|asistencia)/);
    expect((await sandbox({})).claims).toHaveLength(1);
  });

  test(`${name}: a failure offers the telephone`, async ({ page, open, sandbox }) => {
    await sandbox({
      customer: { policies: 1 },
      fail: { path: flow.request.slice(3), status: 500 },
    });
    await open(flow.start, { phone: { photo } });
    await flow.fill(page);
    await expect(button(page, 'Llamar a Brevanta')).toHaveCount(0);
    await tap(page, flow.send);
    await answerAlert(page, 'Favor de intentarlo más tarde', /ACEPTAR|OK/);
    await expect(button(page, 'Llamar a Brevanta')).toBeVisible();
    await tap(page, flow.send);
    await expect(page).toHaveURL(/seguir-(ajustador|asistencia)/);
  });
}

for (const [name, flow] of Object.entries<Flow>(flows))
  test(`${name}: a report whose reply was lost is not registered twice`, async ({
    page,
    open,
    sandbox,
    expectedErrors,
  }) => {
    expectedErrors.push(/ERR_FAILED/);
    const earlier = { kind: 'glass', state: 'searching' } as const;
    await sandbox({ customer: { policies: 1, claims: [earlier] } });
    await page.route(
      flow.request,
      async (route) => {
        await route.fetch();
        await route.abort();
      },
      { times: 1 },
    );
    const listed = page.waitForResponse('**/tronco-comun/**');
    await open(flow.start, { phone: { photo } });
    await listed;
    await flow.fill(page);
    await tap(page, flow.send);
    await answerAlert(page, 'Favor de intentarlo más tarde', /ACEPTAR|OK/);
    await tap(page, flow.send);
    await expect(page).toHaveURL(/seguir-(ajustador|asistencia)/);
    const { claims } = await sandbox({});
    expect(claims).toHaveLength(2);
    await expect(page).toHaveURL(new RegExp(claims[1].reporte));
  });

test('a report that fails while another car is reported can be sent again from there', async ({
  page,
  open,
  sandbox,
  expectedErrors,
}) => {
  expectedErrors.push(/ERR_FAILED/);
  const cars = [{ alias: 'Versa' }, { alias: 'Aveo', poliza: '0000000099' }];
  const { policies } = await sandbox({ customer: { policies: cars } });
  let lose = () => {};
  await page.route('**/alta-reporte', (route) => void (lose = () => route.abort()), { times: 1 });
  await open('/reporte-colision');
  await toDetails(page);
  await describeCollision(page);
  await tap(page, 'Continuar');
  await tap(page, 'Cerrar');
  await tap(page, /^Colisión/);
  const question = page.locator('ion-alert', { hasText: 'Continuar alta pendiente' });
  await expect(question).toContainText('Versa');
  await page.keyboard.press('Escape');
  await page.locator('app-my-policies article').nth(1).tap();
  await located(page);
  lose();
  await expect(alert(page)).toContainText('Versa');
  await pressBack(page);
  await expect(page).toHaveURL('/colision-ubicacion');
  await answerAlert(page, 'Versa', 'Enviar de nuevo');
  await expect(shown(page, 'Tu reporte anterior quedó registrado')).toBeVisible();
  await expect(page).toHaveURL('/colision-ubicacion');
  const result = await sandbox({ log: true });
  expect(bodies(result, 'alta-reporte')).toMatchObject([{ poliza: policies[0].poliza }]);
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

test('a report that is sent again after long asks for its place first', async ({
  page,
  open,
  phone,
  sandbox,
  expectedErrors,
}) => {
  expectedErrors.push(/ERR_FAILED/);
  await sandbox({ customer: { policies: 1 } });
  await page.clock.install();
  let lose = () => {};
  await page.route('**/alta-reporte', (route) => void (lose = () => route.abort()), { times: 1 });
  await open('/reporte-colision', { phone: { position } });
  await flows.collision.fill(page);
  await tap(page, 'Continuar');
  await tap(page, 'Cerrar');
  await phone('pause');
  await page.clock.setSystemTime(Date.now() + 3_600_000);
  await page.evaluate(() =>
    Object.assign((window as any).phone, { position: { lat: 20.5881, lng: -100.3899 } }),
  );
  await phone('resume');
  lose();
  await answerAlert(page, 'no se envió', 'Enviar de nuevo');
  await located(page);
  await goOn(page, DETAILS);
  await tap(page, 'Continuar');
  await expect(page).toHaveURL(/seguir-ajustador/);
  const sent = bodies(await sandbox({ log: true }), 'alta-reporte');
  expect(sent).toMatchObject([{ latitud: '20.5881', preguntas: { comoOcurrio: 2 } }]);
});

test('a collision says its number at once, however slow the dispatch is', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { policies: 1 } });
  const release = await hold(page, '**/consulta-reporte-dex/**');
  await open('/reporte-colision');
  await flows.collision.fill(page);
  await tap(page, 'Continuar');
  await expectTitle(page, 'Generando tu reporte...');
  await expect(shown(page, (await sandbox({})).claims[0].reporte)).toBeVisible();
  release();
});

test('who refuses the camera for the photos can call', async ({ page, open, sandbox }) => {
  await sandbox({ customer: { policies: 1 } });
  await open('/reporte-asistencia?asistencia=3', { phone: { photo: false } });
  await toDetails(page);
  await answer(page, 'llaves', 'Sí');
  await goOn(page, PHOTOS);
  await tap(page, 'Placas');
  await answerAlert(page, 'cámara');
  await expect(button(page, 'Llamar a Brevanta')).toBeVisible();
});
