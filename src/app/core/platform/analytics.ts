import { Injectable } from '@angular/core';

export type AnalyticsValues = Record<string, string | number>;

/** The analytics service behind `core/analytics`; a browser has none and shows the events at its console. */
@Injectable({ providedIn: 'root' })
export class Analytics {
  async enable(): Promise<void> {}

  async setUserId(id: string): Promise<void> {
    console.debug('analytics user', id);
  }

  async logEvent(name: string, values: AnalyticsValues): Promise<void> {
    console.debug(name, values);
  }
}
