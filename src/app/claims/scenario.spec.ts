import es from '../../assets/i18n/es.json';
import { OpenClaimEntry } from '../core/backend/colision.service';
import { roadsideState } from './roadside';
import { scenario } from './scenario';

/** Answers with the key's own name, when there is a text for it. */
function translate(key: string): string {
  const [group, name] = key.split('.');
  expect(es).toHaveProperty([group, name]);
  return name;
}
const entry = (fields: Partial<OpenClaimEntry>) =>
  ({
    ...{ reporte: '04260000001', poliza: '0000000001', inciso: '0001', causa: '27 COLISION' },
    ...{ ajuste: false, ajusteExpress: false, asignado: null, claveAjustador: null, seguir: false },
    ...{ cita: false, fechaReporte: '01/02/2026', fechaTerminoAjuste: null, juridico: false },
    ...{ pt: false, robo: false, reparacion: false, escenarioRobo: '', descripcionTipoAV: null },
    ...fields,
  }) as OpenClaimEntry;

const assigned = { ajuste: true, claveAjustador: '20001', asignado: 'ANA RUIZ' };
const onTheWay = { ...assigned, seguir: true };
const ended = { ...assigned, ajuste: false, fechaTerminoAjuste: '02/02/2026' };
const causa = {
  glass: { causa: '17 ROTURA DE CRISTALES' },
  flood: { causa: '09 INUNDACION' },
  hail: { causa: '05 HURACAN Y GRANIZO' },
  partial: { causa: '34 ROBO PARCIAL', robo: true, escenarioRobo: '0' },
  theft: { causa: '01 ROBO TOTAL', robo: true },
  other: { causa: '40 VOLCADURA' },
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

  // prettier-ignore
  it.each<[string, Partial<OpenClaimEntry>, Result]>([
    ['on the way', onTheWay, [5, FOLLOW, 'YOUR_ADJUSTER_ON_WAY_TO_LOCATION']],
    ['arrived', assigned, arrived],
    ['attended', ended, [6, ARRIVAL, 'WE_ATTENDED_YOUR_REPORT']],
    ['total loss', { ...ended, pt: true }, [6, ARRIVAL, 'START_TOTAL_LOSS_PROCESS']],
    ['total loss with a text', { ...ended, pt: true, mensaje: 'En revisión' }, [6, ARRIVAL, 'En revisión']],
    ['express', { ...assigned, ajusteExpress: true }, [2, '/seguir-asistencia', 'ATTENDING_YOUR_REPORT']],
    ['appointment', { cita: true }, [null, '/seguir-asistencia', 'YOUR_APPOINTMENT_SCHEDULED']],
    ['searching', {}, searching],
    ['not false, but absent', { ajuste: undefined }, base],
    ['glass with a key', { ...causa.glass, claveAjustador: '1' }, base],
    ['hail with a key', { ...causa.hail, claveAjustador: '1' }, searching],
    ['flood with a key', { ...causa.flood, claveAjustador: '1' }, searching],
    ['theft, searching', causa.theft, [2, FOLLOW, 'LOOKING_FOR_YOUR_ADJUSTER']],
    ['theft, on the way', { ...causa.theft, ...onTheWay }, [5, FOLLOW, 'YOUR_ADJUSTER_ON_WAY']],
    ['theft, arrived', { ...causa.theft, ...assigned }, arrived],
    ['theft not located', { ...causa.theft, ...ended, escenarioRobo: '1' }, [1, '', 'TOTAL_THEFT']],
    ['theft located', { ...causa.theft, ...ended, escenarioRobo: '3' }, [1, '/robo-localizado', 'TOTAL_THEFT']],
    ['theft in transfer', { ...causa.theft, ...ended, escenarioRobo: '7' }, [1, '/no-info-report', 'VEHICLE_LOCATED']],
    ['partial theft, searching', causa.partial, searching],
    ['partial theft, on the way', { ...causa.partial, ...onTheWay }, [5, FOLLOW, 'Tu ajustador está en camino']],
    ['partial theft, arrived', { ...causa.partial, ...assigned }, [6, ARRIVAL, 'YOUR_ADJUSTER_ARRIVED']],
    ['partial theft, attended', { ...causa.partial, ...ended }, [1, '', 'WE_ATTENDED_YOUR_REPORT']],
    ['any other cause, arrived', { ...causa.other, ...assigned }, [1, '', 'YOUR_ADJUSTER_ARRIVED_LOCATION']],
  ])('%s', (_, fields, expected) => {
    const { paso, urlPage, mensaje } = scenario(entry(fields), undefined, translate);
    expect([paso, urlPage, mensaje]).toEqual(expected);
  });

  it('names the adjuster, and keeps the texts that later rules leave alone', () => {
    expect(scenario(entry(onTheWay), undefined, translate)).toMatchObject({
      ...{ claveAjustador: '20001', nombreAjustador: 'ANA RUIZ', placas: ' (PENDIENTE) PLACAS' },
      ...{ idNotificacion: 'AAJU', monitor: 'DEX', mensajeNotificacion: 'Se asignó al ajustador' },
      ...{ tipoReporte: ' COLISION', tituloSeguir: 'Reporte de colisión', expressColition: '2' },
      fechaTerminoAjuste: null,
    });
    const expressOnTheWay = entry({ ...onTheWay, ajusteExpress: true });
    expect(scenario(expressOnTheWay, undefined, translate)).toMatchObject({
      ...{ paso: 2, expressColition: '1', nombreAjustador: 'ANA RUIZ' },
    });
  });
});

describe('the state of a roadside claim', () => {
  const roadside = { causa: '51 ASISTENCIA VIAL' };
  const look = (fields: object, status: string | null) => {
    const record = scenario(entry({ ...roadside, ...fields }), { status }, translate);
    return [record.escenario, record.mensaje];
  };

  // prettier-ignore
  it.each<[string, record: unknown, card: unknown, recordText: string, cardText: string]>([
    ['PENDIENTE TERMINO', 23, 23, 'YOUR_TOW_TRUCK_ARRIVED', 'YOUR_TOW_ARRIVED'],
    ['ARRIBO', 23, 23, 'YOUR_TOW_TRUCK_ARRIVED', 'YOUR_TOW_ARRIVED'],
    ['PENDIENTE ARRIBO', 14, 14, 'YOUR_PROVIDER_ON_WAY', 'YOUR_TOW_ON_WAY'],
    ['ASIGNADO', 14, 14, 'YOUR_PROVIDER_ON_WAY', 'YOUR_TOW_ON_WAY'],
    ['PENDIENDE ASIGNAR', 13, 13, 'LOOKING_FOR_PROVIDER', 'LOOKING_FOR_PROVIDER'],
    ['PENDIENTE', 13, 13, 'LOOKING_FOR_PROVIDER', 'LOOKING_FOR_PROVIDER'],
    ['PENDIENDE CONFIRMAR', 13, 13, 'LOOKING_FOR_PROVIDER', 'LOOKING_FOR_PROVIDER'],
    ['CITA', 25, 25, 'YOUR_APPOINTMENT_SCHEDULED', 'YOUR_APPOINTMENT_SCHEDULED'],
    ['CERRADO', 'finalizado', 'finalizado', 'WE_ATTENDED_YOUR_REPORT', 'WE_ATTENDED_REPORT'],
    ['NO ATENCION', 'finalizado', 26, 'WE_ATTENDED_YOUR_REPORT', 'WE_ATTENDED_REPORT'],
    ['CANCELADO', 27, 'finalizado', 'WE_ATTENDED_YOUR_REPORT', 'WE_ATTENDED_REPORT'],
  ])('%s', (status, record, card, recordText, cardText) => {
    expect(look({}, status)).toEqual([record, recordText]);
    const shown = roadsideState(entry(roadside), { status }, 'card')!;
    expect([shown.escenario, translate(shown.text)]).toEqual([card, cardText]);
  });

  it.each<[string, object, unknown, string]>([
    ['nobody assigned', {}, 13, 'LOOKING_FOR_PROVIDER'],
    ['followed', onTheWay, 17, 'YOUR_PROVIDER_IS_ON_WAY'],
    ['an adjuster there', assigned, 22, 'YOUR_ADJUSTER_ARRIVED_LOCATION'],
    ['an appointment', { cita: true }, 25, 'YOUR_APPOINTMENT_SCHEDULED'],
    ['ended', ended, 'finalizado', 'WE_ATTENDED_YOUR_REPORT'],
  ])('without a status, by its flags: %s', (_, fields, escenario, text) => {
    expect(look(fields, null)).toEqual([escenario, text]);
  });
});
