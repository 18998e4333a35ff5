import * as v from 'valibot';

/**
 * Says what a value from outside (a reply, a stored value) looks like, and gives its type:
 *
 *     const Receipt = fields({ endoso: id, estado: text, pagado: flag, fecha: maybe(text) });
 *     type Receipt = Read<typeof Receipt>;
 *     read(list(Receipt), value);
 *
 * Reading is lenient: an odd field costs only that field, and a bad row only that row.
 */
export type Shape<T = unknown> = v.GenericSchema<unknown, T>;

/** The type of what a shape reads. */
export type Read<S extends Shape> = v.InferOutput<S>;

/** Throws when the value as a whole cannot be read. */
export const read = <T>(shape: Shape<T>, value: unknown): T => v.parse(shape, value);

/** Gives null when the value as a whole cannot be read. */
export function tryRead<T>(shape: Shape<T>, value: unknown): T | null {
  const result = v.safeParse(shape, value);
  return result.success ? result.output : null;
}

/** Changes what a shape has read: `convert(text, (plates) => plates.toUpperCase())`. */
export const convert = <T, U>(shape: Shape<T>, change: (value: T) => U): Shape<U> =>
  v.pipe(shape, v.transform(change));

/** Any value, as it is: for what nobody looks into. */
export const anything: Shape = v.unknown();

/** A text. A number is taken as its digits; null and absent are "". */
export const text: Shape<string> = convert(v.nullish(v.union([v.string(), v.number()])), (value) =>
  String(value ?? ''),
);

/** A text that is not empty. A record without it cannot be read, so its list leaves it out. */
export const id: Shape<string> = v.pipe(text, v.nonEmpty());

/** A number, also when written as a text. A record without it cannot be read: mostly `maybe(numeric)`. */
export const numeric: Shape<number> = v.pipe(
  convert(text, (digits) => (digits.trim() ? Number(digits) : NaN)),
  v.finite(),
);

const TRUE: unknown[] = [true, 'true', 1, '1'];

/** True for true, "true", 1 and "1"; false for everything else. */
export const flag: Shape<boolean> = convert(anything, (value) => TRUE.includes(value));

/** One of a few values. A record with another cannot be read, unless the field is a `maybe`. */
export const oneOf = <const T extends string | number>(...values: T[]): Shape<T> =>
  v.picklist(values);

/** Keeps null, absent and "" apart. As a field, a value that cannot be read is null. */
export const maybe = <T>(shape: Shape<T>) => v.nullish(shape);

/** The rows that can be read. Null, absent and "" are an empty list. */
export const list = <T>(row: Shape<T>): Shape<T[]> =>
  convert(v.nullish(v.union([v.array(anything), v.literal('')])), (rows) =>
    (rows || []).map((value) => tryRead(row, value)).filter((value) => value !== null),
  );

/**
 * A record. Fields that are not named pass through. A `text`, `flag` or `list` that is missing or
 * cannot be read is empty; any other field that is not a `maybe` makes the record unreadable.
 */
export function fields<E extends Record<string, Shape>>(entries: E) {
  // Built on first use: the start declares many more shapes than it reads.
  let built: Shape | undefined;
  const record = v.lazy(() => (built ??= recordOf(entries)));
  // Typed without the fields that pass through, so that a misspelt name does not compile.
  return record as Shape as Shape<v.InferOutput<v.ObjectSchema<E, undefined>>>;
}

function recordOf(entries: Record<string, Shape>): Shape {
  const lenient = Object.entries(entries).map(([name, shape]) => [name, asField(shape)] as const);
  return v.pipe(
    anything,
    v.check((value) => !Array.isArray(value)),
    v.looseObject(Object.fromEntries(lenient)),
  );
}

function asField(shape: Shape): Shape {
  if (shape.type === 'nullish' && !('pipe' in shape)) return v.optional(v.fallback(shape, null));
  if (v.is(shape, undefined)) return v.fallback(shape, () => read(shape, undefined));
  // Without the pipe, valibot takes a field that is built on `text` for an optional one.
  return v.pipe(anything, shape);
}
