import type { Page } from '@playwright/test';
import type { ClaimOrder } from '../sandbox/control.ts';
import settings from '../settings/sandbox.json' with { type: 'json' };
import { holdWaits } from './clock.ts';
import { expect, test as base } from './fixtures.ts';
import { alert, answerAlert, button, followedLinks, heading, shown, tap } from './taps.ts';

const test = base.extend<{
  /** Opens a waiting screen as the report's form does, with the record that it wrote. Gives the report number. */
  reported(path: string, claim: ClaimOrder, record: object): Promise<string>;
  /** The addresses that were asked for since the last time. */
  asked(): Promise<string>;
}>({
  reported: async ({ page, open, phone, sandbox }, use) =>
    use(async (path, claim, record) => {
      // The home must not rewrite the record before the screen opens.
      const fail = { path: 'tronco-comun', body: { codigo: '1', respuesta: null } };
      const { claims } = await sandbox({ customer: { policies: 1, claims: [claim] }, fail });
      const [{ reporte, scene }] = claims;
      const place = { latitud: scene.at.lat, longitud: scene.at.lng };
      await holdWaits(page);
      await open('/', {
        store: {
          [`repActivo-${reporte}`]: { nameCond: 'ANA', urlPage: path, ...place, ...record },
        },
      });
      await expect(button(page, 'Colisión')).toBeVisible();
      await phone('link', `zintra://open?view=${path.slice(1)}%3Freport%3D${reporte}`);
      await expect(page).toHaveURL(`${path}?report=${reporte}`);
      return reporte;
    }),
  asked: async ({ sandbox }, use) =>
    use(async () => (await sandbox({ log: true })).log!.map(({ path }) => path).join('\n')),
});

/** Sees a title, then lets its wait pass. */
async function waitAt(page: Page, title: string | RegExp, ms: number) {
  await expect(heading(page, title)).toBeVisible();
  await page.clock.runFor(ms);
}
/** Until the dispatch is asked. A wait begins only when the last reply was handled, so it may have to pass twice. */
const waitUntilAsked = (page: Page, asked: () => Promise<string>, ms: number) =>
  expect
    .poll(async () => {
      await page.clock.runFor(ms);
      return asked();
    })
    .toContain('consultaAV');
const marker = (page: Page, name: string) => page.getByAltText(name).filter({ visible: true });
const collision = { tipoReporte: 'colision', expressColition: '2', paso: 1 };
const tow = { tipoReporte: 'grua', expressColition: '2', paso: 2 };
const request = (help: 'tracked' | 'untracked' | 'generic' | 'adjuster'): ClaimOrder => ({
  kind: 'roadside',
  state: help === 'adjuster' ? 'searching' : 'PENDIENTE',
  moves: true,
  scene: { help },
});

test('the adjuster is assigned, comes along the streets and arrives', async ({
  page,
  reported,
  sandbox,
  asked,
}) => {
  const report = await reported('/seguir-ajustador', { moves: true }, collision);
  await waitAt(page, 'Generando tu reporte...', 5_000);
  await expect(heading(page, 'Asignando a tu ajustador...')).toBeVisible();
  await sandbox({ advance: 20_000 });
  await waitAt(page, 'Buscando Ajustador', 5_000);
  await expect(page).toHaveURL(`/mapa-ajustador?report=${report}`);
  const time = heading(page, /\d min/);
  const first = await time.innerText();

  await test.step('the map stays where the user put it, while the marker and the time follow', async () => {
    await page.mouse.move(30, 220);
    await page.mouse.down();
    await page.mouse.move(70, 260, { steps: 4 });
    await page.clock.runFor(500); // a resting finger leaves no swing
    await page.mouse.up();
    await expect(button(page, 'Ver ruta')).toBeVisible();
    const car = marker(page, 'Vehículo');
    const adjuster = marker(page, 'Ajustador');
    await car.hover({ trial: true }); // waits until the map's own movement has ended
    const before = { car: await car.boundingBox(), adjuster: await adjuster.boundingBox() };
    await sandbox({ advance: 90_000 });
    await page.clock.runFor(30_000);
    await expect(time).not.toHaveText(first);
    await expect.poll(() => adjuster.boundingBox()).not.toEqual(before.adjuster);
    expect(await car.boundingBox()).toEqual(before.car);
    await tap(page, 'Ver ruta');
    await expect.poll(() => car.boundingBox()).not.toEqual(before.car);
  });

  await test.step('the card slides by keyboard and by finger', async () => {
    await button(page, 'Detalles').press('Enter');
    await expect(button(page, 'Detalles')).toHaveAttribute('aria-expanded', 'true');
    await button(page, 'Detalles').press('Enter');
    await expect(button(page, 'Detalles')).toHaveAttribute('aria-expanded', 'false');
    const finger = await page.context().newCDPSession(page);
    for (const y of [560, 530, 500, 470]) {
      const type = y === 560 ? 'touchStart' : 'touchMove';
      await finger.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 200, y }] });
    }
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await expect(button(page, 'Detalles')).toHaveAttribute('aria-expanded', 'true');
    await button(page, 'Detalles').press('Enter');
  });

  await test.step('the poll rests under another page and goes on after it', async () => {
    await tap(page, 'Editar ubicación');
    await expect(page).toHaveURL(`/cambiar-ubicacion?report=${report}`);
    await asked();
    await page.clock.runFor(30_000);
    expect(await asked()).not.toContain('seguir/ajustador');
    await page.goBack();
    await waitAt(page, /\d min/, 30_000);
    await expect.poll(asked).toContain('seguir/ajustador/tiempo');
  });

  const { trip } = (await sandbox({})).claims[0].scene;
  await sandbox({ advance: trip!.minutes * 60_000 - 80_000 });
  await expect(heading(page, '¡Tu ajustador llegó!')).toBeVisible();
  await tap(page, 'OK');
  await expect(page.getByText('Tu ajustador ha llegado')).toBeVisible();
});

test('the express adjustment is offered; a refused choice can be made again', async ({
  page,
  reported,
  sandbox,
  asked,
}) => {
  const express = { ...collision, expressColition: '1' };
  const report = await reported('/seguir-ajustador', { state: 'express' }, express);
  await waitAt(page, 'Generando tu reporte...', 9_000);
  await waitAt(page, 'Reporte generado exitosamente', 9_000);
  await expect(page.getByText('ANA, puedes continuar tu proceso')).toBeVisible();
  await sandbox({ fail: { path: '/status/4', body: { codigo: '2' } } });
  await tap(page, 'Iniciar Ajuste Digital');
  await tap(page, 'ACEPTAR');
  await sandbox({ fail: { path: '/status/3', status: 500 } });
  await tap(page, 'Optar por ajuste tradicional');
  await tap(page, 'ACEPTAR');
  await tap(page, 'Optar por ajuste tradicional');
  await expect(heading(page, 'Buscando Ajustador')).toBeVisible();
  expect(await asked()).toContain(`reporte/${report}/status/3`);
});

test('a message opens the map of a claim that only the server knew', async ({
  page,
  open,
  sandbox,
}) => {
  const { claims } = await sandbox({ customer: { like: '5520000002' } });
  const links = await followedLinks(page);
  await open();
  await expect(page.getByText(claims[0].reporte)).toBeVisible();
  await sandbox({ push: { code: 'SAJU', reporte: claims[0].reporte } });
  await expect(heading(page, /\d min/)).toBeVisible();
  await tap(page, 'Llamar a ajustador');
  await tap(page, 'Llamar a Brevanta');
  await expect
    .poll(links)
    .toEqual([`tel:${settings.ADJUSTERS_LINE}`, `tel:${settings.CLAIMS_LINE}`]);
});

test('glass goes on to its form whatever the reply says', async ({ page, reported, sandbox }) => {
  const glass = { tipoReporte: 'Rotura de cristales', esAjustador: true, paso: 1 };
  const report = await reported('/seguir-ajustador', { kind: 'glass' }, glass);
  await waitAt(page, 'Generando tu reporte...', 9_000);
  await sandbox({ fail: { path: '/status/4', body: { codigo: '2' } } });
  await tap(page, 'OK');
  await expect(page).toHaveURL(`/cristales-info-personal?report=${report}`);
});

test('glass without an express adjustment waits for its adjuster', async ({ page, reported }) => {
  const glass = { tipoReporte: 'Rotura de cristales', expressColition: '3', paso: 2 };
  await reported('/seguir-ajustador', { kind: 'glass' }, glass);
  await tap(page, 'OK');
  await expect(heading(page, 'Buscando Ajustador')).toBeVisible();
});

test('a theft adjusted digitally ends with the promise of a call', async ({
  page,
  reported,
  asked,
}) => {
  await reported(
    '/seguir-ajustador',
    { kind: 'theft' },
    { expressColition: '4', express: true, paso: 1 },
  );
  await waitAt(page, 'Generando tu reporte...', 9_000);
  await tap(page, 'Iniciar Ajuste Digital');
  await expect(page.getByText('ANA, con este número podrás')).toBeVisible();
  await tap(page, 'OK');
  await expect(page.getByText('un ajustador te llamará desde una lada 55')).toBeVisible();
  expect(await asked()).not.toContain('/status/');
});

test('a cancel that is refused says so; after one that is taken no map opens', async ({
  page,
  reported,
  sandbox,
  asked,
}) => {
  const connecting = { ...tow, paso: 4, claveAjustador: '7' };
  await sandbox({ fail: { path: 'consultaAV', status: 500, always: true } });
  await reported('/seguir-asistencia', { kind: 'roadside', state: 'ASIGNADO' }, connecting);
  await sandbox({ fail: { path: 'cancela-reporte', body: { codigo: '2' } } });
  await tap(page, 'Cancelar');
  await alert(page).getByText('OK').tap();
  await tap(page, 'ACEPTAR');
  await tap(page, 'Cancelar');
  await alert(page).getByText('OK').tap();
  await expect(page.getByText('Reporte cancelado')).toBeVisible();
  await sandbox({ fail: [] });
  await asked();
  await page.clock.runFor(20_000);
  expect(await asked()).not.toContain('consultaAV');
  await expect(page).toHaveURL('/menu/tabs/tab1');
});

test('without the dispatch the report number still shows, and a failed look-up is tried again', async ({
  page,
  reported,
  sandbox,
}) => {
  await sandbox({ fail: { path: 'consulta-reporte-dex', status: 500 } });
  const report = await reported('/seguir-ajustador', { moves: true }, collision);
  await expect(shown(page, report)).toBeVisible();
  await sandbox({ fail: { path: 'seguir/ajustador/reporte', status: 500 }, advance: 20_000 });
  await waitAt(page, 'Tu ajustador está en camino', 5_000);
  await tap(page, 'ACEPTAR');
  await page.evaluate(() => Object.assign(window, { mapTrouble: { route: { code: 'UNKNOWN' } } }));
  await page.clock.runFor(15_000);

  await answerAlert(page, 'No se puede mostrar la ruta', 'OK');
  await waitAt(page, 'Tu ajustador va en camino', 10_000);
  await expect(alert(page)).toHaveCount(0);
  await page.evaluate(() => Object.assign(window, { mapTrouble: {} }));
  await page.clock.runFor(10_000);
  await expect(heading(page, /\d min/)).toBeVisible();
});

test('an adjuster on the way has a name and a number to call while the dispatch is silent', async ({
  page,
  reported,
  sandbox,
}) => {
  await sandbox({ fail: { path: 'consulta-reporte-dex', never: true } });
  const coming = { ...collision, paso: 5, nombreAjustador: 'ANA RUIZ' };
  await reported('/seguir-ajustador', { state: 'on the way' }, coming);
  await page.clock.runFor(4_000);
  await expect(shown(page, 'ANA RUIZ')).toBeVisible();
  await expect(button(page, 'Llamar a Brevanta')).toBeVisible();
});

test('a tow truck is followed to its arrival, also when that message is lost', async ({
  page,
  reported,
  sandbox,
}) => {
  const report = await reported('/seguir-asistencia', request('tracked'), tow);
  await waitAt(page, 'Generando tu reporte...', 8_000);
  await expect(heading(page, 'Asignando a tu proveedor...')).toBeVisible();
  await sandbox({ advance: 20_000 });
  await waitAt(page, 'Conectando a tu proveedor...', 5_000);
  await expect(marker(page, 'Proveedor')).toBeVisible();
  await tap(page, 'Editar ubicación');
  await expect(page).toHaveURL(`/cambiar-ubicacion?report=${report}`);
  await tap(page, 'Cancelar');
  await expect(marker(page, 'Proveedor')).toBeVisible();
  // Its status can still say that the truck is on the way.
  const av = { status: 'ASIGNADO', arribo: true };
  const { claims } = await sandbox({ claim: { reporte: report, av } });
  await page.clock.runFor(9_000);
  await expect(heading(page, '¡Tu grúa llegó!')).toBeVisible();
  await expect(page.locator('app-llegada-grua')).toContainText(claims[0].scene.helper.color);
  await tap(page, 'Finalizar');
  await expect(shown(page, 'Tu grúa llegó')).toBeVisible();
  await tap(page, /^Report/);
  await expect(page).toHaveURL(`/grua-llego?report=${report}`);
});

test('the older wait for a tow truck asks until there is one', async ({
  page,
  reported,
  sandbox,
}) => {
  const claim: ClaimOrder = { kind: 'roadside', state: 'PENDIENTE' };
  const record = { ...tow, paso: 3, urlPage: '/seguir-asistencia' };
  const report = await reported('/seguir-grua', claim, record);
  await waitAt(page, 'Generando tu reporte...', 9_000);
  await waitAt(page, 'Asignando al proveedor..', 15_000);
  await expect(heading(page, 'Conectando al proveedor...')).toBeVisible();
  await page.waitForTimeout(1_500); // a page that follows a truck would have gone on by now
  await expect(page).toHaveURL(`/seguir-grua?report=${report}`);
  await sandbox({ claim: { reporte: report, state: 'ASIGNADO' } });
  await page.clock.runFor(15_000);
  await expect(marker(page, 'Proveedor')).toBeVisible();
});

for (const [help, tipoReporte, screen, title] of [
  ['untracked', 'grua', '/sinmapa-grua', /^[1-9]\d* min\.$/],
  ['generic', 'grua', '/clave-grua', 'Solicitaste una grúa'],
  ['adjuster', 'llanta', '/mapa-ajustador', /\d min/],
] as const)
  test(`${help} help is followed on ${screen}`, async ({ page, reported, sandbox }) => {
    const report = await reported('/seguir-asistencia', request(help), { ...tow, tipoReporte });
    await sandbox({ advance: 20_000 });
    if (help !== 'generic') await waitAt(page, 'Conectando a tu', 5_000);
    await expect(page).toHaveURL(`${screen}?report=${report}`);
    await expect(heading(page, title)).toBeVisible();
  });

const tyre = { ...tow, tipoReporte: 'llanta', monitor: 'WUNT' };
const roadside = (state: ClaimOrder['state'], descripcionTipoAV = 'GRUA'): ClaimOrder => ({
  kind: 'roadside',
  state,
  descripcionTipoAV,
});
/** The server's list of claims does not have it. */
const withoutPolicy = (state: ClaimOrder['state']): ClaimOrder => ({
  ...roadside(state),
  poliza: 'SIN POLIZA',
});
const TYRE = 'CAMBIO DE LLANTA';

// prettier-ignore
for (const [path, record, claim, state, screen, title] of [
  ['/seguir-ajustador', { ...collision, paso: 2 }, {}, 'on the way', '/mapa-ajustador', /\d min/],
  ['/mapa-ajustador', { ...collision, paso: 5 }, { state: 'on the way' }, 'arrived', '/llegada-ajustador', '¡Tu ajustador llegó!'],
  ['/buscando-ajustador', {}, { kind: 'theft' }, 'on the way', '/mapa-ajustador', /\d min/],
  ['/seguir-asistencia', { ...tow, paso: 3 }, roadside('PENDIENTE'), 'ASIGNADO', '/mapa-grua', /\d min/],
  ['/seguir-asistencia', { ...tow, paso: 3 }, roadside('PENDIENTE'), 'ARRIBO', '/llegada-grua', '¡Tu grúa llegó!'],
  ['/seguir-asistencia', { ...tyre, paso: 3 }, roadside('searching', TYRE), 'on the way', '/mapa-ajustador', /\d min/],
  ['/seguir-asistencia', { ...tow, paso: 3 }, roadside('PENDIENTE'), 'CITA', '/seguir-asistencia', 'Tienes una cita agendada'],
  ['/sinmapa-grua', { ...tyre, paso: 5 }, roadside('ASIGNADO', TYRE), 'ARRIBO', '/llegada-grua', '¡Tu proveedor llegó!'],
  ['/clave-grua', { ...tow, paso: 5 }, roadside('ASIGNADO'), 'CANCELADO', '/seguir-asistencia', 'Tu solicitud fue cancelada'],
  ['/mapa-grua', { ...tow, paso: 5 }, roadside('ASIGNADO'), 'ARRIBO', '/llegada-grua', '¡Tu grúa llegó!'],
  ['/mapa-grua', { ...tow, paso: 5 }, roadside('ASIGNADO'), 'PENDIENTE', '/seguir-asistencia', 'Asignando a tu proveedor...'],
  ['/sinmapa-grua', { ...tyre, paso: 5 }, roadside('ASIGNADO', TYRE), 'PENDIENTE', '/seguir-asistencia', 'Asignando a tu proveedor...'],
  ['/clave-grua', { ...tow, paso: 5 }, withoutPolicy('ASIGNADO'), 'PENDIENTE', '/seguir-asistencia', 'Asignando a tu proveedor...'],
  ['/mapa-grua', { ...tow, paso: 5 }, roadside('ASIGNADO'), 'CANCELADO', '/seguir-asistencia', 'Tu solicitud fue cancelada'],
  ['/mapa-grua', { ...tow, paso: 5 }, roadside('ASIGNADO'), 'NO ATENCION', '/seguir-asistencia', 'Nadie atendió tu solicitud'],
  ['/mapa-grua', { ...tow, paso: 5 }, roadside('ASIGNADO'), 'CERRADO', '/seguir-asistencia', 'Atendimos tu reporte'],
  ['/seguir-asistencia', { ...tow, paso: 3 }, withoutPolicy('PENDIENTE'), 'PENDIENTE ARRIBO', '/mapa-grua', /\d min/],
  ['/seguir-asistencia', { ...tow, paso: 3 }, withoutPolicy('PENDIENTE'), 'NO ATENCION', '/seguir-asistencia', 'Nadie atendió tu solicitud'],
  ['/sinmapa-grua', { ...tow, paso: 5 }, withoutPolicy('ASIGNADO'), 'PENDIENTE TERMINO', '/llegada-grua', '¡Tu grúa llegó!'],
  ['/clave-grua', { ...tow, paso: 5 }, withoutPolicy('ASIGNADO'), 'ARRIBO', '/llegada-grua', '¡Tu grúa llegó!'],
  ['/buscando-proveedor', {}, roadside('PENDIENTE'), 'ASIGNADO', '/grua-en-camino', /\d min/],
  ['/grua-en-camino', tow, roadside('ASIGNADO'), 'ARRIBO', '/grua-llego', '¡Tu grúa llegó!'],
  ['/grua-en-camino', {}, roadside('ASIGNADO'), 'NO ATENCION', '/seguir-asistencia', 'Nadie atendió tu solicitud'],
  ['/ajustador-en-camino', {}, roadside('on the way'), 'arrived', '/ajustador-llego', '¡Tu ajustador llegó!'],
] as const satisfies [string, object, ClaimOrder, ClaimOrder['state'], string, string | RegExp][])
  test(`without a message ${path} goes on to ${screen}: ${state}`, async ({ page, reported, sandbox }) => {
    const reporte = await reported(path, claim, record);
    const untilAsked = path === '/mapa-grua' ? 9_000 : 60_000;
    await page.clock.runFor(untilAsked);
    await expect(page).toHaveURL(`${path}?report=${reporte}`);
    await sandbox({ claim: { reporte, state } });
    // A tick is skipped while the last reply is still on its way.
    await expect(async () => {
      await page.clock.runFor(untilAsked);
      await expect(page).toHaveURL(`${screen}?report=${reporte}`, { timeout: 5_000 });
    }).toPass();
    await expect(heading(page, title)).toBeVisible();
  });

test('a truck that comes in place of another one is shown with its own name', async ({
  page,
  reported,
  sandbox,
}) => {
  const first = { nombreAjustador: 'GRUAS ANA', placas: 'AAA-111' };
  const reporte = await reported('/mapa-grua', roadside('ASIGNADO'), { ...tow, paso: 5, ...first });
  // A tick is skipped while the last reply is still on its way.
  const waitFor = (text: string | RegExp, untilAsked = 9_000) =>
    expect(async () => {
      await page.clock.runFor(untilAsked);
      await expect(shown(page, text)).toBeVisible({ timeout: 2_000 });
    }).toPass();
  const { claims } = await sandbox({});
  const { color } = claims[0].scene.helper;
  await waitFor(color); // only the dispatch tells it
  await sandbox({ claim: { reporte, state: 'PENDIENTE' } });
  await waitFor('Asignando a tu proveedor...');
  await sandbox({ claim: { reporte, state: 'ASIGNADO' } });
  await waitFor(/^\d+ min/, 60_000);
  await sandbox({ push: { code: 'ARRGRUA', reporte } });
  await expect(heading(page, '¡Tu grúa llegó!')).toBeVisible();
  await expect(page.locator('app-llegada-grua')).toContainText(color);
  await expect(page.locator('app-llegada-grua')).not.toContainText('GRUAS ANA');
});

test('help that never came can be asked for again', async ({ page, reported, phone }) => {
  await reported('/seguir-asistencia', roadside('NO ATENCION', TYRE), { ...tyre, paso: 3 });
  await expect(heading(page, 'Asignando')).toBeVisible();
  await phone('resume');
  await expect(heading(page, 'Nadie atendió tu solicitud')).toBeVisible();
  await expect(button(page, 'Llamar a Brevanta')).toBeVisible();
  await tap(page, 'Pedir ayuda de nuevo');
  await expect(page).toHaveURL('/reporte-asistencia?asistencia=2');
});

test('a refused provider status opens no other page', async ({
  page,
  reported,
  sandbox,
  asked,
}) => {
  const respuesta = { status: 'ASIGNADO', ubicSin: true, latAjus: '19.43', longAjus: '-99.13' };
  const body = { codigo: '2', mensaje: 'Error', respuesta };
  await sandbox({ fail: { path: 'consultaAV', body, always: true } });
  const connecting = { ...tow, paso: 4, claveAjustador: '7' };
  const reporte = await reported('/seguir-asistencia', roadside('PENDIENTE'), connecting);
  await expect(heading(page, 'Conectando a tu proveedor...')).toBeVisible();
  await waitUntilAsked(page, asked, 5_000);
  await waitUntilAsked(page, asked, 15_000);
  await expect(page).toHaveURL(`/seguir-asistencia?report=${reporte}`);
});

test('the card of a tow truck shows its map as soon as the dispatch has a position', async ({
  page,
  open,
  sandbox,
  asked,
}) => {
  const claim: ClaimOrder = { kind: 'roadside', state: 'ASIGNADO', scene: { help: 'untracked' } };
  const { claims } = await sandbox({ customer: { policies: 1, claims: [claim] } });
  await holdWaits(page);
  await open();
  await tap(page, /^Report/);
  await expect(page.getByText('Gruas Y Auxilio Del Centro')).toBeVisible();
  await expect(heading(page, 'Tu proveedor va en camino...')).toBeVisible();
  await sandbox({ claim: { reporte: claims[0].reporte, scene: { help: 'tracked' } } });
  await page.clock.runFor(60_000);
  await expect(heading(page, /\d min/)).toBeVisible();

  // A refused status changes nothing. The second one shows that the first was handled.
  await sandbox({ fail: { path: 'consultaAV', body: { codigo: '0' }, always: true } });
  await asked();
  for (let n = 0; n < 2; n++) await waitUntilAsked(page, asked, 60_000);
  await expect(heading(page, /\d min/)).toBeVisible({ timeout: 1 });
  await tap(page, 'Editar ubicación');
  await expect(page).toHaveURL(`/editar-ubicacion?report=${claims[0].reporte}&grua=true`);
});
