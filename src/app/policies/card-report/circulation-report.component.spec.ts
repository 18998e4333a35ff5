import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { PolizaService } from '../../core/backend/poliza.service';
import { AlertsService } from '../../core/common/alerts.service';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { CirculationReportComponent } from './circulation-report.component';

const read = (fieldName: string) => ({
  respuesta: { success: true, data: { fields: [{ fieldName, fieldValue: ' 3G1 ' }] } },
});
const vehiculo = {
  conductor: 'ANA RUIZ ',
  marca: 'KIA',
  modelo: '2022',
  placas: 'A',
  vehiculo: 'RIO',
};
const match = { codigo: '1', respuesta: [{ poliza: '12345', inciso: '1', vehiculo }] };
const detail = {
  codigo: '1',
  respuesta: { poliza: '0000012345', inciso: '0001', placas: 'B', color: 'ROJO' },
};
const failure = new Error('no answer');

describe('CirculationReportComponent', () => {
  const alerts = { alertServiceError: vi.fn() };
  const nav = { navigateForward: vi.fn() };
  const policies = {
    getColorList: async () => [],
    getBrandList: async () => [],
    uploadData: vi.fn(),
    getPolicyFromSerialNumber: vi.fn(),
    getDetailPolicy: vi.fn(),
  };
  let data: DataBeahaviorService;
  let report: any;

  beforeEach(async () => {
    vi.resetAllMocks();
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: ModalController, useValue: {} },
        { provide: AlertsService, useValue: alerts },
        { provide: NavController, useValue: nav },
        { provide: PolizaService, useValue: policies },
      ],
    }).overrideComponent(CirculationReportComponent, { set: { template: '', imports: [] } });
    await TestBed.inject(SecureStorageService).setItem('phone', '5510000001');
    data = TestBed.inject(DataBeahaviorService);
    const fixture = TestBed.createComponent(CirculationReportComponent);
    fixture.componentRef.setInput('paramToUrl', '/robo');
    report = fixture.componentInstance;
    report.photo.set(new File([new Uint8Array(3)], 'Tarjeta_1700000000000.jpg'));
  });

  /** Each answer is a reply, or what the request fails with. */
  async function send(...answers: unknown[]) {
    const requests = [
      policies.uploadData,
      policies.getPolicyFromSerialNumber,
      policies.getDetailPolicy,
    ];
    requests.forEach((request, n) =>
      request.mockImplementation(async () => {
        if (answers[n] instanceof Error) throw answers[n];
        return answers[n];
      }),
    );
    await report.send();
  }

  it.each([
    ['finds the policy', 'confirm', false, read('NUMERO_SERIE'), match, detail],
    ['finds none', 'vehicle', false, read('NUMERO_SERIE'), { codigo: '2' }],
    [
      'finds a policy without its vehicle',
      'vehicle',
      false,
      read('NUMERO_SERIE'),
      { codigo: '1', respuesta: [{ poliza: '12345', inciso: '1' }] },
    ],
    ['finds an empty list', 'vehicle', false, read('NUMERO_SERIE'), { codigo: '1', respuesta: [] }],
    ['reads no serial number', 'vehicle', false, read('MARCA')],
    ['cannot read the card', 'vehicle', false, { respuesta: { success: false } }],
    ['fails to read', 'vehicle', true, failure],
    ['fails to look it up', 'photo', true, read('NUMERO_SERIE'), failure],
    ['fails to get the detail', 'photo', true, read('NUMERO_SERIE'), match, failure],
  ])('%s: shows "%s"', async (_, view, alert, ...answers) => {
    await send(...answers);
    expect(report.view()).toBe(view);
    expect(alerts.alertServiceError).toHaveBeenCalledTimes(alert ? 1 : 0);
    expect(policies.getPolicyFromSerialNumber.mock.calls).toEqual(
      answers.length > 1 ? [['3G1']] : [],
    );
  });

  it('sends the card as the reading service wants it, and keeps it for the report', async () => {
    await send(read('MARCA'));
    const [form] = policies.uploadData.mock.calls[0];
    expect([...form.keys()]).toEqual(['file', 'type', 'idtransaccion']);
    expect(form.get('file').name).toMatch(/^Tarjeta_\d{13}\.jpg$/);
    const card = {
      contenido: 'AAAA',
      nombreArchivo: 'Tarjeta',
      tipoFoto: 'GN04',
      subTipoFoto: 'KSID',
    };
    expect(data.$getCirculationImage.value).toEqual([card]);

    report.photo.set(undefined);
    await report.send();
    expect(data.$getCirculationImage.value).toEqual([]);
    expect(policies.uploadData).toHaveBeenCalledTimes(1);
  });

  it('starts with the policy found: its detail wins over the card', async () => {
    await send(read('NUMERO_SERIE'), match, detail);
    await report.startWithPolicy();
    expect(data.selectedPolicy()).toMatchObject({
      ...{ poliza: '0000012345', inciso: '0001', hasPolicy: true, alias: '', conductorNombre: '' },
      ...{ marca: 'KIA', modelo: '2022', tipo: 'RIO', placas: 'B', placa: 'A', color: '' },
      ...{ telefono: '5510000001', numeroTelefono: '5510000001' },
    });
    expect(nav.navigateForward).toHaveBeenCalledWith('/robo', {
      queryParams: { tipoRobo: 'roboParcial' },
    });
  });

  it('starts with the vehicle typed in', async () => {
    const typed = { vehiculo: 'Jetta', marca: 'VW', placas: 'ABC', color: '13', modelo: '2020' };
    report.vehicle().value.update((value: object) => ({ ...value, ...typed }));
    await report.startWithVehicle();
    expect(data.selectedPolicy()).toMatchObject({
      ...{ hasPolicy: false, poliza: '', marca: 'VW', color: '13', modelo: '2020' },
      ...{ placas: 'ABC', placa: 'ABC', tipo: 'Jetta', descripcionAuto: 'Jetta' },
    });
  });
});
