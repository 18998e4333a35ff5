import { Component, computed, DestroyRef, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import caretRightBold from '@phosphor-icons/core/bold/caret-right-bold.svg';
import eyeBold from '@phosphor-icons/core/bold/eye-bold.svg';
import magnifyingGlassBold from '@phosphor-icons/core/bold/magnifying-glass-bold.svg';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import shieldPlusDuotone from '@phosphor-icons/core/duotone/shield-plus-duotone.svg';
import { madeAt, NoPolicyReports } from '../../claims/no-policy-reports';
import {
  AnalyticsEventsService,
  EventOptions,
} from '../../core/analytics/analytics-events.service';
import type { Policy } from '../../core/backend/poliza.service';
import { AlertsService } from '../../core/common/alerts.service';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { readDay } from '../../core/common/dates';
import { FilterPoliciesPipe } from '../../core/common/pipes';
import { settings } from '../../core/settings';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { FailedComponent } from '../../core/ui/failed.component';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';
import { task } from '../../core/ui/task';
import { Windows } from '../../core/ui/windows.service';
import { ModalTipoRoboPage } from '../../theft/modal-tipo-robo.component';
import { CirculationReportComponent } from '../card-report/circulation-report.component';
import { CardLabels, PolicyCardComponent } from '../card/policy-card.component';
import { LinkedPolicies } from '../records/linked-policies.service';
import { PolicyRecords } from '../records/policy-records.service';

useIcons({
  carProfileDuotone,
  caretRightBold,
  eyeBold,
  magnifyingGlassBold,
  shieldPlusDuotone,
});

/** What analytics calls the reports that begin here. */
const REPORTS: Record<string, string> = {
  '/colision-ubicacion': 'reporte_de_colision',
  '/cristales-ubicacion': 'rotura_de_cristales',
};

/** By the state of the last receipt: what the card of a theft report says, and what analytics is told. */
const STATES: Record<string, { text: string; status: string }> = {
  PENDIENTE: { text: 'MY_POLICIES.STATUS_PENDING', status: 'pago_pendiente' },
  CANCELADO: { text: 'MY_POLICIES.STATUS_EXPIRED', status: 'poliza_vencida' },
  VENCIDO: { text: 'MY_POLICIES.STATUS_EXPIRED', status: 'poliza_vencida' },
  PAGADO: { text: 'MY_POLICIES.STATUS_ACTIVE', status: 'activa' },
};

const HALF_A_DAY = 12 * 60 * 60_000;

const LABELS: CardLabels = {
  inciso: 'MY_POLICIES.INCISO',
  validity: 'MY_POLICIES.VALIDITY',
  vehicle: 'MY_POLICIES.VEHICLE',
};
/** The same in every language. */
const CANCELLED = { cancelled: 'Cancelada a Solicitud' };
const THEFT_LABELS = { inciso: 'Inciso', validity: 'Vigencia', vehicle: 'Vehículo', ...CANCELLED };

/**
 * The first step of reports and of satellite tracking: the user chooses a policy, and `paramToUrl` opens. Whoever has
 * none starts from the circulation card.
 */
@Component({
  selector: 'app-my-policies',
  imports: [
    CirculationReportComponent,
    FailedComponent,
    FilterPoliciesPipe,
    IonButton,
    IonIcon,
    IonInput,
    IonRefresher,
    IonRefresherContent,
    IonSkeletonText,
    PictureComponent,
    PolicyCardComponent,
    TranslatePipe,
  ],
  host: { class: 'stack' },
  templateUrl: './my-policies.component.html',
  styleUrl: './my-policies.component.scss',
})
export class MyPoliciesComponent {
  readonly paramToUrl = input('');
  /** "robo": the choice leads to the question which kind of theft it was. */
  readonly seccion = input<string>();
  /** Says "Ver detalle" on the cards. */
  readonly paramDetail = input<boolean>();
  /** Whether the user has policies, as soon as the server has said so. */
  readonly policylength = output<boolean>();

  private readonly alerts = inject(AlertsService);
  private readonly analytics = inject(AnalyticsEventsService);
  private readonly common = inject(CommonsFunctionsService);
  private readonly data = inject(DataBeahaviorService);
  private readonly gone = inject(DestroyRef);
  private readonly linked = inject(LinkedPolicies);
  private readonly records = inject(PolicyRecords);
  private readonly reports = inject(NoPolicyReports);
  protected readonly nav = inject(NavController);
  private readonly windows = inject(Windows);

  protected readonly theft = computed(() => this.seccion() === 'robo');
  protected readonly next = computed(() => (this.theft() ? '/robo' : this.paramToUrl()));
  protected readonly tracking = computed(() => this.next() === '/cendrix-code');
  /** A look at the policy itself, no report. */
  protected readonly looking = computed(() =>
    /^\/?(detalle-poliza|recibos-segment)$/.test(this.next()),
  );

  protected readonly states = STATES;
  protected readonly labels = computed(() => {
    if (this.theft()) return THEFT_LABELS;
    return this.tracking() ? LABELS : { ...LABELS, ...CANCELLED };
  });
  protected readonly section = signal<'loading' | 'list' | 'none' | 'failed' | 'call'>('loading');
  private readonly rows = signal<Policy[]>([]);
  protected readonly listed = computed(() =>
    this.tracking()
      ? this.rows().filter((row) => /700-HXW|100-CENDRIX/.test(row.proveedorSatelital ?? ''))
      : this.rows(),
  );
  protected readonly search = signal('');
  /** Details are still to come. */
  protected readonly pending = signal(false);

  private readonly created = new Date();
  private loads = 0;

  constructor() {
    this.load();
  }

  /** Asks for the list, then for every detail at once; the cards complete themselves as the details come. */
  protected async load(): Promise<void> {
    const load = ++this.loads;
    const over = () => load !== this.loads || this.gone.destroyed;
    this.pending.set(true);
    try {
      const listed = await this.linked.list();
      if (over()) return;
      this.policylength.emit(listed.length > 0);
      if (!listed.length) return await this.withoutPolicy();
      this.data.savePolicyArray(listed);
      this.show(listed);
      await Promise.allSettled(listed.map((row) => this.complete(row, over)));
      if (!over()) this.section.set('list');
    } catch (error) {
      if (over()) return;
      if (this.section() === 'loading') this.section.set('failed');
      this.alerts.alertServiceError(error);
    } finally {
      if (!over()) this.pending.set(false);
    }
  }

  /** Nobody waits for details to start a report; only they tell which cars can be tracked. */
  private show(rows: Policy[]): void {
    this.rows.set(rows);
    this.section.set(this.listed().length ? 'list' : 'loading');
  }

  private async complete(row: Policy, over: () => boolean): Promise<void> {
    const detail = await this.linked.detail(row);
    const last = readDay(detail.vencimiento);
    const estado = last && this.created > last ? 'VENCIDO' : detail.recibos?.at(-1)?.estado;
    const completed = { ...(await this.records.complete(row, detail)), estado };
    if (over()) return;
    this.show(this.rows().map((other) => (other === row ? completed : other)));
    this.data.bindDetailPoliciesObject(this.rows());
  }

  /** Whoever has just reported a collision without a policy goes on by telephone. */
  private async withoutPolicy(): Promise<void> {
    const reports = await this.reports.list();
    const recent = reports.some(
      (report) => report.tipoReporte === 'Colisión' && !(Date.now() - madeAt(report) > HALF_A_DAY),
    );
    if (!recent) return this.section.set('none');
    this.section.set('call');
    const choice = await this.alerts.ask(
      'Aviso',
      'Por el momento no es posible generar un reporte sin póliza. Para seguimiento, favor de contactar a cabina nacional',
      [{ text: 'Llamar', main: true }, { text: 'OK' }],
    );
    if (choice === 'Llamar') this.common.callNumber(settings.CALL_CENTRE);
    if (choice === 'OK') this.nav.navigateRoot('/menu/tabs/tab1');
  }

  /** Gives the back end time to take in what has just changed. */
  protected doRefresh(refresher: { complete(): void }): void {
    setTimeout(() => {
      refresher.complete();
      if (!this.gone.destroyed) this.load();
    }, 3000);
  }

  protected pipeFinder(text: string): void {
    this.search.set(text);
    this.track({ eventAction: 'search', eventLabel: text });
  }

  protected readonly choose = task(async (row: Policy) => {
    row.hasPolicy = true;
    this.data.bindingFilterObject([row]);
    if (this.theft()) return this.openSheetModal();
    this.track({
      eventAction: 'click',
      eventLabel: 'elegir',
      eventProduct: row.alias,
      eventProductDetail: row.poliza,
      eventStatus: STATES[row.estado ?? '']?.status,
    });
    const nameless = row.alias === '' || row.conductorNombre === '';
    if (nameless && !this.looking()) return this.alertEmptyName();
    return this.nav.navigateForward(this.next());
  });

  private alertEmptyName(): Promise<unknown> {
    return this.alerts.ask(
      'MY_POLICIES.NO_ALIAS_ALERT_TITLE',
      'MY_POLICIES.NO_ALIAS_ALERT_MESSAGE',
      [{ text: 'MY_POLICIES.ACCEPT' }],
    );
  }

  private openSheetModal(): Promise<unknown> {
    return this.windows.sheet(ModalTipoRoboPage, 'ROBO.WHAT_TYPE_OF_THEFT');
  }

  private track(event: EventOptions): void {
    const eventCategory = REPORTS[this.next()];
    if (!eventCategory) return;
    this.analytics.trackClickEvent({
      ...event,
      eventCategory,
      screenName: `${eventCategory}_inicio`,
    });
  }
}
