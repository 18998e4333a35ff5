import { OpenClaimEntry } from '../core/backend/colision.service';
import { GruaInfo, RoadsideService } from '../core/backend/grua.service';

/** Looks a dictionary text up in the language in use. */
export type Say = (key: string) => string;

/** Who asks: the records that the report list or the home writes, or the cards and dialogs themselves. */
export type View = 'service' | 'home' | 'card';

export interface RoadsideState {
  /** 13 searching, 14 on the way, 17 on the way and followed, 22 adjuster there, 23 arrived, the rest is over. */
  escenario: number | 'finalizado';
  mensaje: string;
}

type Escenario = RoadsideState['escenario'];
/** The number for each view, and the text of the records and of the cards. */
type Row = readonly [
  service: Escenario,
  home: Escenario,
  card: Escenario,
  record: string,
  card: string,
];

const OVER = ['WE_ATTENDED_YOUR_REPORT', 'WE_ATTENDED_REPORT'] as const;
const ARRIVED: Row = [23, 23, 23, 'YOUR_TOW_TRUCK_ARRIVED', 'YOUR_TOW_ARRIVED'];
const ON_THE_WAY: Row = [14, 14, 14, 'YOUR_PROVIDER_ON_WAY', 'YOUR_TOW_ON_WAY'];
const SEARCHING: Row = [13, 13, 13, 'LOOKING_FOR_PROVIDER', 'LOOKING_FOR_PROVIDER'];
const FOLLOWED: Row = [17, 17, 17, 'YOUR_PROVIDER_IS_ON_WAY', 'YOUR_PROVIDER_ON_WAY'];
const ADJUSTER: Row = [22, 22, 22, 'YOUR_ADJUSTER_ARRIVED_LOCATION', 'YOUR_ADJUSTER_ARRIVED'];
const APPOINTMENT: Row = [25, 25, 25, 'YOUR_APPOINTMENT_SCHEDULED', 'YOUR_APPOINTMENT_SCHEDULED'];
const FINISHED: Row = ['finalizado', 'finalizado', 'finalizado', ...OVER];

/** By the provider's status, spelt as the dispatch spells it. */
const BY_STATUS: Record<string, Row> = {
  'PENDIENDE ASIGNAR': SEARCHING,
  'PENDIENDE CONFIRMAR': SEARCHING,
  PENDIENTE: SEARCHING,
  'PENDIENTE ARRIBO': ON_THE_WAY,
  ASIGNADO: ON_THE_WAY,
  'PENDIENTE TERMINO': ARRIVED,
  ARRIBO: ARRIVED,
  CITA: APPOINTMENT,
  CERRADO: [24, 'finalizado', 'finalizado', ...OVER],
  'NO ATENCION': [26, 'finalizado', 26, ...OVER],
  CANCELADO: ['finalizado', 27, 'finalizado', ...OVER],
};

type Flags = Partial<Omit<OpenClaimEntry, 'reparacion' | 'vehiculo'>>;

/** By the claim's own flags, for a provider without a status. */
function byFlags(claim: Flags): Row | undefined {
  const { ajuste, claveAjustador, seguir } = claim;
  if (claim.fechaTerminoAjuste) return ajuste || seguir ? undefined : FINISHED;
  if (claim.cita) return APPOINTMENT;
  if (!ajuste && !claveAjustador && !seguir) return claim.fechaReporte ? SEARCHING : undefined;
  if (!ajuste || !claveAjustador || claim.ajusteExpress) return undefined;
  if (seguir) return FOLLOWED;
  return claim.juridico || claim.pt ? undefined : ADJUSTER;
}

/** Where the help for a roadside claim is; undefined when nobody can tell. */
export function roadsideState(
  claim: Flags,
  provider: Pick<GruaInfo, 'status'> | null | undefined,
  view: View,
  say: Say,
): RoadsideState | undefined {
  const status = provider?.status ?? null;
  const row = status === null ? byFlags(claim) : BY_STATUS[status];
  if (!row) return undefined;
  const [service, home, card, recordText, cardText] = row;
  return {
    escenario: { service, home, card }[view],
    mensaje: say(view === 'card' ? `ACTIVE_REPORTS.${cardText}` : `TAB1_MESSAGES.${recordText}`),
  };
}

const SERVICES: Record<string, RoadsideService> = {
  GRUA: 'grua',
  'ENVIO DE GASOLINA': 'gasolina',
  'CAMBIO DE LLANTA': 'llanta',
  CERRAJERO: 'cerrajero',
  'PASO DE CORRIENTE': 'corriente',
};

/** The key of the roadside service that the server describes. */
export const serviceOf = (description: string | null | undefined) => SERVICES[description ?? ''];

export const isRoadside = ({ causa }: { causa: string }) => causa.includes('ASISTENCIA VIAL');
