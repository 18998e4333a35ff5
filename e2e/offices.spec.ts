import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { bodies } from './requests.ts';
import { alert, button, choose, followedLinks, heading, tap, tapSegment } from './taps.ts';

const path = 'get-oficinas-directorio';
const names = (page: Page) => page.locator('app-office-list strong');
const claimsOnly = (page: Page) =>
  choose(page, 'Tipo de oficina', 'Siniestros y Atención Comercial');

test('the nearest office is found on the map, called and driven to', async ({
  page,
  sandbox,
  open,
}) => {
  const links = await followedLinks(page);
  const markers = page.locator('app-offices-closer .map-marker');
  await open();
  await sandbox({ fail: { path, status: 500 } });
  await tap(page, 'Oficinas');
  await tap(page, 'ACEPTAR');
  await tap(page, 'Intentar de nuevo');
  await expect(names(page)).toHaveCount(8);
  await expect(markers).toHaveCount(9);
  expect(bodies(await sandbox({ log: true }), path).at(-1)).toEqual({
    latitud: '19.4326',
    longitud: '-99.1332',
  });

  await claimsOnly(page);
  await expect(names(page).filter({ hasText: 'Tlalpan' })).toHaveCount(0);
  await expect(markers).toHaveCount((await names(page).count()) + 1);
  await page.getByAltText('SANTA FE').tap();
  await expect(heading(page, /^Santa Fe$/)).toBeVisible();
  await expect(page.locator('app-buscar-oficina')).toBeHidden();
  await tap(page, 'Mostrar u ocultar los datos');
  await expect(page.getByText('Datos de la oficina')).toBeVisible();
  await tap(page, /^555\s550\s\d{4}$/);
  await tap(page, '¿Cómo llegar?');
  await tap(page, 'Open in Waze');
  await expect
    .poll(links)
    .toEqual([
      expect.stringMatching(/^tel:\+52555550\d{4}$/),
      expect.stringMatching(/waze.com\/ul\?ll=19\.3\d+%2C-99\.\d+&navigate=yes&zoom=17$/),
    ]);

  await expect(page.locator('ion-modal')).toHaveCount(0);
  await tap(page, 'Cerrar');
  await expect(page).toHaveURL('/buscar-oficina');
});

test('without a position, offices are found by state and by name', async ({
  page,
  sandbox,
  open,
}) => {
  const search = page.getByRole('searchbox');
  await open('/buscar-oficina', { phone: { position: null } });
  await expect(page.getByText('No pudimos obtener tu ubicación')).toBeVisible();
  await expect(heading(page, 'Oficinas cerca de ti')).toBeFocused(); // for screen readers

  await tapSegment(page, 'Por estado');
  await choose(page, 'Seleccionar Estado', 'Ciudad De Mexico');
  await claimsOnly(page);
  await expect(names(page)).toHaveText([/^\d+ Centro$/, /^\d+ Santa Fe$/]);
  await sandbox({ fail: { path, status: 500 } });
  await choose(page, 'Seleccionar Estado', 'Colima');
  await tap(page, 'ACEPTAR');
  await expect(names(page)).toHaveCount(0);
  await tap(page, 'Intentar de nuevo');
  await expect(names(page)).toHaveText([/Colima/, /Manzanillo/]);

  await tapSegment(page, 'Nombre');
  await sandbox({ log: true });
  await search.pressSequentially('méri');
  await expect(names(page)).toHaveText(['Mérida']);
  expect((await sandbox({ log: true })).log!.map(({ body }) => body)).toEqual([
    { nombreOficina: 'MÉRI' },
  ]);
  await search.fill('mé');
  await expect(names(page)).toHaveText(['Mérida']);
  await search.fill('Atlantis');
  await expect(heading(page, 'no hay resultados')).toBeVisible();

  // A lost connection takes nobody's keyboard, and the same word can be searched again.
  await sandbox({ fail: { path, status: 500, always: true } });
  await search.fill('Tolu');
  await expect(button(page, 'Intentar de nuevo')).toBeVisible();
  await expect(alert(page)).toHaveCount(0);
  await sandbox({ fail: [] });
  await tap(page, 'Intentar de nuevo');
  await expect(names(page)).toHaveText(['Toluca']);
});

test('each line of the contact page dials its own number', async ({ page, open }) => {
  const links = await followedLinks(page);
  await open('/contactanos');
  for (const line of ['0123', '0199', '0150', '0177']) await tap(page, new RegExp(line));
  await tap(page, /aviso-de-privacidad/);
  expect(await links()).toEqual([
    'tel:8005550123',
    'tel:8005550199',
    'tel:8005550150',
    'tel:8005550177',
    'https://www.brevanta.example/aviso-de-privacidad',
  ]);
});
