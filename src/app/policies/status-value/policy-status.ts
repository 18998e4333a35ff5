import type { PolicyDetail } from '../../core/backend/poliza.service';
import { readDay } from '../../core/common/dates';

/** The endorsement of a policy that was cancelled at the insured's request. */
export const CANCELLED = '33 CAN SOL';

export const EXPIRED = 'TAB3.STATUS_EXPIRED_POLICY';
export const CONDITIONAL = 'TAB3.STATUS_CONDITIONAL_COVERAGE';
const CANCELLED_TEXT = 'TAB3.STATUS_CANCELED_REQUEST';
const VALID = 'TAB3.STATUS_VALID_POLICY';

/** By the insurer's code: the text of a policy in force, and of an expired one. */
const texts: Record<string, [string, string?]> = {
  REVISAR: [VALID, EXPIRED],
  'NO PROCEDE': [CONDITIONAL, EXPIRED],
  PROCEDE: [VALID],
};

type Detail = Partial<PolicyDetail>;

/** The last day of validity still counts; a day that cannot be read is neither past nor to come. */
function byDates({ estatus, contratacion, vencimiento }: Detail, now = new Date()) {
  const today = new Date(now).setHours(0, 0, 0, 0);
  const [first, last] = [contratacion, vencimiento].map((day) => Number(readDay(day)));
  if (estatus === 'NO PROCEDE' && first > today) return 'TAB3.STATUS_PENDING_START';
  return texts[estatus ?? '']?.[last < today ? 1 : 0];
}

/** The dictionary key of a policy's status; some policies have none. */
export const policyStatus = (policy: Detail, now?: Date): string | undefined =>
  policy.tipoEndoso === CANCELLED ? CANCELLED_TEXT : byDates(policy, now);

/** What the badge on a policy's card says: a cancelled policy may still be covered. */
export const badgeStatus = (policy: Detail, now?: Date): string | undefined =>
  policy.estatus === 'REVISAR' ? policyStatus(policy, now) : byDates(policy, now);
