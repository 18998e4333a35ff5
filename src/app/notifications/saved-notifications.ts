import { inject, Injectable } from '@angular/core';
import { readDate, writeDate } from '../core/common/dates';
import { Address, Navigation } from '../core/common/navigation';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { LinkedPolicies } from '../policies/records/linked-policies.service';

/** Where a message leads. */
export interface Target {
  /** Without one it leads nowhere. */
  url?: Address;
  reporte?: string;
  /** The policy whose receipts it is about. */
  poliza?: string;
  inciso?: string;
}

/** An entry of the notification centre, kept under `notificaciones`, the newest first. */
export interface SavedNotification extends Target {
  title: string;
  body?: string;
  /** DD/MM/YYYY, h:mm am */
  date: string;
}

@Injectable({ providedIn: 'root' })
export class SavedNotifications {
  private readonly nav = inject(Navigation);
  private readonly policies = inject(LinkedPolicies);
  private readonly store = inject(SecureStorageService);

  async list(): Promise<SavedNotification[]> {
    return (await this.store.getItem('notificaciones')) ?? [];
  }

  save(entry: Omit<SavedNotification, 'date'>): Promise<void> {
    const saved = { ...entry, date: writeTime(new Date()) };
    return this.store.changeItem('notificaciones', (list) => [saved, ...(list ?? [])]);
  }

  async open({ url, reporte, poliza, inciso }: Target): Promise<void> {
    if (!url) return;
    if (poliza && inciso) {
      this.policies.select({ poliza, inciso });
      // That page takes the policy up when it is opened.
      if (this.nav.path.endsWith(url)) await this.nav.back();
    }
    await this.nav.open(url, { report: reporte || undefined });
  }
}

export const writeTime = (date: Date) => writeDate(date, 'dd/MM/yyyy, h:mm aaa');

/** Up to how many minutes each unit is used, and its own minutes. */
const UNITS: [limit: number, minutes: number, one: string, many: string][] = [
  [1, 1, 'unos segundos', ''],
  [45, 1, 'un minuto', 'minutos'],
  [22 * 60, 60, 'una hora', 'horas'],
  [26 * 1440, 1440, 'un día', 'días'],
  [320 * 1440, 30.4 * 1440, 'un mes', 'meses'],
  [Infinity, 365 * 1440, 'un año', 'años'],
];

/** How long ago that was: "5 minutos", "una hora". */
export function timeAgo(text: string, now = new Date()): string {
  const date = readDate(text);
  if (!date) return '';
  const ago = Math.abs(+now - +date) / 60_000;
  const [, unit, one, many] = UNITS.find(([limit]) => ago < limit)!;
  const count = Math.round(ago / unit);
  return count > 1 ? `${count} ${many}` : one;
}
