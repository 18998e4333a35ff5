/*
 * Checks how the insurer's code, the two validity dates and the cancellation endorsement combine
 * into a status, against a fixed clock.
 */
import { badgeStatus, policyStatus } from './policy-status';

/**
 * Month 2 is March. At one minute to midnight, a policy ending today passes only if whole days are
 * compared.
 */
const now = new Date(2026, 2, 10, 23, 59);
const yesterday = '09/03/2026';
const today = '10/03/2026';
const tomorrow = '11/03/2026';

// A missing date compares as NaN, so the policy counts as not ended. PROCEDE has no status for
// afterwards, hence undefined.
it.each([
  ['REVISAR', yesterday, 'expired'],
  ['REVISAR', today, 'valid'],
  ['REVISAR', undefined, 'valid'],
  ['NO PROCEDE', yesterday, 'expired'],
  ['NO PROCEDE', today, 'conditional'],
  ['PROCEDE', yesterday, undefined],
  ['PROCEDE', today, 'valid'],
  ['OTRO', today, undefined],
])('%s, valid until %s: %s', (estatus, vencimiento, status) => {
  const policy = { estatus, vencimiento } as Parameters<typeof policyStatus>[0];
  expect(policyStatus(policy, now)).toBe(status);
});

it.each([
  ['NO PROCEDE', tomorrow, 'notStarted'],
  ['NO PROCEDE', today, 'conditional'],
  ['REVISAR', tomorrow, 'valid'],
] as const)('%s, valid from %s: %s', (estatus, contratacion, status) => {
  expect(policyStatus({ estatus, contratacion }, now)).toBe(status);
});

// The endorsement counts only with REVISAR, where it also outranks expiry; PROCEDE goes by its
// dates.
it.each([
  ['REVISAR', yesterday, 'cancelled'],
  ['PROCEDE', today, 'valid'],
] as const)('cancelled, %s, valid until %s: %s', (estatus, vencimiento, status) => {
  const policy = { tipoEndoso: '33 CAN SOL', estatus, vencimiento };
  expect(badgeStatus(policy, now)).toBe(status);
});
