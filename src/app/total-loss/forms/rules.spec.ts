/*
 * Checks the RFC pattern: separators may vary and 31 February passes, but month 13, day 32, lower
 * case and surplus characters fail.
 */
import { RFC } from './rules';

it.each([
  ['ROCM850312AB1', true],
  ['ABC 850312 ABA', true],
  ['ÑA&E - 850231-129', true],
  ['rocm850312ab1', false],
  ['ROCM851312AB1', false],
  ['ROCM850332AB1', false],
  ['ROCM850312ABB', false],
  ['ROCM850312AB12', false],
])('%s is an RFC: %s', (text, isValid) => {
  expect(RFC.test(text)).toBe(isValid);
});
