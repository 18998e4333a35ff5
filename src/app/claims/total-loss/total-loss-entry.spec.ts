import { TestBed } from '@angular/core/testing';
import { BackEnd } from '../../core/backend/back-end';
import { ActiveReportCard } from '../../core/backend/colision.service';
import { Navigation } from '../../core/common/navigation';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { ReporteService } from '../reporte.service';
import { TotalLossRecord } from './total-loss-record';
import { ReportsStore } from './reports.store';
import { TotalLossEntry } from './total-loss-entry';
import { OWNER_BODY, OwnerData } from './total-loss-progress';

let file: Partial<TotalLossRecord> | null;
const get = vi.fn(async () => ({ dataCRM: file }));
const nav = { path: '/menu/tabs/tab1', open: vi.fn<(address: string) => void>() };
let entry: TotalLossEntry;

beforeEach(() => {
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      { provide: BackEnd, useValue: { get } },
      { provide: Navigation, useValue: nav },
    ],
  });
  entry = TestBed.inject(TotalLossEntry);
});

const open = { statusCrm: 'E0007' };
const theft = { ...open, tipoPT: 'RT' };
const papers = { statusCrm: 'E0016' };
const approved = { ...papers, statusDescripcion: 'Documentos Digitales Aprobados' };
const started = { proccesStatus: 'started' };

// prettier-ignore
it.each<[string, typeof file, Record<string, string>, step: string | null, screen: string]>([
  ['no file yet', null, {}, null, '/no-info-report'],
  ['open', open, {}, 'initProcess', '/total-lost-advice'],
  ['open, owner given', open, { initialForm: 'completed' }, 'infoBank', '/total-lost-advice'],
  ['open, documents sent', open, { indexStep: 'checkDigital' }, 'checkDigital', '/total-lost-advice'],
  ['documents reviewed', papers, {}, 'checkDigital', '/total-lost-advice'],
  ['documents approved', approved, {}, 'deliverDocs', '/total-lost-advice'],
  ['any other state', { statusCrm: 'E0032' }, {}, 'payConfirm', '/total-lost-advice'],
  ['total theft', theft, {}, 'initProcess', '/total-thief'],
  ['total theft, started', theft, started, 'initProcess', '/total-lost-advice'],
  ['total theft, paid', { ...theft, isRobo: true, isPago: true }, {}, 'initProcess', '/total-lost-advice'],
])('a total loss opens where it stands: %s', async (_, found, progress, step, screen) => {
  file = found;
  Object.assign(localStorage, progress);
  await entry.goTotalLostPage({ reporte: '04260000001', escenarioRobo: '' });
  expect(get.mock.calls.join()).toMatch(/consultareporte\?reporte=04260000001&ejercicio=26,/);
  expect(TestBed.inject(ReportsStore).active()).toEqual(found ?? undefined);
  expect([localStorage['indexStep'] ?? null, ...nav.open.mock.lastCall!]).toEqual([step, screen]);
});

it('a car that is still searched needs no file', async () => {
  await entry.goTotalLostPage({ reporte: '04260000001', escenarioRobo: '1' });
  expect(nav.open).toHaveBeenCalledWith('/finding-vehicle');
  expect(get).not.toHaveBeenCalled();
});

it('a file that comes when the user has gone on leaves the next claim alone', async () => {
  const card = { reporte: '04260000002' } as ActiveReportCard;
  get.mockImplementationOnce(async () => {
    nav.path = '/juridico';
    TestBed.inject(ReportsStore).setActive(card);
    return { dataCRM: open };
  });
  await entry.goTotalLostPage({ reporte: '04260000001' });
  expect(TestBed.inject(ReportsStore).active()).toBe(card);
  expect(nav.open).not.toHaveBeenCalled();
});

it("a second claim does not go on with the first one's steps, nor the first lose them", async () => {
  file = open;
  const reporte = TestBed.inject(ReporteService);
  await reporte.updatePartialReport({ numReport: '04260000001' }, '04260000001');
  await reporte.updatePartialReport({ numReport: '04260000002' }, '04260000002');
  const steps = [];
  for (const report of ['04260000001', '04260000002', '04260000001']) {
    await entry.goTotalLostPage({ reporte: report });
    steps.push(localStorage['indexStep']);
    if (steps.length === 1) localStorage['initialForm'] = 'completed';
  }
  expect(steps).toEqual(['initProcess', 'initProcess', 'infoBank']);
});

it('of a cancelled file that is opened again nothing counts as sent, of another claim all does', async () => {
  const sent = { initialForm: 'completed', doctosForm: 'submited', indexStep: 'checkDigital' };
  const reporte = TestBed.inject(ReporteService);
  const steps = [];
  for (const [report, statusCrm] of [
    ['04260000001', 'E0007'],
    ['04260000002', 'E0007'],
    ['04260000002', 'E0032'],
    ['04260000002', 'E0007'],
    ['04260000001', 'E0007'],
  ]) {
    file = { statusCrm };
    if (!(await reporte.read(report)))
      await reporte.updatePartialReport({ numReport: report }, report);
    await entry.goTotalLostPage({ reporte: report });
    steps.push(`${localStorage['indexStep']} ${localStorage['doctosForm'] ?? 'unsent'}`);
    if (steps.length < 3) Object.assign(localStorage, sent);
  }
  expect(steps).toEqual([
    'initProcess unsent',
    'initProcess unsent',
    'payConfirm unsent',
    'initProcess unsent',
    'checkDigital submited',
  ]);
});

it.each([
  ['this', '00426000000101', 'infoBank'],
  ['another', '00425000000901', 'initProcess'],
])("the earlier app's steps count for %s claim's file", async (_, reporteCompleto, step) => {
  file = open;
  await TestBed.inject(SecureStorageService).setItem(OWNER_BODY, { reporteCompleto } as OwnerData);
  localStorage['initialForm'] = 'completed';
  await entry.goTotalLostPage({ reporte: '04260000001' });
  expect(localStorage['indexStep']).toBe(step);
});
