/** What happened, as cards and records hold it: the server's `causa` without its number, with the blank before it. */
export const Cause = {
  collision: ' COLISION',
  glass: ' ROTURA DE CRISTALES',
  flood: ' INUNDACION',
  hail: ' HURACAN Y GRANIZO',
  rollover: ' VOLCADURA',
  partialTheft: ' ROBO PARCIAL',
  totalTheft: ' ROBO TOTAL',
  roadside: ' ASISTENCIA VIAL',
} as const;

/** "27 COLISION" gives `Cause.collision`. */
export const causeName = (cause: string) => cause.slice(Math.max(cause.indexOf(' '), 0));

/** The cause that tells how a claim is attended: a flood, hail and a roll-over go the way of a collision. */
export function attendedAs(causa: string): string {
  const name = causeName(causa);
  const isLikeCollision = [Cause.flood, Cause.hail, Cause.rollover].some((cause) => cause === name);
  return isLikeCollision ? Cause.collision : name;
}

/** Whether a claim is attended as one of these, with the server's number before its cause or without. */
export const isAttendedAs = ({ causa }: { causa: string }, ...causes: string[]) =>
  causes.includes(attendedAs(causa));

/** Where a theft stands: the values of `escenarioRobo`. */
export const TheftScenario = {
  none: '',
  partial: '0',
  notLocated: '1',
  totalLoss: '2',
  located: '3',
  inTransfer: '7',
  /** The report list sets this one; the server never sends it. */
  waitingForAdjuster: '9',
  totalLossWhileSearched: '31',
} as const;

/** Where the help for a claim is: the values of `escenario`. */
export const Scenario = {
  searchingProvider: 13,
  providerOnTheWay: 14,
  providerTracked: 17,
  adjusterArrived: 22,
  providerArrived: 23,
  appointment: 25,
  notAttended: 26,
  cancelled: 27,
  finished: 'finalizado',
} as const;
export type Scenario = (typeof Scenario)[keyof typeof Scenario];

/** What the phone knows of a claim's repair: the values of a card's `reparacion`. */
export const RepairCard = { withoutStage: 0, withStage: 1, none: 2 } as const;

/** A provider with a generic key reports no position. */
export const isGenericProvider = (key: unknown) => key === '95555' || key === '18533';

/** The key of every adjuster or provider who cannot be followed. */
export const UNTRACKED_KEY = '44444';

/** A condition made of a claim's fields. Not `unknown`, which would take a function that nobody calls. */
export type Flag = string | number | boolean | null | undefined;
