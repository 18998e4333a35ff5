import { Injectable } from '@angular/core';
import type { ActionPerformed, PushNotificationSchema, Token } from '@capacitor/push-notifications';
import { map, Observable } from 'rxjs';
import { events, phone } from './browser-phone';
import { onPhone } from './on-phone';
import { pluginEvents } from './plugin-events';

/** The values that a message carries. */
export type PushValues = Record<string, string>;

@Injectable({ providedIn: 'root', useFactory: () => new (onPhone ? PhonePush : BrowserPush)() })
export abstract class Push {
  /** Asks the user, unless he has answered before: true when messages may come. */
  abstract allowed(): Promise<boolean>;
  /** Messages can come from now on; a token follows. */
  abstract register(): Promise<void>;
  abstract readonly token$: Observable<string>;
  /** A message that arrives while the app is open. */
  abstract readonly received$: Observable<PushValues>;
  /** A message tapped in the phone's list, also one that starts the app. */
  abstract readonly tapped$: Observable<PushValues>;
}

const plugin = () => import('@capacitor/push-notifications');

class PhonePush implements Push {
  readonly token$ = pluginEvents<Token>(async (tell) =>
    (await plugin()).PushNotifications.addListener('registration', tell),
  ).pipe(map(({ value }) => value));
  readonly received$ = pluginEvents<PushNotificationSchema>(async (tell) =>
    (await plugin()).PushNotifications.addListener('pushNotificationReceived', tell),
  ).pipe(map(({ data }) => data));
  readonly tapped$ = pluginEvents<ActionPerformed>(async (tell) =>
    (await plugin()).PushNotifications.addListener('pushNotificationActionPerformed', tell),
  ).pipe(map(({ notification }) => notification.data));

  async allowed() {
    return (await (await plugin()).PushNotifications.requestPermissions()).receive === 'granted';
  }

  async register() {
    await (await plugin()).PushNotifications.register();
  }
}

/** The sandbox sends to whoever listens under the token that the app gave it. */
class BrowserPush implements Push {
  readonly token$ = events.token;
  readonly received$ = events.received;
  readonly tapped$ = events.tapped;
  private token = `browser-${phone.deviceId}`;
  private messages?: EventSource;

  constructor() {
    events.token.subscribe((token) => {
      if (this.messages && token === this.token) return;
      this.token = token;
      this.messages?.close();
      this.messages = new EventSource(`/sandbox/push?token=${encodeURIComponent(token)}`);
      this.messages.onmessage = ({ data }) => phone.push(JSON.parse(data));
    });
  }

  allowed = async () => phone.pushGranted;

  async register() {
    phone.token(this.token);
  }
}
