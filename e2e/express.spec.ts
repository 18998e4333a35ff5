import { expect, test } from './fixtures.ts';
import { bodies, hold } from './requests.ts';
import { claimAt, expressRequests, fillDetails, takePhotos } from './steps/express.ts';
import { photo } from './steps/report.ts';
import {
  alert,
  answerAlert,
  button,
  field,
  heading,
  pickRadio,
  pressBack,
  shown,
  tap,
} from './taps.ts';

const refused = { body: { codigo: '2', mensaje: 'No' } };
const atPhotos = claimAt('collision', '/ajuste-expres-fotos', { paso: 5 }, '04260000811');

test('an express adjustment is walked to its end, and the home resumes each step', async ({
  page,
  sandbox,
  open,
}) => {
  const { order, store } = claimAt(
    'collision',
    '/ajuste-expres',
    {
      paso: 4,
      mensaje: 'Completa información para continuar con tu atención',
    },
    '04260000812',
  );
  await sandbox(order);
  await open('/', { store, phone: { photo } });
  await tap(page, /Completa información/);

  await fillDetails(page, '3.4', 'ana+auto@correo.mx');
  await field(page, 'Narración').fill('a'.repeat(900));
  await expect(page.getByText('límite de caracteres')).toBeVisible();
  await expect(field(page, 'Narración')).toHaveValue('a'.repeat(800));
  await field(page, 'Narración').fill('Salí, ¿y qué pasó? Un golpe.');
  await tap(page, 'Regresar');
  await tap(page, /Completa información/);
  await tap(page, 'Continuar');
  await expect(shown(page, 'Este campo es obligatorio')).toHaveCount(1);
  await pickRadio(page, 'Choque y fuga');
  await sandbox({
    fail: [
      { path: 'actuajuste', ...refused },
      { path: 'status/5', ...refused },
    ],
  });
  await tap(page, 'Continuar');
  await answerAlert(page, 'Intenta más tarde');
  await tap(page, 'Continuar');
  await expect(alert(page)).not.toContainText('Intenta más tarde');
  await tap(page, 'ACEPTAR');
  await sandbox({ log: true });
  await tap(page, 'Continuar');
  await expect(heading(page, 'Toma fotos de')).toBeVisible();
  const details = await sandbox({ log: true });
  expect(JSON.stringify(bodies(details, 'actuajuste')[0])).toBe(
    `{"edad":"34","sexo":"F","correo":"anaauto@correo.mx","reporte":"04260000812","narracion":"Salí y qué pasó Un golpe","km":"","trans":"","zona":"","tipo":"3"}`,
  );
  expect(expressRequests(details)).toEqual(['status 5']);
  // The insurer names the adjuster who will telephone.
  const adjuster = { ajuste: true, claveAjustador: '20001', asignado: 'EVA MORA' };
  await sandbox({ claim: { reporte: '04260000812', ...adjuster } });

  await takePhotos(page, 2);
  await pressBack(page);
  await tap(page, /Envía tus fotografías/);
  await expect(button(page, 'Enviar reporte')).toBeDisabled();
  await tap(page, 'INE o licencia');
  await sandbox({ fail: { path: 'status/6', status: 500 } });
  await tap(page, 'Enviar reporte');
  await tap(page, 'ACEPTAR');
  // The documents that were sent are not asked for again, also when the page was left meanwhile.
  const release = await hold(page, '**/status/6');
  await tap(page, 'Enviar reporte');
  await tap(page, 'Cerrar');
  const sent = page.waitForResponse('**/status/6');
  release();
  await sent;
  await tap(page, /Envía tus fotografías/);
  await expect(button(page, 'Daños frontales del vehículo')).toBeVisible();
  await expect(button(page, 'Enviar reporte')).toBeDisabled();
  await tap(page, 'Daños frontales del vehículo');
  await tap(page, 'Panorámica de tu vehículo');
  await sandbox({ fail: { path: 'guarda-imagenes', ...refused } });
  await tap(page, 'Enviar reporte');
  await tap(page, 'ACEPTAR');
  await sandbox({ fail: { path: 'status/8', ...refused } });
  await tap(page, 'Enviar reporte');

  await expect(page.getByText('ANA, estamos revisando tu información')).toBeVisible();
  await pressBack(page);
  await tap(page, /te contactará desde una lada 55/);
  await expect(heading(page, 'Tu ajustador te llamará')).toBeVisible();
  const documents = 'Placas VE47 KSIN, Serie VE47 KSIN, Ine VE03 KSID';
  const damage = 'Vehiculo FT01 KSFD, Dano2 FT01 KSFDA';
  expect(expressRequests(await sandbox({ log: true }))).toEqual([
    ...[documents, 'status 6', documents, 'status 6'],
    ...[damage, damage, 'status 7', 'status 8', 'status 8'],
  ]);
});

test('an old message opens the step at which the claim stands, and begins nothing anew', async ({
  page,
  sandbox,
  open,
  phone,
}) => {
  const reporte = '04260000815';
  const { order, store } = claimAt('collision', '/ajuste-expres-fotos', { paso: 5 }, reporte);
  const entry = { title: 'Reporte activo', date: '01/05/2026, 9:00 am', url: '/ajuste-expres' };
  await sandbox(order);
  await open('/notificacion', { store: { ...store, notificaciones: [{ ...entry, reporte }] } });
  await tap(page, /Reporte activo/);
  await expect(heading(page, 'Toma fotos de')).toBeVisible();
  await tap(page, 'Cerrar');
  await phone('tap', { idNotificacion: 'AAE', reporte });
  await expect(heading(page, 'Toma fotos de')).toBeVisible();
});

test('an old message leads to the end of an adjustment that is over', async ({
  page,
  sandbox,
  open,
}) => {
  const claim = { state: 'attended', ajusteExpress: true } as const;
  const [{ reporte }] = (await sandbox({ customer: { policies: 1, claims: [claim] } })).claims;
  const ended = { paso: null, escenario: 'finalizado', urlPage: '/seguir-asistencia' };
  const entry = { title: 'Reporte activo', date: '01/05/2026, 9:00 am', url: '/ajuste-expres' };
  const store = { [`repActivo-${reporte}`]: ended, notificaciones: [{ ...entry, reporte }] };
  await open('/notificacion', { store });
  await tap(page, /Reporte activo/);
  await expect(heading(page, 'Atendimos tu reporte')).toBeVisible();
});

test('a tile shows a large photo, offers it again, and says when the camera is refused', async ({
  page,
  show,
}) => {
  await show({
    ...atPhotos,
    phone: { photo: false },
  });
  await tap(page, 'Placas');
  await answerAlert(page, 'Permite que Zintra use la cámara');

  await page.evaluate(async () => {
    const canvas = new OffscreenCanvas(4000, 3000);
    canvas.getContext('2d')!.fillRect(0, 0, 2000, 3000);
    (window as any).phone.photo = URL.createObjectURL(
      await canvas.convertToBlob({ type: 'image/jpeg' }),
    );
  });
  await takePhotos(page, 1);
  // As Base64 text in the page, such a photo would freeze it.
  const picture = page.locator('img[src^="blob:"]').filter({ visible: true });
  await expect(picture).toHaveJSProperty('naturalWidth', 2000);

  await tap(page, /^Placas/);
  await tap(page, 'Ver foto');
  await expect(page.getByRole('img', { name: 'Placas' })).toHaveJSProperty('naturalWidth', 2000);
  await expect(button(page, /^Placas/)).toBeHidden();
  await tap(page, 'Regresar');
  await expect(button(page, 'Placas Foto lista')).toBeVisible();

  await tap(page, '¿Cómo escanear tu INE o licencia?');
  await expect(page.locator('ion-modal img')).toHaveJSProperty('naturalWidth', 280);
});

test('without its claim, no step of an express adjustment sends anything', async ({
  page,
  sandbox,
  show,
}) => {
  for (const step of [
    'ajuste-expres',
    'ajuste-expres-fotos',
    'seguir-ajuste-expres',
    'reparacion-cristales',
  ]) {
    await show({ path: `/${step}?report=1` });
    await expect(button(page, 'Ir al inicio')).toBeVisible();
  }
  await tap(page, 'Ir al inicio');
  await expect(page).toHaveURL('/menu/tabs/tab1');
  expect(expressRequests(await sandbox({ log: true }))).toEqual([]);
});
