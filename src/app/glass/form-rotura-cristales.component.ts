import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { DriverFieldsComponent, usualDriver } from '../claims/flow/driver-fields.component';
import { ReportDraftService } from '../claims/report-draft.service';
import { ReportInProgress } from '../claims/report-in-progress';
import { SelectedPolicy } from '../core/backend/poliza.service';
import { writeDate } from '../core/common/dates';
import { Navigation } from '../core/common/navigation';
import { Point } from '../core/maps/maps';
import { Device } from '../core/platform/device';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { FactsComponent } from '../core/ui/facts.component';
import { FORM } from '../core/ui/form';
import { MissingDataComponent } from '../core/ui/missing-data.component';
import { presentTime } from '../core/ui/present-time';
import { task } from '../core/ui/task';
import { WizardComponent } from '../core/ui/wizard.component';
import { carFacts } from './car-facts';
import { driverAndDate } from './driver-and-date';
import { GLASS_FLOW, glassRequest } from './glass-report';

const DATE_AND_TIME = "yyyy-MM-dd'T'HH:mm";
/** A type of its own: under that of the glass flow, the flow's start page would take this request for a policy. */
const DRAFT = 'cristales-formulario';

/** A glass form that builds its request, hands it over and keeps it as a draft. No screen places it at present. */
@Component({
  selector: 'app-form-rotura-cristales',
  imports: [
    DriverFieldsComponent,
    FactsComponent,
    FORM,
    IonButton,
    IonInput,
    MissingDataComponent,
    TranslatePipe,
    WizardComponent,
  ],
  styles: ':host { display: contents }',
  template: `
    @if (!car || !origin) {
      <app-missing-data />
    } @else if (showsForm()) {
      <app-wizard
        button="COMMON.CONTINUE"
        [at]="2"
        [of]="2"
        [form]="details"
        (next)="submitCristales(car, origin)"
      >
        <h1>{{ 'COLISION_CONFIRM.SHARE_DETAILS' | translate }}</h1>
        <app-driver-fields [driver]="details.driver" [policy]="car" />
        <app-facts class="card" [facts]="carFacts(car, car.poliza)" />
        <ion-input
          type="datetime-local"
          [label]="'COLISION_CONFIRM.INCIDENT_DATE' | translate"
          [formField]="details.date"
        />
      </app-wizard>
    } @else {
      <app-wizard button="COMMON.CONTINUE" [at]="1" [of]="2" (next)="showsForm.set(true)">
        <small>{{ 'TAB1.MAX_5' | translate }}</small>
        <h1>{{ 'TAB1.SELECT_DAMAGED_GLASS' | translate }}:</h1>
        <p>{{ 'TAB1.YOU_CAN_SELECT_ANY' | translate }} {{ 'TAB1.THAT_IS_SHADOWED' | translate }}</p>
        <ion-button footer fill="outline" (click)="nav.back()">{{
          'COMMON.CANCEL' | translate
        }}</ion-button>
      </app-wizard>
    }
  `,
})
export class FormRoturaCristalesComponent {
  private readonly device = inject(Device);
  private readonly drafts = inject(ReportDraftService);
  private readonly state = inject(DataBeahaviorService);

  protected readonly nav = inject(Navigation);
  private readonly report = inject(ReportInProgress).current;
  protected readonly car = this.report.car;
  protected readonly carFacts = carFacts;
  protected readonly origin = this.report.origin()?.at;
  protected readonly details = driverAndDate(presentTime(DATE_AND_TIME), DATE_AND_TIME);
  protected readonly showsForm = signal(false);

  protected readonly submitCristales = task(async (car: SelectedPolicy, origin: Point) => {
    const { poliza, inciso } = car;
    const { driver, date } = this.details().value();
    const fechaOcurrido = writeDate(date, 'dd/MM/yyyy HH:mm');
    const uuid = await this.device.id();
    const request = glassRequest(
      { car, poliza, driver, cristales: [], origin, referencia: 'referencia', uuid, fechaOcurrido },
      'ANDROID',
    );
    this.state.bindingFilterObject(request);
    await this.drafts.saveProgress(DRAFT, GLASS_FLOW.form, {
      poliza,
      inciso,
      step: 3,
      policyObject: { ...request, poliza },
    });
  });

  constructor() {
    if (this.car) this.details.driver().value.set(usualDriver(this.car));
  }
}
