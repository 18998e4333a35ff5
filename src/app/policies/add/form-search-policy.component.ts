import { Component, computed, inject, signal } from '@angular/core';
import { FieldTree } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { analytics } from '../../core/analytics/analytics';
import { PolizaService } from '../../core/backend/poliza.service';
import { ifRefused, Refusal } from '../../core/backend/refusal';
import { AlertsService } from '../../core/common/alerts.service';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { Navigation } from '../../core/common/navigation';
import { HeaderComponent } from '../../core/ui/header.component';
import { load } from '../../core/ui/load';
import { task } from '../../core/ui/task';
import { whenShown } from '../../core/ui/when-shown';
import { WizardComponent } from '../../core/ui/wizard.component';
import { refusedAgent } from '../refused-agent';
import { PolicyDraft } from './policy-draft';
import { FoundPolicy, PolicyLinks, serialEnd } from './policy-links.service';
import { DriverStepComponent } from './steps/driver-step.component';
import { NumberStepComponent } from './steps/number-step.component';
import { OfferStepComponent } from './steps/offer-step.component';
import { ProofStepComponent } from './steps/proof-step.component';
import { VehicleStepComponent } from './steps/vehicle-step.component';

type StepName = 'offer' | 'number' | 'proof' | 'vehicle' | 'driver';

interface Step {
  at: number;
  /** Where the arrow leads; without one it leaves the wizard. */
  previous?: StepName;
  form?: FieldTree<unknown>;
  button: string;
  next: () => unknown;
  /** What analytics calls the step and its button. */
  screenName: string;
  label: string;
}

/**
 * Links a policy: its number, the proof that it is the user's, the vehicle, and who drives it. The policy of an open
 * claim is offered first; a renewal begins at the proof. This class only leads from step to step: `PolicyDraft` holds
 * the answers, `steps/` shows them and `PolicyLinks` sends them.
 */
@Component({
  selector: 'app-form-search-policy',
  imports: [
    DriverStepComponent,
    HeaderComponent,
    IonButton,
    NumberStepComponent,
    OfferStepComponent,
    ProofStepComponent,
    TranslatePipe,
    VehicleStepComponent,
    WizardComponent,
  ],
  providers: [PolicyDraft],
  templateUrl: './form-search-policy.component.html',
  styles: ':host { display: contents }',
})
export class FormSearchPolicyComponent {
  private readonly alerts = inject(AlertsService);
  private readonly client = inject(PolizaService);
  private readonly common = inject(CommonsFunctionsService);
  private readonly draft = inject(PolicyDraft);
  private readonly links = inject(PolicyLinks);
  private readonly nav = inject(Navigation);

  private readonly steps: Record<StepName, Step> = {
    offer: {
      at: 1,
      button: 'ADD_POLICY.CONTINUE_WITH_POLICY',
      next: () => this.submitPoliza(),
      screenName: 'agregar_poliza',
      label: 'continuar_con_esta_poliza',
    },
    number: {
      at: 1,
      form: this.draft.number,
      button: 'ADD_POLICY.SEARCH_POLICY',
      next: () => this.submitSearchPolicy(),
      screenName: 'mis_polizas_agregar_inicio',
      label: 'buscar_poliza',
    },
    proof: {
      at: 2,
      previous: 'number',
      form: this.draft.proof,
      button: 'ADD_POLICY.CONTINUE',
      next: () => this.submitSearchVin(),
      screenName: 'mis_polizas_agregar_datos_iniciales',
      label: 'continuar',
    },
    vehicle: {
      at: 3,
      previous: 'proof',
      form: this.draft.vehicle,
      button: 'ADD_POLICY.CONTINUE',
      next: () => this.go('driver'),
      screenName: 'mis_polizas_agregar_confirmar_datos',
      label: 'continuar',
    },
    driver: {
      at: 4,
      previous: 'vehicle',
      form: this.draft.driver,
      button: 'ADD_POLICY.ADD_POLICY_BUTTON',
      next: () => this.saveNewPolicy(),
      screenName: 'mis_polizas_agregar_datos_adicionales',
      label: 'agregar_poliza',
    },
  };

  protected readonly offer = load({
    params: () => (this.draft.renewal ? undefined : true),
    loader: () =>
      this.links.verifyReportActive(() =>
        this.track.view({ screenName: this.steps.offer.screenName }),
      ),
  });
  /** Unset until the user moves on; an offer that comes later is not shown. */
  private readonly chosen = signal<StepName | undefined>(this.draft.renewal && 'proof');
  protected readonly name = computed(
    () => this.chosen() ?? (this.offer.value() ? 'offer' : 'number'),
  );
  protected readonly step = computed(() => this.steps[this.name()]);
  /** Shows "Revisa que esté bien escrito". */
  protected readonly errorText = signal(false);
  protected readonly busy = computed(() =>
    [this.submitPoliza, this.searchPolicy, this.submitSearchVin, this.saveNewPolicy].some(
      ({ busy }) => busy(),
    ),
  );

  private readonly track = analytics(() => ({ screenName: this.step().screenName }));

  constructor() {
    this.track.view({ screenName: this.steps.number.screenName });
    whenShown(() => {
      if (this.draft.renewal && !this.draft.detail() && this.name() === 'proof')
        void this.searchPolicy();
    });
  }

  /** A refusal is told in the wizard's own alert, any other failure in the common one. */
  private readonly tellRefusal = ifRefused(() => this.tell('ADD_POLICY.ALERT_TRY_LATER'));
  private readonly lookUp = {
    readOnly: true,
    failed: (error: unknown) => {
      this.errorText.set(!(error instanceof Refusal));
      return this.tellRefusal(error);
    },
  };

  private readonly submitPoliza = task(
    () => this.links.linkOfClaim(this.offer.value()!),
    () => this.close(),
    { failed: this.tellRefusal },
  );

  private async submitSearchPolicy(): Promise<void> {
    this.go('number'); // from here on an offer comes too late
    // A lone zero or sign is no policy number.
    if (/^[^1-9]$/.test(this.draft.poliza)) this.errorText.set(true);
    else await this.searchPolicy();
  }

  /** Asks how many vehicles the policy covers. For a renewal this runs while the proof is shown already. */
  private readonly searchPolicy = task(
    async () => {
      const poliza = this.common.cerosPoliza(this.draft.poliza);
      const reply = await this.client
        .consultSubsectionPolicy(poliza)
        .catch(ifRefused((refusal) => refusal));
      return { poliza, reply };
    },
    async ({ poliza, reply }) => {
      const isTyped = this.name() === 'number';
      const isRefused = reply instanceof Refusal;
      this.draft.setPolicy(poliza, !isRefused && reply.incisos === 1);
      if (isRefused) await this.tell((isTyped && reply.mensaje) || 'ADD_POLICY.ALERT_TRY_LATER');
      else if (isTyped) this.go('proof');
    },
    this.lookUp,
  );

  /** Whoever knows the serial number of the policy's vehicle may link it. */
  private readonly submitSearchVin = task(
    () => {
      this.errorText.set(false);
      const inciso = this.common.cerosInciso(this.draft.proof.inciso().value());
      return this.client.getDetailPolicy(this.draft.poliza, inciso);
    },
    (detail) => {
      if (refusedAgent(detail.claveAgente)) return this.tell('ADD_POLICY.ALERT_AGENT_SALES');
      if (serialEnd(detail.vin) !== this.draft.proof.noSerie().value())
        return this.alerts.tell(
          'ADD_POLICY.ALERT_CANNOT_SEND',
          'ADD_POLICY.ALERT_INCORRECT_DATA',
          'ADD_POLICY.ACCEPT',
        );
      this.draft.setVehicle(detail);
      return this.go('vehicle');
    },
    this.lookUp,
  );

  private readonly saveNewPolicy = task(
    async () => {
      const policy = this.draft.result();
      await this.links.link(policy);
      return policy;
    },
    (policy) => this.showAdded(policy),
    { failed: this.tellRefusal },
  );

  /** The next page takes the wizard's place, so back never leads to the filled form. */
  private showAdded({ poliza, detail, typed }: FoundPolicy): Promise<void> {
    const name = detail.nombreAsegurado.trim() || typed.nombreConductor;
    return this.nav.replace(`/terminar-poliza/${segment(poliza)}/${segment(name)}`, {
      registerPolicy: JSON.stringify({ poliza }),
      detailPolicy: JSON.stringify({ descripcionAuto: detail.descripcionAuto }),
    });
  }

  protected goToNewPolicy(): void {
    this.trackClick('registrar_nueva_poliza');
    this.go('number');
  }

  /** A look-up under way is dropped. A registration goes on: the user must learn that the policy was linked. */
  protected async backView(): Promise<void> {
    this.searchPolicy.cancel();
    this.submitSearchVin.cancel();
    const { previous } = this.step();
    if (previous) this.go(previous);
    else await this.close();
  }

  protected close(): Promise<void> {
    return this.nav.open('/menu/tabs/tab3/1');
  }

  private go(name: StepName): void {
    this.chosen.set(name);
    this.errorText.set(false);
    if (this.step().at > 1) this.track.view();
  }

  protected trackClick(label = this.step().label): void {
    const isSearch = this.name() === 'number';
    if (isSearch && !this.draft.poliza) return;
    this.track.click(label, {
      eventCategory: 'poliza',
      eventAction: isSearch ? 'search' : 'click',
      eventProduct: this.name() === 'offer' ? '' : this.draft.poliza,
      eventProductDetail: this.step().at > 2 ? this.draft.detail()?.descripcionAuto : '',
    });
  }

  private tell(message: string): Promise<void> {
    return this.alerts.tell('ADD_POLICY.TITLE', message, 'ADD_POLICY.OK');
  }
}

/** A value as a part of an address. The router gives brackets a meaning, so they are encoded too. */
const segment = (text: string) =>
  encodeURIComponent(text).replaceAll('(', '%28').replaceAll(')', '%29');
