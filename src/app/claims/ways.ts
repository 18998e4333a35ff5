import { ActiveReportCard } from '../core/backend/colision.service';
import { ActiveReportRecord } from './claim';
import { ReportListCard } from './report-list';
import { isRoadside } from './roadside';

/** Where a tap on a claim can lead; `ClaimRouting` goes there. */
export type Way = 'resume' | 'roadside' | 'totalLoss' | 'repair' | 'transfer' | 'legal' | 'detail';

/** The scenarios of roadside help that has ended. */
const OVER: unknown[] = ['finalizado', 24, 26, 27];
const THEFT = ' ROBO TOTAL';

const inTotalLoss = (card: ActiveReportCard): unknown => {
  const { ajuste, causa, escenarioRobo, pt, robo } = card;
  const ended = !ajuste && card.asignado !== null && card.fechaTerminoAjuste !== null;
  return (
    (pt && !ajuste) ||
    (robo && ['31', '1'].includes(escenarioRobo)) ||
    (causa === THEFT && escenarioRobo === '2') ||
    (causa === THEFT && robo && ended && card.reparacion !== 2 && escenarioRobo !== '7')
  );
};

const inRepair = (card: ActiveReportCard): unknown =>
  card.isReparacion &&
  ((card.causa === THEFT && card.escenarioRobo === '7') ||
    (card.ajuste === false &&
      !['9', '10'].includes(card.statusReparacion ?? '') &&
      !card.pt &&
      !card.robo));

/** What the flags say of a claim that ended in a total loss or in the workshop. */
export const wayByFlags = (card: ActiveReportCard): Way | undefined =>
  inTotalLoss(card) ? 'totalLoss' : inRepair(card) ? 'repair' : undefined;

/** The one way of a card on the home. */
export function homeWay(card: ActiveReportCard, record: ActiveReportRecord | null): Way {
  if (card.reparacion !== 2) return 'repair';
  if (isRoadside(card)) return 'roadside';
  if (record?.tipoReporte === THEFT && record.urlPage) return 'resume';
  return wayByFlags(card) ?? 'resume';
}

/** The ways that the report list offers for a claim, each once and in this order. */
export function listWays(card: ReportListCard): Way[] {
  const rows: [when: unknown, Way][] = [
    [card.juridico && card.ajuste === false, 'legal'],
    ...(isRoadside(card) ? roadsideWays(card) : claimWays(card)),
  ];
  return [...new Set(rows.filter(([when]) => when).map(([, way]) => way))];
}

function roadsideWays({ cancelado, escenario, terminoAV }: ReportListCard): [unknown, Way][] {
  const over = OVER.includes(escenario);
  return [
    [over || terminoAV || cancelado, 'detail'],
    [!over, 'roadside'],
  ];
}

function claimWays(card: ReportListCard): [unknown, Way][] {
  const { ajuste, ajusteExpress, asignado, causa, cita, claveAjustador, escenarioRobo } = card;
  const { isReparacion, juridico, pt, robo, seguir } = card;
  const open = card.fechaTerminoAjuste === null;
  const assigned = asignado !== null && claveAjustador !== null;
  const unassigned = asignado === null && claveAjustador === null;
  const theft = causa === THEFT;
  const partial = causa === ' ROBO PARCIAL' && escenarioRobo === '0';
  const plain = !robo && escenarioRobo === '';
  const collision = [' COLISION', ' ROTURA DE CRISTALES'].includes(causa) && plain;
  const collisionLike = [' INUNDACION', ' VOLCADURA'].includes(causa) && plain;

  return [
    [ajuste === false && card.fechaTerminoAjuste, 'detail'],
    [inTotalLoss(card), 'totalLoss'],
    [!isReparacion && !robo && !pt && !juridico && escenarioRobo !== '', 'resume'],
    [theft && escenarioRobo === '3', 'resume'],
    [ajusteExpress && open && !cita && !robo, 'resume'],
    [cita && open && !robo, 'resume'],
    [theft && escenarioRobo === '7' && !isReparacion, 'transfer'],
    [theft && escenarioRobo === '31' && robo && !ajuste && !seguir && unassigned && open, 'resume'],
    [escenarioRobo === '9', 'resume'],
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
