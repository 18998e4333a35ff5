import type { Page, Route } from '@playwright/test';
import settings from '../settings/sandbox.json' with { type: 'json' };
import { stopClock } from './clock.ts';
import { expect, test } from './fixtures.ts';
import { bodies, hold } from './requests.ts';
import {
  askCode,
  codeField,
  enterCode,
  phoneField,
  signedOut,
  signIn,
  signOut,
} from './steps/sign-in.ts';
import { answerAlert, button, followedLinks, fromMenu, pressBack, tap } from './taps.ts';

test('first use: language, slides, phone and code lead to the home', async ({
  page,
  number,
  sandbox,
  open,
}) => {
  await sandbox({ customer: { policies: 1 } });
  const uuid = `device-${number}`;
  const token = `browser-${uuid}`;
  await open('/', {
    store: { ...signedOut, first: null, tokenNotification: token },
    phone: { deviceId: uuid },
  });
  await page.getByRole('radio', { name: 'English' }).tap();
  await expect(button(page, 'Next')).toBeVisible();
  await page.getByRole('radio', { name: 'Español' }).tap();
  for (const title of ['Te damos la bienvenida', 'Gestiona tu póliza', 'Levanta reportes'])
    await test.step(title, async () => {
      await tap(page, 'Siguiente');
      await expect(page.getByRole('heading', { name: title })).toBeInViewport();
    });
  await tap(page, 'Siguiente');
  await expect(page.getByRole('heading', { name: 'Da seguimiento' })).toBeInViewport();
  await tap(page, 'Español');
  await tap(page, 'English');
  await tap(page, 'Siguiente');
  await tap(page, 'Crear cuenta');
  await signIn(page, number);
  await expect(page).toHaveURL(/\/menu\/tabs\/tab1$/);

  const { log } = await sandbox({ log: true });
  const sent = log!.map(({ method, path, body }) => [method, path.split('/rest/')[1], body]);
  expect(sent).toContainEqual([
    'POST',
    'registro/telefono',
    { telefono: number, uuid, hash: '', whats: true },
  ]);
  expect(sent).toContainEqual(['PUT', 'actualiza/token/telefono/', { telefono: number, token }]);

  await page.goto('/');
  await expect(page).toHaveURL(/\/menu\/tabs\/tab1$/);
});

test('without a policy the user chooses how to go on', async ({ page, number, open }) => {
  await open('/login', { store: signedOut });
  await askCode(page, number);
  await expect(page.getByRole('heading', { name: 'Validación' })).toBeFocused();
  await enterCode(page);
  await expect(page.getByText('¡Listo, tu cuenta ha sido creada!')).toBeFocused();
  await tap(page, 'Agregar póliza');
  await expect(page).toHaveURL(/\/agregar-poliza$/);
});

test('a code that does not come is sent by SMS', async ({ page, number, sandbox, open }) => {
  await stopClock(page);
  await open('/login', { store: signedOut });
  await askCode(page, number);
  await expect(page.getByText('por WhatsApp')).toBeVisible();
  await sandbox({ log: true });
  const asked = async () => bodies(await sandbox({ log: true }), 'solicita-token');

  await tap(page, 'Enviar un nuevo código');
  await expect(page.getByText('que te enviamos por SMS')).toBeVisible();
  await page.clock.runFor(1_000);
  await expect.poll(asked).toHaveLength(1);
  await expect(page.getByText('Volver a enviar en 30 seg')).toBeVisible();

  // Back and forth: what was typed is still there, and the seconds have run on.
  await codeField(page).fill('12');
  await tap(page, 'Regresar');
  await expect(phoneField(page)).toHaveValue(number);
  await page.clock.runFor(20_000);
  await tap(page, 'Enviar código');
  await expect(codeField(page)).toHaveValue('12');
  await expect(page.getByText('Volver a enviar en 10 seg')).toBeVisible();
  const { log } = await sandbox({ log: true });
  expect(log!.map(({ body }) => body?.whats)).toEqual([false]);
  await page.clock.runFor(10_000);
  await expect(button(page, 'Enviar un nuevo código')).toBeVisible();
});

for (const path of ['/login', '/account', '/version'])
  test(`whoever is stopped at ${path} can call`, async ({ page, open }) => {
    const links = await followedLinks(page);
    await open(path, { store: signedOut });
    await expect(page).toHaveURL(path);
    await tap(page, 'Llamar a Brevanta');
    await expect.poll(links).toEqual([`tel:${settings.CLAIMS_LINE}`]);
  });

test('the phone field says what is wrong', async ({ page, open }) => {
  await open('/login', { store: signedOut });
  const errors = page.locator('ion-input .error-text:visible');
  for (const [typed, message, ready] of [
    ['551863890', '', false],
    ['55186389061', 'Número de teléfono no válido', false],
    ['551863890O', 'Solo se permiten números, sin letras ni símbolos.', false],
    ['', 'Este campo es requerido', false],
    ['5518638906', '', true],
  ] as const)
    await test.step(typed, async () => {
      await phoneField(page).fill(typed);
      await expect(errors).toHaveText(message ? [message] : []);
      await expect(button(page, 'Enviar código')).toBeEnabled({ enabled: ready });
    });
});

test('a wrong code can be put right', async ({ page, number, sandbox, open }) => {
  await sandbox({ customer: { policies: 1 } });
  await open('/login', { store: signedOut });
  await askCode(page, number);
  await enterCode(page, '111111');
  await expect(page.getByRole('alertdialog', { name: 'Token Inválido' })).toBeVisible();
  await tap(page, 'ACEPTAR');
  await expect(codeField(page)).toHaveValue('111111');
  await codeField(page).fill('123456');
  await tap(page, 'Validar');
  await expect(page).toHaveURL(/\/menu\/tabs\/tab1$/);
});

test('a failed request for the code is told, and the next try goes on', async ({
  page,
  number,
  sandbox,
  open,
}) => {
  await page.clock.install();
  await open('/login', { store: signedOut });
  await phoneField(page).fill(number);
  for (const failure of [
    { status: 500 },
    { body: { codigo: '2' } },
    { body: '<html>' },
    { never: true },
  ]) {
    await sandbox({ fail: { path: 'registro/telefono', ...failure } });
    await tap(page, 'Enviar código');
    if (failure.never) {
      await expect(button(page, 'Enviar código')).toBeHidden();
      await page.clock.runFor(60_000);
    }
    await answerAlert(page, 'Favor de intentarlo más tarde');
  }
  await tap(page, 'Enviar código');
  await expect(codeField(page)).toBeVisible();
});

// A code works only once: whoever had to send it again would be told that it is wrong, though he is signed in.
for (const [way, failure, leave] of [
  ['the same button', { status: 500 }, (page: Page) => tap(page, 'Validar')],
  ['the cross', { body: { codigo: '2' } }, (page: Page) => tap(page, 'Cerrar')],
  ['the arrow', { body: '<html>' }, (page: Page) => tap(page, 'Regresar')],
  ['the back button, while the policies load,', { never: true }, pressBack],
] as const)
  test(`after an accepted code ${way} leads home`, async ({ page, number, sandbox, open }) => {
    await sandbox({
      customer: { policies: 1 },
      fail: { path: 'polizas/telefono', ...failure },
    });
    await open('/login', { store: signedOut });
    await askCode(page, number);
    const policies = page.waitForRequest(/polizas\/telefono/);
    await enterCode(page);
    await policies;
    if (!('never' in failure)) await answerAlert(page, 'Favor de intentarlo más tarde');
    await leave(page);
    await expect(page).toHaveURL('/menu/tabs/tab1');
    await expect(page.locator('app-login')).toHaveCount(0);
    expect(bodies(await sandbox({ log: true }), 'confirmar-token')).toHaveLength(1);
  });

test('who goes back no longer waits, and a late answer signs nobody in', async ({
  page,
  number,
  open,
}) => {
  await open('/login', { store: signedOut });
  await askCode(page, number);
  const release = await hold(page, /confirmar-token/);
  await enterCode(page);
  await expect(button(page, 'Validar')).toBeHidden();
  await pressBack(page);
  await tap(page, 'Enviar código');
  await expect(button(page, 'Validar')).toBeEnabled();
  const answered = page.waitForResponse(/confirmar-token/);
  release();
  await answered;
  await page.goto('/');
  await expect(page).toHaveURL(/\/account$/);
});

test('another person on the same phone meets nothing of the first', async ({
  page,
  number,
  sandbox,
  open,
  expectedErrors,
}) => {
  await sandbox({ customer: { policies: 1 } });
  const store = {
    phone: '5510000001',
    nombreAsegurado: 'Elena Ruiz',
    'repActivo-04260000001': { numReport: '04260000001' },
  };
  await open('/', { store, local: { indexStep: 'infoBank' } });
  await expect(page).toHaveURL(/\/menu\/tabs\/tab1$/);
  expectedErrors.push(/401.*polizas/);
  const refused = { status: 401, json: {} };
  await page.route(/polizas\/telefono/, (route) => route.fulfill(refused), { times: 1 });
  await page.addLocatorHandler(button(page, 'ACEPTAR'), (accept) => accept.tap());
  await fromMenu(page, 'Mis pólizas');
  await signIn(page, number);
  await expect(page).toHaveURL(/\/menu\/tabs\/tab1$/);
  await expect(page.locator('app-login')).toHaveCount(0);
  expect(await page.content()).not.toContain('Elena Ruiz');
  const left = await page.evaluate(() => Object.keys(localStorage).join());
  expect(left).not.toMatch(/repActivo|indexStep/);
});

test('an order to update leads to the store and starts the app afresh', async ({
  page,
  context,
  sandbox,
  open,
}) => {
  await sandbox({ fail: { path: 'version-info', body: { codigo: 0 } } });
  await open('/', { local: { indexStep: 'infoBank' } });
  await context.route(/play\.google/, (route) => route.fulfill({ body: 'store' }));
  const store = context.waitForEvent('page');
  await tap(page, 'Ir a descargar');
  expect((await store).url()).toContain('id=');
  await page.goto('/');
  await expect(page).toHaveURL(/\/onboarding$/);
  expect(await page.evaluate(() => localStorage.getItem('indexStep'))).toBeNull();
});

test('on a slow network the first customer’s replies do not reach the second', async ({
  page,
  number,
  open,
}) => {
  const first = '5520000002'; // has a policy and an open claim
  const held: Route[] = [];
  await page.route(new RegExp(`/${first}`), (route) => void held.push(route));
  await open('/', { store: { phone: first } });
  await expect.poll(() => held.length).toBeGreaterThan(1); // the claims and the policies
  await signOut(page);
  await signIn(page, number);
  await expect(button(page, 'Ir a mi perfil')).toBeVisible();

  // The replies come before the second customer's home has asked for anything that would replace them.
  for (const route of held) await route.fulfill({ response: await route.fetch() });
  await tap(page, 'Ir a mi perfil');
  await expect(button(page, /Colisión/)).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  const stored = await page.evaluate(() => Object.keys(localStorage).join());
  expect(stored).not.toMatch(/repActivo|poliza|nombreAsegurado/);
});

test('messages end with the sign-out, and a slow network does not take them from the next person', async ({
  page,
  number,
  sandbox,
  open,
}) => {
  const token = `browser-${number}`;
  await open('/', { store: { phone: '5510000001', tokenNotification: token } });
  await expect(button(page, /Colisión/)).toBeVisible();
  await sandbox({ log: true });
  const release = await hold(page, /actualiza.token.telefono/);
  await signOut(page);
  await signIn(page, number);
  await tap(page, 'Ir a mi perfil');
  await expect(button(page, /Colisión/)).toBeVisible();
  const bound: unknown[] = [];
  const more = async () => bound.push(...bodies(await sandbox({ log: true }), 'token/telefono'));
  expect(await more()).toBe(0);
  release();
  await expect.poll(more).toBe(2);
  expect(bound).toEqual([null, number].map((telefono) => ({ telefono, token })));
});

test('a full store stops neither sign-out, nor sign-in, nor a message', async ({
  page,
  number,
  sandbox,
  open,
  phone,
}) => {
  const { claims } = await sandbox({ customer: { policies: 1, claims: [{}] } });
  const { reporte } = claims[0];
  await open('/', { store: { phone: '5510000001' } });
  await page.evaluate(() => {
    Storage.prototype.setItem = () => {
      throw new DOMException('full', 'QuotaExceededError');
    };
  });
  await signOut(page);
  await signIn(page, number);
  await expect(page.getByText(reporte)).toBeVisible();
  await phone('push', { idNotificacion: 'ARRAJU', reporte });
  await expect(page).toHaveURL(`/llegada-ajustador?report=${reporte}`);
});

test('a message is shown to a new user who is still on the third step', async ({
  page,
  number,
  open,
  phone,
}) => {
  await open('/login', { store: signedOut });
  await signIn(page, number);
  await expect(button(page, 'Ir a mi perfil')).toBeVisible();
  await phone('push', { idNotificacion: 'JUR-CONC' });
  await expect(page.locator('app-modal-push')).toBeVisible();
});

test('the menu works after a 401 and a new sign-in', async ({ page, number, sandbox, open }) => {
  await sandbox({ customer: { policies: 1 } });
  await open();
  await expect(button(page, /Colisión/)).toBeVisible();
  await sandbox({ fail: { path: 'polizas/telefono', status: 401 } });
  await fromMenu(page, 'Mis pólizas');
  await page.addLocatorHandler(button(page, 'ACEPTAR'), (accept) => accept.tap());
  await signIn(page, number);
  await fromMenu(page, 'Notificaciones');
  await expect(page).toHaveURL('/notificacion');
});
