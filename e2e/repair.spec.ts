import { expect, test } from './fixtures.ts';
import { bodies } from './requests.ts';
import settings from '../settings/sandbox.json' with { type: 'json' };
import { answerAlert, button, followedLinks, heading, tap } from './taps.ts';

const MINUTE = 60_000;

test('an attended collision goes through the workshop: entry date, repair, deductible, delivery', async ({
  page,
  number,
  sandbox,
  open,
}) => {
  const { claims, policies } = await sandbox({
    customer: { policies: 1, claims: [{ kind: 'collision', moves: true }] },
  });
  const [{ reporte }] = claims;

  await open();
  // The phone ignores messages about a claim that it has not loaded.
  await expect(page.locator('app-tab1').getByText(reporte)).toBeVisible();
  await sandbox({ advance: 60 * MINUTE });
  await expect(heading(page, '¡Tu ajustador llegó!')).toBeVisible();
  // The screen of the message before stays in sight for a moment.
  await expect(page.locator('ion-header').filter({ visible: true })).toHaveCount(1);
  await sandbox({ advance: MINUTE });
  await tap(page, 'Cerrar');
  await tap(page, /Seguimiento/);
  await tap(page, /^Continuar, /);
  await tap(page, /Confirmar fecha de ingreso/);
  await tap(page, 'Confirmar fecha');
  await tap(page, 'Guardar');
  await expect(page.getByText('Este campo es obligatorio')).toBeVisible();
  const date = page.locator('ion-modal input');
  await date.fill('2017-02-28');
  await tap(page, 'Guardar');
  await expect(page.getByText('Elige una fecha entre')).toBeVisible();
  await date.fill('2017-03-01');
  await sandbox({ log: true });
  await tap(page, 'Guardar');
  await expect(button(page, /Evaluando daños de tu vehículo/)).toBeVisible();
  const sent = bodies(await sandbox({ log: true }), reporte);
  expect(sent.filter((body) => body?.fechaIngreso)).toEqual([
    { fechaIngreso: '01/03/2017', nombre: policies[0].nombreAsegurado, telefono: number },
  ]);

  // From the first visit on, the home has a card for the repair.
  await tap(page, 'Cerrar');
  await expect(page).toHaveURL(/tab1$/);
  await sandbox({ advance: 5 * MINUTE });
  await page.locator('app-tab1').getByText('Evaluando daños de tu vehículo').tap();
  await expect(page.getByText('Paga el deducible')).toBeVisible();
  await tap(page, /Entrega Reparamos tu vehículo/);
  await tap(page, '¿Qué es el Deducible?');
  await tap(page, 'OK');
  await tap(page, 'Ir a pagar');
  await page.getByText('WhatsApp').tap();
  await tap(page, 'Enviar liga de pago');
  await tap(page, 'Entendido');
  const [body] = bodies(await sandbox({ log: true }), 'api.php');
  expect(body).toMatchObject({ m: 'genOpenWSPLink', referencia: reporte, monto: '8450.00' });
  await tap(page, 'Cerrar');
  await expect(heading(page, 'Reparamos tu vehículo')).toBeVisible();

  await sandbox({ advance: 2 * MINUTE });
  await expect(page.locator('app-deductible-pay')).toHaveCount(0);
  await tap(page, 'Cerrar');
  await page.locator('app-tab1').getByText('Reparamos tu vehículo').tap();
  await tap(page, /Vehículo entregado/);
  await tap(page, 'Finalizar');
  await expect(page.locator('app-tab1').getByText('Vehículo entregado')).toBeVisible();
});

test('a failed load shows nothing of the claim before, and can be tried again', async ({
  page,
  sandbox,
  open,
}) => {
  const inRepair = (escenario: string) => ({
    state: 'repair' as const,
    scene: { repair: { escenario } },
  });
  const { claims } = await sandbox({
    customer: { policies: 1, claims: [inRepair('8'), inRepair('28')] },
  });

  await open('/active-reports');
  await tap(page, new RegExp(`^Continuar, .*${claims[0].reporte}`));
  await expect(button(page, /Entrega Reparamos/)).toBeVisible();
  await tap(page, 'Regresar');
  await sandbox({ fail: { path: 'consultaGrua', status: 500 } });
  await tap(page, new RegExp(`^Continuar, .*${claims[1].reporte}`));
  await answerAlert(page, 'Favor de intentarlo más tarde');
  await expect(page.locator('[aria-current=step]')).toHaveCount(0);

  await tap(page, 'Intentar de nuevo');
  await tap(page, /Reactiva tu orden/);
  await sandbox({ fail: { path: 'documentosAjuste', status: 500 } });
  await tap(page, 'Ver orden');
  await answerAlert(page, 'Error en la ejecución del proceso');
  await sandbox({ fail: { path: 'documentosAjuste', body: { codigo: '1', respuesta: [] } } });
  await tap(page, 'Ver orden');
  await answerAlert(page, 'Estamos cargando tu orden');
  await page.evaluate(() => (window.open = () => null)); // without a tab, the browser saves the file
  const saved = page.waitForEvent('download');
  await tap(page, 'Ver orden');
  expect((await saved).suggestedFilename()).toBe(`Orden de admisión ${claims[1].reporte}.pdf`);
});

test('who owes only the demerit is told to call, and each number dials', async ({
  page,
  sandbox,
  open,
}) => {
  const repair = { escenario: '8', deduciblePagado: true, pagaDemerito: true };
  await sandbox({ customer: { policies: 1, claims: [{ state: 'repair', scene: { repair } }] } });
  const links = await followedLinks(page);

  await open('/active-reports');
  await tap(page, /^Continuar, /);
  await expect(page.getByText('Llama a Brevanta para pagar el demérito')).toBeVisible();
  await tap(page, 'Llamar a Brevanta');
  await page.getByText('Datos del taller').tap();
  await tap(page, '(55) 5550 0142 ext. 12');
  await page.getByText('Datos del supervisor').tap();
  await tap(page, '555 550 0177');
  await expect
    .poll(links)
    .toEqual([`tel:${settings.CLAIMS_LINE}`, 'tel:5555500142', 'tel:5555500177']);
  await tap(page, /^Entrega Reparamos/);
  await expect(button(page, 'Llamar a Brevanta')).toBeVisible();
  await expect(button(page, 'Ir a pagar')).toHaveCount(0);
});
