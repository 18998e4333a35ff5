/*
 * Leads through up to three forms in one wizard, whose button, progress and validity follow the
 * draft's current step. The draft is provided here, so the step components inject the same
 * instance and typed data survive the change from one step to the next. Each submit runs through a
 * task that calls the draft, which moves the step itself once the CRM has accepted the data. A
 * refusal of the last form also brings up a button that leads back to the owner's data.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { FieldTree } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Refusal } from '../../core/backend/refusal';
import { Navigation } from '../../core/common/navigation';
import { task } from '../../core/ui/task';
import { WizardComponent } from '../../core/ui/wizard.component';
import { FormEndComponent } from '../forms/form-end.component';
import { showRefusal } from '../forms/requests';
import { OwnerDraft } from './owner-draft';
import { OwnerStepComponent } from './owner-step.component';
import { TaxStepComponent } from './tax-step.component';
import { VehicleStepComponent } from './vehicle-step.component';

interface Step {
  at: number;
  form: FieldTree<unknown>;
  next(): unknown;
}

/** The first step of the procedure: the owner, an individual's tax data, the vehicle. */
@Component({
  selector: 'app-form-init-procedure',
  imports: [
    FormEndComponent,
    IonButton,
    OwnerStepComponent,
    TaxStepComponent,
    TranslatePipe,
    VehicleStepComponent,
    WizardComponent,
  ],
  providers: [OwnerDraft],
  styles: ':host { display: contents }',
  template: `
    <app-wizard
      button="COMMON.CONTINUE"
      [at]="step().at"
      [of]="draft.stepCount()"
      [form]="step().form"
      [busy]="submitReportFirst.busy() || submitReportSecond.busy() || submitReportThird.busy()"
      (next)="step().next()"
    >
      @switch (draft.step()) {
        @case ('firstForm') {
          <app-owner-step />
        }
        @case ('secondForm') {
          <app-tax-step />
        }
        @case ('thirdForm') {
          <app-vehicle-step />
        }
      }
      <app-form-end />
      @if (isRefused()) {
        <ion-button footer fill="outline" (click)="isRefused.set(false); draft.correctOwner()">
          {{ 'INIT_PROCEDURE.CORRECT_OWNER' | translate }}
        </ion-button>
      }
    </app-wizard>
  `,
})
export class FormInitProcedureComponent {
  private readonly nav = inject(Navigation);
  private readonly taxStep = viewChild(TaxStepComponent);
  protected readonly draft = inject(OwnerDraft);
  protected readonly isRefused = signal(false);

  /**
   * `showRefusal` injects a service, so it has to be called here in the initialiser and not inside
   * the task.
   */
  protected readonly submitReportFirst = task(
    () => this.draft.sendOwner(),
    undefined,
    showRefusal(),
  );
  protected readonly submitReportSecond = task(
    () => this.draft.sendTax(),
    undefined,
    showRefusal(),
  );
  protected readonly submitReportThird = task(
    async () => {
      // Cleared before each try, so the correction button of an earlier refusal does not linger.
      this.isRefused.set(false);
      // Only a refusal by the CRM offers the correction; a failed connection, say, does not. The
      // error is thrown on so that the task still sees it and can report it.
      await this.draft.sendVehicle().catch((error: unknown) => {
        this.isRefused.set(error instanceof Refusal);
        throw error;
      });
    },
    () => this.nav.backTo('/total-lost-advice'),
    showRefusal(),
  );

  protected readonly step = computed((): Step => {
    const { owner, tax, vehicle, consent, stepCount, step } = this.draft;
    // Evaluated at the tap. Until the CRM has answered for exactly the current data, the button
    // leads to the letter card instead of submitting.
    const afterLetter = () =>
      consent.isAnswered() ? this.submitReportSecond() : this.taxStep()?.card().demand('consent');
    // The third form takes its number from `stepCount`: with two steps it is 2 of 2, otherwise 3
    // of 3.
    return {
      firstForm: { at: 1, form: owner, next: this.submitReportFirst },
      secondForm: { at: 2, form: tax, next: afterLetter },
      thirdForm: { at: stepCount(), form: vehicle, next: this.submitReportThird },
    }[step()];
  });
}
