/*
 * Combines read-only facts about the found policy with two editable fields of the shared draft.
 * `PolicyDraft.setVehicle` supplies the data; until it has run, the vehicle and the insured name
 * are undefined. It fills in the plates and the colour, and leaves the colour blank if it is not
 * in the loaded list, so that the required field makes the user choose. For the same policy and
 * inciso it does not fill them again, so corrections survive going back and forth.
 */
import { Component, inject } from '@angular/core';
import { TitleCasePipe } from '@angular/common';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import { FactsComponent } from '../../../core/ui/facts.component';
import { FORM } from '../../../core/ui/form';
import { SheetDirective } from '../../../core/ui/sheet.directive';
import { StepTitleDirective } from '../../../core/ui/step-title.directive';
import { capitals, TypedDirective } from '../../../core/ui/typed.directive';
import { PolicyDraft } from '../policy-draft';

/** Shows the vehicle that was found; its plates and colour can be corrected. */
@Component({
  selector: 'app-vehicle-step',
  imports: [
    FactsComponent,
    FORM,
    IonInput,
    IonSelect,
    IonSelectOption,
    SheetDirective,
    StepTitleDirective,
    TitleCasePipe,
    TranslatePipe,
    TypedDirective,
  ],
  host: { class: 'stack' },
  template: `
    <hgroup>
      <h1 appStepTitle>{{ 'ADD_POLICY.STEP3_TITLE' | translate }}</h1>
      <p>{{ 'ADD_POLICY.STEP3_SUBTITLE' | translate }}</p>
      <small>{{ 'ADD_POLICY.REQUIRED_FIELDS' | translate }}</small>
    </hgroup>
    <app-facts
      class="card"
      [facts]="[
        ['ADD_POLICY.POLICY_NUM', draft.poliza],
        ['ADD_POLICY.INCISO', draft.proof.inciso().value()],
        ['ADD_POLICY.VEHICLE', draft.detail()?.descripcionAuto],
        ['ADD_POLICY.INSURED_NAME', draft.detail()?.nombreAsegurado],
      ]"
    />
    <ion-input
      autocapitalize="characters"
      [label]="'ADD_POLICY.PLATES' | translate"
      [appTyped]="capitals"
      [formField]="draft.vehicle.placa"
    />
    <ion-select
      [appSheet]="'ADD_POLICY.SELECT_COLOR' | translate"
      [label]="'ADD_POLICY.VEHICLE_COLOR' | translate"
      [placeholder]="'ADD_POLICY.SELECT_COLOR' | translate"
      [formField]="draft.vehicle.color"
    >
      @for (row of draft.colours.value(); track row.id) {
        <ion-select-option [value]="row.color">{{ row.color | titlecase }}</ion-select-option>
      }
    </ion-select>
  `,
})
export class VehicleStepComponent {
  /**
   * Its `colours` feed the select. An option stores `row.color` unchanged and title-cases just the
   * label, so `ROJO` reads as `Rojo` but is kept as `ROJO`, the spelling that `setVehicle`
   * compares with.
   */
  protected readonly draft = inject(PolicyDraft);
  /**
   * Given to `appTyped` for the plates; `PolicyDraft.result()` upper-cases `placa` itself, so the
   * result does not depend on this.
   */
  protected readonly capitals = capitals;
}
