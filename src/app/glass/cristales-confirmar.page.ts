import { TitleCasePipe } from '@angular/common';
import { Component, inject, input, signal } from '@angular/core';
import { form, minLength } from '@angular/forms/signals';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import calendarBlankBold from '@phosphor-icons/core/bold/calendar-blank-bold.svg';
import { callButton } from '../claims/flow/call-button';
import { DriverFieldsComponent } from '../claims/flow/driver-fields.component';
import { policyEvent } from '../claims/flow/events';
import { ReportRegistration, Sending } from '../claims/flow/report-registration';
import { kept, ReportInProgress } from '../claims/report-in-progress';
import { SelectedPolicy } from '../core/backend/poliza.service';
import { ifRefused } from '../core/backend/refusal';
import { AlertsService } from '../core/common/alerts.service';
import { CommonsFunctionsService } from '../core/common/commons-functions.service';
import { writeDate } from '../core/common/dates';
import { Navigation } from '../core/common/navigation';
import { Point } from '../core/maps/maps';
import { Device } from '../core/platform/device';
import { CallButtonComponent } from '../core/ui/call-button.component';
import { DateLimitsDirective } from '../core/ui/date-limits.directive';
import { FactsComponent } from '../core/ui/facts.component';
import { FORM } from '../core/ui/form';
import { HeaderComponent } from '../core/ui/header.component';
import { useIcons } from '../core/ui/icons';
import { load } from '../core/ui/load';
import { MissingDataComponent } from '../core/ui/missing-data.component';
import { presentTime } from '../core/ui/present-time';
import { SheetDirective } from '../core/ui/sheet.directive';
import { StepTitleDirective } from '../core/ui/step-title.directive';
import { task } from '../core/ui/task';
import { WizardComponent } from '../core/ui/wizard.component';
import { carFacts } from './car-facts';
import { CarComponent } from './car.component';
import { CristalesService } from './cristales.service';
import { driverAndDate } from './driver-and-date';
import { glassAnalytics } from './glass-analytics';
import { GlassRegistration } from './glass-registration';
import { GLASS_FLOW } from './glass-report';

useIcons({ calendarBlankBold });

const DAY = 'yyyy-MM-dd';

/** The last two steps of a glass report: who was driving and when, then which panes are broken. */
@Component({
  selector: 'app-cristales-confirmar',
  imports: [
    CallButtonComponent,
    CarComponent,
    DateLimitsDirective,
    DriverFieldsComponent,
    FactsComponent,
    FORM,
    HeaderComponent,
    IonIcon,
    IonInput,
    IonSelect,
    IonSelectOption,
    MissingDataComponent,
    SheetDirective,
    StepTitleDirective,
    TitleCasePipe,
    TranslatePipe,
    WizardComponent,
  ],
  styles: 'app-wizard[hidden] { display: none }',
  templateUrl: './cristales-confirmar.page.html',
})
export default class CristalesConfirmarPage {
  readonly reference = input<string>();

  private readonly alerts = inject(AlertsService);
  private readonly device = inject(Device);
  private readonly glass = inject(GlassRegistration);
  private readonly nav = inject(Navigation);
  private readonly registration = inject(ReportRegistration);
  private readonly trackDetails = glassAnalytics('detalles');
  private readonly trackPanes = glassAnalytics('seleccion_cristales');

  protected readonly call = callButton();
  protected readonly today = presentTime(DAY);
  protected readonly flow = GLASS_FLOW;
  protected readonly report = inject(ReportInProgress).current;
  protected readonly car = this.report.car;
  protected readonly origin = this.report.origin;
  private readonly poliza = this.car?.hasPolicy
    ? inject(CommonsFunctionsService).cerosPoliza(this.car.poliza)
    : '';
  protected readonly facts = this.car ? carFacts(this.car, this.poliza) : [];
  protected readonly types = load({ loader: inject(CristalesService).getTypeCar });
  protected readonly details = driverAndDate(this.today, DAY);
  protected readonly vehicleType = kept<unknown>('vehicleType', undefined);
  protected readonly cristales = kept<string[]>('panes', []);
  protected readonly panes = form(this.cristales, (marked) => minLength(marked, 1));
  protected readonly showsCar = signal(false);

  /** Opens the follow screen also after the user has left the form: the claim exists by then. */
  protected readonly submitCristales = task(
    (car: SelectedPolicy, origin: Point) =>
      this.registration.sendOnce(this.report, async (sending) =>
        sending.follow('/seguir-ajustador', { report: await this.register(car, origin, sending) }),
      ),
    undefined,
    {
      failed: ifRefused(() =>
        this.alerts.tell('CRISTALES.CRYSTAL_REQUEST', 'CRISTALES.PLEASE_TRY_LATER', 'OK'),
      ),
    },
  );

  constructor() {
    this.trackDetails.view(policyEvent(this.car));
  }

  protected showCar(): void {
    this.trackDetails.click('continuar', policyEvent(this.car));
    this.trackPanes.view(policyEvent(this.car));
    this.showsCar.set(true);
  }

  protected askForPane(): void {
    if (this.panes().invalid()) this.alerts.tell('CRISTALES.SELECT_DAMAGED_GLASS');
  }

  protected back(): void {
    if (this.showsCar()) this.showsCar.set(false);
    else this.nav.back();
  }

  private async register(car: SelectedPolicy, origin: Point, sending: Sending): Promise<string> {
    this.trackPanes.click('continuar');
    const { driver, date } = this.details().value();
    // The user gives the day; the time of day is that of the report.
    const occurred = `${date}T${writeDate(new Date(), 'HH:mm')}`;
    const report = {
      car,
      poliza: this.poliza,
      driver,
      cristales: this.cristales(),
      origin,
      referencia: this.reference() ?? '',
      uuid: await this.device.id(),
      fechaOcurrido: writeDate(occurred, "yyyy-MM-dd'T'HH:mm:ssxxx"),
    };
    return this.glass.register(report, sending);
  }
}
