/*
 * Edits the policy number held in the shared draft, which later steps show in their headings or
 * facts. With a renewal the field starts with the renewing policy's number, as `cerosPoliza`
 * returns it.
 */
import { Component, inject } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { FORM } from '../../../core/ui/form';
import { HelpButtonComponent } from '../../../core/ui/help.component';
import { StepTitleDirective } from '../../../core/ui/step-title.directive';
import { TypedDirective } from '../../../core/ui/typed.directive';
import { PolicyDraft } from '../policy-draft';

/** Asks for the policy's number. */
@Component({
  selector: 'app-number-step',
  imports: [FORM, HelpButtonComponent, IonInput, StepTitleDirective, TranslatePipe, TypedDirective],
  host: { class: 'stack' },
  template: `
    <hgroup>
      <h1 appStepTitle>{{ 'ADD_POLICY.POLICY_NUMBER_QUESTION' | translate }}</h1>
      <p>{{ 'ADD_POLICY.STEP1_SUBTITLE' | translate }}</p>
    </hgroup>
    <ion-input
      inputmode="tel"
      [maxlength]="10"
      [label]="'ADD_POLICY.POLICY_NUMBER_PLACEHOLDER' | translate"
      [appTyped]="numberKeys"
      [formField]="draft.number.poliza"
    >
      <app-help-button
        slot="end"
        heading="ADD_POLICY.INFO_POLICY_TITLE"
        message="ADD_POLICY.INFO_POLICY_MESSAGE"
      />
    </ion-input>
  `,
})
export class NumberStepComponent {
  protected readonly draft = inject(PolicyDraft);
  /**
   * Drops what is not a digit, a space or one of the listed marks: `12-34 a5` becomes `1234 5`.
   * Spaces and marks stay, so the text may hold more than digits, and they count towards the limit
   * of 10 characters.
   */
  protected readonly numberKeys = (text: string) => text.replace(/[^\d .,;:¡!¿?]/g, '');
}
