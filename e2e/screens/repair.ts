import type { Page } from '@playwright/test';
import type { Repair } from '../../sandbox/repair.ts';
import { button, tap } from '../taps.ts';
import type { Screen } from './index.ts';

type Act = (page: Page) => Promise<unknown>;

const arrive = async (page: Page, path: string) => {
  await page.waitForURL(new RegExp(path));
  await page.locator(`app-${path}:not(.ion-page-invisible) ion-content`).waitFor();
};

/** The dashboard of such a repair, opened from the report list, and then these steps. */
const screen = (name: string, repair: Repair, ...steps: Act[]): Screen => ({
  name: `repair-${name}`,
  path: '/active-reports',
  order: { customer: { policies: 1, claims: [{ state: 'repair', scene: { repair } }] } },
  async act(page) {
    await tap(page, /^Continuar, /);
    await page.locator('app-reparacion-ingreso ion-footer').waitFor();
    for (const step of steps) await step(page);
  },
});

const next =
  (path: string): Act =>
  async (page) => {
    await page.locator('[aria-current=step] button').first().tap();
    await arrive(page, path);
  };
const link =
  (path: string): Act =>
  async (page) => {
    await page.evaluate((view) => (window as any).phone.link(`zintra://open?view=${view}`), path);
    await arrive(page, path);
  };
const linked = (path: string, escenario: string) => ({
  ...screen(path, { escenario }, link(path)),
  reaches: `/${path}`,
});
const detail = next('deliver-promise-repair');

export default [
  {
    ...screen('dashboard', { escenario: '13.1' }, (page) => page.locator('summary').first().tap()),
    reaches: '/reparacion-ingreso',
  },
  screen('dashboard-transfer', { escenario: '3.2', taller: null }),
  screen('dashboard-notice', { escenario: '32' }),
  {
    ...screen('detail', { escenario: '11.1', pagaDemerito: true }, detail),
    reaches: '/deliver-promise-repair',
  },
  screen('detail-demerit', { escenario: '8', deduciblePagado: true, pagaDemerito: true }, detail),
  { ...screen('admision', { pedirFecha: true }, next('admision')), reaches: '/admision' },
  screen('admision-date', { pedirFecha: true }, next('admision'), async (page) => {
    await tap(page, 'Confirmar fecha');
    await button(page, 'Guardar').waitFor();
  }),
  screen('admision-reactivate', { escenario: '28' }, next('admision')),
  { ...screen('valuacion', { escenario: '29' }, next('valuacion')), reaches: '/valuacion' },
  { ...screen('pago-danos', { escenario: '22' }, next('pago-danos')), reaches: '/pago-danos' },
  {
    ...screen('perdida-total-end', { escenario: '10' }, next('perdida-total-end')),
    reaches: '/perdida-total-end',
  },
  {
    ...screen('deductible-pay', { escenario: '8' }, link('deductible-pay'), (page) =>
      button(page, 'Enviar liga de pago').waitFor(),
    ),
    reaches: '/deductible-pay',
  },
  screen('nothing-to-pay', { escenario: '8', pagaDeducible: false }, link('deductible-pay')),
  { name: 'repair-perdida-total', path: '/perdida-total' },
  linked('view-order', '28'),
  linked('entrega', '8'),
  linked('atraso-refacciones', '16'),
  linked('sin-refacciones', '15'),
  linked('pago-refacciones', '12'),
  linked('reparacion-pago', '18'),
] satisfies Screen[];
