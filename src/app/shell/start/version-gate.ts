import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { ReporteService } from '../../claims/reporte.service';
import { AuthService } from '../../core/backend/auth.service';
import { AlertsService } from '../../core/common/alerts.service';
import { Entrance, Opened } from '../../core/common/entrance';
import { Address, Navigation } from '../../core/common/navigation';
import { Device } from '../../core/platform/device';
import { ONBOARDING_SEEN } from '../../core/stores/keys';
import { Session } from '../../core/stores/session';
import { StorageService } from '../../core/stores/storage.service';
import { Windows } from '../../core/ui/windows.service';

/** How long the first screen waits for the version check, in ms. A later order to update is still obeyed. */
const VERSION_WAIT = 2_000;

/** Picks the first screen: the forced update, the home, the welcome screen or the onboarding. */
@Injectable({ providedIn: 'root' })
export class VersionGate {
  private readonly alerts = inject(AlertsService);
  private readonly auth = inject(AuthService);
  private readonly device = inject(Device);
  private readonly entrance = inject(Entrance);
  private readonly nav = inject(Navigation);
  private readonly reporte = inject(ReporteService);
  private readonly router = inject(Router);
  private readonly session = inject(Session);
  private readonly storage = inject(StorageService);
  private readonly windows = inject(Windows);

  private prepared?: ReturnType<VersionGate['sendRequests']>;

  /** Ends when the start's requests are sent, so that they are under way while the app is built; `run` takes their answers. */
  async prepare(): Promise<void> {
    this.prepared = this.sendRequests();
    await this.prepared;
  }

  async run(): Promise<void> {
    const requests = this.prepared ?? this.sendRequests();
    this.prepared = undefined;
    this.entrance.begin();
    // The start page takes the place of all open screens. Otherwise a first screen that is open already would stay as
    // it is.
    if (this.router.navigated) {
      void this.windows.closeAll();
      await this.nav.replaceAll('/');
    }
    const { mustUpdate, timeUp, signedIn, dropClaims } = await requests;
    const outdated = await Promise.race([mustUpdate, timeUp]);
    await this.open(outdated ? 'update' : signedIn ? 'home' : 'welcome');
    // The home takes the claims once it is drawn. If a link covers it first, they would be out of date on the return.
    if (dropClaims) setTimeout(dropClaims, 2_000);
    if (outdated || !(await mustUpdate)) return;
    await this.open('update');
    await this.windows.closeAll();
  }

  private async sendRequests() {
    const mustUpdate = this.getUpdate();
    const timeUp = new Promise<void>((resolve) => setTimeout(resolve, VERSION_WAIT));
    const signedIn = await this.session.restore();
    // The home waits for the open claims, so they are asked for now.
    const dropClaims = signedIn ? this.reporte.askAhead() : undefined;
    return { mustUpdate, timeUp, signedIn, dropClaims };
  }

  private async getUpdate(): Promise<boolean> {
    const [lowest, installed] = await Promise.all([
      // An iPhone asks for the Android version too. A failed request orders no update.
      this.auth.updateApp('ANDROID').catch(() => 0),
      this.device.version().catch((error) => void this.alerts.showAlert(String(error))),
    ]);
    return ordersUpdate(lowest, installed);
  }

  private async open(opened: Opened): Promise<void> {
    await this.nav.replaceAll(await this.address(opened));
    this.entrance.state.next(opened);
  }

  private async address(opened: Opened): Promise<Address> {
    if (opened === 'update') return '/version';
    if (opened === 'home') return '/menu/tabs';
    return (await this.storage.has(ONBOARDING_SEEN)) ? '/account' : '/onboarding';
  }
}

/** If the phone cannot tell the app's version, an update is ordered only when it is ordered for every version. */
export const ordersUpdate = (lowest: number, installed: number | void) =>
  lowest === Infinity || Number(installed) < lowest;
