import { Component, computed, DestroyRef, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import caretRightBold from '@phosphor-icons/core/bold/caret-right-bold.svg';
import eyeBold from '@phosphor-icons/core/bold/eye-bold.svg';
import magnifyingGlassBold from '@phosphor-icons/core/bold/magnifying-glass-bold.svg';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import shieldPlusDuotone from '@phosphor-icons/core/duotone/shield-plus-duotone.svg';
import { EventOptions } from '../../core/analytics/analytics-events.service';
import type { Policy, SelectedPolicy } from '../../core/backend/poliza.service';
import { AlertsService } from '../../core/common/alerts.service';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { FilterPoliciesPipe } from '../../core/common/pipes';
import { settings } from '../../core/settings';
import { FailedComponent } from '../../core/ui/failed.component';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';
import { task } from '../../core/ui/task';
import { CirculationReportComponent } from '../card-report/circulation-report.component';
import { PolicyCardComponent } from '../card/policy-card.component';
import { LinkedPolicies } from '../records/linked-policies.service';
import { madeAt, NoPolicyReports } from '../records/no-policy-reports';
import { receiptState } from '../records/policy-status';
import { MODES, PickerMode } from './modes';

useIcons({
  carProfileDuotone,
  caretRightBold,
  eyeBold,
  magnifyingGlassBold,
  shieldPlusDuotone,
});

const HALF_A_DAY = 12 * 60 * 60_000;

export interface PolicyChoice {
  policy: SelectedPolicy;
  source: 'list' | 'circulationCard';
}

/**
 * The first step of reports and of satellite tracking: the user chooses a policy, or without one starts from the
 * circulation card. The host opens the next screen, which reads `selectedPolicy()`.
 *
 *     <app-my-policies mode="report" (chosen)="nav.open('/colision-ubicacion')" />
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
    IonSpinner,
    PictureComponent,
    PolicyCardComponent,
    TranslatePipe,
  ],
  host: { class: 'stack' },
  templateUrl: './my-policies.component.html',
  styleUrl: './my-policies.component.scss',
})
export class MyPoliciesComponent {
  readonly mode = input.required<PickerMode>();
  /** Says "Ver detalle" on the cards. */
  readonly paramDetail = input<boolean>();
  /** Whether the user has policies, as soon as the server has said so. */
  readonly policylength = output<boolean>();
  readonly searched = output<string>();
  /** A policy of the list was tapped, also one that an alert then stops: for analytics and drafts. */
  readonly policyDraft = output<SelectedPolicy>();
  /** A policy or vehicle is handed over, and the flow can go on. */
  readonly chosen = output<PolicyChoice>();

  private readonly alerts = inject(AlertsService);
  private readonly common = inject(CommonsFunctionsService);
  private readonly gone = inject(DestroyRef);
  private readonly linked = inject(LinkedPolicies);
  private readonly reports = inject(NoPolicyReports);
  protected readonly nav = inject(NavController);

  protected readonly rules = computed(() => MODES[this.mode()]);
  protected readonly receiptState = receiptState;
  protected readonly section = signal<'loading' | 'list' | 'none' | 'failed' | 'call'>('loading');
  protected readonly listed = computed(() =>
    this.linked.all().filter(this.rules().only ?? Boolean),
  );
  protected readonly search = signal('');
  /** Details are still to come. */
  protected readonly pending = signal(false);
  /** The card whose tap waits for its detail. */
  protected readonly tapped = signal<Policy | undefined>(undefined);

  private loads = 0;

  constructor() {
    this.load();
  }

  protected async load(force = false): Promise<void> {
    const load = ++this.loads;
    const over = () => load !== this.loads || this.gone.destroyed;
    this.pending.set(true);
    try {
      const listed = await this.linked.load();
      if (over()) return;
      this.policylength.emit(listed.length > 0);
      if (!listed.length) return await this.withoutPolicy();
      this.section.set('list');
      const hasAll = await this.linked.loadDetails({ force });
      if (!over() && !hasAll && !this.listed().length) this.section.set('failed');
    } catch (error) {
      if (over()) return;
      if (this.section() === 'loading') this.section.set('failed');
      this.alerts.alertServiceError(error);
    } finally {
      if (!over()) this.pending.set(false);
    }
  }

  /** Whoever has just reported a collision without a policy goes on by telephone. */
  private async withoutPolicy(): Promise<void> {
    const reports = this.rules().limitsReports ? await this.reports.list() : [];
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
      if (!this.gone.destroyed) this.load(true);
    }, 3000);
  }

  protected pipeFinder(text: string): void {
    this.search.set(text);
    this.searched.emit(text);
  }

  protected readonly choose = task(async (row: Policy) => {
    const { skipsDetail, namesAlert } = this.rules();
    this.tapped.set(row);
    const policy = { ...(skipsDetail ? row : await this.linked.completed(row)), hasPolicy: true };
    if (this.gone.destroyed) return;
    this.linked.select(policy);
    this.policyDraft.emit(policy);
    if (namesAlert && !(policy.alias && policy.conductorNombre)) {
      await this.alerts.ask(namesAlert.title, namesAlert.message, [{ text: namesAlert.button }]);
    } else {
      this.chosen.emit({ policy, source: 'list' });
    }
  });
}
