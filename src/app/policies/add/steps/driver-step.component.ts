/*
 * Binds its four inputs straight to the `driver` form of the shared `PolicyDraft`, so the typed
 * text outlives this component. When there is a renewal, the draft has already filled the fields
 * from it, and the user confirms or corrects them. `PolicyDraft.result()` later hands the values
 * over as `typed`.
 */
import { Component, inject } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { OneLinePipe } from '../../../core/common/pipes';
import { FORM } from '../../../core/ui/form';
import { StepTitleDirective } from '../../../core/ui/step-title.directive';
import { capitals, nameLetters, TypedDirective } from '../../../core/ui/typed.directive';
import { PolicyDraft } from '../policy-draft';

/** Asks for the policy's nickname and its usual driver. */
@Component({
  selector: 'app-driver-step',
  imports: [FORM, IonInput, OneLinePipe, StepTitleDirective, TranslatePipe, TypedDirective],
  host: { class: 'stack' },
  template: `
    <hgroup>
      <h1 appStepTitle>{{ 'ADD_POLICY.STEP4_TITLE' | translate }}</h1>
      <p>{{ subtitle | translate | oneLine }}</p>
      <small>{{ 'ADD_POLICY.REQUIRED_FIELDS' | translate }}</small>
    </hgroup>
    <ion-input
      autocapitalize="characters"
      [label]="'ADD_POLICY.POLICY_NICKNAME' | translate"
      [appTyped]="capitals"
      [formField]="draft.driver.alias"
    />
    <h2>{{ 'ADD_POLICY.REGULAR_DRIVER' | translate }}</h2>
    @for (name of names; track name.label) {
      <ion-input
        autocapitalize="characters"
        [label]="name.label | translate"
        [appTyped]="nameLetters"
        [formField]="name.field"
      />
    }
  `,
})
export class DriverStepComponent {
  /**
   * Must be initialised before `subtitle` and `names`, which read it while the instance is being
   * built.
   */
  protected readonly draft = inject(PolicyDraft);
  protected readonly capitals = capitals;
  protected readonly nameLetters = nameLetters;
  /**
   * A plain value is enough: the draft takes its renewal once, when it is created, and keeps it.
   */
  protected readonly subtitle = this.draft.renewal
    ? 'ADD_POLICY.STEP4_SUBTITLE_CONFIRM'
    : 'ADD_POLICY.STEP4_SUBTITLE';
  /**
   * Each `field` is the form field itself, not its text, so typing in a row writes to the draft.
   * The template tracks rows by `label`, so labels must differ.
   */
  protected readonly names = [
    { label: 'ADD_POLICY.NAME_PLACEHOLDER', field: this.draft.driver.nombreConductor },
    { label: 'ADD_POLICY.PATERNAL_LASTNAME', field: this.draft.driver.apePatConductor },
    { label: 'ADD_POLICY.MATERNAL_LASTNAME', field: this.draft.driver.apeMatConductor },
  ];
}
