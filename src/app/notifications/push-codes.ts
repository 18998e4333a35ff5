import type { ActiveReportRecord } from '../claims/claim';
import { Cause, isGenericProvider } from '../claims/codes';
import { SHOP_CHOSEN } from '../claims/flow/express-track';
import { LOCAL_SCREENS } from '../claims/local-fields';
import { writeDate } from '../core/common/dates';
import { type Destination, type SavedNotification, TOTAL_LOSS } from './saved-notifications';

/** What the insurer's messages carry, each code some of it. */
export interface PushData {
  idNotificacion?: string;
  /** The claim's report number. */
  reporte?: string;
  /** The same, in the message about a glass shop. */
  reporteXOLA?: string;
  /** Who sends the help: "DEX" adjusters, "WUNT" tow trucks. */
  monitor?: string;
  /** The key of the adjuster or provider. */
  ajustador?: string;
  nombreAjustador?: string;
  placas?: string;
  /** In minutes. */
  tiempoEstimadoArribo?: string;
  fechaAsignacion?: string;
  mensaje?: string;
  poliza?: string;
  inciso?: string;
}

/** What a message does, in this order. */
export type Step = ClaimStep | OtherStep;

/**
 * The screens that a message can open: each takes its claim from its address. A repair's screens do not, they show the
 * claim that was tapped last. So a message about a repair opens the list of reports, which leads there.
 */
type Screen =
  | '/active-reports'
  | '/ajuste-expres'
  | '/aprobed-documents'
  | '/clave-grua'
  | '/cristaleras'
  | '/juridico'
  | '/llegada-ajustador'
  | '/llegada-grua'
  | '/mapa-ajustador'
  | '/recibos-segment'
  | '/seguir-ajustador'
  | '/seguir-asistencia';

interface Effects {
  /** The status text of a total loss, for the record, the card and an entry. The rest of the step needs no record. */
  text?: string;
  /** The total loss starts anew if the insurer opens its file again. */
  closesFile?: true;
  /** Announces that a helper was assigned. */
  signal?: 'setNotidicacionPaso' | 'setNotidicacionPasoGrua';
  /** Asks the server for the rest of the record. */
  refresh?: true;
  /** What the claim's card says of its repair, once the message is tapped. */
  repair?: string;
  /** For the notification centre. Its text is the record's `mensajeNotificacion`, and `destinationOf` its screen, unless they stand here. */
  entry?: Pick<SavedNotification, 'title'> & Partial<SavedNotification> & { url?: Screen };
}

interface ClaimStep extends Effects {
  /**
   * Fields that the claim's record takes; undefined removes one. The claim's card shows the new `mensaje`, unless the car
   * is in repair. If the phone has no record of the claim, the message is ignored.
   */
  record: ActiveReportRecord;
  /** The claim's screen, also for the entry in the notification centre. */
  opens?: Screen;
}

interface OtherStep extends Effects {
  record?: undefined;
  opens?: Screen | 'total loss' | 'payment notice' | 'legal notice' | 'receipts';
}

/** By the code in `idNotificacion`. `claim` is the record as it was. */
const CODES: Record<string, (message: PushData, claim: ActiveReportRecord | null) => Step> = {
  // Roadside help is being looked for.
  RAVB: ({ monitor }) => ({
    record: {
      paso: 3,
      pantalla: 'Asignando proveedor-ajustador',
      urlPage: '/seguir-asistencia',
      mensaje: 'Estamos buscando a tu proveedor más cercano',
      monitor,
      claveAjustador: undefined,
    },
    entry: { title: 'Reporte de asistencia vial activo' },
    opens: '/seguir-asistencia',
  }),

  // A collision or broken glass is taken up: by an adjuster, or by the driver himself.
  AAE: ({ monitor }, claim) =>
    monitor === 'DEX'
      ? {
          record: { paso: 1, expressColition: '2', monitor, claveAjustador: undefined },
          entry: { title: 'Reporte de cristales activo' },
          opens: '/seguir-ajustador',
        }
      : {
          // A message can be tapped long after it came: what the driver has sent since is not asked for again.
          record: hasSentDetails(claim)
            ? {}
            : {
                paso: 4,
                pantalla: 'Ajuste express',
                urlPage: '/ajuste-expres',
                mensaje: 'Completa información para continuar con tu atención',
                expressColition: '1',
                monitor,
                claveAjustador: undefined,
              },
          entry: { title: 'Reporte de cristales activo' },
          opens: '/ajuste-expres',
        },

  // An adjuster is assigned.
  AAJU: (message, claim) => ({
    record: {
      paso: 4,
      pantalla: 'conectando ajustador',
      mensaje: 'Tu ajustador en camino a la ubicación del siniestro',
      mensajeNotificacion: 'Se asignó al ajustador',
      monitor: 'DEX',
      tipoMapa: 'ajustador',
      expressColition: '2',
      ...helper(message),
    },
    signal: 'setNotidicacionPaso',
    entry: { title: 'Reporte de colisión activo' },
    opens: WITH_ADJUSTER.includes(claim?.tipoReporte) ? '/seguir-ajustador' : '/seguir-asistencia',
  }),

  // A tow truck or other roadside help is assigned.
  APROV: (message) => {
    const provider: ActiveReportRecord = {
      monitor: 'WUNT',
      tipoMapa: 'asistencia',
      expressColition: '2',
      fechaAsignacion: message.fechaAsignacion,
      escenario: undefined, // that of an earlier one
      ...helper(message),
    };
    return isGenericProvider(message.ajustador)
      ? {
          record: {
            ...provider,
            paso: 5,
            pantalla: 'clave grua',
            urlPage: '/clave-grua',
            mensaje: 'Uno de nuestros ejecutivos te contactará para dar seguimiento',
          },
          signal: 'setNotidicacionPasoGrua',
          entry: { title: 'Reporte de grúa activo' },
          opens: '/clave-grua',
        }
      : {
          record: {
            ...provider,
            paso: 4,
            pantalla: 'conectando proveedor',
            urlPage: '/seguir-asistencia',
            mensaje: 'Tu grúa en camino a la ubicación',
            mensajeNotificacion: 'Se asignó al proveedor',
          },
          entry: { title: 'Reporte de grúa activo' },
          opens: '/seguir-asistencia',
        };
  },

  // The adjuster can be followed on the map.
  SAJU: ({ mensaje }) => ({ record: { mensaje }, opens: '/mapa-ajustador' }),

  // The tow truck is there.
  ARRGRUA: () => ({
    record: {
      paso: 6,
      pantalla: 'llegada Proveedor',
      urlPage: '/llegada-grua',
      mensaje: 'Tu grúa ha llegado a la ubicación',
      mensajeNotificacion: 'Tu proveedor llegó',
      fechaArribo: writeDate(new Date(), 'yyyy-MM-dd HH:mm'),
    },
    refresh: true,
    entry: { title: 'Reporte de grúa activo' },
    opens: '/llegada-grua',
  }),

  // The adjuster is there.
  ARRAJU: ({ nombreAjustador, placas }) => ({
    record: {
      paso: 6,
      pantalla: 'llegada Ajustador',
      urlPage: '/llegada-ajustador',
      mensaje: 'Tu ajustador ha llegado a la ubicación del siniestro',
      mensajeNotificacion: 'Tu ajustador llegó',
      nombreAjustador,
      placas,
    },
    entry: { title: 'Reporte de colisión activo' },
    opens: '/llegada-ajustador',
  }),

  // The driver is to choose a glass shop.
  SELCRIS: (_, claim) => ({
    // Once a shop is assigned, the screen shows it, and offers the others.
    record:
      claim?.paso === SHOP_CHOSEN
        ? {}
        : {
            paso: 8,
            pantalla: 'selección cristaleras',
            urlPage: '/cristaleras',
            mensaje: 'Selecciona una cristalera',
          },
    entry: { title: 'Reporte de cristales activo' },
    opens: '/cristaleras',
  }),

  // A receipt falls due.
  RECVEN: ({ poliza, inciso }) => ({
    entry: {
      title: 'Recibos',
      body: 'Tienes un recibo próximo a vencer',
      url: '/recibos-segment',
      poliza,
      inciso,
    },
    opens: 'receipts',
  }),

  // The legal case of a claim.
  'JUR-ASIGAB': () =>
    legal(
      'Se asignó un abogado para tu asistencia legal, para más información consulta tu app Zintra',
      '/active-reports',
    ),
  'JUR-ASIGABJO': () =>
    legal(
      'Se asignó un abogado especializado en juicios orales, para más información consulta tu app Zintra',
      '/active-reports',
    ),
  'JUR-ACTPROC': () =>
    legal(
      'Existen actualizaciones en tu proceso legal, para más información consulta tu app Zintra',
      '/active-reports',
    ),
  'JUR-CONC': () => legal('Concluyó tu proceso legal'),
  'JUR-LIBVEH': ({ reporte }) =>
    legal(
      'Tu vehículo ha sido liberado, para más información consulta tu app Zintra',
      '/juridico',
      reporte,
    ),

  // The total-loss procedure.
  ABIERTO: () => ({ text: 'Inicia tu trámite de Pérdida Total' }),
  ACBACK: () => ({ text: 'Tu documentación está en proceso de revisión', opens: 'total loss' }),
  REVPEND: () => ({ text: 'Revisamos tus documentos y existen comentarios' }),
  DOCAPROB: () => ({
    text: 'Ingresa tu documentación original en oficina',
    opens: '/aprobed-documents',
  }),
  ABACKORIG: () => ({
    text: 'Recibimos tus documentos originales, tu pago está en proceso',
    opens: 'payment notice',
  }),
  PAGOTRANS: ({ mensaje }) => ({
    text: 'El pago fue realizado',
    repair: mensaje,
    opens: 'payment notice',
  }),
  PAGOCHEQM: ({ mensaje }) => ({
    text: 'El pago fue realizado',
    repair: mensaje,
    opens: 'payment notice',
  }),
  CANCELADO: () => ({ text: 'Acude a nuestras oficinas', closesFile: true }),
};

/** The codes with a row of their own. */
export const PUSH_CODES = Object.keys(CODES);

/** Every other code is news of a total loss. */
const other = ({ mensaje }: PushData): Step => ({
  repair: mensaje,
  entry: { title: 'Reporte de pérdida total activo' },
  opens: 'total loss',
});

/** What a message does; `claim` is the record of its claim. */
export function stepOf(message: PushData, claim: ActiveReportRecord | null): Step {
  const { idNotificacion: code = '' } = message;
  return (Object.hasOwn(CODES, code) ? CODES[code] : other)(message, claim);
}

/** Where a message's entry leads. Not to the record's `urlPage`: that can be empty, or a step that is long over. */
export function destinationOf(step: Step, reporte: string): Destination {
  if (step.record) return { url: step.opens, reporte };
  const isTotalLoss = step.text || step.opens === 'total loss';
  return reporte && isTotalLoss ? { url: TOTAL_LOSS, reporte } : {};
}

/** The number of the claim that a message is about. */
export const reportOf = ({ idNotificacion, reporte, reporteXOLA }: PushData) =>
  (idNotificacion === 'SELCRIS' ? reporteXOLA : reporte) ?? '';

/** Claims that are followed on the adjuster's screen. Roadside help by an adjuster is not among them. */
const WITH_ADJUSTER: unknown[] = [
  'colision',
  'Rotura de cristales',
  'robo-total',
  'robo-parcial',
  // The kinds in a record that was made from the server's list.
  Cause.collision,
  Cause.glass,
];

/** The claim is at one of the driver's own steps, after the first. */
const hasSentDetails = (claim: ActiveReportRecord | null) =>
  (claim?.paso ?? 0) > 4 && LOCAL_SCREENS.includes(claim?.urlPage ?? '');

/** The record's fields for the adjuster or provider who is on the way. */
const helper = (message: PushData): ActiveReportRecord => ({
  claveAjustador: message.ajustador,
  nombreAjustador: message.nombreAjustador,
  placas: message.placas,
  tiempoEstimadoArribo: message.tiempoEstimadoArribo,
  esAjustador: undefined,
});

const legal = (body: string, url?: Screen, reporte?: string): Step => ({
  entry: { title: 'Reporte de jurídico', body, url, reporte },
  opens: 'legal notice',
});
