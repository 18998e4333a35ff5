import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonMenu } from '@ionic/angular/ion-menu';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonSplitPane } from '@ionic/angular/ion-split-pane';
import { TranslatePipe } from '@ngx-translate/core';
import bellDuotone from '@phosphor-icons/core/duotone/bell-duotone.svg';
import clipboardTextDuotone from '@phosphor-icons/core/duotone/clipboard-text-duotone.svg';
import giftDuotone from '@phosphor-icons/core/duotone/gift-duotone.svg';
import gpsFixDuotone from '@phosphor-icons/core/duotone/gps-fix-duotone.svg';
import headsetDuotone from '@phosphor-icons/core/duotone/headset-duotone.svg';
import mapPinDuotone from '@phosphor-icons/core/duotone/map-pin-duotone.svg';
import questionDuotone from '@phosphor-icons/core/duotone/question-duotone.svg';
import shieldCheckDuotone from '@phosphor-icons/core/duotone/shield-check-duotone.svg';
import signOutDuotone from '@phosphor-icons/core/duotone/sign-out-duotone.svg';
import translateDuotone from '@phosphor-icons/core/duotone/translate-duotone.svg';
import { filter } from 'rxjs';
import { analytics } from '../../core/analytics/analytics';
import { AlertsService } from '../../core/common/alerts.service';
import { Entrance } from '../../core/common/entrance';
import { Language } from '../../core/common/language';
import { Address, Navigation } from '../../core/common/navigation';
import { KeyValueStore } from '../../core/platform/key-value-store';
import { INSURED_NAME } from '../../core/stores/keys';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { Session } from '../../core/stores/session';
import { CoachmarksService } from '../../core/tour/coachmarks.service';
import { useIcons } from '../../core/ui/icons';
import { NotificationsService } from '../../notifications/notifications.service';

useIcons({
  bellDuotone,
  clipboardTextDuotone,
  giftDuotone,
  gpsFixDuotone,
  headsetDuotone,
  mapPinDuotone,
  questionDuotone,
  shieldCheckDuotone,
  signOutDuotone,
  translateDuotone,
});

/** The menu's entries; `event` is sent to analytics whenever the address opens, from the menu or not. */
const pages = [
  {
    title: 'MENU.MY_POLICIES',
    url: '/menu/tabs/tab3/1',
    icon: 'shield-check',
    event: 'mis_polizas',
  },
  {
    title: 'MENU.MY_REPORTS',
    url: '/reporte-historico',
    icon: 'clipboard-text',
    event: 'mis_reportes',
  },
  { title: 'MENU.SATELLITE_ASSISTANCE', url: '/cendrix', icon: 'gps-fix', event: 'cendrix' },
  { title: 'MENU.NOTIFICATIONS', url: '/notificacion', icon: 'bell', event: 'notificaciones' },
  { title: 'MENU.OFFICES', url: '/buscar-oficina', icon: 'map-pin', event: 'oficinas' },
  { title: 'MENU.BENEFITS', url: '/beneficios', icon: 'gift', event: undefined },
] as const;
const contact = {
  title: 'MENU.CONTACT_US',
  url: '/contactanos',
  icon: 'headset',
  event: 'contactanos',
} as const;

/** The side menu, and the outlet of the tabs beside it. */
@Component({
  selector: 'app-menu',
  imports: [
    IonContent,
    IonIcon,
    IonItem,
    IonLabel,
    IonList,
    IonMenu,
    IonRouterOutlet,
    IonSplitPane,
    TranslatePipe,
  ],
  templateUrl: './menu.page.html',
  styleUrl: './menu.page.scss',
})
export class MenuPage {
  private readonly alerts = inject(AlertsService);
  private readonly entrance = inject(Entrance);
  private readonly language = inject(Language);
  private readonly menu = viewChild(IonMenu);
  private readonly nav = inject(Navigation);
  private readonly notifications = inject(NotificationsService);
  private readonly plain = inject(KeyValueStore);
  private readonly router = inject(Router);
  private readonly session = inject(Session);
  private readonly store = inject(SecureStorageService);
  private readonly tour = inject(CoachmarksService);
  private readonly track = analytics({ screenName: 'home', eventCategory: 'home_menu_bar' });

  protected readonly pages = pages;
  protected readonly contact = contact;
  protected readonly nombreAsegurado = signal('');
  protected readonly currentLang = computed(() => this.language.current);

  constructor() {
    void this.readName();
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        // A swipe on a page that covers the menu must not open it. Not set in the template, because Angular does not
        // repaint a covered page.
        const menu = this.menu();
        if (menu) menu.disabled = !this.router.url.startsWith('/menu');
        const page = [...pages, contact].find(({ url }) => url === this.router.url);
        if (page?.event) this.track.click(page.event);
      });
  }

  /** Runs again each time the menu opens: after a first sign-in the name is stored only once the policies have come. */
  protected async readName() {
    this.nombreAsegurado.set((await this.store.getItem(INSURED_NAME)) ?? '');
  }

  protected open(url: Address) {
    void this.menu()?.close();
    void this.nav.open(url);
  }

  protected async toggleLanguage() {
    void this.menu()?.close();
    const lang = this.language.current === 'es' ? 'en' : 'es';
    void this.plain.set('lang', lang);
    await this.language.use(lang);
  }

  protected async showHelp() {
    this.open('/menu/tabs/tab1');
    setTimeout(() => this.tour.showHelp(), 500);
  }

  protected async alertExitConfirm() {
    void this.menu()?.close();
    const choice = await this.alerts.ask(
      'MENU.LOGOUT_CONFIRM_TITLE',
      'MENU.LOGOUT_CONFIRM_MESSAGE',
      [{ text: 'MENU.CANCEL', main: true }, { text: 'MENU.CONFIRM' }],
    );
    if (choice === 'MENU.CONFIRM') await this.logout();
  }

  private async logout() {
    this.track.click('cerrar_sesion');
    await this.session.signOut();
    void this.notifications.release();
    this.entrance.state.next('welcome');
    this.nav.replaceAll('/login');
  }
}
