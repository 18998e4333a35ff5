import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import eyeBold from '@phosphor-icons/core/bold/eye-bold.svg';
import plusBold from '@phosphor-icons/core/bold/plus-bold.svg';
import shieldCheckBold from '@phosphor-icons/core/bold/shield-check-bold.svg';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import handCoinsDuotone from '@phosphor-icons/core/duotone/hand-coins-duotone.svg';
import imageBrokenDuotone from '@phosphor-icons/core/duotone/image-broken-duotone.svg';
import lockKeyOpenDuotone from '@phosphor-icons/core/duotone/lock-key-open-duotone.svg';
import scalesDuotone from '@phosphor-icons/core/duotone/scales-duotone.svg';
import tireDuotone from '@phosphor-icons/core/duotone/tire-duotone.svg';
import wrenchDuotone from '@phosphor-icons/core/duotone/wrench-duotone.svg';
import { ClaimRouting } from '../../claims/claim-routing';
import { ReporteService } from '../../claims/reporte.service';
import { ResultNotices } from '../../claims/total-loss/result-notices';
import { TotalLossEntry } from '../../claims/total-loss/total-loss-entry';
import { analytics } from '../../core/analytics/analytics';
import { AnalyticsCoreService } from '../../core/analytics/analytics-core.service';
import { Refusal } from '../../core/backend/refusal';
import { AlertsService } from '../../core/common/alerts.service';
import { Entrance } from '../../core/common/entrance';
import { Language, TextKey } from '../../core/common/language';
import { Address, Navigation } from '../../core/common/navigation';
import { OneLinePipe } from '../../core/common/pipes';
import { AppState } from '../../core/platform/app-state';
import { KeyValueStore } from '../../core/platform/key-value-store';
import { settings } from '../../core/settings';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { INSURED_NAME } from '../../core/stores/keys';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { Session } from '../../core/stores/session';
import { CoachmarksService } from '../../core/tour/coachmarks.service';
import { onBackButton } from '../../core/ui/back-button';
import { CarLoaderComponent } from '../../core/ui/car-loader.component';
import { useIcons } from '../../core/ui/icons';
import { TabHeaderComponent } from '../../core/ui/tab-header.component';
import { task } from '../../core/ui/task';
import { after } from '../../core/ui/timers';
import { whenShown } from '../../core/ui/when-shown';
import { Windows } from '../../core/ui/windows.service';
import { ComunicateCorporateComponent } from '../banner/comunicate-corporate.component';
import { LinkedPolicies } from '../../policies/records/linked-policies.service';
import { Slide, slides } from './slides';
import { getWordsName } from './words-name';

useIcons({
  carProfileDuotone,
  eyeBold,
  handCoinsDuotone,
  imageBrokenDuotone,
  lockKeyOpenDuotone,
  plusBold,
  scalesDuotone,
  shieldCheckBold,
  tireDuotone,
  wrenchDuotone,
});

/** How long the first claims may keep the page back: somebody may need a tow truck now. */
const MAX_LOADER_TIME = 3_000;

const NO_SERVICE =
  'En este momento no podemos brindarte atención por este medio. Si requieres apoyo para reportar ' +
  `un siniestro, puedes llamar al ${settings.CLAIMS_LINE}.`;

interface Shortcut extends Kind {
  /** For the guided tour. */
  id?: string;
  link: Address;
}

const SHORTCUTS: Shortcut[] = [
  { icon: 'plus', label: 'TAB1.CREATE_REPORT', link: '/reporte-colision', event: 'crear_reporte' },
  {
    id: 'coach-seguimiento',
    icon: 'eye',
    label: 'TAB1.REPORT_TRACKING',
    link: '/active-reports',
    event: 'seguimiento_de_reportes',
  },
  {
    id: 'coach-polizas',
    icon: 'shield-check',
    label: 'TAB1.MY_POLICIES',
    link: '/menu/tabs/tab3/1',
    event: 'gestionar_polizas',
  },
];

interface Kind {
  icon: string;
  label: string;
  /** Without one, the sheet of the roadside services opens. */
  link?: Address;
  event: string;
}

/** What can be reported. */
const KINDS: Kind[] = [
  { icon: 'car-profile', label: 'TAB1.COLLISION', link: '/reporte-colision', event: 'colision' },
  { icon: 'tire', label: 'TAB1.ROAD_ASSISTANCE', event: 'asistencia_vial' },
  {
    icon: 'image-broken',
    label: 'TAB1.GLASS_BREAKAGE',
    link: '/rotura-cristales',
    event: 'rotura_de_cristales',
  },
  { icon: 'lock-key-open', label: 'TAB1.THEFT', link: '/reporte-robo', event: 'robo' },
];

/** What the guided tour shows, by the dictionary's name for it. */
const TOUR = [
  ['coach-menu', 'MENU', 'bottom'],
  ['coach-seguimiento', 'TRACKING', 'top'],
  ['coach-polizas', 'POLICIES', 'top'],
  ['coach-siniestro', 'SHORTCUTS', 'top'],
  ['coach-banner', 'BANNER', 'top'],
  ['coach-tabs', 'TABS', 'top'],
] as const;

/** The home: open claims, the ways to report a new one, and promotions. */
@Component({
  selector: 'app-tab1',
  imports: [
    CarLoaderComponent,
    ComunicateCorporateComponent,
    IonContent,
    IonIcon,
    IonSkeletonText,
    OneLinePipe,
    TabHeaderComponent,
    TranslatePipe,
  ],
  templateUrl: './tab1.page.html',
  styleUrl: './tab1.page.scss',
})
export class Tab1Page {
  private readonly alerts = inject(AlertsService);
  protected readonly track = analytics({ screenName: 'home' });
  private readonly analyticsCore = inject(AnalyticsCoreService);
  private readonly app = inject(AppState);
  private readonly nav = inject(Navigation);
  private readonly plain = inject(KeyValueStore);
  private readonly linkedPolicies = inject(LinkedPolicies);
  private readonly reporte = inject(ReporteService);
  private readonly routing = inject(ClaimRouting);
  private readonly session = inject(Session);
  private readonly shared = inject(DataBeahaviorService);
  private readonly store = inject(SecureStorageService);
  protected readonly totalLoss = inject(TotalLossEntry);
  private readonly tour = inject(CoachmarksService);
  private readonly language = inject(Language);
  private readonly translate = inject(TranslateService);
  private readonly windows = inject(Windows);

  protected readonly shortcuts = SHORTCUTS;
  protected readonly kinds = KINDS;
  protected readonly name = signal('');
  private readonly cards = toSignal(this.shared.$getActiveReports, { requireSync: true });
  protected readonly slides = computed(() => slides(this.cards()));
  /** How many open claims there will be; until anybody knows, one. */
  private readonly openCount = signal(1);
  protected readonly waiting = computed(() => this.cards().length < this.openCount());
  protected readonly loading = signal(true);
  /** The promotions follow a moment after the tiles, so that they do not hold them up. */
  protected readonly showsBanner = signal(false);
  /** Aborted while another page is shown. */
  private left = AbortSignal.abort();
  private policies: 'unknown' | 'asked' | 'known' = 'unknown';
  private commonBaseAlertShown = false;
  /** Closes the alert about a failed request. */
  private failure?: AbortController;

  protected readonly tapActiveReport = task(
    ({ card, legal }: Slide) =>
      legal ? this.routing.go('legal', card) : this.routing.tapActiveReport(card),
    undefined,
    { readOnly: true },
  );

  private readonly viewAssitanceModal = task(async () => {
    const { ModalAssistanceRoadComponent } =
      await import('../../roadside/modal-assistance-road.component');
    await this.windows.sheet(ModalAssistanceRoadComponent, 'MODAL_ASSISTANCE_ROAD.TITLE', {
      backdropDismiss: false,
    });
  });

  private readonly alertExitConfirm = task(async () => {
    const choice = await this.alerts.ask(
      'ALERTS.EXIT_APP_HEADER',
      'ALERTS.EXIT_APP_MESSAGE',
      [{ text: 'COMMON.CANCEL', main: true }, { text: 'COMMON.ACCEPT' }],
      this.left,
    );
    if (choice === 'COMMON.ACCEPT') await this.app.exit();
  });

  constructor() {
    this.track.view();
    void this.greet();
    void inject(ResultNotices).showAlertFromTap();
    // Not `after`: the time also counts while a link's page covers the home.
    setTimeout(() => this.loading.set(false), MAX_LOADER_TIME - inject(Entrance).waited());

    onBackButton(() => this.alertExitConfirm());
    whenShown((left) => {
      this.left = left;
      void this.load();
      const listening = [
        this.tour.showHelp$.subscribe(() => this.launchTutorial()),
        this.app.resume$.subscribe(() => this.load()),
        this.translate.onLangChange.subscribe(() => {
          if (this.policies === 'known') this.policies = 'unknown';
          void this.load();
        }),
      ];
      return () => listening.forEach((one) => one.unsubscribe());
    });
    after(
      () => (this.loading() ? undefined : 200),
      () => this.showsBanner.set(true),
    );
    after(
      () => (this.loading() ? undefined : 1_000),
      () => this.checkCoachmarks(),
    );
  }

  protected async report({ link, event }: Kind) {
    this.track.click(event, { eventCategory: 'home_middle' });
    if (link) await this.nav.open(link);
    else await this.viewAssitanceModal();
  }

  protected async openShortcut({ link, event }: Shortcut) {
    this.track.click(event, { eventCategory: 'home_top' });
    await this.nav.open(link);
  }

  private async greet() {
    const name = await this.store.getItem(INSURED_NAME);
    this.name.set(getWordsName(name ?? ''));
  }

  /** The claims, each time the user sees the home; the policies until they are known. Neither waits for the other. */
  private async load() {
    this.failure = undefined;
    const claims = this.findActiveReports();
    if (this.policies !== 'unknown') return;
    this.policies = 'asked';
    try {
      this.analyticsCore.setUserId(this.session.phone()).catch(console.warn);
      await this.linkedPolicies.load();
      this.policies = 'known';
      await claims; // the details can wait
      await this.linkedPolicies.loadDetails();
    } catch (error) {
      this.policies = 'unknown';
      console.warn(error);
      // Asked again when the home is next shown. The alert of the claims has the number to call, so it stays.
      if (error instanceof Refusal || this.failure) return;
      this.tellFailure('ALERTS.TRY_LATER', '', 'ALERTS.ACCEPT');
    }
  }

  private async findActiveReports() {
    try {
      this.loaded(await this.reporte.findActiveReports());
    } catch (error) {
      console.warn(error);
      this.loaded(0);
      if (error instanceof Refusal || this.commonBaseAlertShown) return;
      this.commonBaseAlertShown = this.tellFailure('', NO_SERVICE, 'OK');
    }
  }

  /** Takes the place of an earlier alert, and closes when another page opens. Answers whether it is shown. */
  private tellFailure(header: string, message: string, button: string): boolean {
    if (this.left.aborted) return false;
    this.failure?.abort();
    const failure = (this.failure = new AbortController());
    this.left.addEventListener('abort', () => failure.abort(), { signal: failure.signal });
    this.alerts.ask(header, message, [{ text: button }], failure.signal).catch(console.warn);
    return true;
  }

  private loaded(claims: number) {
    this.openCount.set(claims);
    this.loading.set(false);
  }

  private async checkCoachmarks() {
    const seen = await this.plain.get('tutorial_seen');
    // Whoever has opened something by now is not held up: the tour comes another time.
    const open = document.querySelector('ion-modal, ion-alert, ion-menu.show-menu');
    if (!seen && !open && !this.left.aborted) this.launchTutorial();
  }

  private launchTutorial() {
    const steps = TOUR.filter(([id]) => id !== 'coach-banner' || document.getElementById(id));
    this.tour.launchTutorial(
      steps.map(([elementId, text, position]) => ({
        elementId,
        title: this.language.text(`COACHMARK.${text}_TITLE` satisfies TextKey),
        description: this.language.text(`COACHMARK.${text}_DESC` satisfies TextKey),
        position,
      })),
    );
  }
}
