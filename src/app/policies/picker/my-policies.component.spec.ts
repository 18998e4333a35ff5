import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { AnalyticsCoreService } from '../../core/analytics/analytics-core.service';
import { PolicyDetail, PolizaService } from '../../core/backend/poliza.service';
import { AlertsService } from '../../core/common/alerts.service';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { MyPoliciesComponent } from './my-policies.component';

const row = { poliza: '12345', inciso: '1', alias: 'Mi auto', nombreConductor: 'ANA' };
const detail = {
  poliza: '0000012345',
  inciso: '0001',
  vencimiento: '06/03/2026',
  recibos: [{ estado: 'PAGADO' }, { estado: 'PENDIENTE' }],
  proveedorSatelital: '100-CENDRIX',
} as PolicyDetail;

describe('MyPoliciesComponent', () => {
  const alerts = { ask: vi.fn(), alertServiceError: vi.fn() };
  const nav = { navigateForward: vi.fn(), navigateRoot: vi.fn() };
  const policies = { consultPolicyByPhone: vi.fn(), getDetailPolicy: vi.fn() };
  let store: SecureStorageService;

  beforeEach(async () => {
    vi.resetAllMocks();
    vi.setSystemTime(new Date(2026, 2, 5, 9, 30));
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: ModalController, useValue: {} },
        { provide: AlertsService, useValue: alerts },
        { provide: NavController, useValue: nav },
        { provide: PolizaService, useValue: policies },
      ],
    }).overrideComponent(MyPoliciesComponent, { set: { template: '', imports: [] } });
    store = TestBed.inject(SecureStorageService);
    await store.setItem('phone', '5510000001');
  });
  afterEach(() => vi.useRealTimers());

  async function pick(paramToUrl: string, rows: object[], details: unknown = detail) {
    policies.consultPolicyByPhone.mockResolvedValue({ codigo: '1', respuesta: rows });
    policies.getDetailPolicy.mockResolvedValue({ codigo: '1', respuesta: details });
    const fixture = TestBed.createComponent(MyPoliciesComponent);
    fixture.componentRef.setInput('paramToUrl', paramToUrl);
    const picker: any = fixture.componentInstance;
    await vi.waitFor(() => expect(picker.pending()).toBe(false));
    return picker;
  }

  it.each([
    ['the day after tomorrow', '07/03/2026', 'PENDIENTE'],
    ['today', '05/03/2026', 'VENCIDO'],
    ['on no day', undefined, 'PENDIENTE'],
  ])('tells the state of a policy that ends %s', async (_, vencimiento, estado) => {
    const picker = await pick('/colision-ubicacion', [row], { ...detail, vencimiento });
    expect(picker.listed()).toMatchObject([{ alias: 'Mi auto', conductorNombre: 'ANA', estado }]);
  });

  it.each([
    ['/colision-ubicacion', { alias: '' }, false],
    ['/cristales-ubicacion', { conductorNombre: '' }, false],
    ['/detalle-poliza', { alias: '' }, true],
    ['/colision-ubicacion', {}, true],
  ])('opens %s with the record %j: %s', async (next, record, opens) => {
    await store.setItem('poliza-0000012345-0001', record);
    const picker = await pick(next, [row]);
    await picker.choose(picker.listed()[0]);
    expect(TestBed.inject(DataBeahaviorService).selectedPolicy()).toBe(picker.listed()[0]);
    expect(picker.listed()[0].hasPolicy).toBe(true);
    expect(nav.navigateForward.mock.calls).toEqual(opens ? [[next]] : []);
    expect(alerts.ask).toHaveBeenCalledTimes(opens ? 0 : 1);
  });

  it('tells analytics what was searched and chosen', async () => {
    const logEvent = vi.spyOn(TestBed.inject(AnalyticsCoreService), 'logEvent');
    const picker = await pick('/cristales-ubicacion', [row]);
    picker.pipeFinder('Mi Auto');
    await picker.choose(picker.listed()[0]);
    const glass = {
      event_category: 'rotura_de_cristales',
      screen_name: 'rotura_de_cristales_inicio',
    };
    const policy = { event_product: 'mi_auto', event_product_detail: '12345' };
    expect(logEvent.mock.calls.map(([, values]) => values)).toEqual([
      { ...glass, event_action: 'search', event_label: 'mi_auto' },
      {
        ...glass,
        ...policy,
        event_action: 'click',
        event_label: 'elegir',
        event_status: 'pago_pendiente',
      },
    ]);
  });

  it('lists for tracking only cars with a device', async () => {
    expect((await pick('/cendrix-code', [row])).listed()).toHaveLength(1);
    const other = { ...detail, proveedorSatelital: '' };
    expect((await pick('/cendrix-code', [row], other)).listed()).toHaveLength(0);
  });

  it('shows the list as it came when no detail can be read', async () => {
    const picker = await pick('/colision-ubicacion', [row], null);
    expect(picker.listed()).toEqual([row]);
  });

  it.each([
    ['11 hours ago', 'Colisión', '04/03/2026 22:30', 'call'],
    ['12 hours ago', 'Colisión', '04/03/2026 21:30', 'call'],
    ['a minute more', 'Colisión', '04/03/2026 21:29', 'none'],
    ['without a date', 'Colisión', '', 'call'],
    ['now, of glass', 'Cristales', '05/03/2026 09:30', 'none'],
  ])('after a report without a policy %s', async (_, tipoReporte, date, section) => {
    const report = { poliza: 'SIN POLIZA', tipoReporte, fechaLevantamientoReporte: date };
    await store.setItem('reporteSinPoliza-04260000001', report);
    expect((await pick('/colision-ubicacion', [])).section()).toBe(section);
  });
});
