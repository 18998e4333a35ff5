import { expect, type Page } from '@playwright/test';
import { pickRadio, tap, tapSegment } from '../taps.ts';
import type { Screen } from './index.ts';

const path = '/buscar-oficina';
const cards = (page: Page) => page.locator('app-office-list button');
const drawn = (page: Page) =>
  page.locator('.map-marker').filter({ visible: true }).first().waitFor();

export default [
  { name: 'offices nearby', path, act: drawn },
  {
    name: 'offices without position',
    path,
    phone: { position: null },
    act: (page) => page.locator('app-map .card').waitFor(),
  },
  {
    name: 'offices by state',
    path,
    async act(page) {
      await tapSegment(page, 'Por estado');
      await page.locator('app-office-for-state ion-select').tap();
      await pickRadio(page, 'Jalisco');
      await cards(page).first().waitFor();
      await expect(page.locator('ion-action-sheet')).toHaveCount(0);
    },
  },
  {
    name: 'offices by name',
    path,
    async act(page) {
      await tapSegment(page, 'Nombre');
      await page.getByRole('searchbox').fill('Atlantis');
      await page.getByText('no hay resultados').waitFor();
    },
  },
  {
    name: 'offices detail',
    path,
    async act(page) {
      await cards(page).first().tap();
      await page.locator('app-buscar-oficina-detalle .map-marker').waitFor();
      await expect(page.locator('app-buscar-oficina')).toBeHidden();
      await tap(page, 'Mostrar u ocultar los datos');
      await expect(page.getByText('¿Cómo llegar?')).toBeInViewport({ ratio: 1 });
    },
  },
  { name: 'offices none chosen', path: '/buscar-oficina-detalle' },
  { name: 'offices contact', path: '/contactanos' },
] satisfies Screen[];
