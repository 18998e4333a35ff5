import { Component, inject, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { keptFor } from '../../claims/entries';
import { PerdidaTotalService } from '../../claims/total-loss/perdida-total.service';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { TotalLossEntry } from '../../claims/total-loss/total-loss-entry';
import { TotalLossRecord } from '../../claims/total-loss/total-loss-record';
import { Navigation } from '../../core/common/navigation';
import { settings } from '../../core/settings';
import { FactsComponent } from '../../core/ui/facts.component';
import { requireAll } from '../../core/ui/form';
import { HeaderComponent } from '../../core/ui/header.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { WizardComponent } from '../../core/ui/wizard.component';
import { claimTask } from '../forms/claim-task';
import { FieldsComponent } from '../forms/fields.component';
import { FormEndComponent } from '../forms/form-end.component';
import { claimFacts, NO_VEHICLE, vehicleFields } from '../forms/vehicle';
import { PlateChoiceComponent } from './plate-choice.component';
import { plateLetterBody } from './plate-letter';

/** The first step for a financed car: its data, for the letter that cancels its plates. */
@Component({
  selector: 'app-financial-form-init',
  imports: [
    FactsComponent,
    FieldsComponent,
    FormEndComponent,
    HeaderComponent,
    MissingDataComponent,
    PlateChoiceComponent,
    TranslatePipe,
    WizardComponent,
  ],
  template: `
    <app-header [heading]="'FINANCIAL_FORM_INIT.TITLE' | translate" (close)="nav.back()" />
    @if (file; as file) {
      <app-wizard
        button="FINANCIAL_FORM_INIT.CONTINUE"
        [form]="vehicle"
        [busy]="submitBajaPlacasForm.busy()"
        (next)="submitBajaPlacasForm(file)"
      >
        <hgroup>
          <h1>{{ 'FINANCIAL_FORM_INIT.VEHICLE_DATA' | translate }}</h1>
          <p>{{ 'FINANCIAL_FORM_INIT.COMPLETE_DATA_DESC' | translate }}</p>
        </hgroup>
        <app-facts class="card" [facts]="claimFacts(file, 'FINANCIAL_FORM_INIT.POLICY_NUM')" />
        <app-fields [fields]="fields" />
        <aside class="card" role="note">
          {{ 'FINANCIAL_FORM_INIT.PLATES_NOTICE' | translate }}
        </aside>
        @if (vehicle().valid()) {
          <app-plate-choice
            [screens]="['/si-baja-tramite']"
            (chosen)="navigateToBajaTramite(file)"
          />
        }
        <app-form-end />
      </app-wizard>
    } @else {
      <app-missing-data />
    }
  `,
})
export default class FinancialFormInitPage {
  private readonly crm = inject(PerdidaTotalService);
  private readonly entry = inject(TotalLossEntry);
  private readonly store = inject(ReportsStore);
  protected readonly nav = inject(Navigation);

  protected readonly file = this.store.file();
  protected readonly claimFacts = claimFacts;
  private readonly values = keptFor(signal(this.file?.reporte), 'financedVehicle', NO_VEHICLE);
  protected readonly vehicle = form(this.values, (path) =>
    requireAll(path.owner, path.model, path.year, path.serie, path.motor, path.registration),
  );
  protected readonly fields = vehicleFields(this.vehicle);

  protected readonly submitBajaPlacasForm = claimTask(
    'financedVehicle',
    async (file) => {
      const { owner, model, year, serie, motor, registration } = this.vehicle().value();
      const body = {
        ...plateLetterBody(file, { nombrePropietario: owner }),
        marca: model,
        modelo: year,
        serie,
        motor,
        placas: registration,
        correoAsegurado: file.correoAsegurado || settings.NO_EMAIL_ADDRESS,
      };
      await this.crm.postBajaPlacas(body, file);
      await this.entry.setProgressOf(file.reporte, { indexStep: 'checkDigital' });
    },
    () => this.nav.backTo('/active-reports'),
  );

  protected navigateToBajaTramite(file: TotalLossRecord): void {
    this.store.setActive({ ...file, nombrePropietario: this.vehicle.owner().value() });
    this.nav.open('/si-baja-tramite');
  }
}
