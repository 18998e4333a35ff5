/*
 * Binds its two inputs to the `proof` form of the shared draft. For an individual policy,
 * `PolicyDraft.setPolicy` has written `0001` as the inciso and the form disables that field, so
 * the template leaves out its help button. On a renewal the serial field starts with the last five
 * characters of the old policy's `vin`, which matches the input's limit of 5.
 */
import { Component, inject } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { OneLinePipe } from '../../../core/common/pipes';
import { FORM } from '../../../core/ui/form';
import { HelpButtonComponent } from '../../../core/ui/help.component';
import { StepTitleDirective } from '../../../core/ui/step-title.directive';
import { capitals, TypedDirective } from '../../../core/ui/typed.directive';
import { PolicyDraft } from '../policy-draft';

/** Asks for the inciso and the end of the serial number, which only the policy's holder knows. */
@Component({
  selector: 'app-proof-step',
  imports: [
    FORM,
    HelpButtonComponent,
    IonInput,
    OneLinePipe,
    StepTitleDirective,
    TranslatePipe,
    TypedDirective,
  ],
  host: { class: 'stack' },
  template: `
    <hgroup>
      <h1 appStepTitle>{{ 'ADD_POLICY.POLICY_NUM' | translate }} {{ draft.poliza }}</h1>
      <p>{{ subtitle | translate | oneLine }}</p>
    </hgroup>
    <ion-input
      inputmode="numeric"
      [maxlength]="4"
      [label]="'ADD_POLICY.INCISO' | translate"
      [formField]="draft.proof.inciso"
    >
      @if (!draft.isIndividualPolicy()) {
        <app-help-button
          slot="end"
          heading="ADD_POLICY.INFO_INCISO_TITLE"
          message="ADD_POLICY.INFO_INCISO_MESSAGE"
        />
      }
    </ion-input>
    <ion-input
      autocapitalize="characters"
      [maxlength]="5"
      [label]="'ADD_POLICY.LAST_5_SERIAL' | translate"
      [appTyped]="capitals"
      [formField]="draft.proof.noSerie"
    >
      <app-help-button
        slot="end"
        heading="ADD_POLICY.INFO_SERIAL_TITLE"
        message="ADD_POLICY.INFO_SERIAL_MESSAGE"
      />
    </ion-input>
  `,
})
export class ProofStepComponent {
  protected readonly draft = inject(PolicyDraft);
  /**
   * A template reaches members of its class, not the module's imports, so the function is exposed
   * here for `appTyped`.
   */
  protected readonly capitals = capitals;
  /**
   * Depends on the renewal the wizard was opened with, so the confirming text stays even after the
   * user goes back and enters another policy number.
   */
  protected readonly subtitle = this.draft.renewal
    ? 'ADD_POLICY.STEP2_SUBTITLE_CONFIRM'
    : 'ADD_POLICY.STEP2_SUBTITLE';
}
