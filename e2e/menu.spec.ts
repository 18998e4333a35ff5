import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { DETAILS, goBack, goOn, toMap } from './steps/report.ts';
import { button, expectTitle, fromMenu, tap } from './taps.ts';

test('the menu leads to its pages, and the tab bar to its tabs', async ({ page, open }) => {
  await open();
  for (const [entry, address] of [
    ['Mis reportes', '/reporte-historico'],
    ['Notificaciones', '/notificacion'],
    ['Mis pólizas', '/menu/tabs/tab3/1'],
  ]) {
    await fromMenu(page, entry);
    await expect(page).toHaveURL(address);
    if (!address.startsWith('/menu')) await page.goBack();
  }
  for (const [tab, address] of [
    ['Trámites', '/menu/tabs/tab2'],
    ['Mis pólizas', '/menu/tabs/tab3/0'],
    ['Inicio', '/menu/tabs/tab1'],
    ['Oficinas', '/buscar-oficina'],
  ]) {
    await page.getByRole('tab', { name: tab }).tap();
    await expect(page).toHaveURL(address);
  }
});

test('the chosen language stays', async ({ page, open }) => {
  await open();
  await fromMenu(page, 'English');
  await expect(page.getByRole('tab', { name: 'Procedures' })).toBeVisible();
  await page.reload();
  await expect(page.getByRole('tab', { name: 'Procedures' })).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('lang', 'en');
});

test('signing out asks first, and leads to the login', async ({ page, open }) => {
  await open();
  const leave = async (choice: string) => {
    await fromMenu(page, 'Cerrar sesión');
    await tap(page, choice);
  };
  await leave('Cancelar');
  await expect(page).toHaveURL('/menu/tabs/tab1');
  await leave('Confirmar');
  await expect(page).toHaveURL('/login');
  await page.reload();
  await expect(page).toHaveURL('/login');
  await page.goto('/');
  await expect(page).toHaveURL('/account');
});

test('the home asked for while it is shown stays below the next page', async ({ page, open }) => {
  await open();
  await page.getByRole('tab', { name: 'Inicio' }).tap();
  await fromMenu(page, 'Ver ayuda');
  await tap(page, 'Saltar');
  await page.getByRole('button', { name: 'Notificaciones' }).tap();
  await expect(page.locator('app-notificacion')).toBeVisible();
  await expect(page.locator('app-tab1')).toHaveCount(1);
});

for (const [what, bringUp] of [
  ['the tour', (page: Page) => page.getByRole('button', { name: 'Saltar' }).waitFor()],
  ['the menu', (page: Page) => tap(page, 'Menú')],
] as const)
  test(`${what} gives way to a claim's message`, async ({ page, open, phone }) => {
    const store = { 'repActivo-04260000001': {}, tutorial_seen: what !== 'the tour' };
    await open('/', { store });
    await bringUp(page);
    await phone('push', { idNotificacion: 'ARRAJU', reporte: '04260000001' });
    await expect(page).toHaveURL(/llegada-ajustador/);
    await tap(page, 'Regresar');
    await expect(page).toHaveURL('/menu/tabs/tab1');
    await expect(page.locator('ion-menu')).toBeHidden();
  });

test('a double tap on the back arrow goes back one page', async ({ page, open, sandbox }) => {
  await sandbox({ customer: { policies: 1 } });
  await open('/reporte-colision');
  await toMap(page);
  await goOn(page, DETAILS);
  await page.evaluate(() => {
    Object.defineProperty(MouseEvent.prototype, 'timeStamp', { value: 1e12 }); // all taps at once
  });
  await goBack(page, '¿Dónde está tu vehículo?');
  await tap(page, 'Regresar');
  await button(page, 'Regresar').press('Enter'); // a keyboard makes no double taps
  await expectTitle(page, '¿Qué póliza quieres usar?');
});

test('a page that opens just as the tour ends takes touches', async ({ page, open }) => {
  await open('/', { store: { tutorial_seen: null } });
  await page.getByRole('button', { name: 'Saltar' }).evaluate((skip: HTMLElement) => {
    skip.click();
    document.querySelector<HTMLElement>('app-tab-header [slot=end] ion-button')!.click();
  });
  await expect(page).toHaveURL('/notificacion');
  await expect(page.locator('dialog')).toHaveCount(0);
  await tap(page, 'Regresar');
  await expect(page).toHaveURL('/menu/tabs/tab1');
});

test('a sheet closes when a link opens another page', async ({ page, open, phone }) => {
  await open();
  await tap(page, /Asistencia vial/i);
  await expect(page.getByRole('dialog')).toBeVisible();
  await phone('link', 'zintra://open?view=notificacion');
  await expect(page).toHaveURL('/notificacion');
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('an error that nobody catches ends in the common alert', async ({
  page,
  open,
  expectedErrors,
}) => {
  expectedErrors.push(/a slip/);
  await open();
  await expect(page).toHaveURL('/menu/tabs/tab1');
  await page.addScriptTag({ content: 'Promise.reject(new Error("a slip"))' });
  await expect(page.getByRole('alertdialog')).toContainText('Favor de intentarlo más tarde');
});

test('the tour does not cover what is open already', async ({ page, open }) => {
  await page.clock.install();
  await open('/', { store: { tutorial_seen: null, idFromTap: 'PAGOTRANS' } });
  await expect(page.getByText('Pago realizado')).toBeVisible();
  await expect(page.locator('#coach-siniestro')).toBeVisible();
  await page.clock.runFor(2_000);
  await tap(page, 'OK');
  await expect(page.getByText('Pago realizado')).toBeHidden();
});

test('the home shows also when three pages open at once on a slow phone', async ({
  page,
  context,
  open,
}) => {
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  await open();
  await expect(page.getByRole('button', { name: 'Colisión' })).toBeVisible();
  const phone = await context.newCDPSession(page);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  for (let time = 0; time < 5; time++) {
    await page.evaluate(async () => {
      const wait = () => new Promise((done) => setTimeout(done, 30));
      const { phone } = window as any;
      phone.link('zintra://open?view=show-photo');
      await wait();
      document.querySelector<HTMLElement>('app-tab1 [slot=end] ion-button')!.click();
      await wait();
      phone.tap({ idNotificacion: 'PAGOTRANS' });
    });
    await page.getByRole('button', { name: 'OK' }).tap();
    await expect(page.locator('app-notificacion, app-show-photo, ion-modal')).toHaveCount(0);
    await expect(page.getByRole('button', { name: 'Colisión' })).toBeVisible();
  }
});

test('the photo viewer loads no picture from the network, and says that it has none', async ({
  page,
  open,
}) => {
  await open('/show-photo?imagen=http://127.0.0.1:9/photo.jpg');
  await expect(
    page.getByRole('heading', { name: 'Nos faltan datos para continuar' }),
  ).toBeVisible();
  await expect(page.locator('img[src*="photo.jpg"]')).toHaveCount(0);
});

test('the address of the menu alone leads to the home', async ({ page, open }) => {
  await open('/menu');
  await expect(page).toHaveURL('/menu/tabs/tab1');
  await expect(page.getByRole('button', { name: 'Colisión' })).toBeVisible();
});
