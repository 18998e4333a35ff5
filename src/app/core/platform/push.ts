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
  /** Asks for the permission to show messages, unless the user has answered before. */
  abstract allowed(): Promise<boolean>;
  /** Registers this phone for messages; `token$` emits afterwards. */
  abstract register(): Promise<void>;
  abstract readonly token$: Observable<string>;
  /** A message that arrives while the app is open. */
  abstract readonly received$: Observable<PushValues>;
  /** A message tapped in the phone's list, also one that starts the app. */
  abstract readonly tapped$: Observable<PushValues>;
  /** Empties the phone's list of messages. */
  abstract clear(): Promise<void>;
}

/** Registered by name: importing the package would add Firebase's web library to the build. */
const plugin = registerPlugin<Messaging.FirebaseMessagingPlugin>('FirebaseMessaging');

const values = ({ notification }: Messaging.NotificationReceivedEvent) =>
  (notification.data ?? {}) as PushValues;

class PhonePush implements Push {
  private registered = false;
  private readonly fetchedToken = new Subject<Messaging.TokenReceivedEvent>();

  /** Silent until `register`: Firebase also makes tokens when the user has refused messages. */
  readonly token$ = merge(
    this.fetchedToken,
    pluginEvents<Messaging.TokenReceivedEvent>((emit) => plugin.addListener('tokenReceived', emit)),
  ).pipe(
    filter(() => this.registered),
    map(({ token }) => token),
  );
  readonly received$ = pluginEvents<Messaging.NotificationReceivedEvent>((emit) =>
    plugin.addListener('notificationReceived', emit),
  ).pipe(map(values));
  readonly tapped$ = pluginEvents<Messaging.NotificationActionPerformedEvent>((emit) =>
    plugin.addListener('notificationActionPerformed', emit),
  ).pipe(map(values));

  async allowed() {
    return (await plugin.requestPermissions()).receive === 'granted';
  }

  async register() {
    this.registered = true;
    this.fetchedToken.next(await plugin.getToken());
  }

  clear = () => plugin.removeAllDeliveredNotifications();
}

/** Gets the sandbox's messages for this token as server-sent events. */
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
      this.messages.onmessage = ({ data }: MessageEvent<string>) =>
        phone.push(JSON.parse(data) as PushValues);
    });
  }

  allowed = async () => phone.pushGranted;

  async register() {
    phone.token(this.token);
  }

  /** A browser has no such list. */
  clear = async () => undefined;
}
