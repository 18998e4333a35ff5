import { normalizeString } from '../core/analytics/normalize-string';
import { ActiveReportCard } from '../core/backend/colision.service';
import { Cause, RepairCard } from './codes';

/** Looks a dictionary text up in the language in use. */
export type Translate = (key: string) => string;

/** What stands in records and messages in Spanish, whatever the language on screen. */
const STATUS: Record<string, string> = {
  'Atendimos tu reporte': 'TAB1_MESSAGES.WE_ATTENDED_YOUR_REPORT',
  'Tu grúa va en camino': 'TAB1_MESSAGES.YOUR_PROVIDER_ON_WAY',
  'Tu grúa en camino a la ubicación': 'TAB1_MESSAGES.YOUR_PROVIDER_ON_WAY',
  'Reporte en progreso': 'TAB1_MESSAGES.REPORT_IN_PROGRESS',
  'Estamos buscando a tu proveedor': 'TAB1_MESSAGES.LOOKING_FOR_PROVIDER',
  'Estamos buscando a tu proveedor más cercano': 'TAB1_MESSAGES.LOOKING_FOR_NEAREST_PROVIDER',
  'Uno de nuestros ejecutivos te contactará para dar seguimiento':
    'TAB1_MESSAGES.EXECUTIVE_WILL_CALL',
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
  'Completa información para continuar con tu atención': 'TRACK_ADJUSTER.FILL_INFO_TO_CONTINUE',
  'Envía tus fotografías para continuar con tu atención': 'TRACK_ADJUSTER.SEND_PHOTOS_TO_CONTINUE',
  'Tu ajustador te contactará desde una lada 55': 'SEGUIR_AJUSTE_EXPRES.ADJUSTER_CONTACT_LADA',
  'Selecciona una cristalera': 'CRISTALERAS.SUBTITLE',
  'Consulta los datos de tu cristalera': 'CRISTALERAS.SEE_CHOSEN',
  'Estatus Reparación': 'TAB1_MESSAGES.REPAIR_STATUS',
  'Reparamos tu vehículo': 'REPAIR_ENTRY.WE_REPAIRED_VEHICLE',
  'Inicia tu trámite de pérdida total': 'TAB1_MESSAGES.START_TOTAL_LOSS_PROCESS',
  'Tu documentación está en proceso de revisión': 'TOTAL_LOST_ADVICE.DOCUMENT_PROCESSING',
  'Revisamos tus documentos y existen comentarios': 'TOTAL_LOST_ADVICE.DOCUMENTS_REVIEW_COMMENTS',
  'Ingresa tu documentación original en oficina': 'TOTAL_LOST_ADVICE.SHOW_ORIGINALS_IN_OFFICE',
  'Recibimos tus documentos originales, tu pago está en proceso':
    'TOTAL_LOST_ADVICE.DOCUMENTS_RECEIVED',
  'Tu pago está en proceso': 'TOTAL_LOST_ADVICE.PAYMENT_IN_PROCESS',
  'El pago fue realizado': 'TOTAL_LOST_ADVICE.PAYMENT_DONE',
  'Acude a nuestras oficinas': 'TOTAL_LOST_ADVICE.GO_TO_OFFICE',
  'Conoce el estatus de tu reporte': 'TAB1.KNOW_STATUS',
  'Verifica el estatus de tu proceso legal': 'TAB1.VERIFY_LEGAL_STATUS',
  'Se ha localizado tu vehículo': 'TAB1_MESSAGES.VEHICLE_LOCATED',
  'Se asignó al ajustador': 'TAB1_MESSAGES.ADJUSTER_ASSIGNED',
  'Robo total': 'TAB1_MESSAGES.TOTAL_THEFT',
};

/** Phones have stored some of these texts misspelt: accents, capitals and double blanks make no difference. */
const KEYS = new Map(Object.entries(STATUS).map(([text, key]) => [normalizeString(text), key]));

/** What the message of an arrival says, for every service. */
const PROVIDER_ARRIVED = 'Tu grúa ha llegado a la ubicación';

/** The dictionary key of a claim's status; a text without one stays as it is. */
function translateMessage(text: string, { tipo }: ActiveReportCard): string {
  if (text === PROVIDER_ARRIVED)
    return STATUS[tipo === 'grua' ? 'Tu grúa llegó' : 'Tu proveedor llegó'];
  return KEYS.get(normalizeString(text)) ?? text;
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
