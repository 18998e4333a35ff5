import type { Screen } from './index.ts';

const policy = { customer: { policies: 1 } };

export default [
  { path: '/agregar-poliza' },
  {
    path: '/agregar-poliza',
    name: '/agregar-poliza with an open claim',
    order: { customer: { policies: [{ linked: false }], claims: [{}] } },
    act: (page) => page.getByText('0001').waitFor(),
  },
  { path: '/terminar-poliza/0010638965/ELENA%20RUIZ%20MORA' },
  { path: '/polizas', order: policy },
  { path: '/polizas', name: '/polizas without a policy' },
  {
    path: '/polizas',
    name: '/polizas that fail',
    order: { fail: { path: 'polizas/telefono', status: 500 } },
    act: (page) => page.locator('ion-alert button').tap(),
  },
  { path: '/payment' },
] satisfies Screen[];
