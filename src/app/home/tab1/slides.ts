import { ActiveReportCard } from '../../core/backend/colision.service';

/** A claim as the home shows it. Its texts are dictionary keys; others are shown as they are. */
export interface Slide {
  id: string;
  card: ActiveReportCard;
  /** It opens the claim's legal case, not the claim. */
  legal?: boolean;
  icons: string[];
  status: string;
  vehicle: string;
}

type Facts = Pick<ActiveReportCard, 'causa' | 'reparacion' | 'pt'> & { ended: boolean };

/** The kinds of claim that have a place on the home. A claim of two kinds has both icons. */
const KINDS: [when: Partial<Facts>, icon: string][] = [
  [{ causa: ' COLISION', reparacion: 2, pt: false, ended: false }, 'car-profile-duotone'],
  [{ causa: ' ASISTENCIA VIAL', reparacion: 2, pt: false }, 'tire-duotone'],
  [{ pt: true }, 'hand-coins-duotone'],
  [
    { causa: ' ROTURA DE CRISTALES', reparacion: 2, pt: false, ended: false },
    'image-broken-duotone',
  ],
  [{ causa: ' ROBO TOTAL', reparacion: 2, pt: false, ended: false }, 'lock-key-open-duotone'],
  [{ causa: ' ROBO PARCIAL', reparacion: 2, pt: false, ended: false }, 'lock-key-open-duotone'],
  [{ causa: ' COLISION', reparacion: 1, pt: false, ended: true }, 'wrench-duotone'],
  [{ causa: ' INUNDACION', ended: false }, 'wrench-duotone'],
];

/** What stands in records and messages in Spanish, whatever the language on screen. */
const STATUS: Record<string, string> = {
  'Atendimos tu reporte': 'TAB1_MESSAGES.WE_ATTENDED_YOUR_REPORT',
  'Tu grúa va en camino': 'TAB1_MESSAGES.YOUR_TOW_TRUCK_ON_WAY',
  'Estamos buscando a tu proveedor': 'TAB1_MESSAGES.LOOKING_FOR_PROVIDER',
  'Tu grúa llegó': 'TAB1_MESSAGES.YOUR_TOW_TRUCK_ARRIVED',
  'Tu proveedor va en camino': 'TAB1_MESSAGES.YOUR_PROVIDER_ON_WAY',
  'Tu cita se encuentra agendada': 'TAB1_MESSAGES.YOUR_APPOINTMENT_SCHEDULED',
  'Tu proveedor está en camino': 'TAB1_MESSAGES.YOUR_PROVIDER_IS_ON_WAY',
  'Tu ajustador está en camino': 'TAB1_MESSAGES.YOUR_ADJUSTER_ON_WAY',
  'Tu ajustador ha llegado a la ubicación del siniestro': 'TAB1_MESSAGES.YOUR_ADJUSTER_ARRIVED',
  'Estamos buscando tu ajustador más cercano': 'TAB1_MESSAGES.LOOKING_FOR_NEAREST_ADJUSTER',
  'Estamos buscando a tu ajustador más cercano': 'TAB1_MESSAGES.LOOKING_FOR_NEAREST_ADJUSTER',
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

const translateMessage = (text: string) => STATUS[text] ?? text;

const ATTENDED = ['Atendimos tu reporte', 'We attended your report'];

/** One slide for each open claim of a known kind, and one for each legal case. */
export function slides(cards: ActiveReportCard[]): Slide[] {
  return cards.filter(({ codigo }) => String(codigo) === '1').flatMap(slidesOf);
}

function slidesOf(card: ActiveReportCard): Slide[] {
  const { causa, reparacion, reporte: id, vehiculo } = card;
  const facts: Facts = { causa, reparacion, pt: !!card.pt, ended: !!card.fechaTerminoAjuste };
  const icons = KINDS.filter(([when]) =>
    Object.entries(when).every(([fact, value]) => facts[fact as keyof Facts] === value),
  ).map(([, icon]) => icon);

  const found: Slide[] = [];
  if (icons.length && !ATTENDED.includes(card.mensaje)) {
    found.push({ id, card, icons, status: status(card), vehicle: reparacion ? vehiculo : '' });
  }
  if (card.juridico) {
    const legal = { legal: true, icons: ['scales-duotone'], status: 'TAB1.VERIFY_LEGAL_STATUS' };
    found.push({ id: `${id} legal`, card, vehicle: vehiculo, ...legal });
  }
  return found;
}

function status({ reparacion, mensajeReparacion, mensaje, ...card }: ActiveReportCard) {
  if (reparacion === 1) return translateMessage(mensajeReparacion);
  if (reparacion === 2 && mensaje) return translateMessage(mensaje);
  const asking = card.causa === ' ASISTENCIA VIAL' && card.gruaInfo === undefined;
  return asking ? 'COMMON.LOADING' : 'TAB1.KNOW_STATUS';
}
