import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { ReporteService } from '../../claims/reporte.service';
import { AlertsService } from '../../core/common/alerts.service';
import { Entrance, Opened } from '../../core/common/entrance';
import { Device } from '../../core/platform/device';
import { StorageService } from '../../core/stores/storage.service';
import { AuthService } from '../../core/backend/auth.service';

/** Picks the first screen: the forced update, the home, the welcome screen or the onboarding. */
@Injectable({ providedIn: 'root' })
export class VersionGate {
  private readonly alerts = inject(AlertsService);
  private readonly auth = inject(AuthService);
  private readonly device = inject(Device);
  private readonly entrance = inject(Entrance);
  private readonly nav = inject(NavController);
  private readonly reporte = inject(ReporteService);
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);

  private asked?: ReturnType<VersionGate['questions']>;

  /** Sends the start's requests, so that they are under way while the app is built; `run` takes their answers. */
  ask() {
    return (this.asked ??= this.questions());
  }

  async run(): Promise<void> {
    this.entrance.state.next(undefined);
    const answers = Promise.all([
      this.device.version().catch((error) => void this.alerts.showAlert(String(error))),
      this.ask(),
    ]);
    this.asked = undefined;
    // Drops every open screen; opening the address already shown would do nothing.
    if (this.router.navigated)
      await this.nav.navigateRoot('/', { replaceUrl: true, animated: false });
    const [installed, { reply, signedIn, dropClaims }] = await answers;
    const opened = ordersUpdate(reply, installed) ? 'update' : signedIn ? 'home' : 'welcome';
    await this.nav.navigateRoot(await this.address(opened), { replaceUrl: true });
    dropClaims?.(); // if the home has not taken them, the next one may be somebody else's
    this.entrance.state.next(opened);
  }

  private async questions() {
    // Also an iPhone asks for the Android version. A server that is down locks nobody out.
    const reply = this.auth.updateApp('ANDROID').catch(() => undefined);
    const signedIn = await this.storage.loadStorage();
    // The home shows its tiles only with the claims.
    const dropClaims = signedIn ? this.reporte.askAhead() : undefined;
    return { reply: await reply, signedIn, dropClaims };
  }

  private async address(opened: Opened): Promise<string> {
    if (opened === 'update') return '/version';
    if (opened === 'home') return '/menu/tabs';
    return (await this.storage.has('first')) ? '/account' : '/onboarding';
  }
}

/** Whether the server's answer to the version check keeps this installation out. */
export function ordersUpdate(reply: any, installed: number | void): boolean {
  if (reply?.codigo === 0) return true;
  // A failure is no order: the update screen empties the phone's store.
  if (!(reply?.respuesta instanceof Object)) return false;
  const wanted = Number(reply.respuesta.version ?? NaN);
  return Number.isNaN(wanted) || Number(installed) < wanted;
}
