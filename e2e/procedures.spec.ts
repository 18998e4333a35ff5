import { holdWaits } from './clock.ts';
import { expect, test } from './fixtures.ts';
import { button, followedLinks, heading, pressBack, tap, tapSegment } from './taps.ts';

test('the guide leads to the steps and documents of a procedure, in English too', async ({
  page,
  open,
  phone,
}) => {
  const steps = page.locator('app-tramite-proceso li');
  const documents = page.locator('app-tramite-documentos li');
  const links = await followedLinks(page);
  await holdWaits(page);
  await open();
  await tap(page, 'Trámites');
  await expect(heading(page, 'Trámites')).toBeVisible();
  await pressBack(page);
  await expect(page).toHaveURL('/menu/tabs/tab1');
  await tap(page, 'Trámites');
  await tap(page, 'Pago de daños');
  await tap(page, 'En el taller');
  await phone('language', 'en');
  await page.locator('app-tramite-opciones ion-item').nth(1).tap();
  await expect(steps).toHaveCount(4);
  await phone('language', 'es');
  await expect(page.getByText('CDMX · Persona moral')).toBeVisible();
  await tapSegment(page, 'Documentos');
  await expect(documents).toHaveCount(7);
  await expect(page.getByText('Nota:')).toBeVisible();
  await expect(page.locator('app-tramite-opciones')).toBeHidden();
  await tap(page, 'Regresar');
  await expect(page.locator('app-tramite-descripcion')).toHaveCount(0);
  await tap(page, 'Regresar');

  await tap(page, 'Reembolsos');
  await tap(page, 'Gastos funerarios');
  await expect(heading(page, 'Gastos funerarios')).toBeVisible();
  await expect(steps.last()).toContainText('Llama al 800 555 0160 después de 3 días');
  await tap(page, '800 555 0160');
  await tap(page, 'Regresar');

  await tap(page, 'Robo total');
  await phone('language', 'en');
  for (const number of ['800 555 0100', '911']) await tap(page, number);
  await phone('language', 'es');
  expect(await links()).toEqual(['tel:8005550160', 'tel:8005550100', 'tel:911']);
  await tap(page, 'Regresar');

  await tap(page, 'Pérdida total');
  await tapSegment(page, 'Documentos');
  const opened = Promise.race([page.waitForEvent('popup'), page.waitForEvent('download')]);
  await tap(page, 'Descargar');
  await expect(button(page, 'Cargando…')).toBeVisible();
  await page.clock.runFor(3_000);
  await opened;
  await expect(button(page, 'Descargar')).toBeVisible();
});
