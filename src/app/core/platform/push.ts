import { Injectable } from '@angular/core';
import { Observable, Subject } from 'rxjs';
import { events, phone } from './browser-phone';
import { onPhone } from './on-phone';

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
  /** A message tapped in the phone's list, also the one that started the app. */
  abstract readonly tapped$: Observable<PushValues>;
}

class PhonePush implements Push {
  readonly token$ = new Subject<string>();
  readonly received$ = new Subject<PushValues>();
  readonly tapped$ = new Subject<PushValues>();

  async allowed() {
    const { PushNotifications } = await import('@capacitor/push-notifications');
    return (await PushNotifications.requestPermissions()).receive === 'granted';
  }

  async register() {
    const { PushNotifications } = await import('@capacitor/push-notifications');
    await PushNotifications.register();
  }
}

class BrowserPush implements Push {
  readonly token$ = events.token;
  readonly received$ = events.received;
  readonly tapped$ = events.tapped;
  private stream?: EventSource;

  allowed = async () => phone.pushGranted;

  async register() {
    const token = `browser-${phone.deviceId}`;
    this.stream ??= new EventSource(`/sandbox/push?token=${token}`);
    this.stream.onmessage = ({ data }) => phone.push(JSON.parse(data));
    phone.token(token);
  }
}
