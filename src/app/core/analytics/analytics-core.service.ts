import { Injectable } from '@angular/core';

export type EventValues = Record<string, string | number>;

/** The analytics service itself. A browser has none and shows the events at its console. */
@Injectable({ providedIn: 'root' })
export class AnalyticsCoreService {
  async enable(): Promise<void> {}

  async setUserId(userId: string): Promise<void> {
    console.debug('analytics user', userId);
  }

  async logEvent(name: string, params: EventValues): Promise<void> {
    console.debug(name, params);
  }
}
