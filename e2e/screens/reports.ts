import type { Screen } from './index.ts';

const path = '/active-reports';

export default [
  {
    path,
    order: {
      customer: {
        policies: 1,
        claims: [
          { kind: 'collision', state: 'on the way' },
          { kind: 'roadside', state: 'ASIGNADO' },
          { kind: 'collision', state: 'legal' },
          { kind: 'collision', state: 'total loss' },
        ],
      },
    },
    store: {
      'reporteSinPoliza-04260000001': {
        reporte: '04260000001',
        poliza: 'SIN POLIZA',
        tipoReporte: 'Colisión',
        fechaLevantamientoReporte: '01/01/2100 10:30',
      },
    },
  },
  { name: 'active-reports-none', path },
  {
    name: 'active-reports-failed',
    path,
    order: { fail: { path: 'tronco-comun', status: 500, always: true } },
  },
  { path: '/reporte-historico', order: { customer: { like: '5520000007' } } },
] satisfies Screen[];
