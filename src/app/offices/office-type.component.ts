/*
 * Offers a choice between two kinds of office and supplies the filter that applies it. The picker
 * only holds the chosen text in its two-way `type`; the component around it passes that text and
 * its own offices to `ofType`.
 */
import { Component, model } from '@angular/core';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import { OfficeLocationModel } from '../core/backend/offices.service';
import { SheetDirective } from '../core/ui/sheet.directive';

/**
 * The filter compares with this exact text. Of three offices, one of which attends claims, it
 * leaves that one; `COMMERCIAL`, like any other text, leaves all three.
 */
const CLAIMS = 'Atención Comercial y Siniestros';
export const COMMERCIAL = 'Atención Comercial';

/** The offices of this type. Every office does commercial business; some attend claims as well. */
export const ofType = (offices: OfficeLocationModel[] = [], type: string) =>
  offices.filter(({ atencionSiniestro }) => type !== CLAIMS || atencionSiniestro);

/** The picker that narrows a list to the offices that attend claims. */
@Component({
  selector: 'app-office-type',
  imports: [IonSelect, IonSelectOption, SheetDirective, TranslatePipe],
  template: `
    <ion-select
      labelPlacement="stacked"
      [label]="'SEARCH_OFFICE.SELECT_OFFICE_TYPE' | translate"
      [appSheet]="'SEARCH_OFFICE.SELECT_OFFICE_TYPE' | translate"
      [value]="type()"
      (ionChange)="type.set($event.detail.value)"
    >
      @for (option of options; track option.value) {
        <ion-select-option [value]="option.value">{{ option.text | translate }}</ion-select-option>
      }
    </ion-select>
  `,
})
export class OfficeTypeComponent {
  readonly type = model.required<string>();

  /**
   * The values are what `ofType` compares, while the texts are translation keys, so a translation
   * does not affect the filter.
   */
  protected readonly options = [
    { value: CLAIMS, text: 'SEARCH_OFFICE.CLAIMS_AND_COMMERCIAL' },
    { value: COMMERCIAL, text: 'SEARCH_OFFICE.COMMERCIAL_ONLY' },
  ];
}
