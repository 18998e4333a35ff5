import { OpenClaimEntry } from '../core/backend/colision.service';
import { GruaInfo } from '../core/backend/grua.service';
import { Cause, Scenario } from './codes';

/** The record and the tapped card use different numbers and texts for some states. */
type Reader = 'record' | 'card';

export interface RoadsideState {
  escenario: Scenario;
  /** The dictionary key of the status line. */
  text: string;
}

type Row = Record<Reader, RoadsideState>;

const row = (escenario: Scenario, recordText: string, cardText: string): Row => ({
  record: { escenario, text: recordText },
  card: { escenario, text: cardText },
});
const over = (record: Scenario, card: Scenario): Row => ({
  record: { escenario: record, text: 'TAB1_MESSAGES.WE_ATTENDED_YOUR_REPORT' },
  card: { escenario: card, text: 'ACTIVE_REPORTS.WE_ATTENDED_REPORT' },
});

const SEARCHING = row(
  Scenario.searchingProvider,
  'TAB1_MESSAGES.LOOKING_FOR_PROVIDER',
  'ACTIVE_REPORTS.LOOKING_FOR_PROVIDER',
);
const ON_THE_WAY = row(
  Scenario.providerOnTheWay,
  'TAB1_MESSAGES.YOUR_PROVIDER_ON_WAY',
  'ACTIVE_REPORTS.YOUR_TOW_ON_WAY',
);
const TRACKED = row(
  Scenario.providerTracked,
  'TAB1_MESSAGES.YOUR_PROVIDER_IS_ON_WAY',
  'ACTIVE_REPORTS.YOUR_PROVIDER_ON_WAY',
);
const ARRIVED = row(
  Scenario.providerArrived,
  'TAB1_MESSAGES.YOUR_TOW_TRUCK_ARRIVED',
  'ACTIVE_REPORTS.YOUR_TOW_ARRIVED',
);
const ADJUSTER_ARRIVED = row(
  Scenario.adjusterArrived,
  'TAB1_MESSAGES.YOUR_ADJUSTER_ARRIVED_LOCATION',
  'ACTIVE_REPORTS.YOUR_ADJUSTER_ARRIVED',
);
const APPOINTMENT = row(
  Scenario.appointment,
  'TAB1_MESSAGES.YOUR_APPOINTMENT_SCHEDULED',
  'ACTIVE_REPORTS.YOUR_APPOINTMENT_SCHEDULED',
);
const FINISHED = over(Scenario.finished, Scenario.finished);

/** By the provider's status, spelt as the dispatch spells it. */
const BY_STATUS: Record<string, Row | undefined> = {
  'PENDIENDE ASIGNAR': SEARCHING,
  'PENDIENDE CONFIRMAR': SEARCHING,
  PENDIENTE: SEARCHING,
  'PENDIENTE ARRIBO': ON_THE_WAY,
  ASIGNADO: ON_THE_WAY,
  'PENDIENTE TERMINO': ARRIVED,
  ARRIBO: ARRIVED,
  CITA: APPOINTMENT,
  CERRADO: FINISHED,
  'NO ATENCION': over(Scenario.finished, Scenario.notAttended),
  CANCELADO: over(Scenario.cancelled, Scenario.finished),
};

type Flags = Partial<Omit<OpenClaimEntry, 'reparacion' | 'vehiculo'>>;

/** By the claim's own flags, for a provider without a status. */
function byFlags(claim: Flags): Row | undefined {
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
  claim: Flags,
  provider: Pick<GruaInfo, 'status'> | null | undefined,
  reader: Reader,
): RoadsideState | undefined {
  const status = provider?.status ?? null;
  return (status === null ? byFlags(claim) : BY_STATUS[status])?.[reader];
}

/** The one draft type of all requests without a policy. It is never offered again. */
export const ROADSIDE_WITHOUT_POLICY = 'asistencia-sin-poliza';

export const isRoadside = ({ causa }: { causa: string }) => causa.includes(Cause.roadside.trim());
