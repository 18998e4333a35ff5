import type { Page } from '@playwright/test';
import settings from '../settings/sandbox.json' with { type: 'json' };
import { expect, test } from './fixtures.ts';
import {
  alert,
  button,
  expectTitle,
  followedLinks,
  heading,
  pressBack,
  shown,
  tap,
  tapSegment,
} from './taps.ts';

const list = '/menu/tabs/tab3/1';
const card = (page: Page, text: string) =>
  page.locator('article').filter({ hasText: text, visible: true });

test('the policies tell their status, and a policy its data, coverages and receipts', async ({
  page,
  sandbox,
  open,
}) => {
  const { policies } = await sandbox({ customer: { like: '5510000002' } });
  const links = await followedLinks(page);
  await open(list);
  const states = [
    'Póliza vigente',
    'Póliza vencida',
    'Vigencia pendiente de inicio',
    'Póliza con cobertura condicionada',
    'Cancelada a Solicitud',
  ];
  for (const [n, state] of states.entries())
    await expect(card(page, policies[n].poliza)).toContainText(state);

  await card(page, policies[0].poliza).getByRole('button').tap();
  await expect(page.locator('app-policy-data')).toContainText(policies[0].nombreAsegurado);
  await tapSegment(page, 'Coberturas');
  await page.getByText('Asistencia Vial').tap();
  await expect(page.getByText('AMPARADA').first()).toBeVisible();
  await tapSegment(page, 'Recibos');
  await expect(page.getByText('Pagado')).toHaveCount(2);
  await tap(page, 'Regresar');
  await expect(page).toHaveURL(/tab3\/2\?refresh=\d+$/);

  // An expired policy has nothing to pay, but a number to ask.
  await card(page, policies[1].poliza).getByRole('button').tap();
  await tapSegment(page, 'Recibos');
  await tap(page, '800 555 0199');
  await expect.poll(links).toEqual([`tel:${settings.CUSTOMER_LINE}`]);
});

test('sixty policies are listed and searched', async ({ page, sandbox, open }) => {
  const { policies } = await sandbox({ customer: { like: '5510000008' } });
  await open(list);
  await expect(page.locator('article')).toHaveCount(60);
  await expect(page.getByText('Procesando...')).toHaveCount(0);
  const search = page.getByPlaceholder('Buscar alias, número o vehículo');
  await search.fill(policies[42].poliza.slice(-4));
  await expect(page.locator('article')).toHaveCount(1);
  await search.fill(policies[42].alias.toUpperCase());
  await expect(card(page, policies[42].poliza)).toBeVisible();
  await search.fill('nothing like it');
  await expect(page.getByText('Ninguna póliza coincide')).toBeVisible();
});

test('details that have just come are asked for again only by a pull', async ({
  page,
  sandbox,
  open,
}) => {
  await page.clock.install();
  const { policies } = await sandbox({ customer: { policies: 2 } });
  let details = 0;
  page.on('request', (request) => request.url().includes('consulta-poliza/') && details++);
  await open(list);
  await expect(card(page, policies[1].poliza)).toContainText('Póliza vigente');
  await page.clock.runFor(3_000);
  await page.locator('app-tab3 ion-refresher').dispatchEvent('ionRefresh');
  await expect.poll(() => page.clock.runFor(1_000).then(() => details)).toBe(4);
});

test('a list that cannot be loaded can be asked for again', async ({ page, sandbox, open }) => {
  await page.clock.install();
  const fail = { path: 'polizas/telefono', status: 500, always: true };
  const { policies } = await sandbox({ customer: { policies: 1 }, fail });
  await open(list);
  await tap(page, 'ACEPTAR');
  await page.clock.runFor(3_000);
  // The tab's second load has been sent; it has failed too by the time this try has.
  await tap(page, 'Intentar de nuevo');
  await tap(page, 'ACEPTAR');
  await sandbox({ fail: [] });
  await tap(page, 'Intentar de nuevo');
  await expect(card(page, policies[0].poliza)).toBeVisible();
});

test('a policy whose detail does not come is shown as listed, and the others in full', async ({
  page,
  sandbox,
  open,
}) => {
  const { policies } = await sandbox({ customer: { policies: 2 } });
  const path = `consulta-poliza/poliza/${policies[0].poliza}`;
  await sandbox({ fail: { path, status: 500, always: true } });
  await open(list);
  await expect(card(page, policies[1].poliza)).toContainText('Póliza vigente');
  await expect(card(page, policies[0].poliza)).toContainText(policies[0].alias);
  await expect(card(page, policies[0].poliza)).not.toContainText('Procesando...');
  await card(page, policies[0].poliza).getByRole('button').tap();
  await tap(page, 'ACEPTAR');
  await tapSegment(page, 'Recibos');
  await sandbox({ fail: [{ path, body: { codigo: '1', respuesta: {} } }] });
  await tap(page, 'Intentar de nuevo');
  await tap(page, 'ACEPTAR');
  await tap(page, 'Intentar de nuevo');
  await expect(page.getByText('Endoso 0')).toBeVisible();
});

test('a policy can be chosen while its detail is still to come', async ({
  page,
  sandbox,
  open,
}) => {
  const fail = { path: 'consulta-poliza', never: true, always: true } as const;
  const { policies } = await sandbox({ customer: { policies: 2 }, fail });
  await open('/polizas');
  await card(page, policies[1].poliza).tap();
  await expect(page).toHaveURL(/detalle-poliza$/);
});

test('the policies page outside the tabs leads back home', async ({ page, open }) => {
  await open('/polizas');
  await tap(page, 'Regresar');
  await expect(page).toHaveURL(/tab1$/);
});

test('a receipt message at the start shows the whole policy', async ({
  page,
  sandbox,
  open,
  phone,
}) => {
  const { policies } = await sandbox({ customer: { policies: 1 } });
  const { poliza, inciso, alias } = policies[0];
  await open('/');
  await button(page, /Colisión/).waitFor();
  await phone('tap', { idNotificacion: 'RECVEN', poliza, inciso });
  await tapSegment(page, 'Detalle');
  await expect(page.locator('app-policy-data')).toContainText(alias);
});

test('a renewal is offered until the user links or declines it', async ({
  page,
  sandbox,
  open,
}) => {
  await page.clock.install();
  const { policies } = await sandbox({ customer: { like: '5510000003' } });
  const title = page.getByText('Hay una renovación de póliza');
  await open(list);
  await expect(card(page, policies[0].poliza)).toContainText('Póliza vigente');
  await page.clock.runFor(3_000);
  await expect(title).toBeVisible();
  await expect(alert(page)).toContainText(`${policies[0].poliza} (${policies[0].alias})`);
  await tap(page, 'Sí');
  await expect(page).toHaveURL(/agregar-poliza/);
  await expect(page.getByText(policies[1].poliza)).toBeVisible();

  await tap(page, 'Cerrar');
  await page.clock.runFor(3_000);
  await tap(page, 'No');
  await expect(title).toHaveCount(0);
  await page.reload();
  await expect(card(page, policies[0].poliza)).toContainText('Póliza vigente');
  await page.clock.runFor(3_000);
  await expect(title).toHaveCount(0);
});

test('the user changes what only the phone knows, or leaves it as it was', async ({
  page,
  sandbox,
  open,
}) => {
  await page.clock.install();
  const { policies } = await sandbox({
    customer: { policies: [{ nombreConductor: 'MARIA JOSE' }] },
  });
  await open(list);
  const alias = page.getByLabel('Apodo de la póliza');
  const name = page.getByLabel('Nombre', { exact: true });
  await tap(page, /Ver detalle/);
  await tap(page, 'Editar');
  await alias.fill('otro');
  // The page below has such a button too, and is still seen while this one opens.
  await page.locator('app-editar-poliza').getByRole('button', { name: 'Regresar' }).tap();
  await expect(page.locator('app-policy-data')).toContainText(policies[0].alias);

  await tap(page, 'Editar');
  await expect(alias).toHaveValue(policies[0].alias);
  await alias.fill('el rojo');
  await name.press('End');
  await name.pressSequentially(' de la peña1');
  await expect(name).toHaveValue('MARIA JOSE DE LA PEÑA');
  await tap(page, 'Actualizar');
  await expect(card(page, 'EL ROJO')).toBeVisible();
  await page.clock.runFor(3_000);
  await page.reload();
  await expect(card(page, 'EL ROJO')).toBeVisible();
  await tap(page, /Ver detalle/);
  await expect(page.locator('app-policy-data')).toContainText('MARIA JOSE DE LA PEÑA');
});

test('a policy goes once the insurer has taken it off', async ({ page, sandbox, open }) => {
  const { policies } = await sandbox({ customer: { policies: 2 } });
  await sandbox({ fail: { path: 'eliminar/poliza', status: 500 } });
  await open(list);
  await card(page, policies[0].poliza).getByRole('button').tap();
  const remove = async () => {
    await tap(page, 'Eliminar póliza');
    await tap(page, 'Eliminar');
  };
  await remove();
  await tap(page, 'ACEPTAR');
  await sandbox({ fail: { path: 'eliminar/poliza', body: { codigo: '2' } } });
  await remove();
  await tap(page, 'OK');
  await remove();
  await expect(page).toHaveURL(/tab3\/2\?refresh=/);
  await expect(card(page, policies[0].poliza)).toHaveCount(0);
  await expect(card(page, policies[1].poliza)).toHaveCount(1);
});

test('the general conditions are offered until they came', async ({ page, sandbox, open }) => {
  await sandbox({
    customer: { policies: 1 },
    fail: [
      { path: 'consulta-condiciones-genenerales', status: 500 },
      { path: 'consulta-condiciones-generales', status: 500 },
    ],
  });
  await open(list);
  await tap(page, /Ver detalle/);
  await tapSegment(page, 'Coberturas');
  const ask = button(page, 'Descargar condiciones generales');
  await ask.tap();
  await expect(page.getByText('contacta a tu agente')).toBeVisible();
  await tap(page, 'OK');
  await ask.tap();
  await expect(page.getByText('recibirás un mensaje de WhatsApp')).toBeVisible();
  await tap(page, 'OK');
  await expect(ask).toHaveCount(0);
});

test('a receipt that is due can be paid, others say what to do', async ({
  page,
  sandbox,
  open,
}) => {
  await sandbox({ customer: { like: '5510000001' } });
  await open('/menu/tabs/tab3/0');
  await tap(page, /Ver detalle/);
  await page.getByText('1 de 1').tap();
  await tap(page, 'Ir a pagar');
  await expect(page).toHaveURL(/\/payment$/);

  await sandbox({ customer: { like: '5510000007' } });
  await open('/menu/tabs/tab3/0');
  await tap(page, /Ver detalle/);
  await page.getByText('2 de 4').tap();
  await tap(page, 'Ir a pagar');
  await expect(page.getByText('No es posible realizar el pago')).toBeVisible();
});

test('a message about a receipt shows those of its own policy, also to be paid', async ({
  page,
  sandbox,
  open,
  phone,
}) => {
  const due = {
    recibos: [{ endoso: '000000', estado: 'PENDIENTE', fechaVencimiento: '', importe: '1.00' }],
  };
  const { policies } = await sandbox({ customer: { policies: [due, due] } });
  const pay = async ({ poliza }: { poliza: string }) => {
    await shown(page, '1 de 1').tap();
    await tap(page, 'Ir a pagar');
    await expectTitle(page, 'Tarjeta de crédito');
    await expect(page.locator('app-payment app-facts')).toContainText(poliza);
  };
  await open(list);
  await card(page, policies[0].poliza).getByRole('button').tap();
  await tapSegment(page, 'Recibos');
  await pay(policies[0]);
  const { poliza, inciso } = policies[1];
  await phone('push', { idNotificacion: 'RECVEN', poliza, inciso });
  await expect(heading(page, poliza)).toBeVisible();
  await pay(policies[1]);
});

test("the phone's back button leads home from the list, and back to it from a policy", async ({
  page,
  sandbox,
  open,
}) => {
  await sandbox({ customer: { policies: 1 } });
  await open(list);
  await tap(page, /Ver detalle/);
  await expect(page).toHaveURL(/detalle-poliza$/);
  await pressBack(page);
  await expect(page).toHaveURL(/tab3\/2/);
  await pressBack(page);
  await expect(page).toHaveURL(/tab1$/);
});
