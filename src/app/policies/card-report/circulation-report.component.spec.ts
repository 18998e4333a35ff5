import { TestBed } from '@angular/core/testing';
import { AlertsService } from '../../core/common/alerts.service';
import { Navigation } from '../../core/common/navigation';
import { Camera } from '../../core/platform/camera';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { accepted, fakeInsurer, PHONE } from '../../core/backend/fake-insurer.testing';
import { CirculationReportComponent } from './circulation-report.component';

const READING = 'obtieneDatosImagen';
const LOOKUP = 'consulta-serie';
const DETAIL = 'consulta-poliza';
const CONFIRM = 'CONFIRM_DATA';
const VEHICLE = 'ENTER_DATA';

const read = (fieldName: string) =>
  accepted({ success: true, data: { fields: [{ fieldName, fieldValue: ' 3G1 ' }] } });
const serial = read('NUMERO_SERIE');
const vehiculo = {
  conductor: 'ANA RUIZ ',
  marca: 'KIA',
  modelo: '2022',
  placas: 'A',
  vehiculo: 'RIO',
};
const match = accepted([{ poliza: '12345', inciso: '1', vehiculo }]);
const detail = accepted({ poliza: '0000012345', inciso: '0001', placas: 'B', color: 'ROJO' });
const failure = new Error('no answer');

const alerts = { alertServiceError: vi.fn(), ask: vi.fn() };
const photo = vi.fn<Camera['photo']>();
const chosen = vi.fn();
let insurer: Awaited<ReturnType<typeof fakeInsurer>>;
let state: DataBeahaviorService;
let view: HTMLElement;

const tap = (selector: string) => view.querySelector<HTMLElement>(selector)!.click();

beforeEach(async () => {
  vi.resetAllMocks();
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(URL, 'createObjectURL').mockReturnValue('blob:card');
  photo.mockResolvedValue(new Blob([new Uint8Array(3)]));
  insurer = await fakeInsurer([
    { provide: AlertsService, useValue: alerts },
    { provide: Camera, useValue: { photo } },
  ]);
  state = TestBed.inject(DataBeahaviorService);
  const fixture = TestBed.createComponent(CirculationReportComponent);
  fixture.componentInstance.chosen.subscribe(chosen);
  view = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
});

/** Photographs and sends the card, with these replies to the reading, the lookup and the detail. */
async function send(...replies: unknown[]) {
  [READING, LOOKUP, DETAIL].forEach((path, n) => (insurer.replies[path] = replies[n]));
  tap('.photo button');
  await vi.waitUntil(() => view.querySelector('.photo img'));
  tap('app-main-button');
  await vi.waitUntil(() => !view.querySelector('.photo') || alerts.alertServiceError.mock.lastCall);
  TestBed.tick();
}

it.each<[string, string, boolean, ...unknown[]]>([
  ['finds the policy', CONFIRM, false, serial, match, detail],
  ['finds none', VEHICLE, false, serial, { codigo: '2' }],
  [
    'finds a policy without its vehicle',
    VEHICLE,
    false,
    serial,
    accepted([{ poliza: '12345', inciso: '1' }]),
  ],
  ['finds an empty list', VEHICLE, false, serial, accepted([])],
  ['reads no serial number', VEHICLE, false, read('MARCA')],
  ['cannot read the card', VEHICLE, false, { respuesta: { success: false } }],
  ['fails to read', VEHICLE, true, failure],
  ['fails to look it up', VEHICLE, true, serial, failure],
  ['fails to get the detail', VEHICLE, false, serial, match, failure],
])('%s: shows %s', async (_, text, hasAlert, ...replies) => {
  await send(...replies);
  expect(view.textContent).toContain(text);
  expect(alerts.alertServiceError).toHaveBeenCalledTimes(hasAlert ? 1 : 0);
  expect(insurer.sent(`${LOOKUP}/serie/3G1/`)).toHaveLength(replies.length > 1 ? 1 : 0);
});

it('lets the user type the vehicle in when the card is read too slowly', async () => {
  let answer!: (reply: unknown) => void;
  insurer.replies[READING] = new Promise((resolve) => (answer = resolve));
  insurer.replies[LOOKUP] = match;
  insurer.replies[DETAIL] = detail;
  tap('.photo button');
  await vi.waitUntil(() => view.querySelector('.photo img'));
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  tap('app-main-button');
  await vi.waitUntil(() => insurer.sent(READING).length);
  TestBed.tick();
  vi.advanceTimersByTime(19_000);
  TestBed.tick();
  expect(view.querySelector('ion-button[fill=outline]')).toBeNull();
  vi.advanceTimersByTime(1_000);
  TestBed.tick();
  tap('ion-button[fill=outline]');
  answer(serial);
  await vi.waitUntil(() => insurer.sent(DETAIL).length);
  TestBed.tick();
  expect(view.textContent).toContain(VEHICLE);
  vi.useRealTimers();
});

it('sends the card as the reading service wants it, and keeps it for the report', async () => {
  await send(read('MARCA'));
  const form = insurer.sent(READING)[0].body as FormData;
  expect([...form.keys()]).toEqual(['file', 'type', 'idtransaccion']);
  expect((form.get('file') as File).name).toMatch(/^Tarjeta_\d{13}\.jpg$/);
  expect(state.$getCirculationImage.value).toEqual([
    { contenido: 'AAAA', nombreArchivo: 'Tarjeta', tipoFoto: 'GN04', subTipoFoto: 'KSID' },
  ]);
});

it('sends the photo that is taken anew, once that is ready', async () => {
  const sendButton = () => view.querySelector<HTMLIonButtonElement>('app-main-button ion-button')!;
  tap('.photo button');
  await vi.waitUntil(() => view.querySelector('.photo img'));
  let taken!: (photo: Blob) => void;
  photo.mockReturnValue(new Promise((resolve) => (taken = resolve)));
  alerts.ask.mockResolvedValue('CIRCULATION_REPORT.OK');
  tap('.photo button');
  await vi.waitUntil(() => photo.mock.calls.length === 2);
  TestBed.tick();
  expect(sendButton().disabled).toBe(true);
  taken(new Blob([new Uint8Array(30)]));
  await vi.waitUntil(() => (TestBed.tick(), !sendButton().disabled));
  insurer.replies[READING] = read('MARCA');
  tap('app-main-button');
  await vi.waitUntil(() => insurer.sent(READING).length);
  const form = insurer.sent(READING)[0].body as FormData;
  expect((form.get('file') as File).size).toBe(30);
});

it('sends nothing without a photo, and drops the card of an earlier report', async () => {
  state.bindingCirculationImage([
    { contenido: 'old', nombreArchivo: '', tipoFoto: '', subTipoFoto: '' },
  ]);
  tap('app-main-button');
  await vi.waitUntil(() => view.querySelector('[role=alert]'));
  expect(state.$getCirculationImage.value).toEqual([]);
  expect(insurer.sent(READING)).toEqual([]);
});

it('starts with the policy found: its detail wins over the card', async () => {
  await send(serial, match, detail);
  tap('app-main-button');
  await vi.waitFor(() => expect(chosen).toHaveBeenCalledWith(state.selectedPolicy()));
  expect(state.selectedPolicy()).toMatchObject({
    poliza: '0000012345',
    inciso: '0001',
    hasPolicy: true,
    alias: '',
    conductorNombre: '',
    marca: 'KIA',
    modelo: '2022',
    tipo: 'RIO',
    placas: 'B',
    placa: 'A',
    color: '',
    telefono: PHONE,
    numeroTelefono: PHONE,
  });
});

it('starts with the vehicle typed in', async () => {
  await send(read('MARCA'));
  const fields = view.querySelectorAll<HTMLIonInputElement>('ion-input, ion-select');
  ['Jetta', 'VW', 'ABC', '13', '2020'].forEach((value, n) => {
    fields[n].value = value;
    fields[n].dispatchEvent(new Event(fields[n].matches('ion-input') ? 'ionInput' : 'ionChange'));
  });
  view.querySelector('form')!.dispatchEvent(new Event('submit'));
  await vi.waitFor(() => expect(chosen).toHaveBeenCalledWith(state.selectedPolicy()));
  expect(state.selectedPolicy()).toMatchObject({
    hasPolicy: false,
    poliza: '',
    marca: 'VW',
    color: '13',
    modelo: '2020',
    placas: 'ABC',
    placa: 'ABC',
    tipo: 'Jetta',
    descripcionAuto: 'Jetta',
  });
});

it('a second tap on the photo offers to show it', async () => {
  const open = vi.spyOn(TestBed.inject(Navigation), 'open').mockResolvedValue(undefined);
  tap('.photo button');
  await vi.waitUntil(() => view.querySelector('.photo img'));
  alerts.ask.mockResolvedValue('CIRCULATION_REPORT.VIEW_PHOTO');
  tap('.photo button');
  await vi.waitUntil(() => open.mock.lastCall);
  expect(open.mock.lastCall).toMatchObject(['/show-photo', { imagen: 'blob:card' }]);
});

it('a vehicle that is not the right one is typed instead', async () => {
  await send(serial, match, detail);
  tap('ion-button[fill=outline]');
  await vi.waitFor(() => expect(view.textContent).toContain(VEHICLE));
});
