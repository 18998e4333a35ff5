import { inject, Injectable } from '@angular/core';
import { TotalLossEntry } from '../claims/total-loss/total-loss-entry';
import { readDate, writeDate } from '../core/common/dates';
import type { TextKey } from '../core/common/language';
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

/** Each unit: the age in minutes up to which it is used, its length in minutes, and its texts for one and for many. */
const UNITS: [limit: number, minutes: number, one: TextKey, many: TextKey][] = [
  [1, 1, 'NOTIFICATIONS.SECONDS_AGO', 'NOTIFICATIONS.SECONDS_AGO'],
  [45, 1, 'NOTIFICATIONS.MINUTE_AGO', 'NOTIFICATIONS.MINUTES_AGO'],
  [22 * 60, 60, 'NOTIFICATIONS.HOUR_AGO', 'NOTIFICATIONS.HOURS_AGO'],
  [26 * 1440, 1440, 'NOTIFICATIONS.DAY_AGO', 'NOTIFICATIONS.DAYS_AGO'],
  [320 * 1440, 30.4 * 1440, 'NOTIFICATIONS.MONTH_AGO', 'NOTIFICATIONS.MONTHS_AGO'],
  [Infinity, 365 * 1440, 'NOTIFICATIONS.YEAR_AGO', 'NOTIFICATIONS.YEARS_AGO'],
];

/** How long ago an entry's time was, as a text and its number; undefined when the time cannot be read. */
export function timeAgo(time: string, now = new Date()) {
  const date = readDate(time);
  if (!date) return undefined;
  const ago = Math.abs(+now - +date) / 60_000;
  const [, unit, one, many] = UNITS.find(([limit]) => ago < limit)!;
  const count = Math.round(ago / unit);
  return { text: count > 1 ? many : one, count };
}
