import { TestBed } from '@angular/core/testing';
import { ActiveReportCard } from '../core/backend/colision.service';
import { GruaInfo, GruaService } from '../core/backend/grua.service';
import { Navigation } from '../core/common/navigation';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { ClaimRouting } from './claim-routing';
import { TheftScenario } from './codes';
import { ReporteService } from './reporte.service';
import { ReportsStore } from './total-loss/reports.store';

const getGruaInfo = vi.fn();
const opened: string[] = [];
const nav = {
  path: '/menu/tabs/tab1',
  open: (address: string, query?: { report: string }) =>
    opened.push(query ? `${address}?report=${query.report}` : address),
};
let routing: ClaimRouting;

beforeEach(() => {
  opened.length = 0;
  nav.path = '/menu/tabs/tab1';
  TestBed.configureTestingModule({
    providers: [
      { provide: GruaService, useValue: { getGruaInfo } },
      { provide: Navigation, useValue: nav },
    ],
  });
  routing = TestBed.inject(ClaimRouting);
});

const card = (fields: object) =>
  ({ reporte: '1', poliza: '1', inciso: '1', reparacion: 2, ...fields }) as ActiveReportCard;
const tow = card({ causa: ' ASISTENCIA VIAL', fechaReporte: '01/02/2026' });
const followed = { ...tow, ajuste: true, claveAjustador: '7', seguir: true };

it.each<[string, ActiveReportCard, string | null, string]>([
  ['the provider counts before the flags', tow, 'ARRIBO', '/grua-llego?report=1'],
  ['without a status the flags count', followed, null, '/ajustador-en-camino?report=1'],
  ['an appointment has a screen', tow, 'CITA', '/seguir-asistencia?report=1'],
  ['what is over has its detail', tow, 'CERRADO', '/detalle-historial?report=1'],
  ['what nobody attended has its news', tow, 'NO ATENCION', '/seguir-asistencia?report=1'],
  ['what was cancelled too', tow, 'CANCELADO', '/seguir-asistencia?report=1'],
])('a roadside claim opens: %s', async (_, claim, status, screen) => {
  getGruaInfo.mockResolvedValue({ status });
  await routing.tapActiveReport(claim);
  expect(opened).toEqual([screen]);
});

it('without an answer a roadside claim opens what its card says', async () => {
  getGruaInfo.mockRejectedValue(new Error('no answer'));
  const gruaInfo = { status: 'ASIGNADO' } as GruaInfo;
  await routing.tapActiveReport({ ...tow, gruaInfo });
  expect(opened).toEqual(['/grua-en-camino?report=1']);
});

it('without an answer an old card does not take a truck off its way', async () => {
  const reporte = TestBed.inject(ReporteService);
  const onTheWay = { escenario: 14, nombreAjustador: 'ANA', urlPage: '/sinmapa-grua' } as const;
  await reporte.updatePartialReport({ numReport: '1', ...onTheWay }, '1');
  getGruaInfo.mockRejectedValue(new Error('no answer'));
  await routing.tapActiveReport({ ...tow, gruaInfo: { status: 'PENDIENTE' } });
  expect(await reporte.read('1')).toMatchObject(onTheWay);
});

it('an answer that comes when the user has gone on opens nothing', async () => {
  getGruaInfo.mockImplementationOnce(async () => {
    nav.path = '/menu/tabs/tab2';
    return { status: 'ASIGNADO' };
  });
  await routing.tapActiveReport(tow);
  expect(opened).toEqual([]);
});

it('a message that comes during the look-up is not undone by its older answer', async () => {
  const reporte = TestBed.inject(ReporteService);
  await reporte.updatePartialReport({ numReport: '1', idNotificacion: 'APROV' }, '1');
  const arrived = { idNotificacion: 'ARRGRUA', mensaje: 'Tu grúa ha llegado a la ubicación' };
  getGruaInfo.mockImplementationOnce(async () => {
    await reporte.change('1', arrived);
    return { status: 'ASIGNADO' };
  });
  await routing.tapActiveReport(tow);
  expect(await reporte.read('1')).toMatchObject(arrived);
  expect(opened).toEqual([]);
});

it('a roadside claim of which nobody knows anything is a failure', async () => {
  getGruaInfo.mockRejectedValue(new Error('no answer'));
  await expect(routing.tapActiveReport(card({ causa: ' ASISTENCIA VIAL' }))).rejects.toThrow();
  expect(opened).toEqual([]);
});

it('a roadside tap leaves the rest of the record alone', async () => {
  const reporte = TestBed.inject(ReporteService);
  await reporte.updatePartialReport({ numReport: '1', tituloSeguir: 'Grúa', paso: 4 }, '1');
  getGruaInfo.mockResolvedValue({ mensaje: 'OK', status: 'ASIGNADO' });
  await routing.tapActiveReport(tow);
  expect(await reporte.read('1')).toMatchObject({
    numReport: '1',
    tituloSeguir: 'Grúa',
    paso: 4,
    escenario: 14,
    mensaje: 'TAB1_MESSAGES.YOUR_PROVIDER_ON_WAY',
  });
});

it.each([
  [
    'where its record stands',
    { urlPage: '/llegada-ajustador' } as const,
    '/llegada-ajustador?report=1',
  ],
  [
    'without a screen there, the follow page',
    { urlPage: '' } as const,
    '/seguir-ajustador?report=1',
  ],
  ['without a record too', undefined, '/seguir-ajustador?report=1'],
])('a claim resumes: %s', async (_, record, screen) => {
  if (record)
    await TestBed.inject(ReporteService).updatePartialReport({ ...record, numReport: '1' }, '1');
  await routing.go('resume', card({ causa: ' COLISION' }));
  expect(opened).toEqual([screen]);
});

it('a repair takes its claim along, with the alias of its vehicle', async () => {
  const state = TestBed.inject(DataBeahaviorService);
  state.savePolicyArray([{ poliza: '0000000001', inciso: '0001', alias: 'Coupé' }]);
  await routing.tapActiveReport(card({ causa: ' COLISION', reparacion: 1 }));
  expect(state.$getItemReport.value).toMatchObject({ reporte: '1', alias: 'Coupé' });
  expect(TestBed.inject(ReportsStore).active()).toMatchObject({ reporte: '1' });
  expect(opened).toEqual(['/reparacion-ingreso']);
});

const theft = card({ causa: ' ROBO TOTAL', escenarioRobo: TheftScenario.waitingForAdjuster });
it.each([
  ['resume', theft, '/buscando-ajustador?report=1'],
  ['transfer', theft, '/located-car'],
  ['detail', card({ ajuste: true }), '/seguir-ajustador?report=1'],
] as const)('the link "%s" of the list has its screen', async (destination, claim, screen) => {
  await routing.go(destination, claim);
  expect(opened).toEqual([screen]);
});
