import es from '../../assets/i18n/es.json';
import { OpenClaimEntry } from '../core/backend/colision.service';
import { GruaInfo } from '../core/backend/grua.service';
import { ActiveReportRecord } from './claim';
import { scenario } from './scenario';

/** Answers with the key's own name, when there is a text for it. */
function translate(key: string): string {
  const [group, name] = key.split('.');
  expect(es).toHaveProperty([group, name]);
  return name;
}
const entry = (fields: Partial<OpenClaimEntry>) =>
  ({
    reporte: '04260000001',
    poliza: '0000000001',
    inciso: '0001',
    causa: '27 COLISION',
    ajuste: false,
    ajusteExpress: false,
    asignado: null,
    claveAjustador: null,
    seguir: false,
    cita: false,
    fechaReporte: '01/02/2026',
    fechaTerminoAjuste: null,
    juridico: false,
    pt: false,
    robo: false,
    reparacion: false,
    escenarioRobo: '',
    descripcionTipoAV: null,
    ...fields,
  }) as OpenClaimEntry;

const assigned = { ajuste: true, claveAjustador: '20001', asignado: 'ANA RUIZ' };
const onTheWay = { ...assigned, seguir: true };
const ended = { ...assigned, ajuste: false, fechaTerminoAjuste: '02/02/2026' };
const endedAlone = { fechaTerminoAjuste: '02/02/2026' };
const causa = {
  glass: { causa: '17 ROTURA DE CRISTALES' },
  flood: { causa: '09 INUNDACION' },
  hail: { causa: '05 HURACAN Y GRANIZO' },
  partial: { causa: '34 ROBO PARCIAL', robo: true, escenarioRobo: '0' },
  theft: { causa: '01 ROBO TOTAL', robo: true },
  other: { causa: '40 DANOS MATERIALES' },
};

const FOLLOW = '/seguir-ajustador';
const ARRIVAL = '/llegada-ajustador';
const NEAREST = 'LOOKING_FOR_NEAREST_ADJUSTER';
const THERE = 'Tu ajustador ha llegado a la ubicación del siniestro';
type Result = [paso: number | null, urlPage: string, mensaje: string | undefined];

describe('the scenario of a claim', () => {
  const searching: Result = [2, FOLLOW, NEAREST];
  const arrived: Result = [6, ARRIVAL, THERE];
  const base: Result = [1, '', ''];
  const attended: Result = [null, '/seguir-asistencia', 'WE_ATTENDED_YOUR_REPORT'];

  // prettier-ignore
  it.each<[string, Partial<OpenClaimEntry>, Result]>([
    ['on the way', onTheWay, [5, FOLLOW, 'YOUR_ADJUSTER_ON_WAY_TO_LOCATION']],
    ['arrived', assigned, arrived],
    ['attended', ended, [6, ARRIVAL, 'WE_ATTENDED_YOUR_REPORT']],
    ['attended without an adjuster', endedAlone, attended],
    ['glass, attended without an adjuster', { ...causa.glass, ...endedAlone }, attended],
    ['theft, attended without an adjuster', { ...causa.theft, ...endedAlone }, attended],
    ['partial theft, attended without an adjuster', { ...causa.partial, ...endedAlone }, attended],
    ['theft not located, without an adjuster', { ...causa.theft, ...endedAlone, escenarioRobo: '1' }, [2, '', 'TOTAL_THEFT']],
    ['total loss', { ...ended, pt: true }, [6, ARRIVAL, 'START_TOTAL_LOSS_PROCESS']],
    ['total loss with a text', { ...ended, pt: true, mensaje: 'En revisión' }, [6, ARRIVAL, 'En revisión']],
    ['express', { ...assigned, ajusteExpress: true }, [2, '/seguir-asistencia', 'ATTENDING_YOUR_REPORT']],
    ['appointment', { cita: true }, [null, '/seguir-asistencia', 'YOUR_APPOINTMENT_SCHEDULED']],
    ['searching', {}, searching],
    ['not false, but absent', { ajuste: undefined }, base],
    ['glass with a key', { ...causa.glass, claveAjustador: '1' }, base],
    ['hail with a key', { ...causa.hail, claveAjustador: '1' }, searching],
    ['flood with a key', { ...causa.flood, claveAjustador: '1' }, searching],
    ['theft, total loss, without an adjuster', { ...causa.theft, ...endedAlone, robo: false, pt: true }, [1, '', 'START_TOTAL_LOSS_PROCESS']],
    ['theft, searching', causa.theft, [2, FOLLOW, 'LOOKING_FOR_YOUR_ADJUSTER']],
    ['theft, on the way', { ...causa.theft, ...onTheWay }, [5, FOLLOW, 'YOUR_ADJUSTER_ON_WAY']],
    ['theft, arrived', { ...causa.theft, ...assigned }, arrived],
    ['theft not located', { ...causa.theft, ...ended, escenarioRobo: '1' }, [1, '', 'TOTAL_THEFT']],
    ['theft located', { ...causa.theft, ...ended, escenarioRobo: '3' }, [1, '/robo-localizado', 'TOTAL_THEFT']],
    ['theft in transfer', { ...causa.theft, ...ended, escenarioRobo: '7' }, [1, '/located-car', 'VEHICLE_LOCATED']],
    ['theft in transfer, total loss', { ...causa.theft, ...ended, escenarioRobo: '7', pt: true }, [1, '', 'START_TOTAL_LOSS_PROCESS']],
    ['partial theft, searching', causa.partial, searching],
    ['partial theft, on the way', { ...causa.partial, ...onTheWay }, [5, FOLLOW, 'Tu ajustador está en camino']],
    ['partial theft, arrived', { ...causa.partial, ...assigned }, [6, ARRIVAL, 'YOUR_ADJUSTER_ARRIVED']],
    ['partial theft, attended', { ...causa.partial, ...ended }, attended],
    ['theft, attended', { ...causa.theft, ...ended }, attended],
    ['express, attended by telephone', { ...ended, ajusteExpress: true }, attended],
    ['partial theft, total loss', { ...causa.partial, ...ended, pt: true }, [null, '/seguir-asistencia', 'START_TOTAL_LOSS_PROCESS']],
    ['theft, total loss', { ...causa.theft, escenarioRobo: '2' }, [2, FOLLOW, 'START_TOTAL_LOSS_PROCESS']],
    ['theft, total loss while searched', { ...causa.theft, escenarioRobo: '31' }, [2, FOLLOW, 'START_TOTAL_LOSS_PROCESS']],
    ['any other cause, arrived', { ...causa.other, ...assigned }, [1, '', 'YOUR_ADJUSTER_ARRIVED_LOCATION']],
  ])('%s', (_, fields, expected) => {
    const { paso, urlPage, mensaje } = scenario(entry(fields), undefined, translate);
    expect([paso, urlPage, mensaje]).toEqual(expected);
  });

  it.each(['05 HURACAN Y GRANIZO', '09 INUNDACION', '11 VOLCADURA'])(
    '%s goes as a collision',
    (causa) => {
      for (const state of [{}, onTheWay, assigned, ended, { ajuste: undefined }]) {
        const record = (fields: object) =>
          scenario(entry({ ...state, ...fields }), null, translate);
        const { tituloSeguir } = record({ causa });
        expect(record({ causa })).toEqual({ ...record({}), tituloSeguir });
      }
    },
  );

  it('names the adjuster, and keeps the texts that later rules leave alone', () => {
    expect(scenario(entry(onTheWay), undefined, translate)).toMatchObject({
      claveAjustador: '20001',
      nombreAjustador: 'ANA RUIZ',
      placas: '',
      idNotificacion: 'AAJU',
      monitor: 'DEX',
      mensajeNotificacion: 'Se asignó al ajustador',
      tipoReporte: ' COLISION',
      tituloSeguir: 'Reporte de colisión',
      expressColition: '2',
      fechaTerminoAjuste: null,
    });
    const expressOnTheWay = entry({ ...onTheWay, ajusteExpress: true });
    expect(scenario(expressOnTheWay, undefined, translate)).toMatchObject({
      paso: 2,
      expressColition: '1',
      nombreAjustador: 'ANA RUIZ',
    });
  });
});

describe('the state of a roadside claim', () => {
  const roadside = { causa: '51 ASISTENCIA VIAL', descripcionTipoAV: 'GRUA' };
  const look = (fields: object, status: Partial<GruaInfo>, stored?: ActiveReportRecord) =>
    scenario(entry({ ...roadside, ...fields }), status, translate, stored);

  // prettier-ignore
  it.each<[string, unknown, string, ActiveReportRecord]>([
    ['PENDIENDE ASIGNAR', 13, 'LOOKING_FOR_PROVIDER', { paso: 3, urlPage: '/seguir-asistencia' }],
    ['PENDIENTE', 13, 'LOOKING_FOR_PROVIDER', { paso: 3 }],
    ['PENDIENDE CONFIRMAR', 13, 'LOOKING_FOR_PROVIDER', { paso: 3 }],
    ['PENDIENTE ARRIBO', 14, 'YOUR_PROVIDER_ON_WAY', { paso: 5, urlPage: '/sinmapa-grua' }],
    ['ASIGNADO', 14, 'YOUR_PROVIDER_ON_WAY', { paso: 5 }],
    ['PENDIENTE TERMINO', 23, 'YOUR_TOW_TRUCK_ARRIVED', { paso: 6, urlPage: '/llegada-grua' }],
    ['ARRIBO', 23, 'YOUR_TOW_TRUCK_ARRIVED', { paso: 6 }],
    ['CITA', 25, 'YOUR_APPOINTMENT_SCHEDULED', { paso: null, cita: true }],
    ['CERRADO', 'finalizado', 'WE_ATTENDED_YOUR_REPORT', { paso: null, urlPage: '/seguir-asistencia' }],
    ['NO ATENCION', 26, 'NOBODY_CAME', { paso: null }],
    ['CANCELADO', 27, 'REQUEST_CANCELLED', { paso: null }],
  ])('%s', (status, escenario, mensaje, step) => {
    expect(look({}, { status })).toMatchObject({ escenario, mensaje, ...step });
  });

  it.each<[string, object, unknown, string]>([
    ['nobody assigned', {}, 13, 'LOOKING_FOR_PROVIDER'],
    ['followed', onTheWay, 17, 'YOUR_PROVIDER_ON_WAY'],
    ['an adjuster there', assigned, 22, 'YOUR_ADJUSTER_ARRIVED_LOCATION'],
    ['an appointment', { cita: true }, 25, 'YOUR_APPOINTMENT_SCHEDULED'],
    ['ended', ended, 'finalizado', 'WE_ATTENDED_YOUR_REPORT'],
  ])('without a status, by its flags: %s', (_, fields, escenario, mensaje) => {
    expect(look(fields, { status: null })).toMatchObject({ escenario, mensaje });
  });

  it.each<[string, ActiveReportRecord, ActiveReportRecord]>([
    ['PENDIENTE', { paso: 2, urlPage: '/seguir-asistencia' }, { paso: 2 }],
    ['ASIGNADO', { paso: 3 }, { paso: 5, urlPage: '/mapa-grua', claveAjustador: '7' }],
    ['ASIGNADO', { paso: 4, claveAjustador: '44444' }, { paso: 4, claveAjustador: '44444' }],
    ['ASIGNADO', { paso: 6, urlPage: '/llegada-grua' }, { paso: 6, urlPage: '/llegada-grua' }],
    ['ARRIBO', { paso: 5, urlPage: '/mapa-grua' }, { paso: 6, urlPage: '/llegada-grua' }],
    ['CANCELADO', { paso: 5, urlPage: '/mapa-grua' }, { paso: null }],
    ['PENDIENTE', { paso: null }, { paso: 3 }],
  ])('%s never takes a record back: %o', (status, stored, expected) => {
    const position = { latAjus: '19.43', longAjus: '-99.13', nombreAjus: '7' };
    expect(look({}, { status, ...position }, stored)).toMatchObject(expected);
  });

  it('a truck that gives up takes the record back to the search', () => {
    const first = {
      paso: 5,
      escenario: 14,
      urlPage: '/mapa-grua',
      nombreAjustador: 'ANA',
    } as const;
    const { paso, urlPage, nombreAjustador } = look({}, { status: 'PENDIENTE' }, first);
    expect([paso, urlPage, nombreAjustador]).toEqual([3, '/seguir-asistencia', undefined]);
    expect(look({}, { status: null }, first)).toMatchObject(first);
  });

  // prettier-ignore
  it.each<[string, object, unknown, unknown]>([
    ['searching', {}, 'PENDIENTE', 23],
    ['on the way', {}, 'ASIGNADO', 23],
    ['without a status', {}, null, 23],
    ['without a status, followed', onTheWay, null, 23],
    ['an appointment', {}, 'CITA', 25],
    ['finished', {}, 'CERRADO', 'finalizado'],
    ['finished, without a status', ended, null, 'finalizado'],
    ['not attended', {}, 'NO ATENCION', 26],
    ['cancelled', {}, 'CANCELADO', 27],
  ])('an arrival counts before the status that still awaits it, never after an end: %s', (_, fields, status, escenario) => {
    expect(look(fields, { status, arribo: true } as GruaInfo)).toMatchObject({ escenario });
  });

  it('speaks of a tow truck only when one was asked for', () => {
    const fuel = { descripcionTipoAV: 'ENVIO DE GASOLINA' };
    expect(look(fuel, { status: 'ARRIBO' }).mensaje).toBe('YOUR_PROVIDER_ARRIVED');
  });
});
