type Values<T> = { [K in keyof T]?: T[K] | null | readonly T[K][] };

/**
 * The tests on a claim's fields, which are four and differ: an absent field is not set, but it is neither null nor false.
 */
export interface Condition<T> {
  /** Exactly this value, or one of these. */
  is?: Values<T>;
  /** Anything but this value or these. */
  not?: Values<T>;
  /** True, a text, a number other than 0. */
  set?: readonly (keyof T)[];
  /** False, null, absent, the empty text or 0. */
  unset?: readonly (keyof T)[];
}

/** Whether a claim meets all tests of a condition; of several conditions, one is enough. */
export function holds<T extends object>(
  claim: T,
  condition: Condition<T> | readonly Condition<T>[],
): boolean {
  if (isList(condition)) return condition.some((one) => holds(claim, one));
  const { is = {}, not = {}, set = [], unset = [] } = condition;
  const equals = ([field, value]: [string, unknown]) =>
    [value].flat().includes(claim[field as keyof T]);
  return (
    Object.entries(is).every(equals) &&
    !Object.entries(not).some(equals) &&
    set.every((field) => claim[field]) &&
    !unset.some((field) => claim[field])
  );
}

const isList = <T>(value: T | readonly T[]): value is readonly T[] => Array.isArray(value);
