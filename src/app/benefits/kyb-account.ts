import { inject, Injectable } from '@angular/core';
import { ifRefused } from '../core/backend/refusal';
import { AlertsService } from '../core/common/alerts.service';
import { Navigation } from '../core/common/navigation';
import { anything, convert, fields, id, list, read, text } from '../core/common/shapes';
import { WebPages } from '../core/platform/web-pages';
import { storedKey } from '../core/stores/keys';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { onPersonChange, Session } from '../core/stores/session';
import { Challenge, KybSignInResult } from './kyb.service';

/**
 * The registered e-mail address of each person who has used this phone; a change of person does not delete this entry.
 * Earlier versions stored a single address as a text, which is read as a row without `telefono`.
 */
const ADDRESSES = storedKey(
  'kybCorreo',
  convert(anything, (stored) =>
    read(
      list(fields({ telefono: text, correo: id })),
      typeof stored === 'string' ? [{ correo: stored }] : stored,
    ),
  ),
);

/** The user's registration with the benefits platform, and the ways into it that its screens share. */
@Injectable({ providedIn: 'root' })
export class KybAccount {
  private readonly alerts = inject(AlertsService);
  private readonly nav = inject(Navigation);
  private readonly pages = inject(WebPages);
  private readonly phone = inject(Session).phone;
  private readonly store = inject(SecureStorageService);
  /** The tokens to send with the one-time code: in memory from the sign-in until the code's page takes them. */
  private challenge: Challenge = {};

  /** For the option `failed` of a `task`: shows the platform's reason. */
  readonly tellRefusal = ifRefused(({ mensaje }) =>
    this.alerts.alertServiceErrorWithMsgBeneficios(mensaje || 'COMMON.TRY_LATER'),
  );

  constructor() {
    onPersonChange(() => this.takeChallenge());
  }

  /** Undefined until the user has registered. An address that an earlier version stored becomes this user's. */
  async email(): Promise<string | undefined> {
    const phone = this.phone();
    if (!phone) return undefined;
    const rows = (await this.store.getItem(ADDRESSES)) ?? [];
    const row = rows.find(({ telefono }) => telefono === phone || !telefono);
    if (row && !row.telefono) await this.remember(phone, row.correo);
    return row?.correo;
  }

  async remember(telefono: string, correo: string): Promise<void> {
    await this.store.changeItem(ADDRESSES, (rows) => [
      ...(rows ?? []).filter((row) => row.telefono && row.telefono !== telefono),
      { telefono, correo },
    ]);
  }

  /** Goes on after a sign-in. `origin` is "pmw" for a user who is on the way to the discounts. */
  async proceed(
    { urlRedireccion, stateToken, factorId }: KybSignInResult,
    origin: string,
  ): Promise<void> {
    if (!urlRedireccion) {
      this.challenge = { stateToken, factorId };
      await this.nav.open('/kyb-otp', { origin });
    } else if (origin === 'pmw') await this.nav.backTo('/beneficio-pmw');
    else await this.pages.openInside(urlRedireccion);
  }

  /** Closing the browser then shows the list of benefits. */
  async openOverList(address: string): Promise<void> {
    await this.nav.backTo('/beneficios');
    await this.pages.openInside(address);
  }

  takeChallenge(): Challenge {
    const { challenge } = this;
    this.challenge = {};
    return challenge;
  }
}
