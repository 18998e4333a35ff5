import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { bodies } from './requests.ts';
import { alert, answerAlert, fromMenu, pickRadio, tap, tapSegment } from './taps.ts';

/** The titles of the cards, as they stand. */
const titles = (page: Page) => page.locator('app-list-reparation-reports article').locator('h2');
const card = (page: Page, report: string) => page.locator('article').filter({ hasText: report });

test('claims are found by what they are, sorted, and lead on', async ({ page, open, sandbox }) => {
  const { claims } = await sandbox({
    customer: {
      policies: 2,
      claims: [
        { kind: 'collision', state: 'on the way', fechaReporte: '5/3/2026' },
        { kind: 'roadside', state: 'ASIGNADO', fechaReporte: '02/04/2026' },
        { kind: 'glass', state: 'total loss', fechaReporte: '15/12/2025' },
      ],
    },
  });
  await open();
  await page.locator('#coach-seguimiento').tap();
  await expect(titles(page)).toHaveText(['Colisión', 'Asistencia Vial', 'Rotura De Cristales']);

  await page.locator('ion-select').tap();
  await pickRadio(page, 'Fecha Más Antigua');
  await expect(titles(page)).toHaveText(['Rotura De Cristales', 'Colisión', 'Asistencia Vial']);

  const search = page.getByRole('searchbox', { name: /^Buscar/ });
  for (const [text, found] of [
    ['colisión', ['Colisión']],
    ['PERDIDA', ['Rotura De Cristales']],
    [claims[1].reporte.slice(3), ['Asistencia Vial']],
    ['granizo', []],
  ] as const) {
    await search.fill(text);
    await expect(titles(page)).toHaveText([...found]);
  }
  await expect(page.getByText('Ningún reporte coincide con “granizo”.')).toBeVisible();
  await search.fill('');

  const leads = [
    [claims[0], '/mapa-ajustador'],
    [claims[1], '/grua-en-camino'],
  ] as const;
  for (const [{ reporte }, screen] of leads) {
    await card(page, reporte).getByRole('button', { name: 'Continuar' }).tap();
    await expect(page).toHaveURL(`${screen}?report=${reporte}`);
    await page.goBack();
  }
  await tap(page, 'Regresar');
  await expect(page).toHaveURL('/menu/tabs/tab1');
});

test('an English search finds what the cards say in English', async ({ page, open, sandbox }) => {
  await sandbox({
    customer: { policies: 1, claims: [{ kind: 'glass' }, { kind: 'theft' }, { kind: 'hail' }] },
  });
  await open('/active-reports', { store: { lang: 'en' } });
  for (const [text, found] of [
    ['glass', 'Glass Breakage'],
    ['theft', 'Total Theft'],
    ['hail', 'Hurricane And Hail'],
  ]) {
    await page.getByRole('searchbox').fill(text);
    await expect(titles(page)).toHaveText([found]);
  }
});

test('the list says when there is nothing, and when it cannot know', async ({
  page,
  open,
  sandbox,
}) => {
  await page.clock.install();
  await sandbox({ fail: { path: 'tronco-comun', never: true, always: true } });
  await open('/active-reports');
  await expect(page.locator('app-list-reparation-reports ion-skeleton-text')).toHaveCount(2);
  await page.clock.runFor(90_000);
  await expect(page.getByText('No pudimos cargar tus reportes')).toBeVisible();
  await sandbox({ fail: [] });
  await tap(page, 'Intentar de nuevo');
  await expect(page.getByText('No tienes reportes abiertos')).toBeVisible();
});

test('a server with nothing to tell is no failure', async ({ page, open, sandbox }) => {
  const body = { codigo: '9999', mensaje: '', respuesta: null };
  const fail = { path: 'tronco-comun', body, always: true };
  await sandbox({ customer: { like: '5520000001' }, fail });
  await open('/active-reports');
  await expect(page.getByText('No tienes reportes abiertos')).toBeVisible();
});

test('a refusal raises no alert on the home, and the list offers to try again', async ({
  page,
  open,
  sandbox,
}) => {
  const body = { codigo: '2', mensaje: 'Error', respuesta: null };
  await sandbox({
    customer: { like: '5520000001' },
    fail: { path: 'tronco-comun', body, always: true },
  });
  await open();
  await page.locator('#coach-seguimiento').tap();
  await expect(page.getByText('No pudimos cargar tus reportes')).toBeVisible();
  await expect(alert(page)).toHaveCount(0);
  await sandbox({ fail: [] });
  await page.getByRole('button', { name: 'Intentar de nuevo' }).tap();
  await expect(titles(page)).toHaveText(['Colisión']);
});

test('the list says what the home says of a step that only the phone knows', async ({
  page,
  open,
  sandbox,
}) => {
  const { claims } = await sandbox({ customer: { like: '5520000001' } });
  const [{ reporte }] = claims;
  const step = { paso: 5, urlPage: '/ajuste-expres-fotos', mensaje: 'Envía tus fotografías' };
  await open('/', { store: { [`repActivo-${reporte}`]: step } });
  await expect(page.getByRole('button', { name: /^Reporte \d/ })).toContainText(step.mensaje);
  await page.locator('#coach-seguimiento').tap();
  await expect(card(page, reporte)).toContainText(step.mensaje);
});

test('a claim with odd fields costs no other claim', async ({ page, open, sandbox }) => {
  const respuesta = [
    { reporte: '04260000001', causa: '27 COLISION', poliza: 12, inciso: null },
    { reporte: 4260000002, causa: 27, mensaje: 5, pt: true },
    null,
  ];
  const body = { codigo: '1', mensaje: '', respuesta };
  await sandbox({ customer: { policies: 1 }, fail: { path: 'tronco-comun', body, always: true } });
  await open();
  await expect(page.getByRole('button', { name: /^Reporte \d/ })).toHaveCount(2);
  await page.locator('#coach-seguimiento').tap();
  await expect(titles(page)).toHaveText(['Colisión', '27']);
});

test('the papers of a claim open from the history', async ({ page, open, sandbox }) => {
  const without = (reporte: string, hours: number) => ({
    [`reporteSinPoliza-${reporte}`]: {
      reporte,
      poliza: 'SIN POLIZA',
      tipoReporte: 'Colisión',
      fechaLevantamientoReporte: new Date(Date.now() - hours * 3_600_000).toISOString(),
    },
  });
  await sandbox({
    customer: {
      policies: [{ alias: 'Coupé' }],
      claims: [{ state: 'attended' }, { kind: 'theft', state: 'on the way' }],
    },
  });
  await open('/', { store: { ...without('04260000001', 23), ...without('04260000002', 25) } });
  await fromMenu(page, 'Mis reportes');
  await expect(titles(page)).toHaveText(['Colisión', 'Robo Total']);
  await expect(card(page, '04260000001')).toContainText('Estamos atendiendo tu reporte');
  await expect(card(page, '04260000002')).toHaveCount(0);

  await page.locator('ion-select').tap();
  await pickRadio(page, 'Robo');
  await expect(titles(page)).toHaveText(['Robo Total']);
  await expect(card(page, '04260000001')).toHaveCount(0);
  await page.locator('ion-select').tap();
  await pickRadio(page, 'Colisión');
  await expect(titles(page)).toHaveText(['Colisión']);
  await expect(card(page, '04260000001')).toBeVisible();
  await page.locator('ion-select').tap();
  await pickRadio(page, 'Todos');

  await tap(page, /^Ver detalle/);
  await expect(page.getByText('Alias: Coupé')).toBeVisible();
  for (const title of ['Pase Médico', 'Informe del siniestro']) {
    await page.getByText(title).tap();
    const opened = page.waitForEvent('popup');
    await tap(page, 'Descargar');
    await opened;
  }
});

test('a second attention is asked for once', async ({ page, open, sandbox }) => {
  const { claims } = await sandbox({ customer: { policies: 1, claims: [{ state: 'attended' }] } });
  const help = async () => {
    await tap(page, /^Ver detalle/);
    await tapSegment(page, 'Ayuda Adicional');
  };
  await open('/active-reports', { phone: { position: null } });
  await help();
  await page.getByText('Quiero mi pase médico').tap();
  await page.getByLabel('En atención a').fill('Ana Ruiz');
  await tap(page, 'Continuar');
  await tap(page, 'Enviar solicitud');
  await answerAlert(page, 'Indica en el mapa dónde necesitas la atención.');

  await page.getByRole('searchbox', { name: 'Mi ubicación actual' }).fill('Guadalajara');
  await page.locator('app-place-search ion-item').first().tap();
  const refusal = (mensaje: string) => ({ body: { codigo: '2', mensaje, respuesta: null } });
  for (const [answer, text] of [
    [{ status: 500 }, 'Favor de intentarlo más tarde'],
    [refusal('Error de conexion con DEX'), 'Intenta nuevamente en unos minutos.'],
    [refusal('El reporte ya tiene una segunda atención'), 'Tu solicitud está siendo atendida.'],
  ] as const) {
    await sandbox({ fail: { path: 'segundaAtencion', ...answer } });
    await tap(page, 'Enviar solicitud');
    await answerAlert(page, text);
  }
  await sandbox({ log: true });
  await tap(page, 'Enviar solicitud');
  await tap(page, 'Aceptar');
  await expect(page).toHaveURL('/menu/tabs/tab1');
  expect(bodies(await sandbox({ log: true }), 'segundaAtencion').at(-1)).toEqual({
    reporte: claims[0].reporte,
    motivo: '002',
    enAtencion: 'Ana Ruiz',
    nombreAsegurado: 'Ana Ruiz',
    telefonoContacto: claims[0].telefono,
    latitud: expect.stringMatching(/^20\.\d+$/),
    longitud: expect.stringMatching(/^-103\.\d+$/),
    observaciones: '',
  });

  await page.locator('#coach-seguimiento').tap();
  await help();
  await expect(page.getByText('Solicitud Enviada')).toBeVisible();
});
