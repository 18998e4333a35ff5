import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '../../core/common/navigation';
import { Fact, FactsComponent } from '../../core/ui/facts.component';
import { StepTitleDirective } from '../../core/ui/step-title.directive';
import { FieldsComponent } from '../forms/fields.component';
import { claimFacts, vehicleFields } from '../forms/vehicle';
import { PlateChoiceComponent } from '../plates/plate-choice.component';
import { OwnerDraft } from './owner-draft';

/** Shows the vehicle. The CRM takes only its plates, so the rest is a field only where the file lacks it. */
@Component({
  selector: 'app-vehicle-step',
  imports: [
    FactsComponent,
    FieldsComponent,
    PlateChoiceComponent,
    StepTitleDirective,
    TranslatePipe,
  ],
  host: { class: 'stack' },
  template: `
    <hgroup>
      <h1 appStepTitle>{{ 'INIT_PROCEDURE.VEHICLE_DATA_TITLE' | translate }}</h1>
      <p>{{ 'INIT_PROCEDURE.VEHICLE_DATA_INSTRUCTION' | translate }}</p>
    </hgroup>
    <app-facts class="card" [facts]="facts" />
    <app-fields [fields]="asked" />
    <aside class="card" role="note">{{ 'INIT_PROCEDURE.PLATES_NOTICE' | translate }}</aside>
    @if (draft.vehicle.owner().valid()) {
      <app-plate-choice
        [screens]="['/no-baja-tramite', '/si-baja-tramite']"
        (chosen)="draft.noteCompany(); nav.open($event)"
      />
    }
  `,
})
export class VehicleStepComponent {
  protected readonly draft = inject(OwnerDraft);
  private readonly fields = vehicleFields(this.draft.vehicle);
  protected readonly nav = inject(Navigation);

  protected readonly asked = this.fields.filter(
    ([field]) =>
      field === this.draft.vehicle.registration ||
      (field === this.draft.vehicle.owner && this.draft.isCompany()) ||
      field().invalid(),
  );
  protected readonly facts = [
    ...claimFacts(this.draft.file, 'POLICIES.POLICY_NUMBER'),
    ...this.fields
      .filter((row) => !this.asked.includes(row))
      .map(([field, , label]): Fact => [label, field().value()]),
  ];
}
