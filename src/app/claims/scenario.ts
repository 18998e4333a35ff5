import { OpenClaimEntry } from '../core/backend/colision.service';
import { GruaInfo } from '../core/backend/grua.service';
import { ActiveReportRecord } from './claim';
import { attendedAs, Cause, Flag, isAttendedAs, Scenario, TheftScenario } from './codes';
import { roadsideFields } from './flow/provider-status';
import { isRoadside } from './roadside';
import { Translate } from './status-text';

const UNKNOWN_DATE = '(PENDIENTE) Fecha en que se levantó';

interface Rule {
  when: Flag;
  set: ActiveReportRecord;
}

/**
 * The record that the server's flags give for a claim: the step, the screen that resumes it and the texts. The rules tell
 * null, false and a missing field apart.
 */
export function scenario(
  entry: OpenClaimEntry,
  provider: Partial<GruaInfo> | null | undefined,
  translate: Translate,
  stored: ActiveReportRecord | null = null,
): ActiveReportRecord {
  const base: ActiveReportRecord = {
    poliza: entry.poliza,
    inciso: entry.inciso,
    numReport: entry.reporte,
    latitud: '',
    longitud: '',
    nameCond: '',
    tipoReporte: attendedAs(entry.causa),
    paso: 1,
    urlPage: '',
    pantalla: '',
    tituloMapa: '',
    expressColition: '',
    fechaLevantamientoReporte: entry.fechaReporte,
    fechaTerminoAjuste: null,
    tituloSeguir: `Reporte de ${entry.causa}`,
    mensaje: '',
  };
  if (isRoadside(entry)) {
    // The server knows only the state of roadside help; its follow screens need the rest of the stored record.
    const { poliza, inciso } = entry;
    const state = roadsideFields(entry, provider, stored, translate);
    return { ...base, ...stored, poliza, inciso, causa: Cause.roadside, ...state };
  }
  return Object.values(rules(entry, translate))
    .filter(({ when }) => when)
    .reduce((record, { set }) => ({ ...record, ...set }), base);
}

/** Every rule that matches sets its fields, in this order: a later rule wins. */
function rules(entry: OpenClaimEntry, translate: Translate): Record<string, Rule> {
  const { ajuste, ajusteExpress, asignado, cita, claveAjustador, seguir } = entry;
  const { escenarioRobo, fechaTerminoAjuste, pt, robo } = entry;
  const bothTexts = (mensaje: string) => ({ mensaje, mensajeNotificacion: mensaje });

  const isDamage = isAttendedAs(entry, Cause.collision, Cause.glass);
  const isPartialTheft = isAttendedAs(entry, Cause.partialTheft);
  const isTotalTheft = isAttendedAs(entry, Cause.totalTheft);
  const hasAdjuster = ajuste === true && claveAjustador !== null;
  const isOpen = fechaTerminoAjuste === null;

  const searching: ActiveReportRecord = {
    paso: 2,
    urlPage: '/seguir-ajustador',
    pantalla: 'seguir ajustador',
    tituloMapa: 'Sigue tu ajustador',
    expressColition: '2',
    tipoReporte: 'colision',
    fechaLevantamientoReporte: UNKNOWN_DATE,
    mensaje: translate('TAB1_MESSAGES.LOOKING_FOR_NEAREST_ADJUSTER'),
  };
  const adjuster: ActiveReportRecord = {
    claveAjustador,
    nombreAjustador: asignado,
    monitor: 'DEX',
    esAjustador: undefined,
    tiempoEstimadoArribo: '',
    expressColition: '2',
    placas: '',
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
    mensaje: 'Tu ajustador ha llegado a la ubicación del siniestro',
    mensajeNotificacion: 'Tu ajustador llegó',
  };
  const express: ActiveReportRecord = {
    paso: 2,
    pantalla: 'ajuste express',
    urlPage: '/seguir-asistencia',
    mensaje: translate('TAB1_MESSAGES.ATTENDING_YOUR_REPORT'),
    expressColition: '1',
  };
  const theft: ActiveReportRecord = {
    tipoReporte: 'robo',
    tituloSeguir: 'Reporte de robo',
    tituloMapa: 'Sigue tu ajustador',
  };

  return {
    damageSearching: {
      when:
        (isAttendedAs(entry, Cause.collision) && ajuste === false) ||
        (isAttendedAs(entry, Cause.glass) && claveAjustador === null),
      set: { ...searching, tituloSeguir: 'Reporte de colisión' },
    },
    anyCauseArrived: {
      when:
        ajuste &&
        claveAjustador &&
        entry.fechaReporte &&
        !(ajusteExpress || cita || fechaTerminoAjuste || entry.juridico || pt || seguir),
      set: {
        mensaje: translate('TAB1_MESSAGES.YOUR_ADJUSTER_ARRIVED_LOCATION'),
        escenario: Scenario.adjusterArrived,
      },
    },

    partialTheftSearching: {
      when: isPartialTheft && ajuste === false && claveAjustador === null && seguir === false,
      set: { ...searching, fechaLevantamientoReporte: '', tituloSeguir: 'Robo parcial' },
    },
    partialTheftOnTheWay: {
      when: isPartialTheft && hasAdjuster && seguir === true && isOpen,
      set: { ...onTheWay, ...theft, ...bothTexts('Tu ajustador está en camino') },
    },
    partialTheftArrived: {
      when:
        isPartialTheft &&
        hasAdjuster &&
        escenarioRobo === TheftScenario.partial &&
        robo === true &&
        seguir === false &&
        isOpen,
      set: { ...arrived, mensaje: translate('TAB1_MESSAGES.YOUR_ADJUSTER_ARRIVED') },
    },

    damageOnTheWay: {
      when: isDamage && hasAdjuster && seguir,
      set: {
        ...onTheWay,
        tituloSeguir: 'Reporte de colisión',
        mensaje: translate('TAB1_MESSAGES.YOUR_ADJUSTER_ON_WAY_TO_LOCATION'),
        mensajeNotificacion: 'Se asignó al ajustador',
      },
    },
    damageArrived: { when: isDamage && hasAdjuster && !seguir, set: arrived },
    damageAttended: {
      when: isDamage && ajuste === false && claveAjustador !== null && !isOpen,
      set: { ...arrived, ...bothTexts(translate('TAB1_MESSAGES.WE_ATTENDED_YOUR_REPORT')) },
    },

    express: { when: ajusteExpress === true && isOpen, set: express },
    appointment: {
      when: ajuste === false && asignado === null && cita === true && isOpen,
      set: {
        paso: null,
        pantalla: 'Cita agendada',
        urlPage: '/seguir-asistencia',
        mensaje: translate('TAB1_MESSAGES.YOUR_APPOINTMENT_SCHEDULED'),
        expressColition: '2',
        cita: true,
      },
    },
    expressWithAppointment: {
      when:
        ajuste === true && ajusteExpress === true && asignado != null && cita === true && isOpen,
      set: { ...express, cita: true },
    },

    totalTheftSearching: {
      when: isTotalTheft && ajuste === false && claveAjustador === null && robo === true,
      set: {
        ...searching,
        ...theft,
        mensaje: translate('TAB1_MESSAGES.LOOKING_FOR_YOUR_ADJUSTER'),
        mensajeNotificacion: 'Estamos buscando a tu ajustador',
      },
    },
    /** A damaged car keeps the page of its adjuster's arrival. Where a stolen car is says more than its report. */
    attended: {
      when:
        fechaTerminoAjuste &&
        !ajuste &&
        (!claveAjustador || ajusteExpress || isPartialTheft || isTotalTheft) &&
        !(isTotalTheft && (escenarioRobo || pt)),
      set: {
        paso: null,
        pantalla: 'Reporte atendido',
        urlPage: '/seguir-asistencia',
        escenario: Scenario.finished,
        ...bothTexts(translate('TAB1_MESSAGES.WE_ATTENDED_YOUR_REPORT')),
      },
    },
    totalTheftOnTheWay: {
      when: isTotalTheft && hasAdjuster && seguir === true && isOpen,
      set: { ...onTheWay, ...theft, ...bothTexts(translate('TAB1_MESSAGES.YOUR_ADJUSTER_ON_WAY')) },
    },
    totalTheftArrived: {
      when: isTotalTheft && hasAdjuster && escenarioRobo === TheftScenario.none && robo && !seguir,
      set: arrived,
    },
    totalTheftLocated: {
      when: isTotalTheft && escenarioRobo === TheftScenario.located,
      set: {
        pantalla: 'robo total',
        claveAjustador,
        nombreAjustador: asignado,
        urlPage: '/robo-localizado',
        escenarioRobo,
        ...bothTexts(translate('TAB1_MESSAGES.TOTAL_THEFT')),
      },
    },
    totalTheftInTransfer: {
      when: isTotalTheft && escenarioRobo === TheftScenario.inTransfer && !pt,
      set: {
        pantalla: 'Traslado',
        urlPage: '/located-car',
        ...bothTexts(translate('TAB1_MESSAGES.VEHICLE_LOCATED')),
      },
    },
    totalTheftNotLocated: {
      when: isTotalTheft && escenarioRobo === TheftScenario.notLocated,
      set: {
        pantalla: 'No localizado',
        urlPage: '',
        ...bothTexts(translate('TAB1_MESSAGES.TOTAL_THEFT')),
      },
    },

    totalLoss: {
      when:
        (pt &&
          !ajuste &&
          (!escenarioRobo || escenarioRobo === TheftScenario.inTransfer || isPartialTheft)) ||
        escenarioRobo === TheftScenario.totalLoss ||
        escenarioRobo === TheftScenario.totalLossWhileSearched,
      set: bothTexts(entry.mensaje || translate('TAB1_MESSAGES.START_TOTAL_LOSS_PROCESS')),
    },
  };
}
