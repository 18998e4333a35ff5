import type { Policy } from '../../core/backend/poliza.service';
import { readDay, startOfDay } from '../../core/common/dates';

export type PolicyStatus = 'valid' | 'expired' | 'conditional' | 'notStarted' | 'cancelled';

export const STATUS_TEXTS = {
  valid: 'TAB3.STATUS_VALID_POLICY',
  expired: 'TAB3.STATUS_EXPIRED_POLICY',
  conditional: 'TAB3.STATUS_CONDITIONAL_COVERAGE',
  notStarted: 'TAB3.STATUS_PENDING_START',
  cancelled: 'TAB3.STATUS_CANCELED_REQUEST',
} as const satisfies Record<PolicyStatus, string>;

/** By the insurer's `estatus`: the status until the last day of validity, and after it. */
const BY_ESTATUS: Partial<Record<string, { until: PolicyStatus; after?: PolicyStatus }>> = {
  REVISAR: { until: 'valid', after: 'expired' },
  'NO PROCEDE': { until: 'conditional', after: 'expired' },
  PROCEDE: { until: 'valid' },
};

type StatusFields = Pick<Policy, 'estatus' | 'tipoEndoso' | 'contratacion' | 'vencimiento'>;

/** A policy is valid to the end of its last day. A day that cannot be read is neither past nor to come. */
export const hasEnded = ({ vencimiento }: Pick<Policy, 'vencimiento'>, now = new Date()) =>
  Number(readDay(vencimiento)) < Number(startOfDay(now));

function statusByDates(policy: StatusFields, now = new Date()) {
  const { estatus, contratacion } = policy;
  if (estatus === 'NO PROCEDE' && Number(readDay(contratacion)) > Number(startOfDay(now)))
    return 'notStarted';
  return BY_ESTATUS[estatus ?? '']?.[hasEnded(policy, now) ? 'after' : 'until'];
}

/** Undefined until the policy's detail has come, and for an `estatus` that says nothing. */
export const policyStatus = (policy: StatusFields, now?: Date): PolicyStatus | undefined =>
  policy.tipoEndoso === '33 CAN SOL' ? 'cancelled' : statusByDates(policy, now);

/** The status for the badge on a card, where a cancelled policy that still covers counts as not cancelled. */
export const badgeStatus = (policy: StatusFields, now?: Date): PolicyStatus | undefined =>
  policy.estatus === 'REVISAR' ? policyStatus(policy, now) : statusByDates(policy, now);

/** By a policy's `estado`: its text, and what the analytics of a report call it. */
const RECEIPT_STATES: Partial<Record<string, { text: string; eventStatus: string }>> = {
  PENDIENTE: { text: 'MY_POLICIES.STATUS_PENDING', eventStatus: 'pago_pendiente' },
  CANCELADO: { text: 'MY_POLICIES.STATUS_EXPIRED', eventStatus: 'poliza_vencida' },
  VENCIDO: { text: 'MY_POLICIES.STATUS_EXPIRED', eventStatus: 'poliza_vencida' },
  PAGADO: { text: 'MY_POLICIES.STATUS_ACTIVE', eventStatus: 'activa' },
};

export const receiptState = ({ estado }: Policy) => RECEIPT_STATES[estado ?? ''];
