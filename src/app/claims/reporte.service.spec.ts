import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OpenClaimEntry } from '../core/backend/colision.service';
import { replying } from '../core/backend/fake-insurer.testing';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { ActiveReportRecord } from './claim';
import { ReporteService } from './reporte.service';
import { statusOf } from './status-text';

const searching = {
  poliza: '1',
  inciso: '1',
  causa: '27 COLISION',
  ajuste: false,
  seguir: false,
  asignado: null,
  claveAjustador: null,
  fechaTerminoAjuste: null,
  fechaReporte: '01/02/2026',
};
const tow = { ...searching, causa: '51 ASISTENCIA VIAL', descripcionTipoAV: 'GRUA' };

let claims: (Partial<OpenClaimEntry> & { reporte: string })[] | null;
const backEnd = {
  getCommonBase: vi.fn(async () => ({ codigo: '1', respuesta: claims })),
  getConsultSinesterOpen: vi.fn(),
  getGruaInfo: vi.fn(),
};
let reporte: ReporteService;
let state: DataBeahaviorService;

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      replying(({ url }) => {
        if (url.includes('tronco-comun')) return backEnd.getCommonBase();
        return url.includes('consultaAV')
          ? backEnd.getGruaInfo()
          : backEnd.getConsultSinesterOpen();
      }),
    ],
  });
  reporte = TestBed.inject(ReporteService);
  state = TestBed.inject(DataBeahaviorService);
});

const cards = () => state.$getActiveReports.value.map(({ reporte, mensaje }) => [reporte, mensaje]);
const NEAREST = 'TAB1_MESSAGES.LOOKING_FOR_NEAREST_ADJUSTER';

describe('a claim', () => {
  it('keeps what everybody wrote, whoever waits', async () => {
    void reporte.updatePartialReport(
      { numReport: '1', paso: 1, urlPage: '/robo', claveAjustador: '7' },
      '1',
    );
    void reporte.change('1', { paso: 4 });
    await reporte.change('1', { claveAjustador: undefined, placas: 'ABC' });
    expect(await reporte.read('1')).toMatchObject({ paso: 4, urlPage: '/robo', placas: 'ABC' });
  });

  it('is not born by a change', async () => {
    expect(await reporte.change('1', { paso: 4 })).toBeNull();
    expect(await TestBed.inject(SecureStorageService).keys()).toEqual([]);
  });

  it('is followed by the screens that watch it, which may turn to another claim', async () => {
    const number = signal('1');
    const record = reporte.watch(number);
    expect(record()).toBeUndefined();
    await reporte.updatePartialReport({ numReport: '1', paso: 1 }, '1');
    await reporte.updatePartialReport({ numReport: '2', paso: 6 }, '2');
    expect(record()).toMatchObject({ paso: 1 });
    await reporte.change('1', { paso: 2 });
    expect(record()).toMatchObject({ paso: 2 });
    number.set('2');
    record();
    await reporte.read('2');
    expect(record()).toMatchObject({ paso: 6 });
  });

  it('takes nothing from a newer claim of its policy', async () => {
    const respuesta = { reporte: '2', causa: '27 COLISION' };
    backEnd.getConsultSinesterOpen.mockResolvedValue({ codigo: '1', respuesta });
    await reporte.updatePartialReport(
      { numReport: '1', poliza: '7', causa: 'ASISTENCIA VIAL' },
      '1',
    );
    await reporte.addKeysSiniestro('1');
    expect(await reporte.read('1')).toMatchObject({ poliza: '7', causa: 'ASISTENCIA VIAL' });
    await reporte.addReportActive('7', '1', true, '3');
    expect(await reporte.read('3')).toBeNull();
    await reporte.addReportActive('7', '1', true, '2');
    expect(await reporte.read('2')).toMatchObject({ segundaAtencionEnviada: true });
  });

  it('goes on in memory when the store is full', async () => {
    vi.spyOn(console, 'warn').mockReturnValueOnce();
    vi.spyOn(Storage.prototype, 'setItem').mockImplementationOnce(() => {
      throw new Error('full');
    });
    const record = reporte.watch(() => '1');
    record();
    await reporte.updatePartialReport({ numReport: '1', paso: 1 }, '1');
    expect(record()).toMatchObject({ paso: 1 });
  });
});

describe('the open claims', () => {
  it('take the place of those before; closed ones are gone', async () => {
    claims = [
      { reporte: '1', ...searching },
      { reporte: '2', ...searching },
    ];
    await reporte.findActiveReports();
    await vi.waitFor(() =>
      expect(cards()).toEqual([
        ['1', NEAREST],
        ['2', NEAREST],
      ]),
    );
    claims = [{ reporte: '2', ...searching, ajuste: true, claveAjustador: '7', seguir: true }];
    await reporte.findActiveReports();
    expect(cards()).toEqual([['2', NEAREST]]);
    await vi.waitFor(() =>
      expect(cards()).toEqual([['2', 'TAB1_MESSAGES.YOUR_ADJUSTER_ON_WAY_TO_LOCATION']]),
    );
    backEnd.getCommonBase.mockResolvedValueOnce({ codigo: '9999', respuesta: null });
    expect(await reporte.findActiveReports()).toBe(1);
    expect(cards()).toHaveLength(1);
    claims = null;
    await reporte.findActiveReports();
    expect(cards()).toEqual([]);
  });

  it('stay as a later load found them when an earlier reply comes after it', async () => {
    let reply!: (value: { codigo: string; respuesta: null }) => void;
    backEnd.getCommonBase.mockReturnValueOnce(new Promise((resolve) => (reply = resolve)));
    const slow = reporte.findActiveReports();
    claims = [{ reporte: '1', ...searching }];
    expect(await reporte.findActiveReports()).toBe(1);
    await vi.waitFor(() => expect(cards()).toEqual([['1', NEAREST]]));
    reply({ codigo: '1', respuesta: null });
    await slow;
    expect(cards()).toEqual([['1', NEAREST]]);
  });

  it('show a tow truck as last known until the dispatch answers, also when it never does', async () => {
    let fail!: (error: Error) => void;
    backEnd.getGruaInfo.mockReturnValueOnce(new Promise((_, reject) => (fail = reject)));
    await reporte.updatePartialReport({ numReport: '1', mensaje: 'Tu grúa en camino' }, '1');
    claims = [{ reporte: '1', ...tow }];
    await reporte.findActiveReports();
    await vi.waitFor(() => expect(cards()).toEqual([['1', 'Tu grúa en camino']]));
    fail(new Error('no answer'));
    await vi.waitFor(() =>
      expect(state.$getActiveReports.value[0]).toMatchObject({ tipo: 'grua', gruaInfo: null }),
    );
    expect(cards()).toEqual([['1', 'Tu grúa en camino']]);
  });

  it('do not take a tow truck back when the dispatch fails later', async () => {
    const ON_WAY = 'TAB1_MESSAGES.YOUR_PROVIDER_ON_WAY';
    backEnd.getGruaInfo.mockResolvedValueOnce({ codigo: '1', respuesta: { status: 'ASIGNADO' } });
    claims = [{ reporte: '1', ...tow }];
    await reporte.findActiveReports();
    await vi.waitFor(() => expect(cards()).toEqual([['1', ON_WAY]]));
    backEnd.getGruaInfo.mockRejectedValueOnce(new Error('no answer'));
    claims = [{ reporte: '1', ...tow, vehiculo: 'SEDAN' }];
    await reporte.findActiveReports();
    await vi.waitFor(() => expect(state.$getActiveReports.value[0].vehiculo).toBe('SEDAN'));
    expect(cards()).toEqual([['1', ON_WAY]]);
  });

  it('are shown without those that say nothing', async () => {
    claims = [{ reporte: '1' }, null!, { reporte: '2', ...searching }];
    expect(await reporte.findActiveReports()).toBe(1);
    await vi.waitFor(() => expect(cards()).toEqual([['2', NEAREST]]));
  });

  it('do not undo what a message said while their reply was on its way', async () => {
    await reporte.updatePartialReport({ numReport: '1', paso: 2 }, '1');
    claims = [{ reporte: '1', ...searching }];
    backEnd.getCommonBase.mockImplementationOnce(async () => {
      await reporte.change('1', { paso: 4, mensaje: 'Tu ajustador en camino' });
      return { codigo: '1', respuesta: claims };
    });
    await reporte.findActiveReports();
    await vi.waitFor(() => expect(cards()).toEqual([['1', 'Tu ajustador en camino']]));
    expect(await reporte.read('1')).toMatchObject({ paso: 4 });
  });

  it('show their news although the screen just left has stored a position meanwhile', async () => {
    await reporte.updatePartialReport(
      { numReport: '1', paso: 1, mensaje: 'Reporte en progreso' },
      '1',
    );
    claims = [{ reporte: '1', ...searching }];
    backEnd.getCommonBase.mockImplementationOnce(async () => {
      await reporte.change('1', { latitud: '19.4', longitud: '-99.1' });
      return { codigo: '1', respuesta: claims };
    });
    await reporte.findActiveReports();
    await vi.waitFor(() => expect(cards()).toEqual([['1', NEAREST]]));
    expect(await reporte.read('1')).toMatchObject({ paso: 2, latitud: '19.4' });
  });

  it('do not undo a message when a second refresh has begun since', async () => {
    await reporte.updatePartialReport({ numReport: '1', paso: 2 }, '1');
    claims = [{ reporte: '1', ...searching }];
    backEnd.getCommonBase
      .mockImplementationOnce(async () => {
        await reporte.change('1', { paso: 4, mensaje: 'Tu ajustador en camino' });
        void reporte.findActiveReports();
        await reporte.read('1');
        return { codigo: '1', respuesta: claims };
      })
      .mockReturnValueOnce(new Promise(() => undefined));
    await reporte.findActiveReports();
    await vi.waitFor(() => expect(cards()).toEqual([['1', 'Tu ajustador en camino']]));
    expect(await reporte.read('1')).toMatchObject({ paso: 4 });
  });

  it('leave the adjuster whom a message has just named, also when they lag behind it', async () => {
    const named = { claveAjustador: '7', placas: 'ABC', idNotificacion: 'AAJU', paso: 4 };
    await reporte.updatePartialReport({ numReport: '1', ...named }, '1');
    claims = [{ reporte: '1', ...searching }];
    await reporte.findActiveReports();
    await vi.waitFor(() => expect(cards()).toHaveLength(1));
    expect(await reporte.read('1')).toMatchObject(named);
  });

  it('keep the pushed text of a total loss that is also in repair', async () => {
    await reporte.updatePartialReport({ numReport: '1' }, '1');
    await reporte.setTotalLossText('1', 'El pago fue realizado');
    claims = [{ reporte: '1', ...searching, ...lost, reparacion: true }];
    await reporte.findActiveReports();
    await vi.waitFor(() =>
      expect(state.$getActiveReports.value.map(statusOf)).toEqual([
        'TOTAL_LOST_ADVICE.PAYMENT_DONE',
      ]),
    );
  });

  it('change only the state of a tow truck: its follow screens need the rest', async () => {
    const stored = {
      tipoReporte: 'grua',
      tituloSeguir: 'Grúa',
      tituloMapa: 'Sigue tu grúa',
      paso: 4,
      monitor: 'WUNT',
      claveAjustador: '9',
      placas: 'ABC',
      fechaAsignacion: '10:00',
      latitud: '19.4',
      latAjustador: '19.5',
      mensaje: 'Tu grúa en camino',
    };
    await reporte.updatePartialReport({ ...stored, numReport: '1' }, '1');
    backEnd.getGruaInfo.mockResolvedValueOnce({ codigo: '1', respuesta: { status: 'ARRIBO' } });
    claims = [{ reporte: '1', ...tow }];
    await reporte.findActiveReports();
    const state = { escenario: 23, mensaje: 'TAB1_MESSAGES.YOUR_TOW_TRUCK_ARRIVED' };
    const arrived = { ...stored, ...state, paso: 6, urlPage: '/llegada-grua' };
    await vi.waitFor(async () => expect(await reporte.read('1')).toMatchObject(arrived));
  });

  const local = {
    nameCond: 'Ana',
    latitud: '19.4',
    cristales: ['PA'],
    segundaAtencionEnviada: true,
  };
  const photos: ActiveReportRecord = {
    paso: 5,
    urlPage: '/ajuste-expres-fotos' as const,
    mensaje: 'Envía tus fotografías',
  };
  const offer: ActiveReportRecord = { paso: 3, urlPage: '/seguir-ajustador', expressColition: '1' };
  const theftOffer: ActiveReportRecord = { ...offer, expressColition: '4', express: true };
  const adjuster = { ajuste: true, claveAjustador: '7', asignado: 'Eva', seguir: true };
  const phoning = { ...adjuster, seguir: false };
  const lost = { ajuste: false, claveAjustador: '7', fechaTerminoAjuste: '02/02/2026', pt: true };
  // prettier-ignore
  const cases: [string, ActiveReportRecord, Partial<OpenClaimEntry>, ActiveReportRecord][] = [
    ['a step of its own', { ...local, ...photos }, {}, { ...local, ...photos }],
    ['an offer not yet answered', offer, { ajusteExpress: true }, offer],
    ['not against an adjuster', { ...local, ...photos }, adjuster, { ...local, paso: 5, urlPage: '/seguir-ajustador' }],
    ['a step of its own, when an adjuster will telephone', photos, { ...phoning, ajusteExpress: true }, photos],
    ['not against the adjuster who comes after all', photos, { ...adjuster, ajusteExpress: true }, { paso: 2 }],
    ['not after the end', photos, { ...phoning, ajusteExpress: true, fechaTerminoAjuste: '02/02/2026' }, { paso: 6 }],
    ['not a step that the server knows', { paso: 4, urlPage: '/seguir-ajustador' }, {}, { paso: 2 }],
    ['the express adjustment offered for a theft', theftOffer, { causa: '01 ROBO TOTAL', ajusteExpress: true }, theftOffer],
    ['where its adjuster is', { claveAjustador: '7', latAjustador: '19.4' }, adjuster, { latAjustador: '19.4' }],
    ['the plates of its adjuster', { claveAjustador: '7', placas: 'ABC-12' }, adjuster, { placas: 'ABC-12' }],
    ['not the text in place of plates', { claveAjustador: '7', placas: ' (PENDIENTE) PLACAS' }, adjuster, { placas: '' }],
    ['not those of another', { claveAjustador: '8', placas: 'ABC-12' }, adjuster, { placas: '' }],
    ['the text of a total loss', { textoPT: 'El pago fue realizado' }, lost, { mensaje: 'El pago fue realizado' }],
  ];
  it.each(cases)(
    'leave the claim what only the phone knows: %s',
    async (_, stored, fields, expected) => {
      await reporte.updatePartialReport({ ...stored, numReport: '1' }, '1');
      claims = [{ reporte: '1', ...searching, ...fields }];
      await reporte.findActiveReports();
      const mapped = { ...expected, numReport: '1' };
      await vi.waitFor(async () => expect(await reporte.read('1')).toMatchObject(mapped));
    },
  );
});
