import { inject, Injectable } from '@angular/core';
import { ReporteService } from '../claims/reporte.service';
import { ResultNotices } from '../claims/total-loss/result-notices';
import { TotalLossEntry } from '../claims/total-loss/total-loss-entry';
import { AuthService, NO_PUSH_TOKEN } from '../core/backend/auth.service';
import { AlertsService } from '../core/common/alerts.service';
import { Entrance } from '../core/common/entrance';
import { Navigation } from '../core/common/navigation';
import { Device } from '../core/platform/device';
import { Push } from '../core/platform/push';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { Windows } from '../core/ui/windows.service';
import type { LegalNotice } from './modal-push.component';
import { PushData, reportOf, Step, stepOf } from './push-codes';
import { SavedNotifications } from './saved-notifications';

/** Keeps the insurer's messages coming to this phone, and does what they say; `push-codes.ts` tells what that is. */
@Injectable({ providedIn: 'root' })
export class NotificationsService {
  private readonly alerts = inject(AlertsService);
  private readonly auth = inject(AuthService);
  private readonly device = inject(Device);
  private readonly entrance = inject(Entrance);
  private readonly nav = inject(Navigation);
  private readonly notices = inject(ResultNotices);
  private readonly push = inject(Push);
  private readonly reporte = inject(ReporteService);
  private readonly saved = inject(SavedNotifications);
  private readonly state = inject(DataBeahaviorService);
  private readonly store = inject(SecureStorageService);
  private readonly totalLoss = inject(TotalLossEntry);
  private readonly windows = inject(Windows);
  private last = Promise.resolve();

  constructor() {
    this.push.token$.subscribe((token) => this.registrationToken(token).catch(console.warn));
    this.push.received$.subscribe((message) => this.take(message, false));
    this.push.tapped$.subscribe((message) => this.take(message, true));
  }

  /** Asks whether messages may come; if so, a token follows. */
  async requestPermision(): Promise<void> {
    if (await this.push.allowed()) await this.push.register();
    else await this.store.setItem('tokenNotification', NO_PUSH_TOKEN);
  }

  /** Tells the insurer where this phone's messages go. A new token counts once he has answered. */
  private async registrationToken(token: string): Promise<void> {
    const uuid = await this.device.id();
    this.updateTokenNotification(token);
    const before = await this.store.getItem<string>('tokenNotification');
    if (before === token) return;
    const keep = () => this.store.setItem('tokenNotification', token);
    if (before) this.auth.updateTokenFb({ token, uuid }).then(keep).catch(console.warn);
    else await keep();
    this.updateTokenNotification(token);
  }

  private async updateTokenNotification(token: string): Promise<void> {
    const phone = await this.store.getItem<string>('phone');
    await this.auth.updateTokenPhone(token, phone).catch(console.warn);
  }

  /** One message after another, so that the last one's screen is on top. */
  private take(message: PushData, tapped: boolean): void {
    this.last = this.last.then(() => this.handle(message, tapped)).catch(console.error);
  }

  private async handle(message: PushData, tapped: boolean): Promise<void> {
    if ((await this.entrance.opened()) !== 'home') return;
    const report = reportOf(message);
    const step = stepOf(message, await this.reporte.read(report));
    const { record, text, signal, refresh, repair } = step;

    let claim = null;
    if (record) {
      const { idNotificacion } = message;
      claim = await this.reporte.change(report, { ...record, idNotificacion });
      if (!claim) return;
    } else if (text) claim = await this.reporte.setTotalLossText(report, text);

    if (signal) this.state[signal](1);
    if (refresh) this.reporte.addKeysSiniestro(report).catch(console.warn);
    if (tapped && repair) this.reporte.changeCard(report, { mensajeReparacion: repair });

    const entry = step.entry ?? (claim && text ? { title: '' } : undefined);
    if (entry) {
      const [body, url] = [claim?.mensajeNotificacion, claim?.urlPage || undefined];
      await this.saved.save({ body, url, reporte: claim ? report : undefined, ...entry });
    }
    await this.open(step, message, report);
  }

  private async open({ opens, entry = { title: '' } }: Step, message: PushData, reporte: string) {
    const { idNotificacion = '' } = message;
    switch (opens) {
      case undefined:
        return;
      case 'total loss':
        if (reporte) this.goTotalLostPage(reporte);
        return;
      case 'payment notice':
        // The home shows it again until the user has answered it.
        await this.store.setItem('idFromTap', idNotificacion);
        await this.nav.home();
        this.notices.open(idNotificacion);
        return;
      case 'legal notice':
        return this.pushModalNotification({ ...entry, notificacion: idNotificacion });
      case 'receipts':
        return this.saved.open(entry);
      default:
        return this.saved.open({ url: opens, reporte });
    }
  }

  /** Later messages don't wait for the total-loss file. */
  private async goTotalLostPage(reporte: string): Promise<void> {
    try {
      await this.totalLoss.goTotalLostPage({ reporte });
    } catch (error) {
      await this.alerts.alertServiceError(error);
    }
  }

  private async pushModalNotification(dataModal: LegalNotice): Promise<void> {
    const { ModalPushComponent, textOf } = await import('./modal-push.component');
    const title = textOf(dataModal, '_TITLE');
    await this.windows.notice(ModalPushComponent, title, { componentProps: { dataModal } });
  }
}
