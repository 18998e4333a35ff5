import { pattern, required, SchemaPath, validate } from '@angular/forms/signals';

/** The Mexican taxpayer's code: letters of the name, the date of birth, three check characters. */
export const RFC =
  /^[A-ZÑ&]{3,4} ?(- ?)?\d\d(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01]) ?(- ?)?[A-Z\d]{2}[A\d]$/;

/** Demands a field, in this form. */
export function requireForm(field: SchemaPath<string>, form: RegExp, message: string): void {
  required(field, { message: 'COMMON.REQUIRED' });
  pattern(field, form, { message });
}

/** Demands that a field repeats another. It says so only once it was left: while it is typed, it differs anyway. */
export function requireSame(copy: SchemaPath<string>, first: SchemaPath<string>, message: string) {
  required(copy, { message: 'COMMON.REQUIRED' });
  validate(copy, ({ value, valueOf, state }) =>
    value() && valueOf(first) && value() !== valueOf(first)
      ? { kind: 'different', message: state.touched() ? message : undefined }
      : undefined,
  );
}
