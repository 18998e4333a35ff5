/*
 * Draws one text input for each row of a table and binds it to the row's form field, so the typed
 * value lives in the caller's form and nothing is kept here. The second entry of a row picks a
 * preset from KEYBOARDS, which supplies the input mode, the capitalisation and the function given
 * to the typing directive. Rows are tracked by their field, not by position, so a table that is
 * built anew can keep the inputs of the fields that remain.
 */
import { Component, input } from '@angular/core';
import { FieldTree } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { FORM } from '../../core/ui/form';
import { HelpButtonComponent } from '../../core/ui/help.component';
import { capitals, TypedDirective } from '../../core/ui/typed.directive';

const asTyped = (text: string) => text;

/**
 * Capitalisation is only a hint to on-screen keyboards: `code` asks for capitals but its function
 * leaves lower case as typed. `digits` drops whatever is no digit, so "55 1234-5678" becomes
 * "5512345678".
 */
const KEYBOARDS = {
  words: { mode: 'text', capitalize: 'words', change: asTyped },
  code: { mode: 'text', capitalize: 'characters', change: asTyped },
  capitals: { mode: 'text', capitalize: 'characters', change: capitals },
  email: { mode: 'email', capitalize: 'off', change: asTyped },
  digits: { mode: 'numeric', capitalize: 'off', change: (text: string) => text.replace(/\D/g, '') },
} as const;

/** Texts are dictionary keys. */
export type Field = [
  field: FieldTree<string>,
  keyboard: keyof typeof KEYBOARDS,
  label: string,
  more?: { hint?: string; help?: string; autocomplete?: IonInput['autocomplete'] },
];

/** Text fields from a table. */
@Component({
  selector: 'app-fields',
  imports: [FORM, HelpButtonComponent, IonInput, TranslatePipe, TypedDirective],
  host: { class: 'stack' },
  template: `
    @for (row of fields(); track row[0]) {
      @let keyboard = keyboards[row[1]];
      @let more = row[3];
      <ion-input
        [label]="row[2] | translate"
        [placeholder]="more?.hint ?? '' | translate"
        [autocomplete]="more?.autocomplete ?? 'off'"
        [autocapitalize]="keyboard.capitalize"
        [type]="row[1] === 'email' ? 'email' : 'text'"
        [inputmode]="keyboard.mode"
        [appTyped]="keyboard.change"
        [formField]="row[0]"
      >
        @if (more?.help; as help) {
          <app-help-button slot="end" [heading]="row[2]" [message]="help" />
        }
      </ion-input>
    }
  `,
})
export class FieldsComponent {
  readonly fields = input.required<Field[]>();
  protected readonly keyboards = KEYBOARDS;
}
