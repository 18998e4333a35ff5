import { translateMessage } from '../../claims/status-text';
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
  [{ causa: ' COLISION', reparacion: 2, pt: false, ended: false }, 'car-profile'],
  [{ causa: ' ASISTENCIA VIAL', reparacion: 2, pt: false }, 'tire'],
  [{ pt: true }, 'hand-coins'],
  [{ causa: ' ROTURA DE CRISTALES', reparacion: 2, pt: false, ended: false }, 'image-broken'],
  [{ causa: ' ROBO TOTAL', reparacion: 2, pt: false, ended: false }, 'lock-key-open'],
  [{ causa: ' ROBO PARCIAL', reparacion: 2, pt: false, ended: false }, 'lock-key-open'],
  [{ causa: ' COLISION', reparacion: 1, pt: false, ended: true }, 'wrench'],
  [{ causa: ' INUNDACION', ended: false }, 'wrench'],
];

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
    const legal = { legal: true, icons: ['scales'], status: 'TAB1.VERIFY_LEGAL_STATUS' };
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
