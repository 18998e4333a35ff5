import { ActiveReportCard } from '../core/backend/colision.service';
import { ActiveReportRecord } from './claim';
import { Cause, Flag, isAttendedAs, RepairCard, Scenario, TheftScenario } from './codes';
import { ReportListCard } from './report-list';
import { isRoadside } from './roadside';

/** Where a tap on a claim can lead; `ClaimRouting` goes there. */
export type Destination =
  'resume' | 'roadside' | 'totalLoss' | 'repair' | 'transfer' | 'legal' | 'detail';

/** The values of `statusReparacion` after the car has left the workshop. */
const REPAIR_OVER: unknown[] = ['9', '10'];

type Link = [when: Flag, Destination];

const BESIDE: Destination[] = ['legal', 'detail'];
/** Where a claim can go on. If the flags allow several, the first is what its card speaks of. */
const ONWARD: Destination[] = ['totalLoss', 'repair', 'transfer', 'roadside', 'resume'];

const inTotalLoss = (card: ActiveReportCard): Flag => {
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

const inRepair = (card: ActiveReportCard): Flag =>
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
  const byFlags = destinationByFlags(card);
  // A car in the workshop says so, until it becomes a total loss.
  if (card.isReparacion && byFlags) return byFlags;
  if (card.reparacion !== RepairCard.none) return 'repair';
  if (isRoadside(card)) return 'roadside';
  if (record?.tipoReporte === Cause.totalTheft && record.urlPage) return 'resume';
  return byFlags ?? 'resume';
}

/** Where the links of the report list lead: to the legal case, to the papers, and to the one place where the claim goes on. */
export function listDestinations(card: ReportListCard): Destination[] {
  const links: Link[] = [
    [card.juridico && card.ajuste === false, 'legal'],
    ...(isRoadside(card) ? roadsideLinks(card) : claimLinks(card)),
  ];
  const isLinked = (destination: Destination) =>
    links.some(([when, linked]) => when && linked === destination);
  return [...BESIDE.filter(isLinked), ...ONWARD.filter(isLinked).slice(0, 1)];
}

function roadsideLinks({ escenario, terminoAV }: ReportListCard): Link[] {
  return [
    [escenario === Scenario.finished || terminoAV, 'detail'],
    [escenario !== Scenario.finished, 'roadside'],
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
  const damage = isAttendedAs(card, Cause.collision, Cause.glass) && noTheft;

  return [
    [ajuste === false && card.fechaTerminoAjuste, 'detail'],
    [inTotalLoss(card), 'totalLoss'],
    [!isReparacion && !robo && !pt && !juridico && escenarioRobo !== TheftScenario.none, 'resume'],
    [theft && escenarioRobo === TheftScenario.located, 'resume'],
    [ajusteExpress && open && !cita && !robo, 'resume'],
    [cita && open && !robo, 'resume'],
    [theft && escenarioRobo === TheftScenario.inTransfer && !isReparacion, 'transfer'],
    [escenarioRobo === TheftScenario.waitingForAdjuster, 'resume'],
    [theft && robo && ajuste && seguir && assigned && open, 'resume'],
    [theft && robo && ajuste && !seguir && asignado !== null && open, 'resume'],
    [inRepair(card), 'repair'],
    [partial && claveAjustador === null && !ajuste && !card.fechaTerminoAjuste, 'resume'],
    [partial && ajuste && seguir && assigned && open, 'resume'],
    [partial && !ajuste && !seguir && assigned && !open, 'repair'],
    [partial && ajuste && !seguir && asignado !== null && open, 'resume'],
    [damage && ajuste && !ajusteExpress && assigned && open, 'resume'],
    [damage && !ajuste && !ajusteExpress && !seguir && unassigned && open, 'resume'],
  ];
}
