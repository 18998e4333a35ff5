/*
 * Shows one policy in three segments and fetches its documents. The selected row gives a key with
 * zeros filled in; the key loads the detail, and row and detail merge into `policy`, which the
 * analytics events and the request for the conditions read. A separate request counts the
 * vehicles, which decides with the agent's key whether the PDF is offered. What the user obtains
 * is recorded through `LinkedPolicies.change`.
 */
import { Component, computed, inject, input, linkedSignal, Signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { TranslatePipe } from '@ngx-translate/core';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { analytics } from '../../core/analytics/analytics';
import { Policy, PolizaService } from '../../core/backend/poliza.service';
import { AlertsService } from '../../core/common/alerts.service';
import { Documents } from '../../core/platform/documents';
import { WebPages } from '../../core/platform/web-pages';
import { Session } from '../../core/stores/session';
import { load } from '../../core/ui/load';
import { LoadComponent } from '../../core/ui/load.component';
import { MainButtonComponent } from '../../core/ui/main-button.component';
import { task } from '../../core/ui/task';
import { policyEventFields } from '../policy-event';
import { LinkedPolicies } from '../records/linked-policies.service';
import { PolicyRecords, withDetail } from '../records/policy-records.service';
import { refusedAgent } from '../refused-agent';
import { CoveragesComponent } from './coverages.component';
import { NoPolicyComponent } from './no-policy.component';
import { PolicyDataComponent } from './policy-data.component';
import { ReceiptsComponent } from './receipts.component';

/** What the insurer answers when only the agent may hand out the conditions. */
const SPECIAL_MSG =
  'POLIZA CON OFICINA 591 DE NEGOCIO ESPECIAL, SIN ENVIO DE CONDICIONES ESPECIALES';
/**
 * Told in two cases: the insurer answers with the special message, or the fallback request brings
 * no page address.
 */
const ASK_AGENT = 'Para obtener tus condiciones generales, por favor contacta a tu agente.';
const BY_WHATSAPP =
  'En breve recibirás un mensaje de WhatsApp donde podrás descargar tus condiciones generales';

/** A policy: its data, coverages and receipts, with its documents. */
@Component({
  selector: 'app-segment-policy',
  imports: [
    CoveragesComponent,
    IonContent,
    IonFooter,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    LoadComponent,
    MainButtonComponent,
    NoPolicyComponent,
    PolicyDataComponent,
    ReceiptsComponent,
    TranslatePipe,
  ],
  styles: ':host { display: contents }',
  templateUrl: './segment-policy.component.html',
})
export class SegmentPolicyComponent {
  private readonly alerts = inject(AlertsService);
  private readonly backEnd = inject(PolizaService);
  private readonly documents = inject(Documents);
  private readonly eventFields = policyEventFields();
  private readonly policies = inject(LinkedPolicies);
  private readonly pages = inject(WebPages);
  private readonly records = inject(PolicyRecords);
  private readonly session = inject(Session);
  /**
   * A function, because `policy` is initialised further down and its value changes when the detail
   * arrives.
   */
  private readonly track = analytics(() => ({
    eventCategory: 'poliza',
    ...this.eventFields(this.policy()),
  }));

  readonly initialView = input.required<'detail' | 'downloads'>();
  readonly selected = input.required<Policy | undefined>();

  protected readonly segments = [
    { value: 'detail', label: 'POLICY_DETAIL.DETAIL' },
    { value: 'coverage', label: 'POLICY_DETAIL.COVERAGE' },
    { value: 'downloads', label: 'POLICY_DETAIL.RECEIPTS' },
  ];
  /**
   * Starts at the input's value, can be changed here, and goes back to the input when that
   * changes.
   */
  protected readonly view = linkedSignal<unknown>(() => this.initialView());

  /**
   * The detail, the PDF and the change of the record all use this form of the number. Undefined as
   * long as no policy is selected.
   */
  private readonly key = computed(() => {
    const selected = this.selected();
    return selected && this.records.withZeros(selected);
  });

  protected readonly detail = load({
    params: this.key,
    loader: ({ params }) => this.policies.detail(params),
    alert: true,
  });
  /**
   * The number of vehicles. A failed request is swallowed and leaves it undefined, so the user
   * gets no alert and the PDF is just not offered.
   */
  private readonly incisos = load({
    params: this.selected,
    loader: async ({ params: { poliza } }) => {
      const reply = await this.backEnd.consultSubsectionPolicy(poliza).catch(() => undefined);
      return reply?.incisos;
    },
  });

  protected readonly policy: Signal<Policy | undefined> = computed(() => {
    const selected = this.selected();
    const detail = this.detail.value();
    // The row from the linked list goes first, so that what is kept there shows; a policy that is
    // not in the list is shown as it was handed in.
    const row = selected && (this.policies.find(selected) ?? selected);
    // Until the detail has come, the row alone is shown.
    return row && detail ? withDetail(row, detail) : row;
  });
  /** The PDF covers all vehicles of a policy, so it is offered only for a policy with one. */
  protected readonly hasDocument = computed(() => {
    const detail = this.detail.value();
    // An unknown count is not 1, so the PDF stays hidden while the count is loading.
    return detail && this.incisos.value() === 1 && !refusedAgent(detail.claveAgente);
  });

  protected readonly downloadPoliza = task(async () => {
    this.track.click('descargar_poliza', { screenName: 'mis_polizas_poliza_detalle' });
    // Needs a selected policy: without one the key is undefined and this line throws.
    const { poliza, inciso } = this.key()!;
    const pdf = await this.backEnd.getdownPolicy(poliza, inciso);
    // The first 8 hex digits of the hash: the same policy gets the same file name each time, and
    // its number does not appear in it.
    const name = bytesToHex(sha256(utf8ToBytes(this.selected()!.poliza))).slice(0, 8);
    await this.documents.openWith(
      `poliza-${name}.pdf`,
      new Blob([pdf], { type: 'application/pdf' }),
    );
  });

  /** The general conditions come by WhatsApp, else as a page, else from the agent. */
  protected readonly downloadFile = task(async () => {
    this.track.click('descargar_condiciones_generales', {
      screenName: 'mis_polizas_poliza_coberturas',
    });
    const { poliza } = this.key()!;
    // `endoso` needs its default, or a missing one would put the word "undefined" into the number
    // below. With policy 1000000001 and endorsement 000000 the request carries 041000000001000000.
    const { inciso, endoso = '' } = this.policy()!;
    const request = {
      poliza: `04${poliza}${endoso}`,
      destino: '',
      telefono: this.session.phone(),
      copia: '',
    };
    // `false` stands for a failed request only. An empty or missing answer is still an answer, and
    // counts as accepted.
    const sent = await this.backEnd.registerGeneralConditions(request).catch(() => false as const);
    if (sent !== false) {
      // The match is exact apart from spaces around it; with any other answer the user is told to
      // expect a message.
      const special = sent?.trim() === SPECIAL_MSG;
      await this.alertCondiciones(special ? ASK_AGENT : BY_WHATSAPP);
    } else {
      // A failure becomes undefined, which is kept apart from an answer without an address: both
      // send the user to the agent, but only the failure ends the task early.
      const page = await this.backEnd
        .getdownConditions(poliza, inciso, endoso)
        .catch(() => undefined);
      if (page?.url) this.pages.openOutside(page.url);
      else await this.alertCondiciones(ASK_AGENT);
      // Both requests failed: the button stays, for another try.
      if (page === undefined) return;
    }
    // Reached after every outcome but the double failure, so also when the user was sent to the
    // agent.
    await this.policies.change(this.key()!, { ingresoCondicionesGenerales: true });
  });

  private alertCondiciones(text: string) {
    return this.alerts.tell('Detalle póliza', text, 'COMMON.OK');
  }
}
