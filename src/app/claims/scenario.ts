import { OpenClaimEntry } from '../core/backend/colision.service';
import { GruaInfo } from '../core/backend/grua.service';
import { ActiveReportRecord, causeName } from './claim';
import { isRoadside, roadsideState, Say } from './roadside';

/** Whose record it is: the home's, or the one that the service writes for the report list. */
export type Variant = 'service' | 'home';

const COLLISION = '27 COLISION';
const GLASS = '17 ROTURA DE CRISTALES';
const FLOOD = '09 INUNDACION';
const HAIL = '05 HURACAN Y GRANIZO';
const PARTIAL_THEFT = '34 ROBO PARCIAL';
const TOTAL_THEFT = '01 ROBO TOTAL';

const PLATES = ' (PENDIENTE) PLACAS';
const DATE = '(PENDIENTE) Fecha en que se levantó';

type Rule = readonly [when: unknown, then: ActiveReportRecord];

/**
 * What the server's flags say of a claim, as its record: the step, the screen that resumes it and the texts. The only
 * place that knows. Fields that the server sends null, false or not at all differ here.
 */
export function scenario(
  entry: OpenClaimEntry,
  variant: Variant,
  provider: Pick<GruaInfo, 'status'> | null | undefined,
  say: Say,
): ActiveReportRecord {
  const { ajuste, claveAjustador, seguir, causa } = entry;
  const home = variant === 'home';
  const base: ActiveReportRecord = {
    poliza: entry.poliza,
    inciso: entry.inciso,
    numReport: entry.reporte,
    latitud: '',
    longitud: '',
    nameCond: '',
    tipoReporte: causeName(causa),
    paso: 1,
    urlPage: '',
    pantalla: '',
    tituloMapa: '',
    expressColition: '',
    fechaLevantamientoReporte: entry.fechaReporte,
    fechaTerminoAjuste: null,
    tituloSeguir: `Reporte de ${causa}`,
    ...(home && { mensaje: '' }),
  };
  const asked = isRoadside(entry) && (home || !(ajuste || claveAjustador || seguir));
  const roadside = asked ? roadsideState(entry, provider, variant, say) : undefined;
  // The home says nothing more of a roadside claim.
  const found = home && asked ? [] : rules({ ...entry, ...roadside }, home, say);
  return Object.assign(base, roadside, ...found.map(([when, then]) => when && then));
}

/** All rules that match apply, the later one wins. */
function rules(entry: OpenClaimEntry, home: boolean, say: Say): Rule[] {
  const { ajuste, ajusteExpress, asignado, causa, cita, claveAjustador, seguir } = entry;
  const { escenarioRobo, fechaTerminoAjuste, pt, robo } = entry;
  const text = (key: string) => say(`TAB1_MESSAGES.${key}`);
  /** What differs between the two variants. */
  const pick = <T>(service: T, atHome: T) => (home ? atHome : service);

  const collision = [COLLISION, GLASS, FLOOD, HAIL].includes(causa);
  const partialTheft = causa === PARTIAL_THEFT;
  const totalTheft = causa === TOTAL_THEFT;
  const attended = ajuste === true && claveAjustador !== null;
  const open = fechaTerminoAjuste === null;

  const searching: ActiveReportRecord = {
    paso: 2,
    urlPage: '/seguir-ajustador',
    pantalla: 'seguir ajustador',
    tituloMapa: 'Sigue tu ajustador',
    expressColition: '2',
  };
  const adjuster: ActiveReportRecord = {
    claveAjustador,
    nombreAjustador: asignado,
    monitor: 'DEX',
    esAjustador: undefined,
    tiempoEstimadoArribo: '',
    expressColition: '2',
    placas: PLATES,
  };
  const onTheWay: ActiveReportRecord = {
    ...adjuster,
    idNotificacion: 'AAJU',
    tipoMapa: 'ajustador',
    paso: 5,
    pantalla: 'conectando ajustador',
    urlPage: '/seguir-ajustador',
  };
  const arrived: ActiveReportRecord = {
    ...adjuster,
    idNotificacion: 'ARRAJU',
    tipoMapa: '',
    paso: 6,
    pantalla: 'llegada Ajustador',
    urlPage: '/llegada-ajustador',
  };
  const thereTexts = {
    mensaje: pick(
      text('YOUR_ADJUSTER_ARRIVED_LOCATION'),
      'Tu ajustador ha llegado a la ubicación del siniestro',
    ),
    mensajeNotificacion: pick(text('YOUR_ADJUSTER_ARRIVED'), 'Tu ajustador llegó'),
  };
  const express: ActiveReportRecord = {
    paso: 2,
    pantalla: 'ajuste express',
    urlPage: '/seguir-asistencia',
    mensaje: text('ATTENDING_YOUR_REPORT'),
    expressColition: '1',
  };
  const both = (mensaje: string) => ({ mensaje, mensajeNotificacion: mensaje });
  const theft = { tipoReporte: 'robo', tituloSeguir: 'Reporte de robo' };

  return [
    // Searching for an adjuster. Two causes match whatever the flags say, which two differs.
    [
      (ajuste === false && causa === COLLISION) ||
        [FLOOD, pick(GLASS, HAIL)].includes(causa) ||
        (causa === pick(HAIL, GLASS) && claveAjustador === null),
      {
        ...searching,
        tipoReporte: 'colision',
        fechaLevantamientoReporte: DATE,
        tituloSeguir: 'Reporte de colisión',
        mensaje: text('LOOKING_FOR_NEAREST_ADJUSTER'),
      },
    ],
    // The adjuster is there, whatever happened.
    [
      home &&
        ajuste &&
        claveAjustador &&
        entry.fechaReporte &&
        !(ajusteExpress || cita || fechaTerminoAjuste || entry.juridico || pt || seguir),
      { mensaje: text('YOUR_ADJUSTER_ARRIVED_LOCATION'), escenario: 22 },
    ],
    // Partial theft: searching, on the way, there, attended.
    [
      partialTheft && ajuste === false && claveAjustador === null && seguir === false,
      {
        ...searching,
        tipoReporte: 'colision',
        fechaLevantamientoReporte: '',
        tituloSeguir: 'Robo parcial',
        mensaje: text('LOOKING_FOR_NEAREST_ADJUSTER'),
      },
    ],
    [
      partialTheft && attended && seguir === true && open,
      {
        ...onTheWay,
        ...theft,
        tituloMapa: 'Sigue tu ajustador',
        placas: '',
        ...both(pick(text('YOUR_ADJUSTER_ON_WAY'), 'Tu ajustador está en camino')),
      },
    ],
    [
      home &&
        partialTheft &&
        attended &&
        escenarioRobo === '0' &&
        robo === true &&
        seguir === false &&
        open,
      {
        ...arrived,
        placas: '',
        mensaje: text('YOUR_ADJUSTER_ARRIVED'),
        mensajeNotificacion: 'Tu ajustador llegó',
      },
    ],
    [
      home && partialTheft && claveAjustador && robo && fechaTerminoAjuste && !ajuste && !seguir,
      { mensaje: text('WE_ATTENDED_YOUR_REPORT'), escenario: 'finalizado' },
    ],
    // Collision, glass, flood and hail: on the way, there, attended.
    [
      collision && attended && pick(seguir === true, !!seguir),
      {
        ...onTheWay,
        tituloSeguir: 'Reporte de colisión',
        mensaje: text('YOUR_ADJUSTER_ON_WAY_TO_LOCATION'),
        mensajeNotificacion: pick(text('ADJUSTER_ASSIGNED'), 'Se asignó al ajustador'),
      },
    ],
    [collision && attended && !seguir, { ...arrived, ...thereTexts }],
    [
      collision && ajuste === false && claveAjustador !== null && fechaTerminoAjuste !== null,
      {
        ...arrived,
        mensaje: text(home && pt ? 'START_TOTAL_LOSS_PROCESS' : 'WE_ATTENDED_YOUR_REPORT'),
        mensajeNotificacion: text('WE_ATTENDED_YOUR_REPORT'),
      },
    ],
    // Express adjustment and appointments, whatever happened.
    [ajusteExpress === true && open, express],
    [
      ajuste === false && asignado === null && cita === true && open,
      {
        paso: null,
        pantalla: 'Cita agendada',
        urlPage: '/seguir-asistencia',
        mensaje: text('YOUR_APPOINTMENT_SCHEDULED'),
        expressColition: '2',
        cita: true,
      },
    ],
    [
      ajuste === true && ajusteExpress === true && asignado != null && cita === true && open,
      { ...express, cita: true },
    ],
    // Total theft: searching, on the way, there, located.
    [
      totalTheft && ajuste === false && claveAjustador === null && robo === true,
      {
        ...searching,
        ...theft,
        fechaLevantamientoReporte: DATE,
        mensaje: text('LOOKING_FOR_YOUR_ADJUSTER'),
        mensajeNotificacion: pick(
          text('LOOKING_FOR_YOUR_ADJUSTER'),
          'Estamos buscando a tu ajustador',
        ),
      },
    ],
    [
      totalTheft && attended && seguir === true && pick(true, open),
      {
        ...onTheWay,
        ...theft,
        tituloMapa: 'Sigue tu ajustador',
        ...both(text('YOUR_ADJUSTER_ON_WAY')),
      },
    ],
    [
      totalTheft && attended && escenarioRobo === '' && robo && !seguir,
      { ...arrived, ...thereTexts },
    ],
    [
      totalTheft && escenarioRobo === '3',
      {
        pantalla: 'robo total',
        claveAjustador,
        nombreAjustador: asignado,
        placas: PLATES,
        urlPage: '/robo-localizado',
        escenarioRobo,
        ...both(text('TOTAL_THEFT')),
      },
    ],
    [
      !home && pt && escenarioRobo === '',
      both(entry.mensaje || say('TOTAL_LOST_ADVICE.START_LOSS_PROCESS')),
    ],
    [
      totalTheft && escenarioRobo === '7',
      { pantalla: 'Traslado', urlPage: '/no-info-report', ...both(text('VEHICLE_LOCATED')) },
    ],
    [
      home && totalTheft && escenarioRobo === '1',
      { pantalla: 'No localizado', urlPage: '', ...both(text('TOTAL_THEFT')) },
    ],
    // Roadside help that is over.
    [
      !home && isRoadside(entry) && !ajuste && !seguir && fechaTerminoAjuste,
      { ...both(text('WE_ATTENDED_YOUR_REPORT')), escenario: 'finalizado' },
    ],
  ];
}
