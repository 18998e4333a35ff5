import { ActiveReportCard } from '../core/backend/colision.service';
import { reportList } from './report-list';
import { homeDestination, listDestinations, Destination } from './destinations';

const card = (fields: Partial<ActiveReportCard>) =>
  ({
    reporte: '1',
    poliza: '0000000001',
    inciso: '0002',
    causa: ' COLISION',
    reparacion: 2,
    ajuste: false,
    ajusteExpress: false,
    asignado: null,
    claveAjustador: null,
    seguir: false,
    cita: false,
    fechaTerminoAjuste: null,
    juridico: false,
    pt: false,
    robo: false,
    isReparacion: false,
    statusReparacion: null,
    escenarioRobo: '',
    mensaje: 'mensaje',
    ...fields,
  }) as ActiveReportCard;

const assigned = { ajuste: true, claveAjustador: '7', asignado: 'Eva' };
const ended = { ...assigned, ajuste: false, fechaTerminoAjuste: '02/02/2026' };
const endedAlone = { fechaTerminoAjuste: '02/02/2026' };
const theft = { causa: ' ROBO TOTAL', robo: true };
const partial = { causa: ' ROBO PARCIAL', robo: true, escenarioRobo: '0' };
const hail = { causa: ' HURACAN Y GRANIZO' };
const tow = (status?: string) =>
  ({ causa: ' ASISTENCIA VIAL', gruaInfo: status && { status } }) as Partial<ActiveReportCard>;

// prettier-ignore
const cases: [string, Partial<ActiveReportCard>, home: Destination, list: Destination[]][] = [
  ['searching', {}, 'resume', ['resume']],
  ['on the way', { ...assigned, seguir: true }, 'resume', ['resume']],
  ['attended', ended, 'resume', ['detail']],
  ['attended without an adjuster', endedAlone, 'resume', ['detail']],
  ['theft, attended without an adjuster', { ...theft, ...endedAlone }, 'resume', ['detail']],
  ['partial theft, attended without an adjuster', { ...partial, ...endedAlone }, 'resume', ['detail']],
  ['appointment', { cita: true }, 'resume', ['resume']],
  ['total loss', { ...ended, pt: true }, 'totalLoss', ['detail', 'totalLoss']],
  ['in repair', { ...ended, isReparacion: true }, 'repair', ['detail', 'repair']],
  ['repaired', { ...ended, isReparacion: true, statusReparacion: '10' }, 'resume', ['detail']],
  ['in repair, now a total loss', { ...ended, isReparacion: true, reparacion: 1, pt: true }, 'totalLoss', ['detail', 'totalLoss']],
  ['in repair, with a stage', { ...ended, isReparacion: true, reparacion: 1 }, 'repair', ['detail', 'repair']],
  ['theft, searching', theft, 'resume', ['resume']],
  ['theft, not located', { ...theft, ...ended, escenarioRobo: '1' }, 'totalLoss', ['detail', 'totalLoss']],
  ['theft, handed over while searched', { ...theft, escenarioRobo: '31' }, 'totalLoss', ['totalLoss']],
  ['theft, total loss', { ...theft, ...ended, escenarioRobo: '2' }, 'totalLoss', ['detail', 'totalLoss']],
  ['theft, located', { ...theft, ...ended, escenarioRobo: '3' }, 'resume', ['detail', 'resume']],
  ['theft, in transfer', { ...theft, ...ended, escenarioRobo: '7' }, 'resume', ['detail', 'transfer']],
  ['theft, in the workshop', { ...theft, ...ended, escenarioRobo: '7', isReparacion: true }, 'repair', ['detail', 'repair']],
  ['partial theft, arrived', { ...partial, ...assigned }, 'resume', ['resume']],
  ['partial theft, attended', { ...partial, ...ended }, 'resume', ['detail', 'repair']],
  ['partial theft, total loss', { ...partial, ...ended, pt: true }, 'totalLoss', ['detail', 'totalLoss']],
  ['hail, searching', hail, 'resume', ['resume']],
  ['hail, on the way', { ...hail, ...assigned, seguir: true }, 'resume', ['resume']],
  ['hail, arrived', { ...hail, ...assigned }, 'resume', ['resume']],
  ['legal case', { ...ended, juridico: true }, 'resume', ['legal', 'detail']],
  ['roadside', tow('ASIGNADO'), 'roadside', ['roadside']],
  ['roadside, over', tow('CERRADO'), 'roadside', ['detail']],
  ['roadside, nobody came', tow('NO ATENCION'), 'roadside', ['roadside']],
  ['roadside, cancelled', tow('CANCELADO'), 'roadside', ['roadside']],
  ['roadside, nobody answered', tow(undefined), 'roadside', ['roadside']],
];

it.each(cases)('a claim leads on: %s', (_, fields, home, list) => {
  const [listed] = reportList([card(fields)], [], (key) => key);
  expect([homeDestination(card(fields), null), listDestinations(listed)]).toEqual([home, list]);
});

it('a total theft goes on where its record stands, if that is a screen', () => {
  const lost = card({ ...theft, ...ended, escenarioRobo: '2' });
  const record = { tipoReporte: ' ROBO TOTAL' };
  expect(homeDestination(lost, { ...record, urlPage: '/robo-localizado' })).toBe('resume');
  expect(homeDestination(lost, { ...record, urlPage: '' })).toBe('totalLoss');
});

it('the list names the vehicle of the claim, not another one of the same policy', () => {
  const vehicles = [
    { poliza: '1', inciso: '1', alias: 'Van', nombreConductor: 'Eva' },
    { poliza: '1', inciso: '2', alias: 'Coupé', nombreConductor: 'Ana' },
  ];
  const [listed] = reportList([card({})], vehicles, (key) => key);
  expect(listed).toMatchObject({ alias: 'Coupé', conductorNombre: 'Ana', causaParsed: 'COLISION' });
});
