import { expect, test } from './fixtures.ts';
import { button, closeWindow, tap } from './taps.ts';

test('a link to pay a receipt comes by WhatsApp or e-mail', async ({
  page,
  number,
  sandbox,
  open,
}) => {
  const { policies } = await sandbox({ customer: { like: '5510000001' } });
  const understood = (text: string) => closeWindow(page, text, 'Entendido');

  await open('/menu/tabs/tab3/0');
  await page.locator('article').getByRole('button').tap();
  await page.getByText('Por pagar').tap();
  await tap(page, 'Ir a pagar');
  const send = button(page, 'Enviar liga de pago');
  const facts = page.locator('app-payment app-facts');
  await expect(facts).toContainText(policies[0].poliza);
  await expect(facts).toContainText('1 de 1');
  const tel = page.getByRole('textbox', { name: 'Número de celular' });
  await expect(tel).toHaveValue(number);
  await page.getByText('WhatsApp').tap();
  await tel.fill('12345');
  await expect(send).toBeDisabled();
  await expect(page.getByText('debe ser de 10 dígitos')).toBeVisible();
  await tel.fill(`${number.slice(0, 2)} ${number.slice(2)}`);
  await sandbox({ log: true });
  await send.tap();
  await understood(number);
  const { log } = await sandbox({ log: true });
  const request = { m: 'genWSPLink', poliza: policies[0].poliza, tel: number, id_branch: '666' };
  expect(log![0].body).toMatchObject(request);

  await page.locator('ion-radio', { hasText: 'Correo' }).tap();
  await page.getByRole('textbox', { name: 'Correo' }).fill('ana@correo.mx');
  await sandbox({ fail: { path: 'api.php', status: 500 } });
  await send.tap();
  await understood('¡No fue posible conectar con el servidor!');
  await sandbox({ fail: { path: 'api.php', body: { error: 'La póliza no tiene adeudo' } } });
  await send.tap();
  await understood('La póliza no tiene adeudo');
  await send.tap();
  await understood('ana@correo.mx');

  await tap(page, 'Cerrar');
  await expect(page).toHaveURL(/recibos-segment$/);
});
