import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { answerAlert, button, field, followedLinks, fromMenu, pressBack, tap } from './taps.ts';

const entry = /^Universidad Brevanta/;

async function fillPersonalData(page: Page) {
  await field(page, 'Correo').fill('ana+kyb@correo.mx');
  await field(page, 'Nombre').fill('Ana Sofía');
  await field(page, 'Apellido').fill("Argüello-O'Farrill");
  await field(page, 'Fecha de nacimiento').pressSequentially('120319905');
  await expect(button(page, 'Registrarme y acceder')).toBeDisabled();
  await page.locator('ion-checkbox').tap();
}

async function enterCode(page: Page, code: string) {
  await field(page, 'Código').fill(code);
  await tap(page, 'Verificar');
}

test('the first visit to the benefits registers and asks for a code, the next goes straight in', async ({
  page,
  number,
  sandbox,
  open,
}) => {
  const { policies } = await sandbox({ customer: { like: '5510000002' } });
  const [first, second] = policies;
  const links = await followedLinks(page);
  await open();
  await fromMenu(page, 'Beneficios');
  await tap(page, entry);
  for (const { poliza } of [first, second]) {
    await tap(page, /^Pólizas/);
    await expect(page.locator('app-choice-sheet ion-item')).toHaveCount(3);
    await tap(page, new RegExp(`^${poliza}`));
    await expect(page.locator('ion-modal')).toHaveCount(0);
  }
  await fillPersonalData(page);

  await sandbox({ fail: { path: 'asegurados', status: 500 } });
  await tap(page, 'Registrarme y acceder');
  await answerAlert(page, 'Ocurrió un error al registrar los datos.');
  await sandbox({ log: true, fail: { path: 'auth', status: 500 } });
  await tap(page, 'Registrarme y acceder');
  await answerAlert(page, 'Ocurrió un error al iniciar sesión.');
  await tap(page, 'Registrarme y acceder');
  await expect(page).toHaveURL('/kyb-otp?origin=kyb');
  const correo = 'ana+kyb@correo.mx';
  expect((await sandbox({ log: true })).log!.map(({ body }) => body)).toEqual([
    {
      correo,
      nombre: 'Ana Sofía',
      apellido: "Argüello-O'Farrill",
      fechaNacimiento: '12/03/1990',
      poliza: second.poliza,
      inciso: '0001',
      vinUlt5: second.vin.slice(-5),
      telefono: number,
      terminosPrivacidad: true,
    },
    { correo },
    { correo },
  ]);

  await enterCode(page, 'A00000');
  await answerAlert(page, 'El código no es correcto.');
  await enterCode(page, '123456');
  await expect(page).toHaveURL('/beneficios');
  await expect.poll(links).toHaveLength(1);
  await tap(page, entry);
  await expect.poll(links).toHaveLength(2);

  // Only a web page is opened.
  await sandbox({
    fail: {
      path: 'auth',
      body: { codigo: '1', respuesta: { urlRedireccion: 'javascript:alert(1)' } },
    },
  });
  await tap(page, entry);
  await answerAlert(page, 'Favor de intentarlo más tarde');
  await page.goto((await links()).at(-1)!);
  await expect(page).toHaveTitle('Universidad Brevanta');
});

test('the discounts lead through the registration, with a typed policy, and back', async ({
  page,
  sandbox,
  open,
}) => {
  const links = await followedLinks(page);
  await open('/beneficio-pmw');
  await tap(page, 'Continuar');
  await field(page, 'Número de póliza').fill('1000000101');
  await field(page, 'VIN').pressSequentially('9999999');
  await expect(field(page, 'VIN')).toHaveValue('99999');
  await fillPersonalData(page);
  await tap(page, 'Registrarme y acceder');
  await answerAlert(page, 'No encontramos una póliza');
  await field(page, 'VIN').fill('00101');
  await tap(page, 'Registrarme y acceder');
  await enterCode(page, '123456');
  await expect(page).toHaveURL('/beneficio-pmw');
  expect(await links()).toEqual([]);

  await tap(page, 'Continuar');
  await expect(page).toHaveURL('/beneficios');
  await expect.poll(links).toEqual([expect.stringContaining('/descuentos')]);
  expect((await sandbox({ log: true })).log!.at(-1)!.path).toBe(
    '/kyb-api/asegurados/pmw/ana%2Bkyb%40correo.mx',
  );
  await expect(page.locator('app-beneficio-pmw')).toBeHidden();
  await tap(page, 'Regresar');
  await expect(page).toHaveURL('/menu/tabs/tab1');
});

test('a mistyped address can be corrected, also on a later day', async ({
  page,
  sandbox,
  open,
}) => {
  await sandbox({ customer: { policies: 1 } });
  const links = await followedLinks(page);
  await open('/kyb-registro');
  await tap(page, /^Pólizas/);
  await tap(page, /^\d{10}/);
  await fillPersonalData(page);
  await field(page, 'Correo').fill('ana@coreo.mx');
  await tap(page, 'Registrarme y acceder');
  await tap(page, 'Corregir correo');
  await expect(field(page, 'Apellido')).toHaveValue("Argüello-O'Farrill");

  await page.goto('/beneficios');
  await tap(page, entry);
  await tap(page, 'Corregir correo');
  await pressBack(page);
  await expect(page).toHaveURL('/beneficios');
  await tap(page, entry);
  await tap(page, 'Corregir correo');
  await tap(page, /^Pólizas/);
  await tap(page, /^\d{10}/);
  await fillPersonalData(page);
  await tap(page, 'Registrarme y acceder');
  await enterCode(page, '123456');
  await expect.poll(links).toHaveLength(1);
  expect((await sandbox({ log: true })).log!.at(-2)!.body).toEqual({ correo: 'ana+kyb@correo.mx' });
});
