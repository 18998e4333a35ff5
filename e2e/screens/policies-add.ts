import { field, tap } from '../taps.ts';
import type { Screen } from './index.ts';

const policy = { customer: { policies: 1 } };

export default [
  { path: '/agregar-poliza' },
  {
    path: '/agregar-poliza',
    name: '/agregar-poliza with an open claim',
    order: { customer: { policies: [{ linked: false }], claims: [{}] } },
    act: (page) => page.getByText('0001', { exact: true }).waitFor(),
  },
  {
    path: '/agregar-poliza',
    name: '/agregar-poliza, vehicle',
    order: {
      customer: { policies: [{ linked: false, poliza: '0019283746', vin: '3VWW57BU4LM012345' }] },
    },
    act: async (page) => {
      await field(page, 'Número de póliza').fill('0019283746');
      await tap(page, 'Buscar póliza');
      await field(page, '5 últimos').fill('12345');
      await tap(page, 'Continuar');
      await field(page, 'Placas').waitFor();
    },
  },
  { path: '/terminar-poliza/0010638965/ELENA RUIZ MORA' },
  { path: '/polizas', order: policy },
  { path: '/polizas', name: '/polizas without a policy' },
  {
    path: '/polizas',
    name: '/polizas that fail',
    order: { fail: { path: 'polizas/telefono', status: 500, always: true } },
    act: (page) => page.locator('ion-alert button').tap(),
  },
  { path: '/payment' },
  {
    path: '/agregar-poliza',
    name: '/agregar-poliza, help',
    act: async (page) => {
      await page.locator('ion-input ion-button').tap();
      await page.locator('ion-modal img').waitFor();
    },
  },
] satisfies Screen[];
