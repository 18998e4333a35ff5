import { attendedAs, Cause, RepairCard } from '../../claims/codes';
import { statusOf } from '../../claims/status-text';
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

const IN_PROGRESS = { reparacion: RepairCard.none, pt: false, ended: false };

/** The kinds of claim that have a place on the home. A claim of two kinds has both icons. */
const KINDS: [when: Partial<Facts>, icon: string][] = [
  [{ causa: Cause.collision, ...IN_PROGRESS }, 'car-profile'],
  [{ causa: Cause.roadside, reparacion: RepairCard.none, pt: false }, 'tire'],
  [{ pt: true }, 'hand-coins'],
  [{ causa: Cause.glass, ...IN_PROGRESS }, 'image-broken'],
  [{ causa: Cause.totalTheft, ...IN_PROGRESS }, 'lock-key-open'],
  [{ causa: Cause.partialTheft, ...IN_PROGRESS }, 'lock-key-open'],
  [{ causa: Cause.collision, reparacion: RepairCard.withStage, pt: false, ended: true }, 'wrench'],
];

const ATTENDED = ['Atendimos tu reporte', 'We attended your report'];

/** One slide for each open claim of a known kind, and one for each legal case. */
export function slides(cards: ActiveReportCard[]): Slide[] {
  return cards.filter(({ confirmed }) => confirmed).flatMap(slidesOf);
}

function slidesOf(card: ActiveReportCard): Slide[] {
  const { reparacion, reporte: id, vehiculo } = card;
  const causa = attendedAs(card.causa);
  // A theft does not end with the adjuster's visit: the insurer then searches for the car.
  const isSearched = causa === Cause.totalTheft && card.escenarioRobo && !card.isReparacion;
  const ended = !!card.fechaTerminoAjuste && !isSearched;
  const facts: Facts = { causa, reparacion, pt: !!card.pt, ended };
  const icons = KINDS.filter(([when]) =>
    Object.entries(when).every(([fact, value]) => facts[fact as keyof Facts] === value),
  ).map(([, icon]) => icon);

  const found: Slide[] = [];
  if (icons.length && !ATTENDED.includes(card.mensaje)) {
    const vehicle = reparacion === RepairCard.withoutStage ? '' : vehiculo;
    found.push({ id, card, icons, status: statusOf(card), vehicle });
  }
  if (card.juridico) {
    const legal = { legal: true, icons: ['scales'], status: 'TAB1.VERIFY_LEGAL_STATUS' };
    found.push({ id: `${id} legal`, card, vehicle: vehiculo, ...legal });
  }
  return found;
}
