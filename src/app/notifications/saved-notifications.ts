import { inject, Injectable } from '@angular/core';
import { TotalLossEntry } from '../claims/total-loss/total-loss-entry';
import { readDate, writeDate } from '../core/common/dates';
import { Address, Navigation, uncheckedAddress } from '../core/common/navigation';
import { convert, fields, list, maybe, Read, text } from '../core/common/shapes';
import { storedKey } from '../core/stores/keys';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { LinkedPolicies } from '../policies/records/linked-policies.service';

/** An entry of the notification centre. */
const SavedNotification = fields({
  title: text,
  body: maybe(text),
  /** DD/MM/YYYY, h:mm am */
  date: text,
  /** The screen that a tap opens, if any. */
  url: maybe(convert(text, uncheckedAddress)),
  reporte: maybe(text),
  /** The policy whose receipts the message is about. */
  poliza: maybe(text),
  inciso: maybe(text),
});
export type SavedNotification = Read<typeof SavedNotification>;

/** Where a message leads. */
export type Destination = Pick<SavedNotification, 'url' | 'reporte' | 'poliza' | 'inciso'>;

/** Stands for the step at which the claim's total loss is by then. */
export const TOTAL_LOSS: Address = '/total-lost-advice';

/** The newest first. */
const NOTIFICATIONS = storedKey('notificaciones', list(SavedNotification));

/** The entries of the notification centre, and the screens that they open. */
@Injectable({ providedIn: 'root' })
export class SavedNotifications {
  private readonly nav = inject(Navigation);
  private readonly policies = inject(LinkedPolicies);
  private readonly store = inject(SecureStorageService);
  private readonly totalLoss = inject(TotalLossEntry);

  async list(): Promise<SavedNotification[]> {
    return (await this.store.getItem(NOTIFICATIONS)) ?? [];
  }

  saveNotifications(entry: Omit<SavedNotification, 'date'>): Promise<void> {
    const saved = { ...entry, date: writeTime(new Date()) };
    return this.store.changeItem(NOTIFICATIONS, (older) => [saved, ...(older ?? [])]);
  }

  /** Fails when the file of a total loss cannot be loaded. */
  async open({ url, reporte, poliza, inciso }: Destination): Promise<void> {
    if (!url) return;
    if (url === TOTAL_LOSS && reporte) return this.totalLoss.goTotalLostPage({ reporte });
    // Earlier versions stored the address without its slash.
    if (url.endsWith('recibos-segment'))
      this.policies.receiptsOf.set(poliza && inciso ? { poliza, inciso } : undefined);
    await this.nav.open(url, { report: reporte || undefined });
  }
}

export const writeTime = (date: Date) => writeDate(date, 'dd/MM/yyyy, h:mm aaa');

/** Each unit: the age in minutes up to which it is used, its length in minutes, and its words. */
const UNITS: [limit: number, minutes: number, one: string, many: string][] = [
  [1, 1, 'unos segundos', ''],
  [45, 1, 'un minuto', 'minutos'],
  [22 * 60, 60, 'una hora', 'horas'],
  [26 * 1440, 1440, 'un día', 'días'],
  [320 * 1440, 30.4 * 1440, 'un mes', 'meses'],
  [Infinity, 365 * 1440, 'un año', 'años'],
];

/** How long ago an entry's time was: "5 minutos", "una hora". */
export function timeAgo(time: string, now = new Date()): string {
  const date = readDate(time);
  if (!date) return '';
  const ago = Math.abs(+now - +date) / 60_000;
  const [, unit, one, many] = UNITS.find(([limit]) => ago < limit)!;
  const count = Math.round(ago / unit);
  return count > 1 ? `${count} ${many}` : one;
}
