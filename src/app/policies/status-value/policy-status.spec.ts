/*
 * Checks the dictionary keys that the insurer's code, the validity dates and the cancellation
 * endorsement lead to, with the clock passed in as an argument.
 */
import { badgeStatus, CANCELLED, policyStatus } from './policy-status';

const now = new Date(2026, 2, 10, 23, 59);
const [yesterday, today, tomorrow] = ['09/03/2026', '10/03/2026', '11/03/2026'];

// The end date picks the first or second text of a code. PROCEDE has no second one, so it yields
// undefined once it has ended.
it.each([
  ['REVISAR', yesterday, 'EXPIRED_POLICY'],
  ['REVISAR', today, 'VALID_POLICY'],
  ['REVISAR', undefined, 'VALID_POLICY'],
  ['NO PROCEDE', yesterday, 'EXPIRED_POLICY'],
  ['NO PROCEDE', today, 'CONDITIONAL_COVERAGE'],
  ['PROCEDE', yesterday, undefined],
  ['PROCEDE', today, 'VALID_POLICY'],
  ['OTRO', today, undefined],
])('%s, valid until %s: %s', (estatus, vencimiento, text) => {
  const policy = { estatus, vencimiento } as Parameters<typeof policyStatus>[0];
  // The `&&` lets an expected undefined through instead of turning it into the text
  // 'TAB3.STATUS_undefined'.
  expect(policyStatus(policy, now)).toBe(text && `TAB3.STATUS_${text}`);
});

// A start date still to come matters for NO PROCEDE alone; REVISAR reads as valid even from
// tomorrow.
it.each([
  ['NO PROCEDE', tomorrow, 'PENDING_START'],
  ['NO PROCEDE', today, 'CONDITIONAL_COVERAGE'],
  ['REVISAR', tomorrow, 'VALID_POLICY'],
] as const)('%s, valid from %s: %s', (estatus, contratacion, text) => {
  expect(policyStatus({ estatus, contratacion }, now)).toBe(`TAB3.STATUS_${text}`);
});

it.each([
  ['REVISAR', yesterday, 'CANCELED_REQUEST'],
  ['PROCEDE', today, 'VALID_POLICY'],
] as const)('cancelled, %s, valid until %s: %s', (estatus, vencimiento, text) => {
  const policy = { tipoEndoso: CANCELLED, estatus, vencimiento };
  expect(badgeStatus(policy, now)).toBe(`TAB3.STATUS_${text}`);
});
