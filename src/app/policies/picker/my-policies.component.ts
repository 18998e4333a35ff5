/*
 * Lists the user's policies by the rules of the given mode and hands the tapped one to the host. A
 * tap runs through `choose`, which completes the row where the mode needs it, then through
 * `handOver`, which stores the selection, reports it and may ask for missing names before `chosen`
 * is emitted. When the list turns out empty, `mayUseCard` decides between the circulation card and
 * the call centre. The mode's entry in `MODES` steers both paths.
 */
import {
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import caretRightBold from '@phosphor-icons/core/bold/caret-right-bold.svg';
import eyeBold from '@phosphor-icons/core/bold/eye-bold.svg';
import magnifyingGlassBold from '@phosphor-icons/core/bold/magnifying-glass-bold.svg';
import type { Policy, SelectedPolicy } from '../../core/backend/poliza.service';
import { AlertsService } from '../../core/common/alerts.service';
import { Navigation } from '../../core/common/navigation';
import { FilterPoliciesPipe } from '../../core/common/pipes';
import { Dialler } from '../../core/platform/dialler';
import { settings } from '../../core/settings';
import { CallButtonComponent } from '../../core/ui/call-button.component';
import { GraduallyPipe } from '../../core/ui/gradually.pipe';
import { useIcons } from '../../core/ui/icons';
import { load } from '../../core/ui/load';
import { LoadComponent } from '../../core/ui/load.component';
import { task } from '../../core/ui/task';
import { CirculationReportComponent } from '../card-report/circulation-report.component';
import { PolicyCardComponent } from '../card/policy-card.component';
import { NoPoliciesComponent } from '../list/no-policies.component';
import { policyList } from '../list/policy-list';
import { LinkedPolicies } from '../records/linked-policies.service';
import { NoPolicyReports } from '../records/no-policy-reports';
import { receiptState } from '../records/policy-status';
import { MODES, PickerMode } from './modes';

useIcons({
  caretRightBold,
  eyeBold,
  magnifyingGlassBold,
});

const PULL_DELAY_MS = 3_000;

export interface PolicyChoice {
  /**
   * For a choice from the list, this is the same object that `selectedPolicy()` has just been
   * given.
   */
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
    CallButtonComponent,
    CirculationReportComponent,
    FilterPoliciesPipe,
    GraduallyPipe,
    IonButton,
    IonIcon,
    IonInput,
    IonRefresher,
    IonRefresherContent,
    IonSpinner,
    LoadComponent,
    NoPoliciesComponent,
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
  /** Whether the user has policies, as soon as that is known. */
  readonly policylength = output<boolean>();
  readonly searched = output<string>();
  /** A policy of the list was tapped, also one that an alert then stops: for analytics and drafts. */
  readonly policyDraft = output<SelectedPolicy>();
  /** A policy or vehicle is handed over, and the flow can go on. */
  readonly chosen = output<PolicyChoice>();

  private readonly alerts = inject(AlertsService);
  private readonly dialler = inject(Dialler);
  protected readonly nav = inject(Navigation);
  private readonly policies = inject(LinkedPolicies);
  private readonly reports = inject(NoPolicyReports);

  protected readonly rules = computed(() => MODES[this.mode()]);
  protected readonly receiptState = receiptState;
  protected readonly list = policyList(PULL_DELAY_MS);
  /**
   * `Boolean` stands in where a mode has no filter: each policy is an object, so all pass. In the
   * mode "tracking", `hasTracker` decides.
   */
  protected readonly listed = computed(() =>
    this.policies.all().filter(this.rules().only ?? Boolean),
  );
  protected readonly search = signal('');
  /** The card whose tap waits for its detail. */
  protected readonly tapped = signal<Policy | undefined>(undefined);

  /** Whether a user without policies may report from the circulation card; if not, the call centre takes over. */
  protected readonly mayUseCard = load({
    // `hasPolicies()` is undefined until the list is known, hence the comparison with false. A
    // list still loading must not count as an empty one.
    params: () => (this.list.hasPolicies() === false ? this.rules() : undefined),
    // The kept reports are read only in modes with `limitsReports`. In "assistance", for example,
    // the result is true without a look at them.
    loader: async ({ params }) =>
      !(params.limitsReports && (await this.reports.hasRecentCollision())),
  });

  protected readonly choose = task(
    async (row: Policy) => {
      // Set before the wait for the detail, so that the waiting card is known from the start.
      this.tapped.set(row);
      return this.rules().skipsDetail ? row : this.policies.completed(row);
    },
    (row, left) => this.handOver({ ...row, hasPolicy: true }, left),
    { readOnly: true },
  );

  constructor() {
    // Emits true and false alike, but stays silent while the answer is undefined.
    effect(() => {
      const hasPolicies = this.list.hasPolicies();
      if (hasPolicies !== undefined) this.policylength.emit(hasPolicies);
    });
    // Only a definite false opens the alert, not a value still loading. `untracked` keeps signals
    // read while the alert is opened from becoming dependencies of this effect, which could ask
    // the user again.
    effect(() => {
      if (this.mayUseCard.value() === false) void untracked(() => this.offerCallCentre());
    });
  }

  protected pipeFinder(text: string): void {
    this.search.set(text);
    this.searched.emit(text);
  }

  protected callCentre(): void {
    this.dialler.call(settings.CALL_CENTRE);
  }

  /**
   * Keeps a strict order. The selection is stored first, because the host's next screen reads it;
   * `policyDraft` follows before any question, so it is also heard for a flow that stops; `chosen`
   * comes last.
   */
  private async handOver(policy: SelectedPolicy, left: AbortSignal): Promise<void> {
    const { poliza, inciso, alias, conductorNombre } = policy;
    this.policies.select(policy);
    this.policyDraft.emit(policy);
    // One missing name is enough to ask, and an empty one counts as missing: alias "" with driver
    // "ANA" brings up the alert in the mode "report".
    if (this.rules().asksForNames && !(alias && conductorNombre)) {
      const choice = await this.alerts.ask(
        'MY_POLICIES.NO_ALIAS_ALERT_TITLE',
        'MY_POLICIES.NO_ALIAS_ALERT_MESSAGE',
        [{ text: 'COMMON.CONTINUE', main: true }, { text: 'EDIT_POLICY.TITLE' }],
        left,
      );
      if (choice === 'EDIT_POLICY.TITLE')
        await this.nav.open('/editar-poliza', { param: poliza, inciso, returns: true });
      // Only "COMMON.CONTINUE" goes on. After the edit page, or an alert that ended without a
      // choice, the policy stays selected but `chosen` is not emitted.
      if (choice !== 'COMMON.CONTINUE') return;
    }
    this.chosen.emit({ policy, source: 'list' });
  }

  /**
   * The answer is the text of the button, so the texts here and in the comparisons below must stay
   * the same. Without either answer the user stays on this screen.
   */
  private async offerCallCentre(): Promise<void> {
    const choice = await this.alerts.ask(
      'Aviso',
      'Por el momento no es posible generar un reporte sin póliza. Para seguimiento, favor de contactar a cabina nacional',
      [{ text: 'Llamar', main: true }, { text: 'OK' }],
    );
    if (choice === 'Llamar') this.callCentre();
    if (choice === 'OK') await this.nav.home();
  }
}
