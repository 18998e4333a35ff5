import { stopClock } from './clock.ts';
import { expect, test } from './fixtures.ts';
import { intercept } from './requests.ts';
import { signedOut } from './steps/sign-in.ts';
import { button } from './taps.ts';

const version = (codigo: unknown, version?: unknown) => ({
  body: { codigo, mensaje: '', respuesta: { version } },
});

for (const [when, answer, store, address] of [
  ['somebody is signed in', undefined, {}, '/menu/tabs/tab1'],
  ['nobody is signed in', undefined, signedOut, '/account'],
  ['the app is new here', undefined, { ...signedOut, first: null }, '/onboarding'],
  ['half of the sign-in is missing', undefined, { Uuid: null }, '/account'],
  ['the server orders an update', version(0, 1), {}, '/version'],
  ['the installed version is too old', version('1', '999999999'), {}, '/version'],
  ['the version check is refused', version('2'), {}, '/menu/tabs/tab1'],
  ['the server is down', { status: 500 }, {}, '/menu/tabs/tab1'],
  ['the server refuses the app', { status: 401 }, {}, '/menu/tabs/tab1'],
  ['the server answers nonsense', { body: '<html>' }, {}, '/menu/tabs/tab1'],
] as const) {
  test(`opens ${address} when ${when}`, async ({ page, open, sandbox }) => {
    if (answer) await sandbox({ fail: { path: 'version-info', ...answer } });
    await open('/', { store });
    await expect(page).toHaveURL(address);
  });
}

test('with a silent server the tiles are there after 3 s, and a late order to update is obeyed', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ fail: { path: 'tronco-comun', never: true } });
  const check = intercept(page, '**/version-info/**');
  await stopClock(page);
  await open();
  await check;
  await page.clock.runFor(2_000);
  await expect(page).toHaveURL('/menu/tabs/tab1');
  await expect(page.locator('app-tab1').getByRole('paragraph')).toBeVisible();
  await page.clock.runFor(1_000);
  await expect(button(page, 'Colisión')).toBeVisible();
  await page.clock.resume();

  await page.getByRole('button', { name: 'Asistencia vial' }).tap();
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.clock.runFor(20_000);
  await (await check).fulfill({ json: version(0, 1).body });
  await expect(page).toHaveURL('/version');
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('asks for the claims while the version check runs, and only once', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({ customer: { like: '5520000001' } });
  const check = intercept(page, '**/version-info/**');
  let asked = 0;
  page.on('request', (request) => (asked += +request.url().includes('tronco-comun')));
  await open();
  await expect.poll(() => asked).toBe(1);
  await (await check).continue();
  await expect(page.getByText('Estamos buscando tu ajustador')).toBeVisible();
  expect(asked).toBe(1);
});

test('an outdated app stays on its update screen when its claims are refused', async ({
  page,
  open,
  sandbox,
  expectedErrors,
}) => {
  expectedErrors.push(/401.*tronco-comun/);
  await sandbox({ fail: { path: 'version-info', ...version(0, 1) } });
  const claims = intercept(page, '**/tronco-comun/**');
  await open();
  await expect(page).toHaveURL('/version');
  const refused = page.waitForEvent('requestfinished', (one) => one.url().includes('tronco-comun'));
  await (await claims).fulfill({ status: 401, json: {} });
  await refused;
  await page.evaluate(() => new Promise((idle) => requestIdleCallback(idle)));
  await expect(page).toHaveURL('/version');
});

test('opens a link over the home, also one that started the app', async ({ page, open, phone }) => {
  await open('/contactanos?from=mail');
  await expect(page).toHaveURL('/contactanos?from=mail');
  // These are for somebody who is not signed in. One of them would be found on the way back.
  for (const view of ['version', 'account?x=1', 'onboarding/', 'login'])
    await phone('link', `zintra://open?view=${encodeURIComponent(view)}`);
  await phone('link', 'zintra://open?view=seguir-ajustador%3Freport%3D04261234567');
  await expect(page).toHaveURL('/seguir-ajustador?report=04261234567');
  await phone('link', 'zintra://open?view=nowhere');
  await page.goBack();
  await page.goBack();
  await expect(page).toHaveURL('/menu/tabs/tab1');
});

test('opens no claim for somebody who is not signed in', async ({ page, open }) => {
  await open('/seguir-ajustador?report=04261234567', { store: signedOut });
  await expect(page).toHaveURL('/account');
});

test('hides everything in the background but the photo steps', async ({ page, open, phone }) => {
  const overlay = page.getByAltText('Security Overlay');
  await open('/grua-fotos?report=1');
  await expect(page).toHaveURL('/grua-fotos?report=1');
  await phone('pause');
  await expect(overlay).toBeHidden();
  await phone('resume');
  await page.goBack();
  await expect(page).toHaveURL('/menu/tabs/tab1');
  await phone('pause');
  await expect(overlay).toBeVisible();
  await phone('resume');
  await expect(overlay).toBeHidden();
});

test('an iPhone starts over after eight hours away', async ({ page, open, phone }) => {
  await page.clock.install();
  await open('/contactanos', { phone: { platform: 'ios' } });
  await expect(page).toHaveURL('/contactanos');
  const away = async (ms: number, wokenBy = '') => {
    await phone('active', false);
    await expect(page.getByAltText('Security Overlay')).toBeVisible();
    await page.clock.fastForward(ms);
    await phone('link', wokenBy); // before the app is active, as on a phone
    await phone('active', true);
    await expect(page.getByAltText('Security Overlay')).toBeHidden();
  };
  await away(8 * 3_600_000 - 60_000); // the clock runs on, and a busy machine is slow
  await expect(page).toHaveURL('/contactanos');
  await phone('push', { idNotificacion: 'JUR-LIBVEH', reporte: '04260000001' });
  await expect(page.getByRole('dialog')).toBeVisible();
  await away(8 * 3_600_000 + 1, 'zintra://open?view=notificacion');
  await expect(page).toHaveURL('/notificacion');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await page.goBack();
  await expect(page).toHaveURL('/menu/tabs/tab1');
});

test('logs in to both back ends again after an hour', async ({ page, open, number }) => {
  await page.clock.install();
  await open();
  await expect(page).toHaveURL('/menu/tabs/tab1');
  const logins = ['vosmera-api', 'agentes'].map((name) =>
    page.waitForRequest(new RegExp(`/${name}/.*/login$`)),
  );
  await page.clock.fastForward(3_600_000);
  for (const login of await Promise.all(logins))
    expect(login.postDataJSON()).toEqual({ telefono: number, uuid: number });
});
