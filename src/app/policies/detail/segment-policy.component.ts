import { Component, computed, inject, input, linkedSignal, resource } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { AnalyticsEventsService } from '../../core/analytics/analytics-events.service';
import { PolizaService } from '../../core/backend/poliza.service';
import { AlertsService } from '../../core/common/alerts.service';
import { Documents } from '../../core/platform/documents';
import { WebPages } from '../../core/platform/web-pages';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { FailedComponent } from '../../core/ui/failed.component';
import { MainButtonComponent } from '../../core/ui/main-button.component';
import { task } from '../../core/ui/task';
import { policyEventFields } from '../policy-event';
import { LinkedPolicies } from '../records/linked-policies.service';
import { PolicyRecords, withDetail } from '../records/policy-records.service';
import { refusedAgent } from '../refused-agent';
import { chosenPolicy } from './chosen-policy';
import { CoveragesComponent } from './coverages.component';
import { NoPolicyComponent } from './no-policy.component';
import { PolicyDataComponent } from './policy-data.component';
import { ReceiptsComponent } from './receipts.component';

/** What the insurer answers when only the agent may hand out the conditions. */
const SPECIAL_MSG =
  'POLIZA CON OFICINA 591 DE NEGOCIO ESPECIAL, SIN ENVIO DE CONDICIONES ESPECIALES';
const ASK_AGENT = 'Para obtener tus condiciones generales, por favor contacta a tu agente.';
const BY_WHATSAPP =
  'En breve recibirás un mensaje de WhatsApp donde podrás descargar tus condiciones generales';

/** The chosen policy: its data, coverages and receipts, with its documents. */
@Component({
  selector: 'app-segment-policy',
  imports: [
    CoveragesComponent,
    FailedComponent,
    IonContent,
    IonFooter,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    IonSkeletonText,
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
  private readonly analytics = inject(AnalyticsEventsService);
  private readonly backEnd = inject(PolizaService);
  private readonly documents = inject(Documents);
  private readonly eventFields = policyEventFields();
  private readonly linked = inject(LinkedPolicies);
  private readonly pages = inject(WebPages);
  private readonly records = inject(PolicyRecords);
  private readonly store = inject(SecureStorageService);

  readonly initialView = input.required<'detail' | 'downloads'>();

  protected readonly segments = [
    { value: 'detail', label: 'POLICY_DETAIL.DETAIL' },
    { value: 'coverage', label: 'POLICY_DETAIL.COVERAGE' },
    { value: 'downloads', label: 'POLICY_DETAIL.RECEIPTS' },
  ];
  protected readonly view = linkedSignal<unknown>(() => this.initialView());

  private readonly chosen = chosenPolicy();
  private readonly row = this.chosen();
  private readonly key = this.row && this.records.withZeros(this.row);

  protected readonly detail = resource({
    params: () => this.key,
    loader: async ({ params }) => {
      try {
        return await this.linked.detail(params);
      } catch (error) {
        this.alerts.alertServiceError(error);
        throw error;
      }
    },
  });
  private readonly incisos = resource({
    params: () => this.row,
    loader: async ({ params: { poliza } }) => {
      const reply = await this.backEnd.consultSubsectionPolicy(poliza).catch(() => undefined);
      return reply?.codigo === '1' ? Number(reply.respuesta?.incisos) : undefined;
    },
  });

  protected readonly policy = computed(() => {
    const row = this.chosen();
    return row && this.detail.hasValue() ? withDetail(row, this.detail.value()) : row;
  });
  /** A document is of a whole policy, so only the owner of all its vehicles gets it. */
  protected readonly hasDocument = computed(
    () =>
      this.incisos.value() === 1 &&
      this.detail.hasValue() &&
      !refusedAgent(this.detail.value().claveAgente),
  );

  constructor() {
    // A message names a policy by its numbers, and may come before any screen has loaded the list.
    if (this.row && !this.linked.find(this.row)) this.linked.load().catch(console.warn);
  }

  protected readonly downloadPoliza = task(async () => {
    this.track('descargar_poliza', 'detalle');
    const { poliza, inciso } = this.key!;
    const pdf = await this.backEnd.getdownPolicy(poliza, inciso);
    const name = bytesToHex(sha256(utf8ToBytes(this.row!.poliza))).slice(0, 8);
    await this.documents.openWith(
      `poliza-${name}.pdf`,
      new Blob([pdf], { type: 'application/pdf' }),
    );
  });

  /** The general conditions come by WhatsApp, else as a page, else from the agent. */
  protected readonly downloadFile = task(async () => {
    this.track('descargar_condiciones_generales', 'coberturas');
    const { poliza } = this.key!;
    const { inciso, endoso = '' } = this.policy()!;
    const request = {
      poliza: `04${poliza}${endoso}`,
      destino: '',
      telefono: String(await this.store.getItem('phone')),
      copia: '',
    };
    const sent = await this.backEnd.registerGeneralConditions(request).catch(() => undefined);
    if (sent?.codigo === '1') {
      const special = String(sent.respuesta).trim() === SPECIAL_MSG;
      this.alertCondiciones(special ? ASK_AGENT : BY_WHATSAPP);
    } else {
      const page = await this.backEnd
        .getdownConditions(poliza, inciso, endoso)
        .catch(() => undefined);
      if (page?.respuesta?.url) this.pages.openOutside(page.respuesta.url);
      else this.alertCondiciones(ASK_AGENT);
      // Neither request was answered: the button stays, for another try.
      if (!page) return;
    }
    await this.linked.change(this.key!, { ingresoCondicionesGenerales: true });
  });

  private alertCondiciones(text: string) {
    this.alerts.ask('Detalle póliza', text, [{ text: 'COMMON.OK' }]);
  }

  private track(eventLabel: string, screen: string) {
    this.analytics.trackClickEvent({
      eventCategory: 'poliza',
      eventAction: 'click',
      eventLabel,
      ...this.eventFields(this.policy()),
      screenName: `mis_polizas_poliza_${screen}`,
    });
  }
}
