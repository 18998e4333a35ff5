import { ActiveReportCard } from '../core/backend/colision.service';
import { ActiveReportRecord } from './claim';
import { Cause, hasCause, RepairCard, Scenario, TheftScenario } from './codes';
import { ReportListCard } from './report-list';
import { isRoadside } from './roadside';

/** Where a tap on a claim can lead; `ClaimRouting` goes there. */
export type Destination =
  'resume' | 'roadside' | 'totalLoss' | 'repair' | 'transfer' | 'legal' | 'detail';

/** The scenarios of roadside help that has ended. */
const OVER: unknown[] = [Scenario.finished, Scenario.notAttended, Scenario.cancelled];
/** The values of `statusReparacion` after the car has left the workshop. */
const REPAIR_OVER: unknown[] = ['9', '10'];

type Link = [when: unknown, Destination];

const inTotalLoss = (card: ActiveReportCard): unknown => {
  const { ajuste, causa, escenarioRobo, pt, robo } = card;
  const ended = !ajuste && card.asignado !== null && card.fechaTerminoAjuste !== null;
  return (
    (pt && !ajuste) ||
    (robo &&
      (escenarioRobo === TheftScenario.totalLossWhileSearched ||
        escenarioRobo === TheftScenario.notLocated)) ||
    (causa === Cause.totalTheft && escenarioRobo === TheftScenario.totalLoss) ||
    (causa === Cause.totalTheft &&
      robo &&
      ended &&
      card.reparacion !== RepairCard.none &&
      escenarioRobo !== TheftScenario.inTransfer)
  );
};

const inRepair = (card: ActiveReportCard): unknown =>
  card.isReparacion &&
  ((card.causa === Cause.totalTheft && card.escenarioRobo === TheftScenario.inTransfer) ||
    (card.ajuste === false &&
      !REPAIR_OVER.includes(card.statusReparacion) &&
      !card.pt &&
      !card.robo));

/** What the flags say of a claim that ended in a total loss or in the workshop. */
export const destinationByFlags = (card: ActiveReportCard): Destination | undefined =>
  inTotalLoss(card) ? 'totalLoss' : inRepair(card) ? 'repair' : undefined;

/** Where a card on the home leads. */
export function homeDestination(
  card: ActiveReportCard,
  record: ActiveReportRecord | null,
): Destination {
  if (card.reparacion !== RepairCard.none) return 'repair';
  if (isRoadside(card)) return 'roadside';
  if (record?.tipoReporte === Cause.totalTheft && record.urlPage) return 'resume';
  return destinationByFlags(card) ?? 'resume';
}

/** Where the links of the report list lead for a claim, each once and in this order. */
export function listDestinations(card: ReportListCard): Destination[] {
  const links: Link[] = [
    [card.juridico && card.ajuste === false, 'legal'],
    ...(isRoadside(card) ? roadsideLinks(card) : claimLinks(card)),
  ];
  return [...new Set(links.filter(([when]) => when).map(([, destination]) => destination))];
}

function roadsideLinks({ cancelado, escenario, terminoAV }: ReportListCard): Link[] {
  const over = OVER.includes(escenario);
  return [
    [over || terminoAV || cancelado, 'detail'],
    [!over, 'roadside'],
  ];
}

function claimLinks(card: ReportListCard): Link[] {
  const { ajuste, ajusteExpress, asignado, causa, cita, claveAjustador, escenarioRobo } = card;
  const { isReparacion, juridico, pt, robo, seguir } = card;
  const open = card.fechaTerminoAjuste === null;
  const assigned = asignado !== null && claveAjustador !== null;
  const unassigned = asignado === null && claveAjustador === null;
  const theft = causa === Cause.totalTheft;
  const partial = causa === Cause.partialTheft && escenarioRobo === TheftScenario.partial;
  const noTheft = !robo && escenarioRobo === TheftScenario.none;
  const collision = hasCause(card, Cause.collision, Cause.glass) && noTheft;
  const collisionLike = hasCause(card, Cause.flood, Cause.rollover) && noTheft;

  return [
    [ajuste === false && card.fechaTerminoAjuste, 'detail'],
    [inTotalLoss(card), 'totalLoss'],
    [!isReparacion && !robo && !pt && !juridico && escenarioRobo !== TheftScenario.none, 'resume'],
    [theft && escenarioRobo === TheftScenario.located, 'resume'],
    [ajusteExpress && open && !cita && !robo, 'resume'],
    [cita && open && !robo, 'resume'],
    [theft && escenarioRobo === TheftScenario.inTransfer && !isReparacion, 'transfer'],
    [
      theft &&
        escenarioRobo === TheftScenario.totalLossWhileSearched &&
        robo &&
        !ajuste &&
        !seguir &&
        unassigned &&
        open,
      'resume',
    ],
    [escenarioRobo === TheftScenario.waitingForAdjuster, 'resume'],
    [theft && robo && ajuste && seguir && assigned && open, 'resume'],
    [theft && robo && ajuste && !seguir && asignado !== null && open, 'resume'],
    [collisionLike && ajuste && !seguir && assigned && open, 'resume'],
    [inRepair(card), 'repair'],
    [partial && claveAjustador === null && !ajuste, 'resume'],
    [partial && ajuste && seguir && assigned && open, 'resume'],
    [partial && !ajuste && !seguir && assigned && !open, 'repair'],
    [partial && ajuste && !seguir && asignado !== null && open, 'resume'],
    [collision && ajuste && !ajusteExpress && assigned && open, 'resume'],
    [collision && !ajuste && !ajusteExpress && !seguir && unassigned && open, 'resume'],
  ];
}
