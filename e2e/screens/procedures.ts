import { tap, tapSegment } from '../taps.ts';
import type { Screen } from './index.ts';

const description = '/tramite-descripcion?nameHeader=';

export default [
  { name: 'procedures', path: '/menu/tabs/tab2' },
  {
    name: 'procedures sheet',
    path: '/menu/tabs/tab2',
    async act(page) {
      await tap(page, 'Reembolsos');
      await page.getByText('Gastos funerarios').hover();
    },
  },
  {
    name: 'procedures options',
    path: '/tramite-opciones?tramite=danio&titulo=TAB2.DAMAGE_PAYMENT&opcion=fueraTaller',
  },
  {
    name: 'procedures steps',
    path: `${description}TAB2.REFUNDS&tramite=GM&seccion=TAB2.MEDICAL_EXPENSES`,
  },
  {
    name: 'procedures documents',
    path: `${description}TAB2.DAMAGE_PAYMENT&tramite=danio&seccion=TAB2.VEHICLE_IN_WORKSHOP&titulo=TAB2.CDMX&subtitulo=TAB2.LEGAL_PERSON`,
    act: (page) => tapSegment(page, 'Documentos'),
  },
  {
    name: 'procedures download',
    path: `${description}TAB2.TOTAL_THEFT&tramite=RT`,
    act: (page) => tapSegment(page, 'Documentos'),
  },
] satisfies Screen[];
