import { TestBed } from '@angular/core/testing';
import { AlertsService } from '../core/common/alerts.service';
import { Navigation } from '../core/common/navigation';
import { anything } from '../core/common/shapes';
import { storedKey } from '../core/stores/keys';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { LinkedPolicies } from '../policies/records/linked-policies.service';
import { NoPolicyReports } from '../policies/records/no-policy-reports';
import { draftKey, ReportDraft, ReportDraftService } from './report-draft.service';
import { ReportInProgress } from './report-in-progress';
import { ResumePrompt } from './resume-prompt';

const ask = vi.fn();
const open = vi.fn();
let drafts: ReportDraftService;

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      { provide: AlertsService, useValue: { ask } },
      { provide: Navigation, useValue: { open } },
      {
        provide: LinkedPolicies,
        useValue: { completed: async (row: object) => row, find: () => undefined },
      },
    ],
  });
  drafts = TestBed.inject(ReportDraftService);
});

describe('an unfinished report', () => {
  it('keeps what a later step does not give; an empty text is given', async () => {
    await drafts.saveProgress(' Grua ', '/grua-ubicacion', { poliza: '12', latitudDestino: 19.4 });
    const { id } = (await drafts.get('grua'))!;
    const fields = { step: 2, poliza: '', latitudDestino: undefined };
    await drafts.saveProgress('grua', '/grua-confirmar?reference=a', fields);
    expect(await drafts.get('GRUA')).toMatchObject({
      id,
      type: 'grua',
      route: '/grua-confirmar?reference=a',
      step: 2,
      poliza: '',
      inciso: '',
      latitudDestino: 19.4,
      hasPolicy: true,
    });
    expect(id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
  });

  it('stays until another report of its type leaves its map', async () => {
    const place = { latitudDestino: 19.4 };
    await drafts.saveProgress('grua', '/grua-confirmar', { id: 'a', step: 2, ...place });
    await drafts.saveProgress('grua', '/grua-ubicacion', { id: 'b', step: 1 });
    expect(await drafts.get('grua')).toMatchObject({ id: 'a', step: 2, ...place });
    await drafts.saveProgress('grua', '/grua-confirmar', { id: 'b', step: 2 });
    await drafts.clear('grua', 'a');
    const draft = await drafts.get('grua');
    expect(draft).toMatchObject({ id: 'b' });
    expect(draft).not.toHaveProperty('latitudDestino');
  });

  it('does not stop a report when the store is full', async () => {
    vi.spyOn(console, 'warn').mockReturnValueOnce();
    vi.spyOn(Storage.prototype, 'setItem').mockImplementationOnce(() => {
      throw new Error('full');
    });
    await drafts.saveProgress('colision', '/colision-ubicacion');
  });

  const policy = { poliza: '12', inciso: '1' };
  const request = { poliza: '12', tipoBeneficio: 'GRUA' };
  const placed = { latitudOrigen: 19.4, longitudOrigen: -99.1 };
  const seenLongAgo = { ...placed, placeSeenAt: Date.now() - 601_000 };
  it.each([
    ['colision', '/colision-confirmar?reference=a', policy, placed, undefined],
    ['colision', '/colision-confirmar?reference=a', policy, {}, '/colision-ubicacion'],
    ['grua', '/grua-confirmar', [policy], placed, '/grua-ubicacion'], // it has no destination
    ['colision', '/colision-confirmar', policy, seenLongAgo, '/colision-ubicacion'],
    ['grua', '/grua-fotos', request, {}, undefined],
    ['grua', '/grua-fotos', request, seenLongAgo, '/grua-ubicacion'],
    ['llanta', '/asistencia-ubicacion', policy, {}, undefined],
  ] as const)('of type %s goes on from %s', async (type, route, kept, place, map) => {
    ask.mockResolvedValue('ALERTS.CONTINUE');
    await drafts.saveProgress(type, route, {
      ...policy,
      ...place,
      policyObject: kept as typeof policy,
    });
    expect(await TestBed.inject(ResumePrompt).promptResume(type)).toBe('continue');
    expect(TestBed.inject(ReportInProgress).current).toMatchObject({
      car: policy,
      request: kept === request ? request : undefined,
    });
    const query = type === 'llanta' ? { product: '12' } : undefined;
    expect(open).toHaveBeenLastCalledWith(map ?? route, query);
    expect(await drafts.get(type)).not.toBeNull();
  });

  it('is forgotten only when the user says so, also one stored without its type', async () => {
    ask.mockResolvedValueOnce(undefined).mockResolvedValue('ALERTS.DISCARD');
    const withoutType = { route: '/grua-confirmar' } as ReportDraft;
    await TestBed.inject(SecureStorageService).setItem(draftKey('grua'), withoutType);
    const prompt = TestBed.inject(ResumePrompt);
    expect(await prompt.promptResume('grua')).toBe('none');
    expect(await prompt.promptResume('grua')).toBe('discard');
    expect(await prompt.promptResume('grua')).toBe('none');
  });
});

it('reports without a policy are listed for a day', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-02T10:00:00') });
  const store = TestBed.inject(SecureStorageService);
  const dates = ['01/03/2026 10:00', '01/03/2026 09:59', '2026-03-01T11:00:00', 'ayer', undefined];
  for (const [at, fechaLevantamientoReporte] of dates.entries()) {
    const entry = { reporte: `${at}`, poliza: 'SIN POLIZA', fechaLevantamientoReporte };
    await store.setItem(storedKey(`reporteSinPoliza-${at}`, anything), entry);
  }
  await store.setItem(storedKey('reporteSinPolizaActivo-9', anything), { poliza: '' });
  const reports = TestBed.inject(NoPolicyReports);
  const ofLastWeek = { fechaLevantamientoReporte: '23/02/2026 10:00', tipoReporte: 'Robo parcial' };
  await reports.add({ reporte: '5', poliza: 'SIN POLIZA', ...ofLastWeek });
  const listed = await reports.list();
  expect(listed.map(({ reporte }) => reporte).sort()).toEqual(['0', '2', '3', '4', '5']);
  vi.setSystemTime(new Date('2026-03-03T10:01:00'));
  expect(await reports.list()).not.toContainEqual(expect.objectContaining({ reporte: '5' }));
  expect(await store.keys()).not.toContain('reporteSinPoliza-1');
  expect(await store.keys()).toContain('reporteSinPolizaActivo-9');
});
