import { expect, test as base } from './fixtures.ts';
import { stopClock } from './clock.ts';
import { bodies } from './requests.ts';
import { describeCollision, DETAILS, goOn, takeUsualDriver, toMap } from './steps/report.ts';
import { askCode, codeField, signIn, signOut } from './steps/sign-in.ts';
import { button, fromMenu, heading, pressBack, tap } from './taps.ts';

/** The customer's open claim, a collision. */
const test = base.extend<{ reporte: string }>({
  reporte: async ({ sandbox }, use) => {
    const { claims } = await sandbox({ customer: { policies: 1, claims: [{}] } });
    await use(claims[0].reporte);
  },
});

test('a claim moves on by messages, and can be looked up later', async ({
  page,
  open,
  sandbox,
  reporte,
}) => {
  await open();
  await expect(page.getByText(reporte)).toBeVisible();
  for (const [code, screen] of [
    ['AAJU', 'seguir'],
    ['SAJU', 'mapa'],
    ['ARRAJU', 'llegada'],
  ]) {
    await sandbox({ push: { code, reporte, mensaje: 'Tu ajustador va en camino' } });
    await expect(page).toHaveURL(`/${screen}-ajustador?report=${reporte}`);
  }
  await page.goto('/');
  await page.getByRole('button', { name: 'Notificaciones' }).tap();
  await expect(page.locator('app-notificacion ion-item')).toHaveText([
    /Tu ajustador llegó/,
    /Se asignó al ajustador/,
  ]);
  await page.getByText('Tu ajustador llegó').tap();
  await expect(page).toHaveURL(`/llegada-ajustador?report=${reporte}`);
});

test('a tapped message starts the app and opens its claim over the home', async ({
  page,
  open,
  phone,
  sandbox,
  reporte,
}) => {
  await stopClock(page); // otherwise the start can be over before the tap
  await sandbox({ fail: { path: 'version-info', never: true } });
  await open('/', { store: { [`repActivo-${reporte}`]: { tipoReporte: 'colision' } } });
  await page.locator('ion-app').waitFor({ state: 'attached' });
  await page.clock.runFor(300);
  await expect(page.getByText('Cargando…')).toBeVisible();
  await phone('tap', { idNotificacion: 'AAJU', reporte });
  await page.clock.resume();
  await expect(page).toHaveURL(`/seguir-ajustador?report=${reporte}`);
  await page.goBack();
  await expect(page).toHaveURL('/menu/tabs/tab1');
});

for (const [code, claim, state, title] of [
  ['RAVB', { kind: 'roadside', state: 'PENDIENTE' }, 'NO ATENCION', 'Nadie atendió tu solicitud'],
  ['ARRGRUA', { kind: 'roadside', state: 'ARRIBO' }, 'CERRADO', 'Atendimos tu reporte'],
  ['SAJU', { state: 'on the way' }, 'arrived', '¡Tu ajustador llegó!'],
] as const)
  test(`${code} that is tapped late shows where the claim stands by now`, async ({
    page,
    open,
    phone,
    sandbox,
  }) => {
    const { claims } = await sandbox({ customer: { policies: 1, claims: [claim] } });
    const [{ reporte }] = claims;
    await open();
    await expect(page.getByText(reporte)).toBeVisible();
    await sandbox({ claim: { reporte, state } });
    await phone('tap', { idNotificacion: code, reporte, mensaje: 'Tu ajustador va en camino' });
    await expect(heading(page, title)).toBeVisible();
  });

test('of messages that come together the last one is shown', async ({ page, open, reporte }) => {
  await open();
  await expect(page.getByText(reporte)).toBeVisible();
  await page.evaluate((reporte) => {
    for (const idNotificacion of ['AAJU', 'SAJU', 'ARRAJU'])
      (window as any).phone.push({ idNotificacion, reporte });
  }, reporte);
  await expect(page).toHaveURL(`/llegada-ajustador?report=${reporte}`);
});

test('nobody signed out is shown a claim', async ({ page, number, open, phone, reporte }) => {
  const store = { [`repActivo-${reporte}`]: { tipoReporte: 'colision' } };
  await open('/', { store });
  await signOut(page);
  await phone('push', { idNotificacion: 'ARRAJU', reporte });
  await phone('link', 'zintra://open?view=seguir-ajustador');
  await askCode(page, number);
  await expect(codeField(page)).toBeVisible();
});

test.describe('a total loss', () => {
  test.beforeEach(async ({ reporte, sandbox }) => {
    await sandbox({ claim: { reporte, state: 'total loss' } });
  });

  for (const [code, file, screen] of [
    ['ACBACK', { tipoPT: 'RT', statusCrm: 'E0007' }, '/total-thief'],
    ['NUEVO', { statusCrm: 'E0016' }, '/total-lost-advice'],
  ] as const)
    test(`${code} opens ${screen}`, async ({ page, open, phone, sandbox, reporte }) => {
      await sandbox({ file });
      await open();
      await phone('tap', { idNotificacion: code, reporte });
      await expect(page).toHaveURL(screen);
    });

  test('a failure is told, and the home is free again', async ({
    page,
    open,
    phone,
    sandbox,
    reporte,
  }) => {
    await sandbox({ fail: { path: 'consultareporte', status: 500 } });
    await open();
    await expect(page.getByText(reporte)).toBeVisible();
    await phone('tap', { idNotificacion: 'ACBACK', reporte });
    await page.getByRole('button', { name: 'ACEPTAR' }).tap();
    await expect(page.locator('#loadingPush')).toBeHidden();
    await expect(page).toHaveURL('/menu/tabs/tab1');
  });

  test('its entry in the notification centre tells a failure, and can be tapped again', async ({
    page,
    open,
    sandbox,
    reporte,
  }) => {
    await sandbox({ file: { statusCrm: 'E0016' }, fail: { path: 'consultareporte', status: 500 } });
    const entry = {
      title: '',
      body: 'Hay novedades',
      date: '',
      url: '/total-lost-advice',
      reporte,
    };
    await open('/notificacion', { store: { notificaciones: [entry] } });
    await page.getByText(entry.body).tap();
    await page.getByRole('button', { name: 'ACEPTAR' }).tap();
    await page.getByText(entry.body).tap();
    await expect(page).toHaveURL('/total-lost-advice');
  });

  test('a payment is told until the user has seen it', async ({ page, open, sandbox, reporte }) => {
    await open('/notificacion');
    // Ionic uses a window's id in a selector, which a quotation mark would break.
    await sandbox({ push: { code: 'PAGOTRANS', reporte: `${reporte}"` } });
    await expect(page).toHaveURL('/menu/tabs/tab1');
    await expect(page.getByText('Pago realizado')).toBeVisible();
    await page.reload();
    await page.getByRole('button', { name: 'OK' }).tap();
    await expect(page.getByText('Pago realizado')).toBeHidden();
    await page.reload();
    await expect(page.getByText(reporte)).toBeVisible();
    await expect(page.getByText('Pago realizado')).toBeHidden();
  });
});

test('a released vehicle leads to its legal case', async ({ page, open, phone, reporte }) => {
  await open();
  await expect(page).toHaveURL('/menu/tabs/tab1');
  const message = { idNotificacion: 'JUR-LIBVEH', reporte };
  await phone('push', message);
  await phone('push', message); // the same notice opens once
  await expect(page.getByText('Liberación de vehículo')).toBeVisible();
  await page.touchscreen.tap(10, 10);
  await expect(page.getByText('Liberación de vehículo')).toBeHidden();
  await expect(page).toHaveURL('/menu/tabs/tab1');
  await phone('push', message);
  await page.getByRole('button', { name: 'Continuar' }).tap();
  await expect(page).toHaveURL(`/juridico?report=${reporte}`);
});

test('two notices come one after the other', async ({ page, open, phone, reporte }) => {
  await open();
  await expect(page).toHaveURL('/menu/tabs/tab1');
  for (const idNotificacion of ['JUR-ASIGAB', 'JUR-CONC'])
    await phone('push', { idNotificacion, reporte });
  for (const title of ['Asistencia legal', 'Proceso legal concluido']) {
    await expect(page.locator('ion-modal')).toContainText([title]);
    await tap(page, 'Ok');
  }
});

test('a question and a notice that close at once leave the page to screen readers', async ({
  page,
  open,
  phone,
  reporte,
}) => {
  await open();
  await expect(page.getByText(reporte)).toBeVisible();
  const windows = page.locator('ion-alert, ion-modal');
  await fromMenu(page, 'Cerrar sesión');
  await phone('push', { idNotificacion: 'JUR-ASIGAB', reporte });
  await expect(windows.filter({ visible: true })).toHaveCount(2);
  await windows.evaluateAll((all) => all.forEach((window: any) => window.dismiss()));
  await expect(windows).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Colisión' })).toBeVisible();
});

test('a receipt that falls due opens with its policy, also from the list', async ({
  page,
  open,
  phone,
  sandbox,
}) => {
  const { policies } = await sandbox({ customer: { policies: 2 } });
  const { poliza, inciso } = policies[1];
  await open();
  await phone('tap', { idNotificacion: 'RECVEN', poliza, inciso });
  const policy = page.getByRole('heading', { name: poliza });
  await expect(policy).toBeVisible();
  await page.goto('/notificacion');
  await page.getByText('Tienes un recibo próximo a vencer').tap();
  await expect(policy).toBeVisible();
});

test('a receipt that falls due leaves the car that is being reported alone', async ({
  page,
  open,
  phone,
  sandbox,
}) => {
  const { policies } = await sandbox({ customer: { policies: 2 } });
  const [reported, { poliza, inciso }] = policies;
  await open('/reporte-colision');
  await toMap(page);
  await phone('push', { idNotificacion: 'RECVEN', poliza, inciso });
  await expect(heading(page, poliza)).toBeVisible();
  await pressBack(page);
  await goOn(page, DETAILS);
  await takeUsualDriver(page);
  await describeCollision(page);
  await sandbox({ log: true });
  await tap(page, 'Continuar');
  await expect(page).toHaveURL(/seguir-ajustador/);
  const [sent] = bodies(await sandbox({ log: true }), 'alta-reporte');
  expect(sent).toMatchObject({ poliza: reported.poliza });
});

test("the person before's messages open nothing of theirs", async ({
  page,
  number,
  open,
  phone,
  sandbox,
}) => {
  const first = await sandbox({
    phone: undefined, // a new customer
    customer: { policies: 1, claims: [{ state: 'total loss' }] },
  });
  const { poliza, inciso } = first.policies[0];
  const { reporte } = first.claims[0];
  await sandbox({ customer: { policies: 1 } });
  await open('/', { store: { phone: first.phone } });
  await expect(page.getByText(reporte)).toBeVisible();
  await signOut(page);
  await signIn(page, number);
  await expect(button(page, /Colisión/)).toBeVisible();

  const asked = page.waitForResponse(/tronco-comun/);
  await phone('tap', { idNotificacion: 'ACBACK', reporte });
  await asked;
  await phone('tap', { idNotificacion: 'RECVEN', poliza, inciso });
  await expect(heading(page, '¿Qué póliza quieres usar?')).toBeVisible();
  await expect(page.getByText(poliza)).toHaveCount(0);
  await pressBack(page);
  await expect(page).toHaveURL('/menu/tabs/tab1');
});

test('the notification centre speaks English too, but for the messages', async ({ page, open }) => {
  await page.clock.setFixedTime('2026-03-05T14:12:00-06:00');
  const entry = { title: 'Reporte de pérdida total activo', date: '05/03/2026, 2:07 pm' };
  await open('/notificacion', { store: { lang: 'en', notificaciones: [entry] } });
  await expect(page.getByText('5 minutes ago')).toBeVisible();
  await page.getByText(entry.title).tap(); // leads nowhere
  await expect(page).toHaveURL('/notificacion');
  await page.getByRole('button', { name: 'Back' }).tap();
  await expect(page).toHaveURL('/menu/tabs/tab1');
});

test('a long list of notifications comes as it is scrolled', async ({ page, open }) => {
  const notificaciones = Array.from({ length: 70 }, (_, n) => ({ title: `Aviso ${n}`, date: '' }));
  await open('/notificacion', { store: { notificaciones } });
  const rows = page.locator('app-notificacion ion-item');
  for (const count of [30, 60, 70]) {
    await expect(rows).toHaveCount(count);
    await rows.last().scrollIntoViewIfNeeded();
  }
});
