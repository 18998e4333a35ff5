import { ApplicationRef, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { interval, map, of, switchMap, takeUntil, timer } from 'rxjs';
import { AnalyticsCoreService } from './core/analytics/analytics-core.service';
import { AuthService } from './core/backend/auth.service';
import { Entrance } from './core/common/entrance';
import { Address, Navigation } from './core/common/navigation';
import { anything } from './core/common/shapes';
import { AppState } from './core/platform/app-state';
import { Device } from './core/platform/device';
import { StatusBar } from './core/platform/status-bar';
import { StoredKey, storedKey } from './core/stores/keys';
import { SecureStorageService } from './core/stores/secure-storage.service';
import { Session } from './core/stores/session';
import { CarLoaderComponent } from './core/ui/car-loader.component';
import { NotificationsService } from './notifications/notifications.service';
import { dropDoubleTaps } from './shell/double-taps';
import { PagesDirective } from './shell/pages.directive';
import { linkedAddress, Links } from './shell/start/links';
import { VersionGate } from './shell/start/version-gate';
import { TourComponent } from './shell/tour/tour.component';

const HOUR = 3_600_000;

const VOSMERA_TOKEN = storedKey('tokenVosmera', anything);
const BREVANTA_TOKEN = storedKey('tokenBrevanta', anything);

/** The address that a browser was started with, read before a request answered with 401 can change it. */
const { pathname, search } = location;

/** Taking a photo sends the app to the background; the photo steps stay as they are meanwhile. */
const photoSteps: Address[] = ['/cristales-fotos', '/grua-fotos', '/asistencia-fotos'];

@Component({
  selector: 'app-root',
  imports: [CarLoaderComponent, IonApp, IonRouterOutlet, PagesDirective, TourComponent],
  styles: `
    .overlay {
      position: fixed;
      inset: 0;
      z-index: 9999;
      display: grid;
      place-content: center stretch;
      justify-items: center;
      background: var(--ground);
    }
    img {
      width: 60%;
    }
  `,
  template: `
    <ion-app>
      <ion-router-outlet appPages [animated]="false" [swipeGesture]="false" />
      <app-tour />
      @if (starting()) {
        <app-car-loader class="overlay" />
      }
    </ion-app>
    @if (isAppInBackground() && !onPhotoStep()) {
      <div class="overlay"><img src="assets/img/zintra.svg" alt="Security Overlay" /></div>
    }
  `,
})
export class AppComponent {
  private readonly app = inject(ApplicationRef);
  private readonly auth = inject(AuthService);
  private readonly device = inject(Device);
  private readonly entrance = inject(Entrance);
  private readonly gate = inject(VersionGate);
  private readonly links = inject(Links);
  private readonly nav = inject(Navigation);
  private readonly notifications = inject(NotificationsService);
  private readonly secure = inject(SecureStorageService);
  private readonly session = inject(Session);
  private readonly statusBar = inject(StatusBar);

  /** A quick start does not flash its loader. */
  protected readonly starting = toSignal(
    this.entrance.state.pipe(
      switchMap((opened) => (opened ? of(false) : timer(300).pipe(map(() => true)))),
    ),
  );
  protected readonly isAppInBackground = signal(false);
  private lastPausedTime = Infinity;

  constructor() {
    const state = inject(AppState);
    state.link$.pipe(takeUntilDestroyed()).subscribe((link) => {
      const address = linkedAddress(link);
      if (address) void this.links.open(address);
    });
    if (pathname !== '/') void this.links.open(pathname + search);

    dropDoubleTaps();
    this.reloadData();
    interval(HOUR)
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.refreshLogins().catch(console.warn));
    this.overlayImageBackground(state);
    inject(AnalyticsCoreService).enable().catch(console.error);
  }

  protected onPhotoStep(): boolean {
    return photoSteps.includes(this.nav.path);
  }

  private reloadData() {
    this.notifications.requestPermision().catch(console.warn);
    this.statusBar.useLightIcons();
    void this.gate.run();
  }

  /** Keeps the sessions with both back ends alive. Runs in the background: a failure keeps the old token. */
  private async refreshLogins() {
    const phone = this.session.phone() || null;
    const uuid = await this.device.id();
    const keep = async (key: StoredKey<unknown>, login: Promise<unknown>) =>
      this.secure.setItem(key, await login);
    keep(VOSMERA_TOKEN, this.auth.loginVosmera(phone, uuid)).catch(console.warn);
    keep(BREVANTA_TOKEN, this.auth.loginBrevanta(phone, uuid)).catch(console.warn);
  }

  /** Covers the screen, so that the phone's list of open apps shows no policy or claim. */
  private overlayImageBackground({ pause$, resume$, active$ }: AppState) {
    const hide = (hidden: boolean) => {
      this.isAppInBackground.set(hidden);
      this.app.tick(); // before the phone takes its picture
    };
    if (this.device.platform === 'android') {
      pause$.pipe(takeUntilDestroyed()).subscribe(() => hide(true));
      const back$ = resume$.pipe(switchMap(() => timer(300).pipe(takeUntil(pause$))));
      back$.pipe(takeUntilDestroyed()).subscribe(() => hide(false));
      return;
    }
    active$.pipe(takeUntilDestroyed()).subscribe((active) => {
      hide(!active);
      if (!active) this.lastPausedTime = Date.now();
      else if (Date.now() - this.lastPausedTime > 8 * HOUR) this.reloadData();
      // An iPhone hands over the link or message that woke the app before it calls it active.
      this.entrance.away.next(!active);
    });
  }
}
