import { Injectable } from '@angular/core';
import { onPhone } from '../platform/on-phone';

export type EventValues = Record<string, string | number>;

/** The analytics service itself. */
@Injectable({
  providedIn: 'root',
  useFactory: () => new (onPhone ? PhoneAnalytics : BrowserAnalytics)(),
})
export abstract class AnalyticsCoreService {
  abstract enable(): Promise<void>;
  abstract setUserId(userId: string): Promise<void>;
  abstract logEvent(name: string, params: EventValues): Promise<void>;
}

const plugin = () => import('@capacitor-community/firebase-analytics');

class PhoneAnalytics implements AnalyticsCoreService {
  async enable() {
    await (await plugin()).FirebaseAnalytics.setCollectionEnabled({ enabled: true });
  }

  async setUserId(userId: string) {
    await (await plugin()).FirebaseAnalytics.setUserId({ userId });
  }

  async logEvent(name: string, params: EventValues) {
    await (await plugin()).FirebaseAnalytics.logEvent({ name, params });
  }
}

/** A browser has none; its console shows what would be sent. */
class BrowserAnalytics implements AnalyticsCoreService {
  async enable() {}

  async setUserId(userId: string) {
    console.debug('user_id', userId);
  }

  async logEvent(name: string, params: EventValues) {
    console.debug(name, params);
  }
}
