// The back ends send numbers for texts, null for anything, and rows that say nothing. None of it breaks a screen.
import { expect, test } from './fixtures.ts';
import { alert, button, tapSegment } from './taps.ts';

const answer = (path: string, respuesta: unknown, codigo = '1') => ({
  path,
  always: true,
  body: { codigo, mensaje: 'OK', respuesta },
});

test('odd fields of open claims cost only themselves', async ({ page, open, sandbox }) => {
  const { claims } = await sandbox({ customer: { policies: 1, claims: [{}, {}, {}] } });
  const odd = [
    { ...claims[0], inciso: null },
    { ...claims[1], causa: 27 },
    { ...claims[2], pt: true, mensaje: 5, vehiculo: {} },
    null,
    { reporte: '' },
  ];
  await sandbox({ fail: answer('tronco-comun', odd) });
  await open();
  await page.locator('#coach-seguimiento').tap();
  const cards = page.locator('app-list-reparation-reports article');
  await expect(cards).toHaveCount(3);
  await page.getByRole('searchbox', { name: /^Buscar/ }).fill(claims[0].reporte);
  await expect(cards).toHaveCount(1);
  await cards.getByRole('button', { name: 'Continuar' }).tap();
  await expect(page).toHaveURL(new RegExp(`report=${claims[0].reporte}`));
});

test('the home raises no alert when both of its lists are refused', async ({
  page,
  open,
  sandbox,
}) => {
  await sandbox({
    fail: ['tronco-comun', 'polizas/telefono'].map((path) => answer(path, null, '2')),
  });
  await open();
  await page.locator('#coach-seguimiento').tap();
  await expect(button(page, 'Intentar de nuevo')).toBeVisible();
  await expect(alert(page)).toHaveCount(0);
});

test('odd fields of a policy cost only themselves', async ({ page, open, sandbox }) => {
  const { policies } = await sandbox({ customer: { policies: 1 } });
  const odd = { ...policies[0], alias: 2024, color: 13, recibos: 'none', coberturas: [null] };
  await sandbox({ fail: [answer('polizas/telefono', [{}, odd]), answer('consulta-poliza', odd)] });
  await open('/menu/tabs/tab3/1');
  await page.getByPlaceholder('Buscar alias, número o vehículo').fill('2024');
  await page
    .locator('article')
    .filter({ hasText: '2024', visible: true })
    .getByRole('button')
    .tap();
  await expect(page.locator('app-policy-data')).toContainText(odd.nombreAsegurado);
  await tapSegment(page, 'Coberturas');
  await tapSegment(page, 'Recibos');
  await expect(page.locator('app-receipts')).toContainText('no tiene recibos');
  await expect(alert(page)).toHaveCount(0);
});

test('a policy list that is an empty text means no policies', async ({ page, open, sandbox }) => {
  await sandbox({ fail: answer('polizas/telefono', '') });
  await open('/menu/tabs/tab3/1');
  await expect(page.getByText('No tienes ninguna póliza')).toBeVisible();
  await expect(alert(page)).toHaveCount(0);
});
