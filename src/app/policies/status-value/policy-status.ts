import type { PolicyDetail } from '../../core/backend/poliza.service';
import { readDay } from '../../core/common/dates';

/** The endorsement of a policy that was cancelled at the insured's request. */
export const CANCELLED = '33 CAN SOL';

const CONDITIONAL = 'TAB3.STATUS_CONDITIONAL_COVERAGE';
const EXPIRED = 'TAB3.STATUS_EXPIRED_POLICY';
const VALID = 'TAB3.STATUS_VALID_POLICY';

/** By the insurer's code: the text of a policy in force, and of an expired one. */
const texts: Record<string, [string, string?]> = {
  REVISAR: [VALID, EXPIRED],
  'NO PROCEDE': [CONDITIONAL, EXPIRED],
  PROCEDE: [VALID],
};

type Dated = Partial<Pick<PolicyDetail, 'estatus' | 'contratacion' | 'vencimiento'>>;

/** The dictionary key of a policy's status; some policies have none. The last day of validity still counts. */
export function policyStatus(policy: Dated, now = new Date()): string | undefined {
  const { estatus = '', contratacion, vencimiento } = policy;
  const today = new Date(now).setHours(0, 0, 0, 0);
  const [first, last] = [contratacion, vencimiento].map((day) => readDay(day)?.getTime());
  if (estatus === 'NO PROCEDE' && first! > today) return 'TAB3.STATUS_PENDING_START';
  return texts[estatus]?.[last! < today ? 1 : 0];
}

/** What the badge on a policy's card says. */
export const badgeStatus = (policy: Dated & Partial<PolicyDetail>, now?: Date) =>
  policy.tipoEndoso === CANCELLED && policy.estatus === 'REVISAR'
    ? 'TAB3.STATUS_CANCELED_REQUEST'
    : policyStatus(policy, now);
