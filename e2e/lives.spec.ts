// Whole lives of a claim, from a new number's sign-up: by taps and stepped clocks alone.
import { expect } from './fixtures.ts';
import { answer, choosePolicy, goOn, located, takeUsualDriver } from './report-steps.ts';
import { test } from './sign-up.ts';
import { button, heading, tap } from './taps.ts';

const MINUTE = 60_000;

test('a collision, the adjuster, the workshop and the deductible', async ({
  page,
  sandbox,
  signUp,
}) => {
  const card = (status: string) => page.locator('app-tab1 .claim', { hasText: status });
  await page.clock.install();
  await signUp();

  await test.step('the report', async () => {
    await tap(page, /^Colisión/);
    await choosePolicy(page);
    await located(page);
    await goOn(page, 'Compártenos los detalles');
    await takeUsualDriver(page);
    await answer(page, '¿Qué pasó?', 'Me pegaron');
    await answer(page, 'otro vehículo', 'Si');
    await answer(page, 'lesionados', 'No');
    await answer(page, 'grúa', 'No');
    await tap(page, 'Continuar');
    await expect(page.getByText('ELENA, espera unos minutos')).toBeVisible();
    await page.clock.runFor(5_000);
    await tap(page, 'OK');
    await expect(card('Estamos buscando')).toBeVisible();
  });

  await test.step('the adjuster is there within five minutes', async () => {
    await sandbox({ advance: 20_000 });
    await expect(heading(page, 'Buscando Ajustador')).toBeVisible();
    await page.clock.runFor(5_000);
    await expect(heading(page, /\d min/)).toBeVisible();
    await tap(page, 'Cerrar');
    await card('en camino').tap();
    await expect(heading(page, /\d min/)).toBeVisible();
    const { claims } = await sandbox({ advance: 3.5 * MINUTE });
    await expect(heading(page, '¡Tu ajustador llegó!')).toBeVisible();
    await expect(page.locator('app-llegada-ajustador')).toContainText(
      claims[0].scene.helper.placas,
    );
    await sandbox({ advance: MINUTE });
    await tap(page, 'OK');
    await expect(card('Reporte')).toHaveCount(0);
  });

  await test.step('the workshop', async () => {
    await sandbox({ advance: MINUTE });
    await tap(page, /^Seguimiento/);
    await tap(page, /^Continuar, /);
    await tap(page, /Confirmar fecha de ingreso/);
    await tap(page, 'Confirmar fecha');
    await page.locator('ion-modal input').fill(new Date().toLocaleDateString('sv'));
    await tap(page, 'Guardar');
    await expect(button(page, /Evaluando daños/)).toBeVisible();
    await tap(page, 'Cerrar');
  });

  await test.step('the deductible and the delivery', async () => {
    await sandbox({ advance: 5 * MINUTE });
    await card('Evaluando daños').tap();
    await tap(page, /^Entrega Reparamos/);
    await tap(page, 'Ir a pagar');
    await page.getByText('Whatsapp').tap();
    await tap(page, 'Enviar liga de pago');
    await tap(page, 'Entendido');
    await tap(page, 'Cerrar');
    await expect(page.locator('app-deductible-pay')).toHaveCount(0);
    await sandbox({ advance: 2 * MINUTE });
    await tap(page, 'Cerrar');
    await card('Reparamos tu').tap();
    await tap(page, /Vehículo entregado/);
    await tap(page, 'Finalizar');
    await expect(card('Vehículo entregado')).toBeVisible();
  });
});
