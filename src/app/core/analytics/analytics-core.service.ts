import { Injectable } from '@angular/core';
import type { FirebaseAnalyticsPlugin } from '@capacitor-firebase/analytics';
import { registerPlugin } from '@capacitor/core';
import { onPhone } from '../platform/on-phone';

export type EventValues = Record<string, string | number>;

/** Sends events to the analytics service: the plug-in on a phone, the console in a browser. */
@Injectable({
  providedIn: 'root',
  useFactory: () => new (onPhone ? PhoneAnalytics : BrowserAnalytics)(),
})
export abstract class AnalyticsCoreService {
  abstract enable(): Promise<void>;
  abstract setUserId(userId: string): Promise<void>;
  abstract logEvent(name: string, params: EventValues): Promise<void>;
}

/** The plug-in is registered by its name: importing the package would bring Firebase's library for browsers along. */
const plugin = registerPlugin<FirebaseAnalyticsPlugin>('FirebaseAnalytics');

class PhoneAnalytics implements AnalyticsCoreService {
  async enable() {
    await plugin.setEnabled({ enabled: true });
  }

  async setUserId(userId: string) {
    await plugin.setUserId({ userId });
  }

  async logEvent(name: string, params: EventValues) {
    await plugin.logEvent({ name, params });
  }
}

/** A browser has no analytics service; its console shows what would be sent. */
class BrowserAnalytics implements AnalyticsCoreService {
  async enable() {}

  async setUserId(userId: string) {
    console.debug('user_id', userId);
  }

  async logEvent(name: string, params: EventValues) {
    console.debug(name, params);
  }
}
