import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { Subject } from 'rxjs';
import { ActiveReportRecord } from '../claims/claim';
import { ReporteService } from '../claims/reporte.service';
import { pendingNotice, ResultNotices } from '../claims/total-loss/result-notices';
import { TotalLossEntry } from '../claims/total-loss/total-loss-entry';
import { NO_PUSH_TOKEN } from '../core/backend/auth.service';
import { BackEnd } from '../core/backend/back-end';
import { ActiveReportCard } from '../core/backend/colision.service';
import { Entrance } from '../core/common/entrance';
import { Navigation } from '../core/common/navigation';
import { anything } from '../core/common/shapes';
import { Push } from '../core/platform/push';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { PHONE, PUSH_TOKEN, storedKey } from '../core/stores/keys';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { Session } from '../core/stores/session';
import { LinkedPolicies } from '../policies/records/linked-policies.service';
import { NotificationsService } from './notifications.service';
import { PushData } from './push-codes';
import { SavedNotifications } from './saved-notifications';

const newPush = () => ({
  token$: new Subject<string>(),
  received$: new Subject<PushData>(),
  tapped$: new Subject<PushData>(),
  allowed: vi.fn(async () => true),
  register: vi.fn(),
  clear: vi.fn(async () => undefined),
});
let push: ReturnType<typeof newPush>;
const newAnswer = () => vi.fn(async (): Promise<unknown> => ({ codigo: '1', respuesta: null }));
let answer: ReturnType<typeof newAnswer>;
let requests: [request: string, body: unknown][];
let opened: string[];

let service: NotificationsService;
let reporte: ReporteService;
let state: DataBeahaviorService;
let store: SecureStorageService;

beforeEach(() => {
  [push, answer] = [newPush(), newAnswer()];
  [requests, opened] = [[], []];
  const open = async (url: string, query?: { report: string }) => {
    const report = query?.report;
    opened.push(report ? `${url}?${report}` : url);
  };
  const send = (method: string) => (address: string, body: unknown) => {
    requests.push([`${method} ${address.split('/rest/')[1]}`, body]);
    return answer();
  };
  const modal = { present: () => open('legal notice') };
  const fakes: [unknown, object][] = [
    [Push, push],
    [BackEnd, { get: answer, put: send('PUT'), post: send('POST') }],
    [Navigation, { open, home: () => open('/menu/tabs'), path: '/' }],
    [ModalController, { create: async () => modal }],
    [ResultNotices, { open: (code: string) => open(`notice ${code}`) }],
    [TotalLossEntry, { goTotalLostPage: (of: PushData) => open(`total loss ${of.reporte}`) }],
  ];
  TestBed.configureTestingModule({
    providers: [...fakes.map(([provide, useValue]) => ({ provide, useValue }))],
  });
  TestBed.inject(Entrance).state.next('home');
  service = TestBed.inject(NotificationsService);
  reporte = TestBed.inject(ReporteService);
  state = TestBed.inject(DataBeahaviorService);
  store = TestBed.inject(SecureStorageService);
});

/** The phone knows claim 7, and shows it beside claim 8. */
const claim: ActiveReportRecord = {
  numReport: '7',
  tipoReporte: 'colision',
  urlPage: '/robo',
  mensaje: 'Old',
  mensajeNotificacion: 'Old news',
  claveAjustador: '1',
  esAjustador: true,
};

async function take(message: PushData, tapped = false, known = claim) {
  await reporte.updatePartialReport({ ...known, numReport: '7' }, '7');
  state.saveActiveReports([
    { reporte: '7', mensaje: 'Old', mensajeReparacion: 'Old' },
    { reporte: '8', mensaje: 'Other' },
  ] as ActiveReportCard[]);
  push[tapped ? 'tapped$' : 'received$'].next(message);
  await service['queue'];
}

const entries = async () =>
  (await TestBed.inject(SavedNotifications).list()).map(({ title, body, url, reporte }) => [
    title,
    body,
    url,
    reporte,
  ]);

const toClaim = { reporte: '7' };
const helper = { ajustador: '5', nombreAjustador: 'Eva', placas: 'ABC', tiempoEstimadoArribo: '9' };
const named = { nombreAjustador: 'Eva', placas: 'ABC' };
const onTheWay = { ...named, claveAjustador: '5', tiempoEstimadoArribo: '9' };
const paid = 'El pago fue realizado';
const originals = 'Recibimos tus documentos originales, tu pago está en proceso';

// prettier-ignore
const codes: [message: PushData, record: ActiveReportRecord, card: string, entry: unknown[] | undefined, opens: string[]][] = [
  [{ idNotificacion: 'RAVB', ...toClaim, monitor: 'WUNT' },
    { paso: 3, monitor: 'WUNT', claveAjustador: undefined }, 'Estamos buscando a tu proveedor más cercano',
    ['Reporte de asistencia vial activo', 'Old news', '/seguir-asistencia', '7'], ['/seguir-asistencia?7']],
  [{ idNotificacion: 'AAE', ...toClaim, monitor: 'DEX' },
    { paso: 1, expressColition: '2', claveAjustador: undefined }, 'Old',
    ['Reporte de cristales activo', 'Old news', '/seguir-ajustador', '7'], ['/seguir-ajustador?7']],
  [{ idNotificacion: 'AAE', ...toClaim },
    { paso: 4, expressColition: '1', pantalla: 'Ajuste express' }, 'Completa información para continuar con tu atención',
    ['Reporte de cristales activo', 'Old news', '/ajuste-expres', '7'], ['/ajuste-expres?7']],
  [{ idNotificacion: 'AAJU', ...toClaim, ...helper },
    { paso: 4, ...onTheWay, monitor: 'DEX', tipoMapa: 'ajustador', esAjustador: undefined }, 'Tu ajustador en camino a la ubicación del siniestro',
    ['Reporte de colisión activo', 'Se asignó al ajustador', '/seguir-ajustador', '7'], ['/seguir-ajustador?7']],
  [{ idNotificacion: 'APROV', ...toClaim, ...helper, fechaAsignacion: '2024-05-17 14:03' },
    { paso: 4, ...onTheWay, monitor: 'WUNT', tipoMapa: 'asistencia', fechaAsignacion: '2024-05-17 14:03' }, 'Tu grúa en camino a la ubicación',
    ['Reporte de grúa activo', 'Se asignó al proveedor', '/seguir-asistencia', '7'], ['/seguir-asistencia?7']],
  [{ idNotificacion: 'APROV', ...toClaim, ajustador: '18533' },
    { paso: 5, claveAjustador: '18533' }, 'Uno de nuestros ejecutivos te contactará para dar seguimiento',
    ['Reporte de grúa activo', 'Old news', '/clave-grua', '7'], ['/clave-grua?7']],
  [{ idNotificacion: 'SAJU', ...toClaim, mensaje: 'Ya viene' },
    { urlPage: '/robo' }, 'Ya viene', undefined, ['/mapa-ajustador?7']],
  [{ idNotificacion: 'ARRGRUA', ...toClaim },
    { paso: 6, fechaArribo: '2024-05-17 14:03' }, 'Tu grúa ha llegado a la ubicación',
    ['Reporte de grúa activo', 'Tu proveedor llegó', '/llegada-grua', '7'], ['/llegada-grua?7']],
  [{ idNotificacion: 'ARRAJU', ...toClaim, ...named },
    { paso: 6, ...named, idNotificacion: 'ARRAJU' }, 'Tu ajustador ha llegado a la ubicación del siniestro',
    ['Reporte de colisión activo', 'Tu ajustador llegó', '/llegada-ajustador', '7'], ['/llegada-ajustador?7']],
  [{ idNotificacion: 'SELCRIS', reporte: '8', reporteXOLA: '7' },
    { paso: 8 }, 'Selecciona una cristalera',
    ['Reporte de cristales activo', 'Old news', '/cristaleras', '7'], ['/cristaleras?7']],

  [{ idNotificacion: 'RECVEN', poliza: '1', inciso: '1' },
    claim, 'Old', ['Recibos', 'Tienes un recibo próximo a vencer', '/recibos-segment', undefined], ['/recibos-segment']],
  [{ idNotificacion: 'JUR-CONC', ...toClaim },
    claim, 'Old', ['Reporte de jurídico', 'Concluyó tu proceso legal', undefined, undefined], ['legal notice']],

  [{ idNotificacion: 'REVPEND', ...toClaim },
    { mensajeNotificacion: 'Revisamos tus documentos y existen comentarios' }, 'Revisamos tus documentos y existen comentarios',
    ['', 'Revisamos tus documentos y existen comentarios', '/total-lost-advice', '7'], []],
  [{ idNotificacion: 'DOCAPROB', ...toClaim },
    {}, 'Ingresa tu documentación original en oficina',
    ['', 'Ingresa tu documentación original en oficina', '/total-lost-advice', '7'], ['/aprobed-documents?7']],
  [{ idNotificacion: 'ACBACK', ...toClaim },
    {}, 'Tu documentación está en proceso de revisión',
    ['', 'Tu documentación está en proceso de revisión', '/total-lost-advice', '7'], ['total loss 7']],
  [{ idNotificacion: 'ABACKORIG', ...toClaim }, {}, originals, ['', originals, '/total-lost-advice', '7'], ['/menu/tabs', 'notice ABACKORIG']],
  [{ idNotificacion: 'PAGOTRANS', ...toClaim }, {}, paid, ['', paid, '/total-lost-advice', '7'], ['/menu/tabs', 'notice PAGOTRANS']],

  [{ idNotificacion: 'toString', ...toClaim },
    claim, 'Old', ['Reporte de pérdida total activo', undefined, '/total-lost-advice', '7'], ['total loss 7']],
  [{}, claim, 'Old', ['Reporte de pérdida total activo', undefined, undefined, undefined], []],
];

it.each(codes)('%o', async (message, record, card, entry, opens) => {
  vi.setSystemTime('2024-05-17T14:03:59');
  await take(message);
  const stored = (await reporte.read('7')) as Record<string, unknown>;
  const fields = Object.keys(record).map((field) => [field, stored[field]]);
  expect(Object.fromEntries(fields)).toEqual(record);
  expect(state.$getActiveReports.value.map(({ mensaje }) => mensaje)).toEqual([card, 'Other']);
  expect(await entries()).toEqual(entry ? [entry] : []);
  expect(opened).toEqual(opens);
});

it.each([
  ['llanta', '/seguir-asistencia?7'],
  [' COLISION', '/seguir-ajustador?7'],
])('the adjuster of a claim of the kind "%s" is followed on %s', async (tipoReporte, screen) => {
  await take({ idNotificacion: 'AAJU', ...toClaim }, false, { ...claim, tipoReporte });
  expect(opened).toEqual([screen]);
});

it.each<[code: string, ActiveReportRecord]>([
  ['AAE', { paso: 5, urlPage: '/ajuste-expres-fotos', mensaje: 'Envía tus fotografías' }],
  ['SELCRIS', { paso: 9, urlPage: '/cristaleras', mensaje: 'Ve los datos de tu cristalera' }],
])('an old message %s asks for nothing that was done since', async (idNotificacion, done) => {
  await take({ idNotificacion, reporte: '7', reporteXOLA: '7' }, false, { ...claim, ...done });
  expect(await reporte.read('7')).toMatchObject(done);
});

it('of a claim that this phone does not know only a payment is told', async () => {
  await take({ idNotificacion: 'AAJU', reporte: '9' });
  await take({ idNotificacion: 'SELCRIS', reporte: '7' });
  await take({ idNotificacion: 'PAGOCHEQM', reporte: '9' });
  expect(await reporte.read('7')).toEqual(claim);
  expect(await entries()).toEqual([]);
  expect(opened).toEqual(['/menu/tabs', 'notice PAGOCHEQM']);
  expect(await store.getItem(pendingNotice('9'))).toBe('PAGOCHEQM');
});

it.each([
  ['no list', { title: 'Old' }, []],
  ['a bad entry', [null, { title: 7 }], ['7']],
])('a message is handled although the stored ones hold %s', async (_, stored, kept) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  await store.setItem(storedKey('notificaciones', anything), stored);
  await take({ idNotificacion: 'ARRAJU', ...toClaim });
  expect((await entries()).map(([title]) => title)).toEqual([
    'Reporte de colisión activo',
    ...kept,
  ]);
  expect(opened).toEqual(['/llegada-ajustador?7']);
});

it('only a tapped message changes what the card says of the repair', async () => {
  const message = { idNotificacion: 'PAGOTRANS', ...toClaim, mensaje: 'Pagado' };
  const repair = () => state.$getActiveReports.value[0].mensajeReparacion;
  await take(message);
  expect(repair()).toBe('Old');
  await take(message, true);
  expect(repair()).toBe('Pagado');
});

it('messages that come together all leave their mark, the last one on top', async () => {
  await reporte.updatePartialReport({ ...claim, numReport: '7' }, '7');
  for (const idNotificacion of ['AAJU', 'SAJU', 'ARRAJU']) {
    push.received$.next({ idNotificacion, ...toClaim, ajustador: '5' });
  }
  await service['queue'];
  expect(await reporte.read('7')).toMatchObject({ paso: 6, claveAjustador: '5' });
  expect((await entries()).map(([, body]) => body)).toEqual([
    'Tu ajustador llegó',
    'Se asignó al ajustador',
  ]);
  expect(opened.at(-1)).toBe('/llegada-ajustador?7');
});

it.each(['home', 'welcome', 'update'] as const)(
  'a message that started the app waits for the first screen: %s',
  async (first) => {
    const entrance = TestBed.inject(Entrance);
    entrance.state.next(undefined);
    const taken = take({ idNotificacion: 'ARRAJU', ...toClaim }, true);
    await reporte.read('7');
    expect(opened).toEqual([]);
    entrance.state.next(first);
    await taken;
    expect(opened).toEqual(first === 'home' ? ['/llegada-ajustador?7'] : []);
  },
);

it.each([
  ['1', { poliza: '2', inciso: '1' }],
  [undefined, undefined],
])('a due receipt of vehicle %s leaves the car of an open flow alone', async (inciso, shown) => {
  const policies = TestBed.inject(LinkedPolicies);
  policies.receiptsOf.set({ poliza: '3', inciso: '1' });
  policies.select({ poliza: '1', inciso: '1' });
  await take({ idNotificacion: 'RECVEN', poliza: '2', inciso });
  expect(policies.receiptsOf()).toEqual(shown);
  expect(state.selectedPolicy()).toMatchObject({ poliza: '1' });
});

describe('after a tapped message', () => {
  const assigned = { idNotificacion: 'AAJU', ...toClaim, ...helper };
  const listed = (fields: object) => ({
    codigo: '1',
    respuesta: [{ reporte: '7', causa: '27 COLISION', ajuste: false, ...fields }],
  });
  const attended = { claveAjustador: '5', fechaTerminoAjuste: '17/05/2024' };

  it('the claim is shown as it stands by now, not as at the start of the app', async () => {
    answer.mockResolvedValueOnce(listed({})).mockResolvedValueOnce(listed(attended));
    reporte.askAhead();
    await take(assigned, true);
    const mensaje = 'TAB1_MESSAGES.WE_ATTENDED_YOUR_REPORT';
    await vi.waitFor(async () => expect(await reporte.read('7')).toMatchObject({ mensaje }));
  });

  it('no list that is older undoes it', async () => {
    let reply!: (older: unknown) => void;
    answer
      .mockReturnValueOnce(new Promise((resolve) => (reply = resolve)))
      .mockReturnValueOnce(new Promise(() => undefined));
    const refresh = reporte.findActiveReports();
    await take(assigned, true);
    reply(listed({ vehiculo: 'SEDAN' }));
    await refresh;
    await vi.waitFor(() => expect(state.$getActiveReports.value[0].vehiculo).toBe('SEDAN'));
    expect(await reporte.read('7')).toMatchObject({ paso: 4, ...onTheWay });
    expect(state.$getActiveReports.value[0].mensaje).toContain('Tu ajustador en camino');
  });
});

it('a tapped message about a claim of the person before opens nothing', async () => {
  answer.mockResolvedValue({ codigo: '1', respuesta: [{ reporte: '9', causa: '27' }] });
  for (const reporte of ['8', '9']) await take({ idNotificacion: 'ACBACK', reporte }, true);
  await vi.waitFor(() => expect(opened).toEqual(['total loss 9']));
});

it("empties the phone's list of messages when the person changes", async () => {
  await TestBed.inject(Session).signIn('5510000002', 'device');
  expect(push.clear).toHaveBeenCalled();
});

describe('the push token', () => {
  const put = 'PUT actualiza/token/telefono/';
  const post = 'POST actualiza/token/';
  it.each([
    ['first', null, [put, put]],
    ['the same', 'T', [put]],
    ['another', 'S', [put, post, put]],
    ['after a refusal', NO_PUSH_TOKEN, [put, post, put]],
  ])('%s', async (_, before, expected) => {
    if (before) await store.setItem(PUSH_TOKEN, before);
    await store.setItem(PHONE, '5510000001');
    push.token$.next('T');
    await vi.waitFor(() => expect(requests.map(([request]) => request)).toEqual(expected));
    expect(requests[0][1]).toEqual({ telefono: '5510000001', token: 'T' });
    await vi.waitFor(async () => expect(await store.getItem(PUSH_TOKEN)).toBe('T'));
  });

  it('is asked for again while the insurer has not got it', async () => {
    await store.setItem(PUSH_TOKEN, 'S');
    answer.mockRejectedValue(new Error('down'));
    vi.spyOn(console, 'warn').mockReturnValue();
    push.token$.next('T');
    await vi.waitFor(() => expect(requests).toHaveLength(3));
    expect(await store.getItem(PUSH_TOKEN)).toBe('S');
  });

  it('is none when the user wants no messages', async () => {
    push.allowed.mockResolvedValueOnce(false);
    await service.requestPermision();
    expect(await store.getItem(PUSH_TOKEN)).toBe(NO_PUSH_TOKEN);
    expect(push.register).not.toHaveBeenCalled();
    expect(requests).toEqual([]);
  });
});
