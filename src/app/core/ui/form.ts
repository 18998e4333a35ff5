import { Directive, inject } from '@angular/core';
import { FormField, FormRoot, required, validate, SchemaPath } from '@angular/forms/signals';
import { translate } from '@ngx-translate/core';

/** A field with its label inside and its error below: `<ion-input [label]="..." [formField]="form.name" />` */
@Directive({
  selector:
    'ion-input[formField][label], ion-select[formField][label], ion-textarea[formField][label]',
  host: { 'label-placement': 'stacked', '[attr.error-text]': 'errorText()' },
})
export class FieldDirective {
  private readonly field = inject(FormField);
  protected readonly errorText = translate(() => this.field.errors()[0]?.message ?? '');
}

/** For a form's rules: `form(values, (path) => requireAll(path.name, path.phone))`. */
export function requireAll(...fields: SchemaPath<string>[]): void {
  for (const field of fields) required(field, { message: 'COMMON.REQUIRED' });
}

/**
 * The latest value of a date field, in the field's own format. Needed beside the limit of its calendar: on some phones
 * that one limits the day, but not the hour.
 */
export function notAfter(field: SchemaPath<string>, latest: () => string, message: string): void {
  validate(field, ({ value }) => (value() > latest() ? { kind: 'future', message } : null));
}

/** The directives that a page with a form imports. */
export const FORM = [FieldDirective, FormField, FormRoot] as const;
