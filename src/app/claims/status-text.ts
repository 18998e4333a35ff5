import { ActiveReportCard } from '../core/backend/colision.service';
import { Cause, RepairCard } from './codes';

/** Looks a dictionary text up in the language in use. */
export type Translate = (key: string) => string;

/** What stands in records and messages in Spanish, whatever the language on screen. */
const STATUS: Record<string, string> = {
  'Atendimos tu reporte': 'TAB1_MESSAGES.WE_ATTENDED_YOUR_REPORT',
  'Tu grúa va en camino': 'TAB1_MESSAGES.YOUR_PROVIDER_ON_WAY',
  'Tu grúa en camino a la ubicación': 'TAB1_MESSAGES.YOUR_PROVIDER_ON_WAY',
  'Estamos buscando a tu proveedor': 'TAB1_MESSAGES.LOOKING_FOR_PROVIDER',
  'Tu grúa llegó': 'TAB1_MESSAGES.YOUR_TOW_TRUCK_ARRIVED',
  'Tu proveedor va en camino': 'TAB1_MESSAGES.YOUR_PROVIDER_ON_WAY',
  'Tu proveedor llegó': 'TAB1_MESSAGES.YOUR_PROVIDER_ARRIVED',
  'Tu solicitud fue cancelada': 'TAB1_MESSAGES.REQUEST_CANCELLED',
  'Nadie atendió tu solicitud': 'TAB1_MESSAGES.NOBODY_CAME',
  'Tu cita se encuentra agendada': 'TAB1_MESSAGES.YOUR_APPOINTMENT_SCHEDULED',
  'Tu proveedor está en camino': 'TAB1_MESSAGES.YOUR_PROVIDER_ON_WAY',
  'Tu ajustador está en camino': 'TAB1_MESSAGES.YOUR_ADJUSTER_ON_WAY',
  'Tu ajustador ha llegado a la ubicación del siniestro': 'TAB1_MESSAGES.YOUR_ADJUSTER_ARRIVED',
  'Estamos buscando tu ajustador más cercano': 'TAB1_MESSAGES.LOOKING_FOR_NEAREST_ADJUSTER',
  'Estamos buscando a tu ajustador más cercano': 'ACTIVE_REPORTS.LOOKING_FOR_ADJUSTER',
  'Tu ajustador llegó a la ubicación del siniestro': 'TAB1_MESSAGES.YOUR_ADJUSTER_ARRIVED_LOCATION',
  'Tu ajustador llegó': 'TAB1_MESSAGES.YOUR_ADJUSTER_ARRIVED_LOCATION',
  'En atención de tu reporte': 'TAB1_MESSAGES.ATTENDING_YOUR_REPORT',
  'Estamos buscando a tu ajustador': 'TAB1_MESSAGES.LOOKING_FOR_YOUR_ADJUSTER',
  'Tu ajustador en camino a la ubicación del siniestro':
    'TAB1_MESSAGES.YOUR_ADJUSTER_ON_WAY_TO_LOCATION',
  'Estatus Reparación': 'TAB1_MESSAGES.REPAIR_STATUS',
  'Inicia tu trámite de pérdida total': 'TAB1_MESSAGES.START_TOTAL_LOSS_PROCESS',
  'Conoce el estatus de tu reporte': 'TAB1.KNOW_STATUS',
  'Verifica el estatus de tu proceso legal': 'TAB1.VERIFY_LEGAL_STATUS',
  'Se ha localizado tu vehículo': 'TAB1_MESSAGES.VEHICLE_LOCATED',
  'Se asignó al ajustador': 'TAB1_MESSAGES.ADJUSTER_ASSIGNED',
  'Robo total': 'TAB1_MESSAGES.TOTAL_THEFT',
};

/** What the message of an arrival says, for every service. */
const PROVIDER_ARRIVED = 'Tu grúa ha llegado a la ubicación';

/** The dictionary key of a claim's status; a text without one stays as it is. */
function translateMessage(text: string, { tipo }: ActiveReportCard): string {
  if (text === PROVIDER_ARRIVED)
    return STATUS[tipo === 'grua' ? 'Tu grúa llegó' : 'Tu proveedor llegó'];
  return STATUS[text] ?? text;
}

/** The status line of a claim, the same on the home and in the report list: a dictionary key, or a text as it came. */
export function statusOf(card: ActiveReportCard): string {
  const { mensaje, reparacion } = card;
  if (card.pt && mensaje) return translateMessage(mensaje, card);
  if (reparacion === RepairCard.withoutStage) return 'TAB1.KNOW_STATUS';
  if (reparacion === RepairCard.withStage || card.isReparacion) {
    return translateMessage(card.mensajeReparacion, card);
  }
  if (mensaje) return translateMessage(mensaje, card);
  const awaitsDispatch = card.causa === Cause.roadside && card.gruaInfo === undefined;
  return awaitsDispatch ? 'COMMON.LOADING' : 'TAB1.KNOW_STATUS';
}
