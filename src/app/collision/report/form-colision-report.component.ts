import { Component, inject, input, OnInit } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import calendarBlankBold from '@phosphor-icons/core/bold/calendar-blank-bold.svg';
import { fillDate } from '../../claims/flow/accident-date';
import { callButton } from '../../claims/flow/call-button';
import {
  DriverFieldsComponent,
  NO_DRIVER,
  requireDriver,
} from '../../claims/flow/driver-fields.component';
import { policyEvent } from '../../claims/flow/events';
import { QuestionComponent } from '../../claims/flow/question.component';
import { LAST_REPORT, ReportRegistration, Sending } from '../../claims/flow/report-registration';
import { kept, ReportInProgress } from '../../claims/report-in-progress';
import { ColisionService } from '../../core/backend/colision.service';
import { SelectedPolicy } from '../../core/backend/poliza.service';
import { ifRefused } from '../../core/backend/refusal';
import { AlertsService } from '../../core/common/alerts.service';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { Point } from '../../core/maps/maps';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { CallButtonComponent } from '../../core/ui/call-button.component';
import { DateLimitsDirective } from '../../core/ui/date-limits.directive';
import { FORM, notAfter, requireAll } from '../../core/ui/form';
import { GraduallyPipe } from '../../core/ui/gradually.pipe';
import { useIcons } from '../../core/ui/icons';
import { presentTime } from '../../core/ui/present-time';
import { task } from '../../core/ui/task';
import { WizardComponent } from '../../core/ui/wizard.component';
import { colision, CollisionAnswers } from './colision';
import { collisionAnalytics } from './collision-flow';

useIcons({ calendarBlankBold });

const DATE_AND_TIME = "yyyy-MM-dd'T'HH:mm";

/** Asks what happened, and registers the collision. */
@Component({
  selector: 'app-form-colision-report',
  imports: [
    CallButtonComponent,
    DateLimitsDirective,
    DriverFieldsComponent,
    FORM,
    GraduallyPipe,
    IonIcon,
    IonInput,
    QuestionComponent,
    TranslatePipe,
    WizardComponent,
  ],
  styles: ':host { display: contents }',
  templateUrl: './form-colision-report.component.html',
})
export class FormColisionReportComponent implements OnInit {
  readonly policy = input.required<SelectedPolicy>();
  readonly origin = input.required<Point>();
  readonly paramReference = input<string>();

  private readonly alerts = inject(AlertsService);
  private readonly colision = inject(ColisionService);
  private readonly common = inject(CommonsFunctionsService);
  private readonly registration = inject(ReportRegistration);
  protected readonly report = inject(ReportInProgress).current;
  private readonly store = inject(SecureStorageService);
  private readonly track = collisionAnalytics('detalles');

  protected readonly call = callButton();
  protected readonly now = presentTime(DATE_AND_TIME);
  protected readonly answers = form(
    kept<CollisionAnswers>('collisionAnswers', {
      driver: NO_DRIVER,
      fechaHora: '',
      comoOcurrio: '',
      tercero: '',
      lesionados: '',
      grua: '',
    }),
    (path) => {
      requireDriver(path.driver);
      requireAll(path.fechaHora, path.comoOcurrio, path.tercero, path.lesionados, path.grua);
      notAfter(path.fechaHora, this.now, 'COLISION_CONFIRM.FUTURE_DATE');
    },
  );
  protected readonly additionals = [
    { text: 'COLISION_CONFIRM.ANOTHER_VEHICLE_INVOLVED', field: this.answers.tercero },
    { text: 'COLISION_CONFIRM.ANY_INJURED', field: this.answers.lesionados },
    { text: 'COLISION_CONFIRM.NEED_TOW_TRUCK', field: this.answers.grua },
  ];

  /** Opens the follow screen also after the user has left the form: the claim exists, and an adjuster is coming. */
  protected readonly submitReportColision = task(
    () => this.registration.sendOnce(this.report, (sending) => this.register(sending)),
    undefined,
    {
      failed: ifRefused(({ mensaje }) => this.alerts.tell('', mensaje || 'ALERTS.TRY_LATER')),
    },
  );

  constructor() {
    fillDate(() => this.answers.fechaHora(), DATE_AND_TIME);
  }

  ngOnInit(): void {
    this.track.view(policyEvent(this.policy()));
  }

  private async register(sending: Sending): Promise<void> {
    const policy = this.policy();
    this.track.click('continuar', policyEvent(policy));
    const body = colision(policy, this.origin(), this.paramReference(), this.answers().value());
    const { reporte: report, ajusteExpress } = await sending.register(
      this.colision.postColisionReport,
      body,
    );

    void this.store.setItem(LAST_REPORT, report);
    await sending.keep({
      listedAs: policy.hasPolicy ? undefined : 'Colisión',
      record: {
        poliza: body.poliza,
        inciso: this.common.cerosInciso(policy.inciso),
        latitud: body.latitud,
        longitud: body.longitud,
        nameCond: body.nombreCond,
        numReport: report,
        tipoReporte: 'colision',
        paso: 1,
        urlPage: '/seguir-ajustador',
        pantalla: 'seguir ajustador',
        fechaLevantamientoReporte: body.preguntas.fechaHora,
        tituloSeguir: 'Reporte de colisión',
        tituloMapa: 'Sigue tu ajustador',
        expressColition: ajusteExpress ? '1' : '2',
        mensaje: 'Reporte en progreso',
      },
    });
    // An express adjustment asks for the card among its own photos.
    if (!ajusteExpress) void sending.sendCardPhoto(report);
    await sending.follow('/seguir-ajustador', { report, isAjusteExpress: ajusteExpress });
  }
}
