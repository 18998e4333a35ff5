import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { accepted, fakeInsurer } from '../../core/backend/fake-insurer.testing';
import { SelectedPolicy } from '../../core/backend/poliza.service';
import { Refusal } from '../../core/backend/refusal';
import { AlertsService } from '../../core/common/alerts.service';
import { Navigation } from '../../core/common/navigation';
import { ReportDraftService } from '../report-draft.service';
import { ReportInProgress } from '../report-in-progress';
import { ReporteService } from '../reporte.service';
import { ReportRegistration } from './report-registration';

const car = { poliza: '12345', inciso: '1', hasPolicy: true };
const uninsured = { poliza: '', inciso: '', placa: 'ABC123', hasPolicy: false };
const both = ['told', 'opened 2'];

it.for<[string, [string, SelectedPolicy], [string, SelectedPolicy], string[]]>([
  ['the same report', ['colision', car], ['colision', car], ['opened 1']],
  ["another car's", ['colision', car], ['colision', { ...car, inciso: '2' }], both],
  ['another service', ['colision', car], ['grua', car], both],
  ['a total theft after a partial one', ['robo-parcial', car], ['robo-total', car], both],
  [
    'a second car without a policy',
    ['colision', uninsured],
    ['colision', { ...uninsured, placa: 'XYZ789' }],
    both,
  ],
])('%s is sent before the reply to a report', async ([, one, other, expected]) => {
  const seen: string[] = [];
  const replaceAll = (_: string, { report }: { report: string }) => seen.push(`opened ${report}`);
  const { replies, sent } = await fakeInsurer([
    { provide: Navigation, useValue: { replaceAll } },
    { provide: AlertsService, useValue: { toast: () => seen.push('told') } },
  ]);
  replies['guarda-imagenes'] = accepted(null);
  const reports = TestBed.inject(ReportInProgress);
  const cardOf = (claim: string) => [
    { contenido: claim, nombreArchivo: 'Tarjeta', tipoFoto: '', subTipoFoto: '' },
  ];
  const send = (claim: string) =>
    TestBed.inject(ReportRegistration).sendOnce(reports.current, async (sending) => {
      await Promise.resolve(); // the reply
      void sending.sendCardPhoto(claim);
      await sending.follow('/seguir-ajustador', { report: claim });
    });

  reports.begin(...one).cardPhoto = cardOf('1');
  const first = send('1');
  reports.begin(...other);
  await Promise.all([first, send('2')]);
  expect(seen).toEqual(expected);
  expect(sent('reporte/1').map(({ body }) => body)).toEqual([cardOf('1')]);
});

it('a claim that has its number ends neither a new report for the same car nor its draft', async () => {
  const { replies } = await fakeInsurer([
    { provide: Navigation, useValue: { replaceAll: vi.fn() } },
    { provide: AlertsService, useValue: { toast: vi.fn() } },
  ]);
  replies['siniestro-abierto'] = accepted(null);
  const reports = TestBed.inject(ReportInProgress);
  const drafts = TestBed.inject(ReportDraftService);
  const record = { numReport: '1', fechaLevantamientoReporte: '' };
  let finish!: () => void;
  const rest = new Promise<void>((resolve) => (finish = resolve));

  const first = reports.begin('colision', car);
  await reports.saveProgress(first, '/colision-confirmar', 2);
  const sent = TestBed.inject(ReportRegistration).sendOnce(first, async (sending) => {
    await sending.keep({ record });
    await rest;
    await sending.keep({ record });
  });
  await vi.waitFor(async () => expect(await drafts.get('colision')).toBeNull());
  const second = reports.begin('colision', car);
  expect(second).not.toBe(first);
  await reports.saveProgress(second, '/colision-ubicacion', 1);
  finish();
  await sent;
  expect(await drafts.get('colision')).toMatchObject({ id: second.id });
});

const MINUTE = 60_000;
const claim = { reporte: '2', poliza: '0000012345', inciso: '0001', causa: '27 COLISION' };
const earlier = { ...claim, reporte: '1' };
const tow = { ...claim, causa: '15 ASISTENCIA VIAL', descripcionTipoAV: 'GRUA' };

interface Between {
  type?: string;
  failure?: Error;
  wait?: number;
  place?: string;
  leaves?: boolean;
}

it.for<[string, object[], string, Between?]>([
  ['takes over the claim that the lost reply was about', [earlier, claim], '2'],
  ['takes over the tow truck that comes', [claim, { ...tow, reporte: '3' }], '3', { type: 'grua' }],
  ['is sent when only the earlier claim is listed', [earlier], 'sent'],
  ["is sent when another car's claim is new", [{ ...claim, inciso: '0002' }], 'sent'],
  ['is sent when help on the road is new', [tow], 'sent'],
  ['is sent after a refusal', [claim], 'sent', { failure: new Refusal('2', '') }],
  ['is sent after a while: it can be the next accident', [claim], 'sent', { wait: 20 * MINUTE }],
  ['is sent after its page was left', [claim], 'sent', { leaves: true }],
  ['is sent with its new place', [claim], 'sent', { place: 'moved' }],
  ['is sent when the claim has ended', [{ ...claim, fechaTerminoAjuste: '02/02/2026' }], 'sent'],
])('a repeated report %s', async ([, listed, expected, between = {}]) => {
  const { type = 'colision', failure = new Error('lost'), wait = 0, place = '', leaves } = between;
  let page = {};
  const { replies } = await fakeInsurer([
    { provide: Navigation, useValue: { replaceAll: vi.fn() } },
    { provide: Router, useValue: { lastSuccessfulNavigation: () => page } },
  ]);
  replies['tronco-comun'] = accepted([earlier]);
  const claims = TestBed.inject(ReporteService);
  await claims.findActiveReports();
  const report = TestBed.inject(ReportInProgress).begin(type, car);
  let registered: { reporte?: string; wunt?: boolean } = {};
  const send = (reply: Promise<{ reporte: string; wunt?: boolean }>, body: object) =>
    TestBed.inject(ReportRegistration).sendOnce(report, async (sending) => {
      registered = await sending.register(() => reply, body);
    });

  const sent = { place: '', preguntas: { fechaHora: '05/03/2026 10:00' } };
  await expect(send(Promise.reject(failure), sent)).rejects.toThrow();
  replies['tronco-comun'] = accepted(listed);
  replies['consultaAV'] = accepted({ status: 'ASIGNADO' });
  if (leaves) page = {};
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + wait);
  const again = { place, preguntas: { fechaHora: '05/03/2026 10:05' } };
  await send(Promise.resolve({ reporte: 'sent' }), again);
  expect(registered.reporte).toBe(expected);
  expect(!!registered.wunt).toBe(type === 'grua'); // without it, help cannot be cancelled
});

it("a report that was changed after a lost reply does not take over the first one's claim", async () => {
  let page = {};
  const { replies } = await fakeInsurer([
    { provide: Navigation, useValue: { replaceAll: vi.fn() } },
    { provide: Router, useValue: { lastSuccessfulNavigation: () => page } },
  ]);
  replies['tronco-comun'] = accepted([earlier]);
  const claims = TestBed.inject(ReporteService);
  await claims.findActiveReports();
  const report = TestBed.inject(ReportInProgress).begin('colision', car);
  const send = (reply: Promise<{ reporte: string }>, lesionados: boolean) =>
    TestBed.inject(ReportRegistration).sendOnce(report, async (sending) => {
      expect(await sending.register(() => reply, { lesionados })).toEqual({ reporte: 'sent' });
    });
  await expect(send(Promise.reject(new Error('lost')), false)).rejects.toThrow('lost');
  await claims.findActiveReports(); // the insurer is still at work on it
  page = {}; // back from the map
  await expect(send(Promise.reject(new Error('not sent')), true)).rejects.toThrow('not sent');
  replies['tronco-comun'] = accepted([earlier, claim]);
  await send(Promise.resolve({ reporte: 'sent' }), true);
});

it('reports whose replies are lost one after the other each stay one claim', async () => {
  const { replies } = await fakeInsurer([
    { provide: Navigation, useValue: { replaceAll: vi.fn() } },
  ]);
  replies['tronco-comun'] = accepted([]);
  await TestBed.inject(ReporteService).findActiveReports();
  const reports = TestBed.inject(ReportInProgress);
  for (const [type, listed, made] of [
    ['colision', [earlier], '1'],
    ['grua', [earlier, { ...tow, reporte: '2' }], '2'],
  ] as const) {
    const report = reports.begin(type, car);
    const seen: string[] = [];
    const send = (reply: Promise<{ reporte: string }>) =>
      TestBed.inject(ReportRegistration).sendOnce(report, async (sending) => {
        seen.push((await sending.register(() => reply, { type })).reporte);
      });
    await expect(send(Promise.reject(new Error('lost')))).rejects.toThrow();
    replies['tronco-comun'] = accepted(listed);
    await send(Promise.resolve({ reporte: 'sent' }));
    expect(seen).toEqual([made]);
    await TestBed.inject(ReporteService).updatePartialReport({ numReport: made }, made);
  }
});

it('a report that is sent again and again asks for its place once that is old', async () => {
  let now = Date.now();
  const open = vi.fn();
  const alerts = { ask: () => 'ALERTS.SEND_AGAIN', toast: vi.fn(), alertServiceError: vi.fn() };
  await fakeInsurer([
    { provide: Navigation, useValue: { path: '/colision-confirmar', home: vi.fn(), open } },
    { provide: AlertsService, useValue: alerts },
    { provide: Router, useValue: { lastSuccessfulNavigation: () => now } }, // the page has been left
  ]);
  const report = TestBed.inject(ReportInProgress).begin('colision', car);
  const send = vi.fn(async () => {
    vi.spyOn(Date, 'now').mockReturnValue((now += 9 * MINUTE));
    if (send.mock.calls.length < 4) throw new Error('lost');
  });
  await expect(TestBed.inject(ReportRegistration).sendOnce(report, send)).rejects.toThrow();
  await vi.waitFor(() => expect(open).toHaveBeenCalledWith('/colision-ubicacion'));
  expect(send).toHaveBeenCalledTimes(2);
});
