import { Component, computed, inject, input, OnInit, signal, viewChild } from '@angular/core';
import { form, required, validate } from '@angular/forms/signals';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import calendarBlankBold from '@phosphor-icons/core/bold/calendar-blank-bold.svg';
import {
  DriverFieldsComponent,
  NO_DRIVER,
  requireDriver,
} from '../claims/flow/driver-fields.component';
import { ChosenPlace } from '../claims/chosen-place';
import { askForPlace } from '../claims/flow/ask-for-place';
import { callButton } from '../claims/flow/call-button';
import { MapFinderComponent } from '../claims/flow/map-finder.component';
import { Answers, QuestionComponent } from '../claims/flow/question.component';
import { ReferenceFieldComponent } from '../claims/flow/reference-field.component';
import { ReportRegistration, Sending } from '../claims/flow/report-registration';
import { Report, ReportInProgress } from '../claims/report-in-progress';
import { PolizaService, SelectedPolicy } from '../core/backend/poliza.service';
import { ifRefused } from '../core/backend/refusal';
import { AlertsService } from '../core/common/alerts.service';
import { CommonsFunctionsService } from '../core/common/commons-functions.service';
import { addDays, readDate, writeDate } from '../core/common/dates';
import { Language } from '../core/common/language';
import { Navigation } from '../core/common/navigation';
import { Point } from '../core/maps/maps';
import { settings } from '../core/settings';
import { CallButtonComponent } from '../core/ui/call-button.component';
import { DateLimitsDirective } from '../core/ui/date-limits.directive';
import { FORM, notAfter, requireAll } from '../core/ui/form';
import { HeaderComponent } from '../core/ui/header.component';
import { useIcons } from '../core/ui/icons';
import { load } from '../core/ui/load';
import { SheetDirective } from '../core/ui/sheet.directive';
import { presentTime } from '../core/ui/present-time';
import { StepTitleDirective } from '../core/ui/step-title.directive';
import { task } from '../core/ui/task';
import { Windows } from '../core/ui/windows.service';
import { WizardComponent } from '../core/ui/wizard.component';
import { ModalRoboComponent } from './modal-robo.component';
import { RoboService } from './robo.service';
import { theftRequest, TheftType } from './theft-request';

useIcons({ calendarBlankBold });

const WHERE_STOLEN: Answers = [
  [TheftType.whileDriving, 'ROBO_TOTAL.WHERE_STOLEN.CIRCULATING'],
  [TheftType.parked, 'ROBO_TOTAL.WHERE_STOLEN.PARKED'],
];

const PARKING_TYPES: Answers = [
  ['04', 'ROBO_TOTAL.WHERE_STOLEN.PLACES.VALET'],
  ['05', 'ROBO_TOTAL.WHERE_STOLEN.PLACES.PUBLIC'],
  ['06', 'ROBO_TOTAL.WHERE_STOLEN.PLACES.SELF_SERVICE'],
  ['07', 'ROBO_TOTAL.WHERE_STOLEN.PLACES.GARAGE'],
  ['08', 'ROBO_TOTAL.WHERE_STOLEN.PLACES.CAR_WASH'],
];

/** An older total theft cannot be reported in the app. */
const TOTAL_THEFT_DAYS = 4;

const DATE_AND_TIME = "yyyy-MM-dd'T'HH:mm";

/** Steps 2 to 4 of a theft report: what happened; who drove, and when; where. The two kinds differ mostly in the first. */
@Component({
  selector: 'app-theft-form',
  imports: [
    CallButtonComponent,
    DateLimitsDirective,
    DriverFieldsComponent,
    FORM,
    HeaderComponent,
    IonIcon,
    IonInput,
    IonSelect,
    IonSelectOption,
    MapFinderComponent,
    QuestionComponent,
    ReferenceFieldComponent,
    SheetDirective,
    StepTitleDirective,
    TranslatePipe,
    WizardComponent,
  ],
  styles: ':host { display: contents }',
  templateUrl: './theft-form.component.html',
})
export class TheftFormComponent implements OnInit {
  readonly kind = input.required<'parcial' | 'total'>();
  readonly car = input.required<SelectedPolicy>();

  private readonly alerts = inject(AlertsService);
  private readonly client = inject(RoboService);
  private readonly inProgress = inject(ReportInProgress);
  private readonly common = inject(CommonsFunctionsService);
  private readonly language = inject(Language);
  private readonly nav = inject(Navigation);
  private readonly policies = inject(PolizaService);
  private readonly registration = inject(ReportRegistration);
  private readonly windows = inject(Windows);

  protected readonly whereStolen = WHERE_STOLEN;
  protected readonly parkingTypes = PARKING_TYPES;
  protected readonly parked = TheftType.parked;
  protected readonly call = callButton(undefined, { line: settings.CALL_CENTRE });

  protected readonly total = computed(() => this.kind() === 'total');
  protected readonly title = computed(() =>
    this.total() ? 'ROBO_TOTAL.TITLE' : 'ROBO_PARCIAL.TITLE',
  );
  protected readonly stepView = signal(2);
  protected readonly maxDate = presentTime(DATE_AND_TIME);
  protected readonly minDate = computed(() =>
    this.total()
      ? writeDate(addDays(readDate(this.maxDate())!, -TOTAL_THEFT_DAYS), DATE_AND_TIME)
      : '',
  );
  private readonly colours = load({ loader: () => this.policies.getColorList() });

  protected readonly what = form(
    signal({ parts: '', where: '', parking: '', injured: '' }),
    (path) => {
      required(path.parts, { message: 'COMMON.REQUIRED', when: () => !this.total() });
      required(path.where, { when: () => this.total() });
      requireAll(path.injured);
    },
  );

  protected readonly details = form(signal({ driver: NO_DRIVER, date: '' }), (path) => {
    requireDriver(path.driver);
    requireAll(path.date);
    notAfter(path.date, this.maxDate, 'COLISION_CONFIRM.FUTURE_DATE');
    validate(path.date, ({ value }) =>
      value() && value() < this.minDate() ? { kind: 'min', message: 'ROBO.DATE_TOO_OLD' } : null,
    );
  });

  private readonly finder = viewChild(MapFinderComponent);
  protected readonly place = signal<ChosenPlace | undefined>(undefined);
  /** Undefined until something is typed. */
  protected readonly referencia = signal<string | undefined>(undefined);

  protected report!: Report;

  ngOnInit(): void {
    this.report = this.inProgress.begin(`robo-${this.kind()}`, this.car());
  }

  protected back(): void {
    if (this.stepView() === 2) this.nav.home();
    else this.stepView.update((step) => step - 1);
  }

  protected continuar(): void {
    if (this.stepView() === 2) this.viewPopModal();
    else if (this.stepView() === 3) this.stepView.set(4);
    else void this.enviarReporte();
  }

  private readonly viewPopModal = task(
    async () => {
      const componentProps = { robo: this.kind() };
      return (
        await this.windows.notice(ModalRoboComponent, this.title(), { componentProps })
      ).onDidDismiss();
    },
    ({ role }) => role === 'ok' && this.stepView.set(3),
  );

  /** Opens the follow screen also after the user has left the form: an adjuster is coming. */
  protected readonly enviarReporte = task(
    async () => {
      // What was typed is shown on the map first; the next tap sends.
      if ((await this.finder()?.lookUp()) !== undefined) return;
      const point = this.place()?.at;
      if (!point) return void askForPlace(this.alerts);
      await this.registration.sendOnce(this.report, async (sending) =>
        sending.follow('/seguir-ajustador', { report: await this.register(point, sending) }),
      );
    },
    undefined,
    {
      failed: ifRefused(({ mensaje }) =>
        this.total()
          ? this.alerts.tell('ROBO.TOTAL_ROBO', mensaje || 'COMMON.TRY_LATER', 'OK')
          : this.alerts.showErrorAlert('ROBO.PARTIAL_THEFT'),
      ),
    },
  );

  private async register(point: Point, sending: Sending): Promise<string> {
    const { where, parking, injured } = this.what().value();
    const { driver, date } = this.details().value();
    const tipoRobo = this.total() ? where : TheftType.partial;
    const referencia = this.referencia() ?? (this.total() ? '' : undefined);
    const answers = {
      ...driver,
      tipoRobo,
      parking,
      injured: injured === 'si',
      date,
      point,
      referencia,
    };
    const body = theftRequest(this.car(), answers, this.colours.value() ?? []);
    const { reporte, ajusteExpress } = await sending.register(this.client.saveRobo, body);
    await sending.keep({
      listedAs: this.car().hasPolicy ? undefined : 'Robo parcial',
      record: {
        poliza: body.poliza,
        inciso: this.common.cerosInciso(body.inciso),
        latitud: String(body.latitud),
        longitud: String(body.longitud),
        nameCond: body.nombreCond,
        numReport: reporte,
        tipoReporte: `robo-${this.kind()}`,
        paso: 1,
        urlPage: '/seguir-ajustador',
        pantalla: 'seguir ajustador',
        fechaLevantamientoReporte: body.fechaOcurrido,
        tituloSeguir: 'Reporte de robo',
        tituloMapa: 'Sigue tu ajustador',
        express: ajusteExpress,
        expressColition: '4',
        mensaje: this.language.text('TAB1_MESSAGES.LOOKING_FOR_NEAREST_ADJUSTER'),
      },
    });
    return reporte;
  }
}
