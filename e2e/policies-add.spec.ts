import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { bodies, hold } from './requests.ts';
import { alert, answerAlert, button, field, heading, tap } from './taps.ts';

async function find(page: Page, poliza: string) {
  await field(page, 'Número de póliza').fill('');
  await field(page, 'Número de póliza').pressSequentially(poliza);
  await tap(page, 'Buscar póliza');
}
async function prove(page: Page, vin: string) {
  await field(page, '5 últimos').fill(vin.slice(-5).toLowerCase());
  await tap(page, 'Continuar');
}
async function introduce(page: Page) {
  await field(page, 'Apodo').fill('Mi carro');
  await field(page, 'Nombre(s)').pressSequentially('josé núñez-güemes2');
  await field(page, 'Apellido Paterno').fill('ruiz');
  await field(page, 'Apellido Materno').fill('mora');
}

test('a policy is linked in four steps, and what was typed stays on the way back', async ({
  page,
  number,
  sandbox,
  open,
}) => {
  const policy = { linked: false, poliza: `00${number.slice(-8)}`, vin: `3VWW57BU4LM0${number}A` };
  await sandbox({ customer: { policies: [{ ...policy, color: 'ROJO', conditions: 'whatsapp' }] } });
  await open('/menu/tabs/tab3/1');
  await tap(page, 'Añadir póliza');
  await find(page, `${+policy.poliza}`);
  await expect(field(page, 'Inciso')).toHaveValue('0001');
  await expect(field(page, 'Inciso')).toBeDisabled();
  await prove(page, policy.vin);
  await field(page, 'Placas').fill('abc-12-3');
  await tap(page, 'Continuar');
  await introduce(page);

  for (const step of ['Confirma los datos', 'Núm. de póliza', '¿Cuál es tu núm.']) {
    await tap(page, 'Regresar');
    await expect(heading(page, step)).toBeVisible();
  }
  await tap(page, 'Buscar póliza');
  await tap(page, 'Continuar');
  await expect(field(page, 'Placas')).toHaveValue('ABC-12-3');
  await tap(page, 'Continuar');
  await sandbox({ log: true });
  await tap(page, 'Agregar póliza');

  await answerAlert(page, 'En breve recibirás un mensaje de WhatsApp', 'OK');
  await expect(heading(page, 'Póliza Agregada')).toBeVisible();
  const { log } = await sandbox({ log: true });
  expect(log![0].body).toMatchObject({
    poliza: policy.poliza,
    inciso: '0001',
    noSerie: policy.vin.slice(-5),
    color: 'ROJO',
    placa: 'ABC-12-3',
    alias: 'MI CARRO',
    nombreConductor: 'JOSE NUNEZ GUEMES',
    ingresoCondicionesGenerales: true,
  });
  await tap(page, 'Terminar');
  await expect(page).toHaveURL(/\/menu\/tabs\/tab3\/1$/);
  await tap(page, /Ver detalle/);
  await expect(page.locator('app-policy-data')).toContainText('JOSÉ NÚÑEZ GÜEMES RUIZ MORA');
});

test('what is refused or fails is told, and can be tried again', async ({
  page,
  sandbox,
  open,
}) => {
  const { policies } = await sandbox({
    customer: { policies: [{ linked: false, conditions: 'none' }] },
  });
  const [{ poliza, vin }] = policies;
  const later = 'Favor de intentarlo más tarde';
  const check = page.getByText('Revisa que esté bien escrito');

  await open('/agregar-poliza');
  await tap(page, 'Buscar póliza');
  await expect(page.getByText('Este campo es obligatorio')).toBeVisible();
  await find(page, '0');
  await expect(check).toBeVisible();
  await find(page, '123');
  await answerAlert(page, 'El número de póliza no existe', 'OK');
  await expect(field(page, 'Número de póliza')).toHaveValue('0000000123');
  await sandbox({ fail: { path: 'consulta-numero-incisos', status: 500 } });
  await find(page, poliza);
  await answerAlert(page, later);
  await expect(check).toBeVisible();
  await tap(page, 'Buscar póliza');

  await prove(page, '00000');
  await answerAlert(page, 'No se pudo enviar la información');
  await sandbox({ fail: { path: 'consulta-poliza', body: { codigo: '1', respuesta: null } } });
  await prove(page, vin);
  await answerAlert(page, later);
  await expect(check).toBeVisible();
  await prove(page, vin);

  await tap(page, 'Continuar');
  await introduce(page);
  for (const [failure, name] of [
    [{ status: 500 }, 'ACEPTAR'],
    [{ body: { codigo: '2' } }, 'OK'],
  ] as const) {
    await sandbox({ fail: { path: 'registro/poliza', ...failure } });
    await tap(page, 'Agregar póliza');
    await answerAlert(page, later, name);
  }
  await sandbox({ log: true });
  const release = await hold(page, '**/registro/poliza');
  await tap(page, 'Agregar póliza');
  await page.locator('ion-footer ion-button').last().tap({ force: true });
  await tap(page, 'Regresar'); // the policy is linked all the same
  release();
  await expect(heading(page, 'Póliza Agregada')).toBeVisible();
  expect(bodies(await sandbox({ log: true }), 'registro/poliza')).toHaveLength(1);
});

test('back drops a look-up under way, and any name reaches the last page', async ({
  page,
  sandbox,
  open,
}) => {
  const policy = {
    linked: false,
    conditions: 'none',
    nombreAsegurado: '<b>A/B</b> (100%) S.A.',
  } as const;
  const { policies } = await sandbox({ customer: { policies: [policy] } });
  const [{ poliza, vin }] = policies;
  const release = await hold(page, '**/consulta-poliza/**');
  await open('/agregar-poliza');
  await find(page, poliza);
  await Promise.all([page.waitForRequest('**/consulta-poliza/**'), prove(page, vin)]);
  await tap(page, 'Regresar');
  await expect(button(page, 'Buscar póliza')).toBeEnabled();
  const answered = page.waitForResponse('**/consulta-poliza/**');
  release();
  await answered;

  await field(page, 'Número de póliza').press('Enter');
  await prove(page, vin);
  await tap(page, 'Continuar');
  await introduce(page);
  await tap(page, 'Agregar póliza');
  await expect(page.getByText('<b>A/B</b>, agregaste')).toBeVisible();
});

test('a policy of certain agents is not linked', async ({ page, sandbox, open }) => {
  const policy = { linked: false, claveAgente: '0089820' };
  const { policies } = await sandbox({ customer: { policies: [policy] } });
  await open('/agregar-poliza');
  await find(page, policies[0].poliza);
  await prove(page, policies[0].vin);
  await expect(alert(page)).toContainText('favor de comunicarte con tu agente de ventas');
});

test('the policy of an open claim is offered and linked', async ({ page, sandbox, open }) => {
  const { policies } = await sandbox({ customer: { policies: [{ linked: false }], claims: [{}] } });
  await open('/agregar-poliza');
  await expect(heading(page, 'Reporte vinculado')).toBeVisible();
  await tap(page, 'Registrar nueva póliza');
  await expect(field(page, 'Número de póliza')).toBeVisible();
  await page.reload();
  await sandbox({ fail: { path: 'registro/poliza', status: 500 } });
  await tap(page, 'Continuar con esta póliza');
  await tap(page, 'ACEPTAR');
  await tap(page, 'Continuar con esta póliza');
  await expect(page).toHaveURL(/\/menu\/tabs\/tab3\/1$/);
  await expect(page.locator('ion-tabs article')).toContainText(policies[0].poliza);
});

test('a renewal is linked with what is known of the old policy, and offered no more', async ({
  page,
  sandbox,
  open,
}) => {
  await page.clock.install();
  const { policies } = await sandbox({ customer: { like: '5510000003' } });
  const offer = page.getByText('Hay una renovación de póliza');
  await open('/menu/tabs/tab3/1');
  await expect(page.locator('article')).toContainText('Póliza vigente');
  await sandbox({ fail: { path: 'consulta-numero-incisos', status: 500 } });
  await page.clock.runFor(3_000);
  await tap(page, 'Sí');
  await tap(page, 'ACEPTAR');
  await expect(heading(page, policies[1].poliza)).toBeVisible();
  await field(page, 'Inciso').fill('1');
  await expect(field(page, '5 últimos')).toHaveValue(policies[0].vin.slice(-5));
  await tap(page, 'Continuar');
  await tap(page, 'Continuar');
  await expect(field(page, 'Apodo')).toHaveValue(policies[0].alias);
  await tap(page, 'Agregar póliza');
  await tap(page, 'OK');
  await tap(page, 'Terminar');
  await expect(page.locator('article')).toHaveCount(2);
  await page.clock.runFor(3_000);
  await page.clock.runFor(3_000);
  await expect(offer).toHaveCount(0);
});
