import { Component, input } from '@angular/core';
import { FieldTree, FormField } from '@angular/forms/signals';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonListHeader } from '@ionic/angular/ion-list-header';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import { HelpButtonComponent } from '../../core/ui/help.component';

export type Answers = readonly (readonly [value: string, text: string, help?: string])[];

export const YES_OR_NO: Answers = [
  ['si', 'COMMON.YES'],
  ['no', 'COMMON.NO'],
];

/** A question with one answer, "si" or "no" unless it has its own: `<app-question text="KEY" [field]="form.neutral" />` */
@Component({
  selector: 'app-question',
  imports: [
    FormField,
    HelpButtonComponent,
    IonLabel,
    IonListHeader,
    IonRadio,
    IonRadioGroup,
    TranslatePipe,
  ],
  styles: `
    small {
      display: block;
      padding: 6px 2px 0;
      color: var(--bad);
    }
    /* For two answers that are too long to stand side by side on a small phone. */
    :host(.stacked) ion-radio-group {
      grid-template-columns: 1fr;
    }
    :host ion-radio-group:has(app-help-button) {
      grid-template-columns: minmax(0, 1fr) auto;
      align-items: center;
    }
  `,
  template: `
    <ion-radio-group [formField]="field()">
      <ion-list-header>
        <ion-label>{{ text() | translate }}</ion-label>
      </ion-list-header>
      @for (answer of answers(); track answer[0]) {
        <ion-radio [value]="answer[0]">{{ answer[1] | translate }}</ion-radio>
        @if (answer[2]; as help) {
          <app-help-button [heading]="answer[1]" [message]="help" />
        }
      }
    </ion-radio-group>
    @if (field()().touched() && field()().invalid()) {
      <small>{{ 'COMMON.REQUIRED' | translate }}</small>
    }
  `,
})
export class QuestionComponent {
  readonly text = input.required<string>();
  readonly field = input.required<FieldTree<string>>();
  readonly answers = input(YES_OR_NO);
}
