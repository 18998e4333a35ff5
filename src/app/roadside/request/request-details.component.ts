import { Component, computed, effect, inject, input, OnInit } from '@angular/core';
import { applyWhen, form } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import {
  DriverFieldsComponent,
  NO_DRIVER,
  requireDriver,
  requireNames,
} from '../../claims/flow/driver-fields.component';
import {
  contextKey,
  queryContext,
  ROADSIDE_CONTEXT,
  roadsideEvent,
} from '../../claims/flow/events';
import { QuestionComponent, YES_OR_NO } from '../../claims/flow/question.component';
import { kept, ReportInProgress } from '../../claims/report-in-progress';
import { analytics } from '../../core/analytics/analytics';
import { SelectedPolicy } from '../../core/backend/poliza.service';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { addressWithQuery, Navigation } from '../../core/common/navigation';
import { SanitizerService } from '../../core/common/sanitizer.service';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { Fact, FactsComponent } from '../../core/ui/facts.component';
import { FORM } from '../../core/ui/form';
import { HeaderComponent } from '../../core/ui/header.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { task } from '../../core/ui/task';
import { TypedDirective } from '../../core/ui/typed.directive';
import { WizardComponent } from '../../core/ui/wizard.component';
import { assistanceRequest, Places } from './assistance-request';
import {
  ANY_SERVICE,
  askedQuestions,
  findService,
  Given,
  pagesOf,
  Question,
  Service,
  SERVICES,
} from '../../claims/roadside-services';

/** The form has a field for every question of every service. Only those that are asked are required. */
const QUESTIONS = SERVICES.flatMap(({ questions }) => questions);
const UNANSWERED: Given = Object.fromEntries(
  QUESTIONS.map(({ name, initial }) => [name, initial ?? '']),
);

/** The whole page that asks for the driver and the service's own questions, and hands the request to the photos. */
@Component({
  selector: 'app-request-details',
  imports: [
    DriverFieldsComponent,
    FactsComponent,
    FORM,
    HeaderComponent,
    IonInput,
    MissingDataComponent,
    QuestionComponent,
    TranslatePipe,
    TypedDirective,
    WizardComponent,
  ],
  styles: ':host { display: contents }',
  templateUrl: './request-details.component.html',
})
export class RequestDetailsComponent implements OnInit {
  readonly key = input<string>();
  readonly paramReference = input<string>();
  readonly paramReferenceDestiny = input<string>();

  private readonly common = inject(CommonsFunctionsService);
  private readonly inProgress = inject(ReportInProgress);
  private readonly nav = inject(Navigation);
  private readonly sanitizer = inject(SanitizerService);
  private readonly state = inject(DataBeahaviorService);
  private readonly store = inject(SecureStorageService);
  protected readonly report = this.inProgress.current;
  private readonly context = queryContext();
  private readonly track = analytics(() =>
    roadsideEvent('detalles', { ...this.context, keyAssistance: this.key() }),
  );

  protected readonly anyService = ANY_SERVICE;
  protected readonly yesOrNo = YES_OR_NO;
  protected readonly policy = this.report.car;
  protected readonly service = computed(() => findService(this.key()));
  protected readonly places = computed<Places | undefined>(() => {
    const origin = this.report.origin()?.at;
    const destination = this.report.destination()?.at;
    const car = origin && { origin, reference: this.paramReference() };
    if (this.service()?.type !== 'grua') return car;
    return car && destination && { ...car, destination, referenceD: this.paramReferenceDestiny() };
  });
  protected readonly usualLabels = [
    'GRUA_ASISTENCIA.DRIVER_NAME',
    'GRUA_ASISTENCIA.FIRST_LASTNAME',
    'GRUA_ASISTENCIA.SECOND_LASTNAME',
  ] as const;

  private readonly values = kept('roadsideAnswers', { driver: NO_DRIVER, given: UNANSWERED });
  protected readonly asked = computed<Question[]>(() => {
    const service = this.service();
    return service ? askedQuestions(service, this.values().given) : [];
  });
  protected readonly answers = form(this.values, (path) => {
    requireDriver(path.driver);
    for (const question of QUESTIONS)
      applyWhen(
        path.given[question.name],
        () => this.asked().includes(question),
        (field) => requireNames(field),
      );
  });

  protected readonly letters = (text: string) => this.sanitizer.sanitize(text, 'soloLetras');

  protected readonly submit = task(
    async (service: Service, policy: SelectedPolicy, places: Places) => {
      this.track.click('continuar');
      const { photos } = pagesOf(service);
      const query = { tipoAsistencia: service.type };
      this.report.request = assistanceRequest(service, policy, places, this.values());
      this.state.bindingFilterObject(this.report.request);
      await this.inProgress.saveProgress(this.report, addressWithQuery(photos, query), 3);
      await this.nav.open(photos, query);
    },
  );

  constructor() {
    // A question that is no longer asked loses its answer.
    effect(() => {
      for (const question of this.service()?.questions ?? [])
        if (!this.asked().includes(question)) this.forget(question);
    });
  }

  ngOnInit(): void {
    if (!this.policy || !this.places()) return;
    this.track.view();
    // The later screens of the request tell analytics these.
    const context = { ...this.context, keyAssistance: this.key() };
    for (const name of ROADSIDE_CONTEXT)
      void this.store.setItem(contextKey(name), context[name] ?? '');
  }

  protected facts(policy: SelectedPolicy): Fact[] {
    return [
      ['GRUA_ASISTENCIA.POLICY_NUMBER', this.common.cerosPoliza(policy.poliza)],
      ['GRUA_ASISTENCIA.PHONE_NUMBER', policy.numeroTelefono],
      ['GRUA_ASISTENCIA.VEHICLE_DESCRIPTION', policy.descripcionAuto],
      // The colour of a car without a policy is a code of the insurer's catalogue.
      ['GRUA_ASISTENCIA.COLOR', policy.hasPolicy ? policy.color : ''],
      ['GRUA_ASISTENCIA.PLATE', policy.placa],
      ['GRUA_ASISTENCIA.INSURED', policy.nombreAsegurado],
    ];
  }

  private forget({ name }: Question): void {
    const field = this.answers.given[name]();
    if (field.value()) field.reset('');
  }
}
