import type { Page } from '@playwright/test';
import { claimAt, takePhotos } from '../steps/express.ts';
import { photo, position, toDetails, toMap } from '../steps/report.ts';
import { tapMainButton } from '../taps.ts';
import type { Screen } from './index.ts';

const start = {
  path: '/rotura-cristales',
  order: { customer: { policies: 1 } },
  phone: { position },
};

const at = (path: string, paso: number) =>
  claimAt('glass', path, {
    paso,
    cristales: ['PA', 'V1', 'A2'],
    wind: '1',
    latitud: '19.4189',
    longitud: '-99.1626',
  });
const shops = at('/cristaleras', 8);
const chosen = at('/cristaleras', 9);
Object.assign(chosen.store, {
  'cristalera-04260000810': {
    sucursal: 'PARABRISAS ORTEGA CIUDAD DE MÉXICO',
    calle: 'AV. CENTRAL 12',
    colonia: 'ROMA NORTE',
    municipio: 'CUAUHTÉMOC',
    estado: 'CIUDAD DE MÉXICO',
    cp: '06700',
    telefono1: '5510000001',
    latitud: '19.4312',
    longitud: '-99.1201',
    claveCristalera: '72',
  },
});
const toShop = (page: Page) => page.locator('app-cristaleras ion-item').first().tap();

export default [
  { ...start, name: 'glass-start' },
  { ...start, name: 'glass-place', reaches: '/cristales-ubicacion', act: toMap },
  { ...start, name: 'glass-details', reaches: '/cristales-confirmar', act: toDetails },
  {
    ...start,
    name: 'glass-car',
    act: async (page) => {
      await toDetails(page);
      await tapMainButton(page);
      await page.locator('#buttonP').tap();
    },
  },
  { name: 'glass-model', path: '/model-cristales', act: (page) => page.locator('summary').tap() },
  { ...at('/cristales-info-personal', 4), name: 'glass-last-details' },
  {
    ...at('/cristales-fotos', 5),
    name: 'glass-photos',
    phone: { photo },
    act: async (page) => {
      await takePhotos(page, 3);
      await tapMainButton(page);
      await page.locator('[role=progressbar][aria-valuenow="3"]').waitFor();
    },
  },
  { ...at('/reparacion-cristales', 6), name: 'glass-zone' },
  {
    ...at('/reparacion-cristales', 6),
    name: 'glass-benefits',
    act: async (page) => {
      await page.locator('ion-radio.blue').tap();
      await tapMainButton(page);
    },
  },
  { ...at('/seguir-cristales', 6), name: 'glass-sent' },
  {
    ...shops,
    name: 'glass-shops',
    act: (page) => page.locator('app-cristaleras ion-item').first().waitFor(),
  },
  { ...shops, name: 'glass-shop', act: toShop },
  { ...chosen, name: 'glass-shop-chosen' },
  {
    ...shops,
    name: 'glass-shop-confirm',
    act: async (page) => {
      await toShop(page);
      await tapMainButton(page);
      await page.locator('.notice h2').waitFor();
    },
  },
] satisfies Screen[];
