import settings from '../settings/sandbox.json' with { type: 'json' };
import { holdWaits } from './clock.ts';
import { expect, test } from './fixtures.ts';
import { answerAlert, button, followedLinks, heading, tap, tapSegment } from './taps.ts';

test('a detained car and driver: documents, the team, and the release while the page is open', async ({
  page,
  open,
  sandbox,
  phone,
}) => {
  const { claims } = await sandbox({ customer: { like: '5580000026' } });
  const { reporte } = claims[0];
  await holdWaits(page);
  const links = await followedLinks(page);
  await open();
  await tap(page, /Verifica tu estatus jurídico/);
  await expect(heading(page, 'Documentos Persona Física')).toBeVisible();
  const { log } = await sandbox({ log: true });
  expect(log!.filter(({ path }) => path.endsWith(`consultapenal?reporte=${reporte}`))).toHaveLength(
    1,
  );

  const sheet = page.waitForRequest('**/acreditacionPropiedadPersonasFisicas.pdf');
  const opened = page.waitForEvent('popup');
  await tap(page, 'Descargar documentos');
  await tapSegment(page, 'Conductor');
  await page.clock.runFor(3_000);
  await sheet;
  await (await opened).close();
  await expect(heading(page, '¡Tu abogado llegó!')).toBeVisible();
  await tap(page, 'Llamar a Brevanta');
  await expect.poll(links).toContain(`tel:${settings.CLAIMS_LINE}`);

  await tap(page, 'Datos de mi equipo legal');
  await expect(page).toHaveURL(`/juridico-equipo-legal?report=${reporte}&segmentHide=true`);
  await expect(page.getByText('gerente@brevanta.example')).toBeVisible();
  await expect(button(page, 'Información')).toBeHidden();
  await tapSegment(page, 'Seguimiento');
  await expect(page.getByText('Tu abogado ya revisó el expediente')).toBeVisible();
  await tap(page, 'Regresar');
  await tapSegment(page, 'Vehículo');
  await expect(heading(page, 'Acreditar unidad')).toBeVisible();

  const legal = { 'ESTATUS VEHÍCULO': 'Liberación de vehículo' };
  await sandbox({ claim: { reporte, scene: { legal } } });
  await phone('push', { idNotificacion: 'JUR-LIBVEH', reporte });
  await tap(page, 'Continuar');
  await heading(page, 'Ubicación de tu vehículo').tap();
  await expect(page.getByText('Depósito vehicular La Noria')).toBeVisible();
  await tap(page, 'Llamar a grúas Brevanta');
  await expect.poll(links).toContain(`tel:${settings.ROADSIDE_LINE}`);
  await tap(page, 'Regresar');
  await expect(page).toHaveURL('/menu/tabs/tab1');
});

test('a case that fails can be asked for again, and shows nothing of another claim', async ({
  page,
  open,
  sandbox,
  phone,
}) => {
  const nobodyDetained = { 'VEHÍCULO DETENIDO': 'No', 'CONDUCTOR DETENIDO': 'No' };
  const { claims } = await sandbox({
    customer: {
      policies: 1,
      claims: [
        {
          state: 'legal',
          scene: { legal: { ...nobodyDetained, 'TELEFONO ABOGADO': '55 5555 0101' } },
        },
        { state: 'legal', scene: { legal: { ...nobodyDetained, 'NOMBRE ABOGADO': null } } },
      ],
    },
  });
  const links = await followedLinks(page);
  await open(`/juridico?report=${claims[0].reporte}`);
  await expect(heading(page, 'Esperando llamada')).toBeVisible();
  await tap(page, 'Llamar al abogado');
  await expect.poll(links).toContain('tel:5555550101');

  await sandbox({ fail: { path: 'consultapenal', status: 500 } });
  await phone('link', `zintra://open?view=juridico?report=${claims[1].reporte}`);
  await answerAlert(page, 'Favor de intentarlo más tarde');
  await expect(heading(page, 'Esperando llamada')).toBeHidden();
  // Not the lawyer of the other claim.
  await tap(page, 'Llamar a Brevanta');
  await expect.poll(links).toEqual(['tel:5555550101', `tel:${settings.CLAIMS_LINE}`]);
  await tap(page, 'Intentar de nuevo');
  await tap(page, 'Llamar al abogado');
  await expect.poll(links).toHaveLength(3);
  expect((await links())[2]).toBe(`tel:${settings.CLAIMS_LINE}`);
  await tap(page, 'Datos de mi equipo legal');
  await expect(page.getByText('coordinador@')).toBeVisible();
  await expect(page.getByText('abogado@')).toBeHidden();
  await tap(page, /^555 555 01/);
  await expect.poll(links).toContainEqual(expect.stringMatching(/^tel:55555501\d\d$/));
  await tapSegment(page, 'Información');
  await expect(heading(page, 'Querella')).toBeVisible();
});
