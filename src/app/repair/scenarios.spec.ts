import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import en from '../../assets/i18n/en.json';
import es from '../../assets/i18n/es.json';
import { repairKey } from '../claims/report-card';
import { accepted, fakeInsurer } from '../core/backend/fake-insurer.testing';
import { Navigation } from '../core/common/navigation';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import AdmisionPage from './admission/admision.page';
import { CurrentRepair } from './current-repair';
import ReparacionIngresoPage from './dashboard/reparacion-ingreso.page';
import DeliverPromiseRepairPage from './deliver-promise-repair.page';
import EntregaPage from './parts/entrega.page';
import { GruaDeliverComponent } from './parts/grua-deliver.component';
import PagoRefaccionesPage from './parts/pago-refacciones.page';
import SinRefaccionesPage from './parts/sin-refacciones.page';
import DeductiblePayPage from './payment/deductible-pay.page';
import { PaymentCashDeductibleComponent } from './payment/payment-cash-deductible.component';
import { SCENARIOS } from './scenarios';
import PagoDanosPage from './valuation/pago-danos.page';
import PerdidaTotalEndPage from './valuation/perdida-total-end.page';
import PerdidaTotalPage from './valuation/perdida-total.page';
import ValuacionPage from './valuation/valuacion.page';
import { ValuationExpedientComponent } from './valuation/valuation-expedient.component';

const PAGES: Record<string, Type<unknown>> = {
  '/admision': AdmisionPage,
  '/deliver-promise-repair': DeliverPromiseRepairPage,
  '/pago-danos': PagoDanosPage,
  '/perdida-total': PerdidaTotalPage,
  '/perdida-total-end': PerdidaTotalEndPage,
  '/valuacion': ValuacionPage,
};
const CLAIM = { reporte: '04250000001', poliza: '1' };
const FULL = {
  tallerAgencia: 'T',
  unidadTransito: '0',
  banderaHoras: '1',
  nombre: 'LA VIGA',
  telefono: '5550142',
  pagaDeducible: true,
  montoDeducible: '$ 100.00',
  montoDemerito: '$ 20.00',
  montoDanios: '$ 900.00',
  fechaAdjudicacion: '03/06/2022',
  fechaPromesa: '20/06/2022',
  fechaPromesaMasPeriodo: '25/06/2022',
  fechaIngreso: '07/06/2022',
  nuevaFechaPromesa: '01/07/2022',
  semanaEstimada: '25102022 - 02112022',
};
let insurer: Awaited<ReturnType<typeof fakeInsurer>>;

beforeEach(async () => {
  insurer = await fakeInsurer();
  TestBed.inject(TranslateService).setTranslation('es', es);
  TestBed.inject(TranslateService).use('es');
  TestBed.inject(DataBeahaviorService).bindSingleReport(CLAIM);
});

function answer(
  repair: object,
  date: object = { fecha: '07/06/2022' },
  workshop: object | null = null,
) {
  Object.assign(insurer.replies, {
    consultaGrua: accepted(date),
    'consulta-reparacion': accepted(repair),
    'get-taller': accepted(workshop),
  });
}
const load = () =>
  TestBed.inject(CurrentRepair).coreReports(CLAIM, false, new AbortController().signal);

async function textOf(component: Type<unknown>) {
  const fixture = TestBed.createComponent(component);
  await fixture.whenStable();
  const { innerHTML } = fixture.nativeElement as HTMLElement;
  fixture.destroy();
  return innerHTML.replace(/<!--.*?-->|<[^>]*>/g, ' ').replace(/\s+/g, ' ');
}

it.each([...SCENARIOS])(
  'scenario %s has a dashboard and a next screen, also without dates or amounts',
  async (escenario, { opens }) => {
    for (const fields of [
      FULL,
      { fechaPromesa: null, semanaEstimada: '2510', tallerAgencia: 'A' },
    ]) {
      answer({ ...fields, escenario });
      for (const page of [ReparacionIngresoPage, PAGES[opens]]) {
        const text = await textOf(page);
        expect(text.length).toBeGreaterThan(40);
        expect(text).not.toContain(es.MISSING_DATA.TITLE);
        expect(text).not.toMatch(
          /null|undefined|NaN|Invalid|{{|[A-Z_]{4}\.[A-Z]|del:? podrás|pago de tu (?!deducible|demérito)|Cargando/,
        );
      }
    }
  },
);

it.each<[string, object, string, string?]>([
  ['1', {}, 'Después del 08 de junio podrás', 'Datos del taller'],
  ['1', { fechaAdjudicacion: '' }, 'Después del 10 de junio podrás'],
  ['1', { fechaAdjudicacion: null }, 'Estamos evaluando', 'Después del'],
  [
    '8',
    { deduciblePagado: true, pagaDemerito: true },
    'Deducible pagado $ 100.00 Monto de demérito $ 20.00',
    'Ir a pagar',
  ],
  ['11.1', {}, 'en camino Semana estimada de entrega: 25 de octubre al 02 de noviembre'],
  [
    '11.1',
    { banderaHoras: '0' },
    'de refacciones. Fecha estimada de entrega: 25 de octubre',
    'en camino',
  ],
  ['11.1', { unidadTransito: '1' }, 'Ir a pagar Llamar a taller'],
  ['11.3', {}, 'en camino Revisa con el taller', 'Fecha estimada'],
  ['11.3', { fechaPromesaMasPeriodo: '' }, 'Fecha estimada de entrega: 20 de junio'],
  ['13.2', {}, 'responsabilidad de la agencia', '$'],
  [
    '12.3',
    { fechaPromesa: '' },
    'Revisa con el taller la fecha de ingreso',
    'Revisa con la agencia',
  ],
  ['14.2', {}, 'Iniciamos la reparación de tu vehículo. Fecha estimada'],
  ['14.2', { fechaPromesa: '', tallerAgencia: 'A' }, 'Iniciamos', 'fecha de ingreso'],
  ['15', { tallerAgencia: 'A' }, 'Comunícate con la agencia para coordinar'],
  ['16', {}, 'Semana estimada de entrega:', 'Datos del taller'],
  ['16.4', { pagaDemerito: true }, 'del pago de tu deducible y demérito. Monto de deducible'],
  ['16.1', {}, 'El envío de las refacciones presenta un atraso'],
  ['16.2', {}, 'LA VIGA', '5550142'],
  ['17.2', {}, 'pago del deducible envía tus comprobantes'],
  ['17.2', { pagaDemerito: true }, 'pago del deducible y demérito envía'],
  ['17.2', { pagaDeducible: false }, 'Reparación en proceso', 'comprobantes'],
  ['28', {}, 'Llamar a Brevanta Ver orden Llamar a taller'],
  ['30', { telefono: '' }, 'Llamar a Brevanta Ver orden'],
  ['31', {}, 'Llamar a Brevanta'],
  ['37', {}, 'Nueva fecha estimada de entrega: 08 de junio 01 de julio'],
  ['9', {}, 'Descargar requisitos Llamar a Brevanta'],
  ['20', {}, 'Llamar'],
  ['22', { pagaDeducible: false }, '$ 900.00', 'Será descontado'],
  ['27', { fechaPromesaMasPeriodo: '' }, 'A partir del 10 de junio'],
  ['27', { fechaPromesaMasPeriodo: '<b>x' }, '&lt;b&gt;x'],
])('scenario %s with %o says "%s"', async (escenario, fields, said, unsaid = 'undefined') => {
  answer({ ...FULL, ...fields, escenario });
  await load();
  const text = await textOf(PAGES[SCENARIOS.get(escenario)!.opens]);
  expect(text).toContain(said);
  expect(text).not.toContain(unsaid);
});

it.each<[string, object, { link?: true; call?: true }]>([
  ['8', {}, { link: true }],
  ['8', { pagaDeducible: false }, {}],
  ['8', { deduciblePagado: true }, {}],
  ['8', { montoDeducible: '' }, {}],
  ['8', { pagaDemerito: true }, { link: true, call: true }],
  ['8', { pagaDemerito: true, demeritoPagado: true }, { link: true }],
  ['8', { pagaDemerito: true, deduciblePagado: true }, { call: true }],
  ['8', { pagaDemerito: true, pagaDeducible: false }, { call: true }],
  ['12', {}, { link: true }],
  ['17', {}, { link: true }],
  ['1', {}, {}],
  ['13.1', { pagaDemerito: true }, {}],
  ['21', {}, {}],
])(
  'scenario %s with %o is paid by %o, says each page',
  async (escenario, fields, { link, call }) => {
    answer({ ...FULL, ...fields, escenario });
    const dashboard = await textOf(ReparacionIngresoPage);
    expect(dashboard.includes('Paga el deducible')).toBe(!!link);
    expect(dashboard.includes('Llama a Brevanta para pagar el demérito')).toBe(!!call);
    const detail = await textOf(PAGES[SCENARIOS.get(escenario)!.opens]);
    expect(detail.includes('Ir a pagar')).toBe(!!link);
    expect(detail.includes('Para pagarlo, llama a Brevanta')).toBe(!!call);
    const toForm = vi.spyOn(TestBed.inject(Navigation), 'replace').mockResolvedValue();
    const payment = await textOf(DeductiblePayPage);
    expect(payment.includes(es.DEDUCTIBLE_PAY.NOTHING_OWED)).toBe(!link);
    expect(toForm).toHaveBeenCalledTimes(link ? 1 : 0);
  },
);

it.each([
  ['7', true, undefined, '', undefined],
  ['7', true, '', '', 'Confirmar fecha de ingreso'],
  ['27', true, '', '', 'Evaluando daños de tu vehículo'],
  ['27', true, undefined, '', 'Evaluando daños de tu vehículo'],
  ['11.1', true, '01/03/2017', '01/03/2017', 'En espera de refacciones'],
  ['2', false, '01/03/2017', '07/06/2022', ''],
])(
  'scenario %s, date asked: %s, stored: %s, sends "%s"',
  async (escenario, pedirFecha, stored, fechaIngreso, mensaje) => {
    const store = TestBed.inject(SecureStorageService);
    const key = repairKey(CLAIM.reporte);
    if (stored !== undefined)
      await store.setItem(key, { escenario: '1', fechaIngreso: stored, mensaje: 'Old' });
    answer({ escenario }, { pedirFecha, fecha: '07/06/2022' });
    const needsEntryDate = escenario === '7';
    expect(await load()).toMatchObject({ escenario, needsEntryDate });
    expect(insurer.sent('consulta-reparacion')[0].body).toMatchObject({ fechaIngreso });
    expect(await store.getItem(key)).toEqual(
      mensaje === undefined ? null : { escenario, fechaIngreso, mensaje },
    );
  },
);

it('the workshop replaces only the fields that it has', async () => {
  answer({ nombre: 'OLD', telefono: '1' }, {}, { nombre: 'NEW' });
  expect(await load()).toMatchObject({ nombre: 'NEW', telefono: '1' });
});

const agency = { tallerAgencia: 'A' };
const paid = { deduciblePagado: true };
const free = { pagaDeducible: false };
it.each<[string, object, string, Type<unknown>]>([
  ['8', paid, 'Reparamos tu vehículo Llama al taller', EntregaPage],
  ['25', { nombrePersona: 'ANA' }, 'ANA, te entregaron tu vehículo en el taller', EntregaPage],
  ['12', free, 'Refacciones en camino Ya las solicitamos', PagoRefaccionesPage],
  ['12', { ...agency, pagaDemerito: true }, 'Paga el deducible y el demérito', PagoRefaccionesPage],
  ['17', { pagaDemerito: true }, '$ 100.00 Monto de demérito $ 20.00', PagoRefaccionesPage],
  ['17', agency, 'Ir a pagar Llamar a agencia', PagoRefaccionesPage],
  ['14', {}, 'Reparando tu vehículo', SinRefaccionesPage],
  ['33', {}, 'Valuando los daños', ValuacionPage],
])('by a link, scenario %s with %o says "%s"', async (escenario, fields, said, page) => {
  answer({ ...FULL, ...fields, escenario });
  await load();
  expect(await textOf(page)).toContain(said);
});

it('in English no text is left in Spanish', async () => {
  TestBed.inject(TranslateService).setTranslation('en', en);
  TestBed.inject(TranslateService).use('en');
  for (const [escenario, { opens }] of SCENARIOS) {
    answer({ ...FULL, pagaDemerito: true, escenario });
    await load();
    for (const page of [PAGES[opens], EntregaPage])
      expect(await textOf(page), escenario).not.toMatch(/deducible|demérito|taller|agencia/);
  }
});

it.each<[Type<unknown>, string]>([
  [GruaDeliverComponent, 'Proveedor de grúa asignado LA VIGA'],
  [PaymentCashDeductibleComponent, 'Por ventanilla bancaria'],
  [ValuationExpedientComponent, 'Validando tu expediente'],
])('a block that no page places: %#', async (component, said) => {
  answer(FULL);
  await load();
  expect(await textOf(component)).toContain(said);
});
