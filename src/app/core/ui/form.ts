import { Directive, inject } from '@angular/core';
import { FormField, FormRoot } from '@angular/forms/signals';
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

/** The directives that a page with a form imports. */
export const FORM = [FieldDirective, FormField, FormRoot] as const;
