import { ActiveReportCard } from '../core/backend/colision.service';
import { Policy } from '../core/backend/poliza.service';
import { cerosInciso, cerosPoliza } from '../core/common/commons-functions.service';
import { TextKey } from '../core/common/language';
import { Cause, Scenario, TheftScenario } from './codes';
import { isRoadside, roadsideState } from './roadside';
import { Translate } from './status-text';

/** An open claim with what the user's policy adds to it, and with what the report list needs for its links. */
export interface ReportListCard extends ActiveReportCard {
  /** The cause in the language in use, as the card's title. */
  causaParsed: string;
  conductorNombre?: string;
  /** Roadside claims: where the help is, and whether it is over. */
  escenario?: Scenario;
  terminoAV?: boolean | null;
}

const keyOf = ({ poliza, inciso }: { poliza: string; inciso: string }) =>
  `${cerosPoliza(poliza)}-${cerosInciso(inciso)}`;

/** A card with the alias and the usual driver of its policy, when the user has linked it. */
export function withPolicy<Card extends ActiveReportCard>(card: Card, policies: Policy[]) {
  const policy = policies.find((one) => keyOf(one) === keyOf(card));
  const conductorNombre = policy?.conductorNombre ?? policy?.nombreConductor;
  return { ...card, alias: policy?.alias, conductorNombre };
}

/**
 * What the report list shows. Derive it, and the list follows the claims, the policies and the language:
 * `computed(() => reportList(cards(), policies(), translate))`.
 */
export function reportList(
  cards: ActiveReportCard[],
  policies: Policy[],
  translate: Translate,
): ReportListCard[] {
  return cards.map((card) => ({
    ...withPolicy(card, policies),
    causaParsed: titleOf(card.causa, translate),
    ...(isRoadside(card) && roadsideFields(card)),
    ...(isTheftWithoutAdjuster(card) && { escenarioRobo: TheftScenario.waitingForAdjuster }),
  }));
}

/** What happened, for the screen: " COLISION" and "colision" are "Colisión". */
export function titleOf(cause: string, translate: Translate): string {
  const key = `CLAIM_TYPES.${cause.trim().toUpperCase()}` as TextKey;
  const title = translate(key);
  return title === key ? cause.trim() : title;
}

function roadsideFields(card: ActiveReportCard): Partial<ReportListCard> {
  const { gruaInfo } = card;
  if (gruaInfo === undefined) return {}; // the dispatch has not answered yet
  return {
    escenario: roadsideState(card, gruaInfo)?.escenario,
    terminoAV: gruaInfo?.termino,
  };
}

const isTheftWithoutAdjuster = (card: ActiveReportCard) =>
  card.causa === Cause.totalTheft &&
  !(card.escenarioRobo || card.cita || card.ajusteExpress) &&
  !(card.ajuste || card.claveAjustador || card.seguir || card.fechaTerminoAjuste);
