import { inject, Injectable } from '@angular/core';
import type { ActiveReportRecord } from '../claims/claim';
import { ReporteService } from '../claims/reporte.service';
import { pendingNotice, ResultNotices } from '../claims/total-loss/result-notices';
import { TotalLossEntry } from '../claims/total-loss/total-loss-entry';
import { AuthService, NO_PUSH_TOKEN } from '../core/backend/auth.service';
import { ColisionService } from '../core/backend/colision.service';
import { AlertsService } from '../core/common/alerts.service';
import { Entrance } from '../core/common/entrance';
import { Navigation } from '../core/common/navigation';
import { Device } from '../core/platform/device';
import { Push } from '../core/platform/push';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { PHONE, PUSH_TOKEN } from '../core/stores/keys';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { onPersonChange, Session } from '../core/stores/session';
import { Windows } from '../core/ui/windows.service';
import type { LegalNotice } from './modal-push.component';
import { destinationOf, PushData, reportOf, Step, stepOf } from './push-codes';
import { SavedNotifications } from './saved-notifications';

/** Registers this phone for push messages and carries each one out, as the table in `push-codes.ts` says. */
@Injectable({ providedIn: 'root' })
export class NotificationsService {
  private readonly alerts = inject(AlertsService);
  private readonly auth = inject(AuthService);
  private readonly colision = inject(ColisionService);
  private readonly device = inject(Device);
  private readonly entrance = inject(Entrance);
  private readonly nav = inject(Navigation);
  private readonly notices = inject(ResultNotices);
  private readonly push = inject(Push);
  private readonly reporte = inject(ReporteService);
  private readonly saved = inject(SavedNotifications);
  private readonly session = inject(Session);
  private readonly state = inject(DataBeahaviorService);
  private readonly store = inject(SecureStorageService);
  private readonly totalLoss = inject(TotalLossEntry);
  private readonly windows = inject(Windows);
  private queue = Promise.resolve();

  constructor() {
    this.push.token$.subscribe((token) => this.registrationToken(token).catch(console.warn));
    this.push.received$.subscribe((message) => this.enqueue(message, false));
    this.push.tapped$.subscribe((message) => this.enqueue(message, true));
    onPersonChange(() => {
      this.queue = Promise.resolve();
      this.push.clear().catch(console.warn);
    });
  }

  /** Asks for permission to show messages; with it, the phone hands out a push token. */
  async requestPermision(): Promise<void> {
    if (await this.push.allowed()) await this.push.register();
    else await this.store.setItem(PUSH_TOKEN, NO_PUSH_TOKEN);
  }

  /** Sends the push token to the insurer. A changed token is stored only after the answer, so a failure is retried. */
  private async registrationToken(token: string): Promise<void> {
    const uuid = await this.device.id();
    void this.updateTokenNotification(token);
    const stored = await this.store.getItem(PUSH_TOKEN);
    if (stored === token) return;
    const storeToken = () => this.store.setItem(PUSH_TOKEN, token);
    if (stored) this.auth.updateTokenFb({ token, uuid }).then(storeToken).catch(console.warn);
    else await storeToken();
    void this.updateTokenNotification(token);
  }

  /** After a sign-out: the insurer sends that person's messages to this phone no longer. */
  async release(): Promise<void> {
    const token = await this.store.getItem(PUSH_TOKEN);
    if (token && token !== NO_PUSH_TOKEN) await this.updateTokenNotification(token);
  }

  private async updateTokenNotification(token: string): Promise<void> {
    // A token can arrive before the session is restored.
    const phone = await this.store.getItem(PHONE);
    await this.auth.updateTokenPhone(token, phone).catch(console.warn);
  }

  /** Messages are handled one after another, so that the last one's screen is on top. */
  private enqueue(message: PushData, tapped: boolean): void {
    this.queue = this.queue.then(() => this.handle(message, tapped)).catch(console.error);
  }

  private async handle(message: PushData, tapped: boolean): Promise<void> {
    if ((await this.entrance.opened()) !== 'home') return;
    const report = reportOf(message);
    const known = await this.reporte.read(report);
    if (tapped && report && !known) void this.carryOutIfOwn(message, report);
    else await this.carryOut(message, report, known, tapped);
  }

  /**
   * The phone's list can still hold a message for the person before, of whose claims this phone has no record. Runs in
   * the background, so that later messages do not wait for the list of open claims.
   */
  private async carryOutIfOwn(message: PushData, report: string): Promise<void> {
    try {
      const own = await this.colision.getCommonBase(this.session.phone());
      if (own?.some(({ reporte }) => reporte === report))
        await this.carryOut(message, report, await this.reporte.read(report), true);
    } catch (error) {
      await this.alerts.alertServiceError(error);
    }
  }

  private async carryOut(
    message: PushData,
    report: string,
    known: ActiveReportRecord | null,
    tapped: boolean,
  ): Promise<void> {
    const step = stepOf(message, known);
    const { record, text, closesFile, signal, refresh, repair } = step;

    let claim = null;
    if (record) {
      const { idNotificacion } = message;
      claim = await this.reporte.change(report, { ...record, idNotificacion });
      if (!claim) return;
    } else if (text) claim = await this.reporte.setTotalLossText(report, text);
    if (closesFile) await this.totalLoss.forgetSent(report);

    if (signal) this.state[signal](1);
    const completed = refresh && this.reporte.addKeysSiniestro(report).catch(console.warn);
    // A list that was asked for before the record is complete would not change it.
    if (tapped && record) void Promise.resolve(completed).then(() => this.loadClaims());
    if (tapped && repair) this.reporte.changeCard(report, { mensajeReparacion: repair });

    const entry = step.entry ?? (claim && text ? { title: '' } : undefined);
    if (entry) {
      const body = claim?.mensajeNotificacion;
      await this.saved.saveNotifications({ body, ...destinationOf(step, report), ...entry });
    }
    await this.open(step, message, report);
  }

  /** A tapped message can be old: the server says where its claim stands by now. */
  private loadClaims(): void {
    this.reporte.askAhead(); // the list that was asked for at the start does not change this claim any more
    this.reporte.findActiveReports().catch(console.warn);
  }

  private async open({ opens, entry = { title: '' } }: Step, message: PushData, reporte: string) {
    const { idNotificacion = '' } = message;
    switch (opens) {
      case undefined:
        return;
      case 'total loss':
        if (reporte) void this.goTotalLostPage(reporte);
        return;
      case 'payment notice':
        // The home shows it again until the user has answered it.
        await this.store.setItem(pendingNotice(reporte), idNotificacion);
        await this.nav.home();
        void this.notices.open(idNotificacion, reporte);
        return;
      case 'legal notice':
        return this.pushModalNotification({ ...entry, notificacion: idNotificacion });
      case 'receipts':
        return this.saved.open(entry);
      default:
        return this.saved.open({ url: opens, reporte });
    }
  }

  /** Runs in the background, so that later messages do not wait for the total-loss file. */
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
    // Not awaited: it may have to wait for another notice, and later messages must not.
    void this.windows.notice(ModalPushComponent, title, { componentProps: { dataModal } });
  }
}
