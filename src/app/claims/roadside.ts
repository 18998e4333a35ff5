import { OpenClaimEntry } from '../core/backend/colision.service';
import { GruaInfo } from '../core/backend/grua.service';
import { TextKey } from '../core/common/language';
import { Address } from '../core/common/navigation';
import { Cause, Scenario } from './codes';
import { serviceOf } from './roadside-services';

export interface RoadsideState {
  escenario: Scenario;
  /** The status line. */
  text: TextKey;
}

const SEARCHING: RoadsideState = {
  escenario: Scenario.searchingProvider,
  text: 'TAB1_MESSAGES.LOOKING_FOR_PROVIDER',
};
const ON_THE_WAY: RoadsideState = {
  escenario: Scenario.providerOnTheWay,
  text: 'TAB1_MESSAGES.YOUR_PROVIDER_ON_WAY',
};
const TRACKED: RoadsideState = { ...ON_THE_WAY, escenario: Scenario.providerTracked };
const ARRIVED: RoadsideState = {
  escenario: Scenario.providerArrived,
  text: 'TAB1_MESSAGES.YOUR_PROVIDER_ARRIVED',
};
const ADJUSTER_ARRIVED: RoadsideState = {
  escenario: Scenario.adjusterArrived,
  text: 'TAB1_MESSAGES.YOUR_ADJUSTER_ARRIVED_LOCATION',
};
const TOW_ARRIVED: TextKey = 'TAB1_MESSAGES.YOUR_TOW_TRUCK_ARRIVED';
const APPOINTMENT: RoadsideState = {
  escenario: Scenario.appointment,
  text: 'TAB1_MESSAGES.YOUR_APPOINTMENT_SCHEDULED',
};
const FINISHED: RoadsideState = {
  escenario: Scenario.finished,
  text: 'TAB1_MESSAGES.WE_ATTENDED_YOUR_REPORT',
};

const AWAITED = [SEARCHING, ON_THE_WAY, TRACKED];

/** By the provider's status, spelt as the dispatch spells it. */
const BY_STATUS: Record<string, RoadsideState | undefined> = {
  'PENDIENDE ASIGNAR': SEARCHING,
  'PENDIENDE CONFIRMAR': SEARCHING,
  PENDIENTE: SEARCHING,
  'PENDIENTE ARRIBO': ON_THE_WAY,
  ASIGNADO: ON_THE_WAY,
  'PENDIENTE TERMINO': ARRIVED,
  ARRIBO: ARRIVED,
  CITA: APPOINTMENT,
  CERRADO: FINISHED,
  'NO ATENCION': { escenario: Scenario.notAttended, text: 'TAB1_MESSAGES.NOBODY_CAME' },
  CANCELADO: { escenario: Scenario.cancelled, text: 'TAB1_MESSAGES.REQUEST_CANCELLED' },
};

/** The screen for each state, when a card leads there or the claim goes on while its screen is open. */
export const ROADSIDE_SCREENS: Partial<Record<Scenario, Address>> = {
  [Scenario.searchingProvider]: '/buscando-proveedor',
  [Scenario.providerOnTheWay]: '/grua-en-camino',
  [Scenario.providerTracked]: '/ajustador-en-camino',
  [Scenario.adjusterArrived]: '/ajustador-llego',
  [Scenario.providerArrived]: '/grua-llego',
  [Scenario.appointment]: '/seguir-asistencia',
  [Scenario.notAttended]: '/seguir-asistencia',
  [Scenario.cancelled]: '/seguir-asistencia',
  [Scenario.finished]: '/seguir-asistencia',
};

/** What is known of a roadside claim; a screen that asks the dispatch itself knows little more than the service. */
export type RoadsideClaim = Partial<Omit<OpenClaimEntry, 'reparacion' | 'vehiculo'>>;

/** By the claim's own flags, for a provider without a status. */
function byFlags(claim: RoadsideClaim): RoadsideState | undefined {
  const { ajuste, claveAjustador, seguir } = claim;
  if (claim.fechaTerminoAjuste) return ajuste || seguir ? undefined : FINISHED;
  if (claim.cita) return APPOINTMENT;
  if (!ajuste && !claveAjustador && !seguir) return claim.fechaReporte ? SEARCHING : undefined;
  if (!ajuste || !claveAjustador || claim.ajusteExpress) return undefined;
  if (seguir) return TRACKED;
  return claim.juridico || claim.pt ? undefined : ADJUSTER_ARRIVED;
}

/** Where the help for a roadside claim is; undefined when neither its status nor its flags say so. */
export function roadsideState(
  claim: RoadsideClaim,
  provider: Partial<GruaInfo> | null | undefined,
): RoadsideState | undefined {
  const status = provider?.status ?? null;
  const known = status === null ? byFlags(claim) : BY_STATUS[status];
  // The dispatch can report the arrival while its status still says that the provider is on the way.
  const isAwaited = known ? AWAITED.includes(known) : !claim.fechaTerminoAjuste;
  const state = provider?.arribo && isAwaited ? ARRIVED : known;
  const isTow = (serviceOf(claim.descripcionTipoAV) ?? claim.tipo) === 'grua';
  return state === ARRIVED && isTow ? { ...state, text: TOW_ARRIVED } : state;
}

/** The one draft type of all requests without a policy. It is never offered again. */
export const ROADSIDE_WITHOUT_POLICY = 'asistencia-sin-poliza';

export const isRoadside = ({ causa }: { causa: string }) => causa.includes(Cause.roadside.trim());
