import { Component, input, model } from '@angular/core';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '@ngx-translate/core';

/** A text of limited length, such as the words that help to find a place: `<app-reference-field [(text)]="reference" />` */
@Component({
  selector: 'app-reference-field',
  imports: [IonTextarea, TranslatePipe],
  template: `
    <ion-textarea
      labelPlacement="stacked"
      [label]="label() | translate"
      [placeholder]="placeholder() | translate"
      [autoGrow]="true"
      [rows]="1"
      [maxlength]="limit()"
      [value]="text()"
      (ionInput)="text.set($event.detail.value ?? '')"
    />
    @if (text().length >= limit()) {
      <small role="alert">{{ 'ASSISTANCE_PAGES.LIMIT_REACHED' | translate }}</small>
    }
  `,
})
export class ReferenceFieldComponent {
  readonly text = model('');
  readonly label = input('ASSISTANCE_PAGES.ANY_REFERENCE');
  readonly placeholder = input('ASSISTANCE_PAGES.MAX_CHARS');
  readonly limit = input(99);
}
