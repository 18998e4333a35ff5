import { NgTemplateOutlet, TitleCasePipe } from '@angular/common';
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { disabled, form, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import questionBold from '@phosphor-icons/core/bold/question-bold.svg';
import { AnalyticsEventsService } from '../../core/analytics/analytics-events.service';
import {
  PolicyDetail,
  PolicyRenewalRecord,
  PolizaService,
} from '../../core/backend/poliza.service';
import { ifRefused, Refusal } from '../../core/backend/refusal';
import { AlertsService } from '../../core/common/alerts.service';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { OneLinePipe } from '../../core/common/pipes';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { FORM } from '../../core/ui/form';
import { HeaderComponent } from '../../core/ui/header.component';
import { helpSheet } from '../../core/ui/help.component';
import { useIcons } from '../../core/ui/icons';
import { MainButtonComponent } from '../../core/ui/main-button.component';
import { SheetDirective } from '../../core/ui/sheet.directive';
import { StepTitleDirective } from '../../core/ui/step-title.directive';
import { StepsComponent } from '../../core/ui/steps.component';
import { capitals, nameLetters, TypedDirective } from '../../core/ui/typed.directive';
import { PolicyRecords } from '../records/policy-records.service';
import { refusedAgent } from '../refused-agent';
import { ClaimPolicy, PolicyLinks } from './policy-links.service';

useIcons({ questionBold });

/** What analytics calls each step and its button. */
const STEPS = [
  ['agregar_poliza', 'click', 'continuar_con_esta_poliza'],
  ['mis_polizas_agregar_inicio', 'search', 'buscar_poliza'],
  ['mis_polizas_agregar_datos_iniciales', 'click', 'continuar'],
  ['mis_polizas_agregar_confirmar_datos', 'click', 'continuar'],
  ['mis_polizas_agregar_datos_adicionales', 'click', 'agregar_poliza'],
] as const;

const BUTTONS = [
  'ADD_POLICY.CONTINUE_WITH_POLICY',
  'ADD_POLICY.SEARCH_POLICY',
  'ADD_POLICY.CONTINUE',
  'ADD_POLICY.CONTINUE',
  'ADD_POLICY.ADD_POLICY_BUTTON',
];

/** Without a state the policy is active; one that is not here says nothing. */
const CLAIM_STATES: Record<string, string> = {
  null: 'ADD_POLICY.STATUS_ACTIVE',
  PENDIENTE: 'ADD_POLICY.STATUS_PENDING',
  CANCELADO: 'ADD_POLICY.STATUS_EXPIRED',
  PAGADO: 'ADD_POLICY.STATUS_VALID',
  PROCEDE: 'ADD_POLICY.STATUS_ACTIVE',
};

const needed = { message: 'COMMON.REQUIRED' };

/**
 * Links a policy: 1 its number, 2 the proof that it is the user's, 3 the vehicle, 4 the name it gets and who drives.
 * Step 0 offers the policy of the user's open claim; a renewal begins at step 2.
 */
@Component({
  selector: 'app-form-search-policy',
  imports: [
    FORM,
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonIcon,
    IonInput,
    IonSelect,
    IonSelectOption,
    MainButtonComponent,
    NgTemplateOutlet,
    OneLinePipe,
    SheetDirective,
    StepsComponent,
    StepTitleDirective,
    TitleCasePipe,
    TranslatePipe,
    TypedDirective,
  ],
  templateUrl: './form-search-policy.component.html',
  styleUrl: './form-search-policy.component.scss',
})
export class FormSearchPolicyComponent {
  private readonly alerts = inject(AlertsService);
  private readonly analytics = inject(AnalyticsEventsService);
  private readonly common = inject(CommonsFunctionsService);
  private readonly data = inject(DataBeahaviorService);
  private readonly gone = inject(DestroyRef);
  private readonly links = inject(PolicyLinks);
  private readonly nav = inject(NavController);
  private readonly policies = inject(PolizaService);
  private readonly records = inject(PolicyRecords);

  protected readonly claimStates = CLAIM_STATES;
  protected readonly buttons = BUTTONS;
  protected readonly capitals = capitals;
  protected readonly nameLetters = nameLetters;
  protected readonly numberKeys = (text: string) => text.replace(/[^\d .,;:¡!¿?]/g, '');
  protected readonly help = helpSheet();

  protected readonly renovationPolicy = this.takeRenewal();
  protected readonly paso = signal(this.renovationPolicy ? 2 : 1);
  protected readonly isLoading = signal(false);
  /** "Revisa que esté bien escrito" */
  protected readonly errorText = signal(false);
  protected readonly isIndividualPolicy = signal(false);
  protected readonly detail = signal<PolicyDetail | undefined>(undefined);
  protected readonly offer = signal<ClaimPolicy | undefined>(undefined);
  protected readonly colorType = signal<{ id: string; color: string }[]>([]);

  // What was typed stays when the user goes back and forth.
  protected readonly number = form(
    signal({ poliza: this.renovationPolicy?.renuevaPor ?? '' }),
    (path) => required(path.poliza, needed),
    { submission: this.tapped(() => this.submitSearchPolicy()) },
  );
  protected readonly proof = form(
    signal({ inciso: '', noSerie: this.renovationPolicy?.vin.slice(-5) ?? '' }),
    (path) => {
      disabled(path.inciso, () => this.isIndividualPolicy());
      required(path.inciso, needed);
      required(path.noSerie, needed);
    },
    { submission: this.tapped(() => this.submitSearchVin()) },
  );
  protected readonly car = form(
    signal({ placas: '', color: '' }),
    (path) => {
      required(path.placas, needed);
      required(path.color, needed);
    },
    { submission: this.tapped(async () => this.go(4)) },
  );
  protected readonly driver = form(
    signal({
      apodo: this.renovationPolicy?.alias ?? '',
      nombre: this.renovationPolicy?.nombreConductor ?? '',
      paterno: this.renovationPolicy?.apePatConductor ?? '',
      materno: this.renovationPolicy?.apeMatConductor ?? '',
    }),
    (path) => {
      for (const field of [path.apodo, path.nombre, path.paterno, path.materno])
        required(field, needed);
    },
    { submission: this.tapped(() => this.saveNewPolicy()) },
  );

  protected readonly forms = [this.number, this.number, this.proof, this.car, this.driver];
  protected readonly names = [
    { label: 'ADD_POLICY.NAME_PLACEHOLDER', field: this.driver.nombre },
    { label: 'ADD_POLICY.PATERNAL_LASTNAME', field: this.driver.paterno },
    { label: 'ADD_POLICY.MATERNAL_LASTNAME', field: this.driver.materno },
  ];

  /** What was found last. */
  private policy = '';
  private vehicle = '';
  private moved = false;

  constructor() {
    this.policies.getColorList().then((rows) => this.colorType.set(rows), console.error);
    this.analytics.trackScreenView({ screenName: STEPS[1][0] });
    if (this.renovationPolicy) this.submitSearchPolicy();
    else this.verifyReportActive().catch(console.warn);
  }

  /** The policy tab hands over a renewal, which is taken once: the policy after it is a new one. */
  private takeRenewal(): PolicyRenewalRecord | undefined {
    const renewal = this.data.$getRenovationPolicySource.value;
    this.data.bindingRenovationPolicyObject(null);
    return renewal?.renuevaPor ? (renewal as PolicyRenewalRecord) : undefined;
  }

  /** Offers the policy of the user's open claim, unless the user has moved on meanwhile. */
  private async verifyReportActive(): Promise<void> {
    const offer = await this.links.ofOpenClaim(() =>
      this.analytics.trackScreenView({ screenName: STEPS[0][0] }),
    );
    if (!offer || this.moved || this.isLoading()) return;
    this.offer.set(offer);
    this.go(0);
  }

  /** Links the policy of the open claim. */
  protected submitPoliza(): Promise<void> {
    this.track();
    return this.ask(async () => {
      if (!(await this.links.linkOfClaim(this.offer()!)))
        return this.alertConsulta('ADD_POLICY.ALERT_TRY_LATER');
      if (!this.gone.destroyed) this.navigateToPolicyPage();
    });
  }

  protected goToNewPolicy(): void {
    this.track('registrar_nueva_poliza');
    this.go(1);
  }

  /** Asks how many vehicles the policy covers: with one there is no inciso to type. */
  private submitSearchPolicy(): Promise<void> {
    return this.ask(async (stillHere) => {
      const typed = this.number.poliza().value();
      if (typed.length === 1 && !Number(typed)) return this.errorText.set(true);
      const poliza = this.common.cerosPoliza(typed);
      const found = await this.policies
        .consultSubsectionPolicy(poliza)
        .catch(ifRefused((refusal) => refusal));
      if (!stillHere()) return;
      const single = !(found instanceof Refusal) && found.incisos === 1;
      const { inciso } = this.proof;
      if (single) inciso().value.set('0001');
      else if (poliza !== this.policy || this.isIndividualPolicy()) inciso().value.set('');
      this.isIndividualPolicy.set(single);
      this.number.poliza().value.set(poliza);
      this.policy = poliza;
      const renewal = this.paso() === 2;
      if (found instanceof Refusal)
        this.alertConsulta((!renewal && found.mensaje) || 'ADD_POLICY.ALERT_TRY_LATER');
      else if (!renewal) this.go(2);
    });
  }

  /** Who knows the serial number of the policy's vehicle may link it. */
  private submitSearchVin(): Promise<void> {
    return this.ask(async (stillHere) => {
      const poliza = this.common.cerosPoliza(this.number.poliza().value());
      const { inciso, noSerie } = this.proof().value();
      const detail = await this.policies
        .getDetailPolicy(poliza, this.common.cerosInciso(inciso))
        .catch(ifRefused(() => null));
      if (!stillHere()) return;
      if (!detail) return this.alertConsulta('ADD_POLICY.ALERT_TRY_LATER');
      if (refusedAgent(detail.claveAgente)) {
        return this.alertConsulta('ADD_POLICY.ALERT_AGENT_SALES');
      }
      if (detail.vin.slice(-5) !== noSerie) return this.alertError();

      this.policy = poliza;
      const vehicle = `${poliza} ${detail.inciso}`;
      if (vehicle !== this.vehicle) {
        const color = this.renewed()?.color ?? detail.color;
        const known = this.colorType().some((row) => row.color === color);
        this.car().value.set({ placas: detail.placas ?? '', color: known ? color : '' });
      }
      this.vehicle = vehicle;
      this.detail.set(detail);
      this.go(3);
    });
  }

  private saveNewPolicy(): Promise<void> {
    return this.ask(async () => {
      const detail = this.detail()!;
      const { apodo, nombre, paterno, materno } = this.driver().value();
      const linked = await this.links.link(this.policy, detail, {
        noSerie: this.proof.noSerie().value(),
        alias: apodo,
        placa: this.car.placas().value().toUpperCase(),
        color: this.car.color().value(),
        nombreConductor: nombre,
        apePatConductor: paterno,
        apeMatConductor: materno,
      });
      if (linked && this.renewed()) await this.records.endRenewal(this.renewed()!.poliza);
      if (!linked) return this.alertConsulta('ADD_POLICY.ALERT_TRY_LATER');
      if (this.gone.destroyed) return;
      const { descripcionAuto, nombreAsegurado } = detail;
      // The wizard is over: the way back leads past it.
      await this.nav.navigateForward(
        ['/terminar-poliza', this.policy, nombreAsegurado?.trim() || nombre],
        {
          replaceUrl: true,
          queryParams: {
            registerPolicy: JSON.stringify({ poliza: this.policy }),
            detailPolicy: JSON.stringify({ descripcionAuto }),
          },
        },
      );
    });
  }

  /** The old policy, while the one that renews it is being linked and no other. */
  private renewed(): PolicyRenewalRecord | undefined {
    const renewal = this.renovationPolicy;
    return this.common.cerosPoliza(renewal?.renuevaPor) === this.policy ? renewal : undefined;
  }

  protected backView(): void {
    if (this.paso() > 1) this.go(this.paso() - 1);
    else this.navigateToPolicyPage();
  }

  protected navigateToPolicyPage(): void {
    this.nav.navigateBack('/menu/tabs/tab3/1');
  }

  private go(paso: number): void {
    this.moved = true;
    this.errorText.set(false);
    this.paso.set(paso);
    if (paso > 1) this.analytics.trackScreenView({ screenName: STEPS[paso][0] });
  }

  /** Analytics hears of every tap on a step's button, also of one that finds a field empty. */
  private tapped(action: () => Promise<void>) {
    return {
      action: () => {
        this.track();
        return action();
      },
      onInvalid: () => this.track(),
    };
  }

  private track(label?: string): void {
    const paso = this.paso();
    const [screenName, eventAction, eventLabel] = STEPS[paso];
    const eventProduct = paso ? this.number.poliza().value() : '';
    if (paso === 1 && !eventProduct) return;
    this.analytics.trackClickEvent({
      eventCategory: 'poliza',
      eventAction,
      eventLabel: label ?? eventLabel,
      eventProduct,
      eventProductDetail: paso > 2 ? this.detail()?.descripcionAuto : '',
      screenName,
    });
  }

  /**
   * Runs a step's request. An answer that comes after the user has left the step changes nothing, unless it tells
   * whether a policy was linked.
   */
  private async ask(request: (stillHere: () => boolean) => Promise<void>): Promise<void> {
    if (this.isLoading()) return;
    const paso = this.paso();
    const links = paso === 0 || paso === 4;
    const stillHere = () => links || (this.paso() === paso && !this.gone.destroyed);
    this.isLoading.set(true);
    this.errorText.set(false);
    try {
      await request(stillHere);
    } catch (error) {
      this.errorText.set(stillHere());
      if (stillHere()) this.alerts.alertServiceError(error);
    } finally {
      this.isLoading.set(false);
    }
  }

  private alertConsulta(message: string): void {
    this.alerts.ask('ADD_POLICY.TITLE', message, [{ text: 'ADD_POLICY.OK' }]);
  }

  private alertError(): void {
    this.alerts.ask('ADD_POLICY.ALERT_CANNOT_SEND', 'ADD_POLICY.ALERT_INCORRECT_DATA', [
      { text: 'ADD_POLICY.ACCEPT' },
    ]);
  }
}
