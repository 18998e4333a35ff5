import { ActiveReportCard } from '../core/backend/colision.service';
import { Policy } from '../core/backend/poliza.service';
import { isRoadside, RoadsideState, roadsideState, Say } from './roadside';

/** An open claim with what the user's own policy adds to it, and with the words of the report list. */
export interface ReportListCard extends ActiveReportCard {
  /** The cause in the language in use, as the card's title. */
  causaParsed: string;
  conductorNombre?: string;
  /** Roadside claims: where the help is, in a number and a text, and whether it is over. */
  escenario?: RoadsideState['escenario'];
  mensajeAsistencia?: string;
  terminoAV?: boolean | null;
  cancelado?: boolean | null;
}

const keyOf = ({ poliza, inciso }: { poliza: string; inciso: string }) =>
  `${poliza.padStart(10, '0')}-${inciso.padStart(4, '0')}`;

/** A card with the alias and the usual driver of its policy, when the user has linked it. */
export function withPolicy<Card extends ActiveReportCard>(card: Card, policies: Policy[]) {
  const policy = policies.find((one) => keyOf(one) === keyOf(card));
  const conductorNombre = policy?.conductorNombre ?? policy?.nombreConductor;
  return { ...card, alias: policy?.alias, conductorNombre };
}

/**
 * What the report list shows. Derive it, and the list follows the claims, the policies and the language:
 * `computed(() => reportList(cards(), policies(), say))`.
 */
export function reportList(
  cards: ActiveReportCard[],
  policies: Policy[],
  say: Say,
): ReportListCard[] {
  return cards.map((card) => ({
    ...withPolicy(card, policies),
    causaParsed: titleOf(card.causa, say),
    ...(isRoadside(card) ? roadsideFields(card, say) : waitingFields(card, say)),
  }));
}

/** What happened, for the screen: " COLISION" and "colision" are "Colisión". */
export function titleOf(cause: string, say: Say): string {
  const key = `CLAIM_TYPES.${cause.trim().toUpperCase()}`;
  const title = say(key);
  return title === key ? cause.trim() : title;
}

function roadsideFields(card: ActiveReportCard, say: Say): Partial<ReportListCard> {
  const { gruaInfo, mensaje } = card;
  // Until the dispatch of providers has answered, what the phone knew stands.
  const state = gruaInfo === undefined ? undefined : roadsideState(card, gruaInfo, 'card', say);
  return {
    escenario: state?.escenario,
    mensajeAsistencia: state?.mensaje ?? mensaje,
    terminoAV: gruaInfo?.termino,
    cancelado: gruaInfo?.cancelado,
  };
}

/** Claims that still wait for their adjuster say so; a total theft gets a scenario of its own. */
function waitingFields(card: ActiveReportCard, say: Say): Partial<ReportListCard> {
  const { ajuste, ajusteExpress, asignado, causa, cita, claveAjustador, seguir } = card;
  const mensaje = say('ACTIVE_REPORTS.LOOKING_FOR_ADJUSTER');
  if (cita || ajusteExpress) return {};
  if (causa === ' ROBO TOTAL' && !card.escenarioRobo && !ajuste && !claveAjustador && !seguir) {
    return { escenarioRobo: '9', mensaje };
  }
  const collision = causa === ' COLISION' && ajuste === false && asignado === null;
  const glass = causa === ' ROTURA DE CRISTALES' && claveAjustador === null && seguir === false;
  return collision || glass ? { mensaje } : {};
}
