import { Injectable } from '@angular/core';
import type * as Messaging from '@capacitor-firebase/messaging';
import { registerPlugin } from '@capacitor/core';
import { filter, map, merge, Observable, Subject } from 'rxjs';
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

/** By its name: importing the package would bring Firebase's library for browsers along. */
const plugin = registerPlugin<Messaging.FirebaseMessagingPlugin>('FirebaseMessaging');

const values = ({ notification }: Messaging.NotificationReceivedEvent) =>
  (notification.data ?? {}) as PushValues;

class PhonePush implements Push {
  private registered = false;
  private readonly asked = new Subject<Messaging.TokenReceivedEvent>();

  /** Firebase hands out tokens also when the user wants no messages. */
  readonly token$ = merge(
    this.asked,
    pluginEvents<Messaging.TokenReceivedEvent>((tell) => plugin.addListener('tokenReceived', tell)),
  ).pipe(
    filter(() => this.registered),
    map(({ token }) => token),
  );
  readonly received$ = pluginEvents<Messaging.NotificationReceivedEvent>((tell) =>
    plugin.addListener('notificationReceived', tell),
  ).pipe(map(values));
  readonly tapped$ = pluginEvents<Messaging.NotificationActionPerformedEvent>((tell) =>
    plugin.addListener('notificationActionPerformed', tell),
  ).pipe(map(values));

  async allowed() {
    return (await plugin.requestPermissions()).receive === 'granted';
  }

  async register() {
    this.registered = true;
    this.asked.next(await plugin.getToken());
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
