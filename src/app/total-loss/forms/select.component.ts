/*
 * Offers a list of names in a select and writes the chosen name itself, not an index or a key,
 * into the given form field. A preset value therefore has to equal one of the names exactly,
 * letter case included, to appear as chosen.
 */
import { Component, input } from '@angular/core';
import { FieldTree } from '@angular/forms/signals';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import { FORM } from '../../core/ui/form';
import { SheetDirective } from '../../core/ui/sheet.directive';

/** One name of a catalogue that came with the file. */
@Component({
  selector: 'app-catalogue-select',
  imports: [FORM, IonSelect, IonSelectOption, SheetDirective, TranslatePipe],
  template: `
    <ion-select [appSheet]="label() | translate" [label]="label() | translate" [formField]="of()">
      @for (name of names(); track $index) {
        <ion-select-option [value]="name">{{ name }}</ion-select-option>
      }
    </ion-select>
  `,
})
export class CatalogueSelectComponent {
  readonly of = input.required<FieldTree<string>>();
  readonly label = input.required<string>();
  /**
   * Options are tracked by position, so a name may occur twice.
   */
  readonly names = input.required<string[]>();
}
