import { expect, test } from './fixtures.ts';

test('the menu leads to its pages, and the tab bar to its tabs', async ({ page, open }) => {
  await open();
  for (const [entry, address] of [
    ['Mis reportes', '/reporte-historico'],
    ['Notificaciones', '/notificacion'],
    ['Mis pólizas', '/menu/tabs/tab3/1'],
  ]) {
    await page.getByRole('button', { name: 'Menú' }).filter({ visible: true }).tap();
    await page.locator('ion-menu').getByText(entry, { exact: true }).tap();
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
  await page.getByRole('button', { name: 'Menú' }).filter({ visible: true }).tap();
  await page.locator('ion-menu').getByText('English').tap();
  await expect(page.getByRole('tab', { name: 'Procedures' })).toBeVisible();
  await page.reload();
  await expect(page.getByRole('tab', { name: 'Procedures' })).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('lang', 'en');
});

test('signing out asks first, and leads to the login', async ({ page, open }) => {
  await open();
  const leave = async (choice: string) => {
    await page.getByRole('button', { name: 'Menú' }).filter({ visible: true }).tap();
    await page.locator('ion-menu').getByText('Cerrar sesión').tap();
    await page.getByRole('button', { name: choice }).tap();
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
  await page.getByRole('button', { name: 'Menú' }).filter({ visible: true }).tap();
  await page.locator('ion-menu').getByText('Ver ayuda').tap();
  await page.getByRole('button', { name: 'Saltar' }).tap();
  await page.getByRole('link', { name: 'Notificaciones' }).tap();
  await expect(page.locator('app-notificacion')).toBeVisible();
  await expect(page.locator('app-tab1')).toHaveCount(1);
});
