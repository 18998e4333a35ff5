import type { Page } from '@playwright/test';
import type { ClaimOrder } from '../sandbox/control.ts';
import { expect, test } from './fixtures.ts';
import { alert, answerAlert, button, fromMenu, heading, pressBack, tap } from './taps.ts';

const claims = (page: Page) => page.getByRole('button', { name: /^Report/ });
const collision = (page: Page) => page.getByRole('button', { name: 'Colisión' });

for (const [like, status, screen] of [
  ['5520000001', 'Estamos buscando tu ajustador más cercano', '/seguir-ajustador'],
  ['5520000002', 'Tu ajustador en camino a la ubicación del siniestro', '/mapa-ajustador'],
  ['5520000003', 'Tu ajustador ha llegado a la ubicación del siniestro', '/llegada-ajustador'],
  ['5520000005', 'En atención de tu reporte', '/seguir-asistencia'],
  ['5520000007', 'Inicia tu trámite de pérdida total', '/total-lost-advice'],
  ['5520000009', 'Verifica tu estatus jurídico', '/juridico'],
  ['5530000001', 'Estamos buscando a tu proveedor', '/buscando-proveedor'],
  ['5530000004', 'Tu proveedor va en camino', '/grua-en-camino'],
  ['5530000006', 'Tu grúa llegó', '/grua-llego'],
  ['5540000003', 'Robo total', '/finding-vehicle'],
]) {
  test(`"${status}" leads to ${screen}`, async ({ page, open, sandbox }) => {
    await sandbox({ customer: { like } });
    await open();
    await expect(claims(page)).toContainText([status]);
    await claims(page).tap();
    await expect(page).toHaveURL(({ pathname }) => pathname === screen);
  });
}

const searched = { kind: 'theft', state: 'attended' } as const;
const lostInWorkshop = { state: 'repair', pt: true } as const;
for (const [claim, status, screen] of [
  [{ kind: 'hail' }, 'Estamos buscando tu ajustador más cercano', '/seguir-ajustador'],
  [{ kind: 'hail', state: 'on the way' }, 'Tu ajustador en camino', '/mapa-ajustador'],
  [{ kind: 'flood', state: 'arrived' }, 'Tu ajustador ha llegado', '/llegada-ajustador'],
  [lostInWorkshop, 'Inicia tu trámite de pérdida total', '/total-lost-advice'],
  [
    { ...lostInWorkshop, kind: 'partial theft', reparacion: false },
    'Inicia tu trámite de pérdida total',
    '/total-thief',
  ],
  [{ ...searched, escenarioRobo: '1' }, 'Robo total', '/finding-vehicle'],
  [{ ...searched, escenarioRobo: '3' }, 'Robo total', '/robo-localizado'],
  [{ ...searched, escenarioRobo: '7' }, 'Tu vehículo ha sido localizado', '/located-car'],
  [
    { kind: 'roadside', state: 'ARRIBO', descripcionTipoAV: 'ENVIO DE GASOLINA' },
    'Tu proveedor llegó',
    '/grua-llego',
  ],
  [{ kind: 'roadside', state: 'CANCELADO' }, 'Tu solicitud fue cancelada', '/seguir-asistencia'],
  [{ kind: 'roadside', state: 'NO ATENCION' }, 'Nadie atendió tu solicitud', '/seguir-asistencia'],
] as [ClaimOrder, string, string][])
  test(`${JSON.stringify(claim)} leads where its card and its only link say`, async ({
    page,
    open,
    sandbox,
  }) => {
    const { claims: placed } = await sandbox({ customer: { policies: 1, claims: [claim] } });
    const [{ reporte }] = placed;
    const repair = { escenario: '3', fechaIngreso: '', mensaje: 'Evaluando daños' };
    await open('/', { store: claim.state === 'repair' ? { [`dateLocal${reporte}`]: repair } : {} });
    await expect(claims(page)).toContainText([status]);
    await claims(page).tap();
    await expect(page).toHaveURL(({ pathname }) => pathname === screen);
    await page.goBack();

    await page.locator('#coach-seguimiento').tap();
    await expect(page.locator('article')).toContainText(status);
    await page.getByRole('button', { name: 'Continuar' }).tap();
    await expect(page).toHaveURL(({ pathname }) => pathname === screen);
  });

test('who comes back to the app sees where the claims stand now', async ({
  page,
  open,
  phone,
  sandbox,
}) => {
  const { claims: placed } = await sandbox({ customer: { like: '5520000001' } });
  await open();
  await expect(claims(page)).toContainText(['Estamos buscando']);
  await sandbox({ claim: { reporte: placed[0].reporte, state: 'on the way' } });
  await phone('resume');
  await expect(claims(page)).toContainText(['Tu ajustador en camino']);

  await page.locator('#coach-seguimiento').tap();
  await sandbox({ claim: { reporte: placed[0].reporte, state: 'arrived' } });
  await phone('resume');
  await expect(page.locator('article')).toContainText('Tu ajustador ha llegado');
});

test('whoever waits for an adjuster is told that the report ended without one', async ({
  page,
  open,
  phone,
  sandbox,
}) => {
  const { claims: placed } = await sandbox({ customer: { like: '5520000001' } });
  await open();
  await claims(page).tap();
  await expect(page).toHaveURL(/seguir-ajustador/);
  await sandbox({ claim: { reporte: placed[0].reporte, fechaTerminoAjuste: '02/02/2026' } });
  await phone('resume');
  await expect(heading(page, 'Atendimos tu reporte')).toBeVisible();
  await tap(page, 'OK');
  await page.locator('#coach-seguimiento').tap();
  await expect(page.locator('article')).toContainText('Atendimos tu reporte');
  await expect(button(page, /^Continuar/)).toHaveCount(0);
});

test('a claim that went on meanwhile says so when the user comes back', async ({
  page,
  open,
  sandbox,
}) => {
  const {
    claims: [{ reporte }],
  } = await sandbox({ customer: { like: '5520000001' } });
  await open();
  await claims(page).tap();
  await expect(page).toHaveURL(`/seguir-ajustador?report=${reporte}`);
  await sandbox({ claim: { reporte, state: 'arrived' } });
  await page.goBack();
  await expect(claims(page)).toContainText(['Tu ajustador ha llegado']);
  await claims(page).tap();
  await expect(page).toHaveURL(`/llegada-ajustador?report=${reporte}`);
});

test('a claim that cannot be looked up says so, and can be tapped again', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { like: '5520000007' } });
  await open();
  await sandbox({ fail: { path: 'consultareporte', status: 500 } });
  await claims(page).tap();
  await alert(page).getByRole('button', { name: 'ACEPTAR' }).tap();
  await claims(page).tap();
  await expect(page).toHaveURL('/total-lost-advice');
});

test('without its policies the home still takes a report, and asks for them again', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({
    customer: { like: '5520000002' },
    fail: { path: 'polizas/telefono', status: 500 },
  });
  await open();
  await alert(page).getByRole('button', { name: 'ACEPTAR' }).tap();
  await collision(page).tap();
  await expect(page).toHaveURL('/reporte-colision');
  const askedAgain = page.waitForResponse(/polizas\/telefono/);
  await page.goBack();
  expect((await askedAgain).ok()).toBe(true);
  await expect(claims(page)).toHaveCount(1);
});

test('the open claims wait for no policies', async ({ page, open, sandbox }) => {
  const fail = { path: 'polizas/telefono', never: true };
  await sandbox({ customer: { like: '5520000002' }, fail });
  await open();
  await expect(claims(page)).toHaveCount(1);
});

test('a server that does not answer at all is told once', async ({ page, open, sandbox }) => {
  await sandbox({
    fail: ['polizas/telefono', 'tronco-comun'].map((path) => ({ path, status: 500 })),
  });
  await open();
  await alert(page).getByRole('button').tap();
  await expect(alert(page)).toHaveCount(0);
  await expect(collision(page)).toBeVisible();
});

test('the number to call takes the place of an earlier alert', async ({ page, open, sandbox }) => {
  await sandbox({
    fail: [
      { path: 'polizas/telefono', status: 500 },
      { path: 'tronco-comun', status: 500, delay: 3_000 },
    ],
  });
  await open();
  await expect(alert(page)).toContainText('Favor de intentarlo más tarde');
  await answerAlert(page, 'puedes llamar al 800', 'OK');
  await expect(alert(page)).toHaveCount(0);
});

test("the home's alert does not stand over the page that a link opens", async ({
  page,
  open,
  phone,
  sandbox,
}) => {
  await sandbox({ fail: { path: 'tronco-comun', status: 500, always: true } });
  await open();
  await expect(page.getByRole('alertdialog')).toContainText('puedes llamar al 800');
  await phone('link', 'zintra://open?view=active-reports');
  await expect(page.getByText('No pudimos cargar tus reportes')).toBeVisible();
  await expect(alert(page)).toHaveCount(0);
});

test('a server that does not tell the open claims stops nobody', async ({
  page,
  open,
  sandbox,
}) => {
  await page.clock.install();
  await sandbox({ fail: { path: 'tronco-comun', never: true, always: true } });
  await open();
  await expect(page.locator('app-tab1').getByRole('paragraph')).toBeVisible();
  await page.clock.runFor(3_000);
  await expect(collision(page)).toBeVisible();
  await page.clock.runFor(87_000);
  await answerAlert(page, 'puedes llamar al 800', 'OK');

  await page.getByRole('tab', { name: 'Trámites' }).tap();
  await page.getByRole('tab', { name: 'Inicio' }).tap();
  await page.clock.runFor(90_000);
  await expect(alert(page)).toHaveCount(0);
});

test('another language changes the claims too, and doubles none', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { like: '5520000002' } });
  await open();
  await expect(claims(page)).toHaveCount(1);
  await fromMenu(page, 'English');
  await expect(claims(page)).toContainText(['Your adjuster on the way to the location']);
  await expect(page.getByText('Hello')).toBeVisible();
});

test('the tour comes by itself until it was seen, then when asked for', async ({ page, open }) => {
  await page.setViewportSize({ width: 320, height: 568 }); // it has to scroll
  await page.clock.install();
  await open('/', { store: { tutorial_seen: null } });
  const tour = page.getByRole('dialog');
  await expect(collision(page)).toBeVisible();
  await page.clock.runFor(1_100);
  for (const title of [
    'Menú',
    'Seguimiento de reportes',
    'Gestionar pólizas',
    'Atajos',
    'Banner informativo',
    'Menú transversal',
  ]) {
    await expect(tour.getByRole('heading', { name: title, exact: true })).toBeVisible();
    await expect(tour.locator('.focus')).toBeVisible();
    await tour.getByRole('button', { name: /Siguiente|Finalizar/ }).tap();
  }
  await expect(page.getByRole('heading', { name: 'Hola' })).toBeInViewport({ ratio: 1 });
  await page.getByRole('tab', { name: 'Trámites' }).tap();
  await page.getByRole('tab', { name: 'Inicio' }).tap();
  await page.clock.runFor(2_000);
  await expect(tour).toHaveCount(0);

  await fromMenu(page, 'Ver ayuda');
  await page.clock.runFor(700);
  await expect(tour).toBeVisible();
});

test('the back button asks before it closes the app, on the home only', async ({ page, open }) => {
  await open();
  await collision(page).tap();
  await expect(page).toHaveURL('/reporte-colision');
  await pressBack(page);
  await expect(page).toHaveURL('/menu/tabs/tab1');

  await page.getByRole('button', { name: 'Asistencia vial' }).tap();
  await expect(page.getByRole('dialog')).toBeVisible();
  await pressBack(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await pressBack(page);
  await expect(alert(page)).toContainText('Saldrás de la aplicación');
  await expect(page.getByRole('alertdialog')).toBeVisible(); // it has its text before it is presented
  await pressBack(page);
  await expect(alert(page)).toHaveCount(0);
  await expect(collision(page)).toBeVisible();
});

test('news of a payment come back until they are acknowledged', async ({ page, open }) => {
  const news = page.locator('ion-modal');
  await open('/', { store: { idFromTap: 'PAGOCHEQM' } });
  await expect(news).toContainText('por medio de un cheque');
  await page.touchscreen.tap(5, 5);
  await expect(news).toBeVisible();
  await page.reload();
  await news.getByRole('button', { name: 'OK' }).tap();
  await expect(news).toHaveCount(0);
  await page.reload();
  await expect(collision(page)).toBeVisible();
  await expect(news).toHaveCount(0);
});

test('roadside help is two taps away', async ({ page, open }) => {
  await page.clock.install();
  await open();
  for (const [service, address] of [
    ['Grúa', '/reporte-grua?asistencia=1'],
    ['Solicitud de gasolina', '/reporte-asistencia?asistencia=4'],
  ]) {
    await page.getByRole('button', { name: 'Asistencia vial' }).tap();
    await page.getByRole('button', { name: service }).tap();
    await page.clock.runFor(4_000); // the menu's wait
    await expect(page).toHaveURL(address);
    await page.goBack();
  }
});

test('promotions take turns, and tell which one was tapped', async ({ page, open }) => {
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  await page.clock.install();
  const events: unknown[] = [];
  page.on('console', async (message) => {
    if (message.type() === 'debug') events.push(await message.args()[1]?.jsonValue());
  });
  await open();
  const second = page.getByAltText('Llantas nuevas al 3 por 2');
  await expect(second).toBeAttached();
  await page.clock.runFor(3_500);
  await expect(page.locator('app-comunicate-corporate i').nth(1)).toHaveClass('on');
  await second.tap();
  await expect
    .poll(() => events)
    .toContainEqual({
      event_action: 'click',
      event_category: 'home_bottom',
      event_label: 'llantas_nuevas_al_3_por_2',
      order: 2,
      screen_name: 'home',
    });
});

test('without promotions their place is empty, and the tour leaves them out', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ fail: { path: 'consultaBanner', status: 500 } });
  await open('/', { store: { tutorial_seen: null } });
  await expect(collision(page)).toBeVisible();
  await expect(page.locator('#coach-banner')).toHaveCount(0);
  await expect(page.getByRole('dialog')).toContainText('1 de 5');
});
