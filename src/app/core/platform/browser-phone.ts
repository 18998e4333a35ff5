import { bytesToHex, randomBytes } from '@noble/hashes/utils.js';
import { ReplaySubject, Subject } from 'rxjs';
import { version } from '../../../../package.json';
import type { Lang } from '../common/language';
import type { Point } from '../maps/maps';
import { localTexts } from '../stores/local-texts';
import { onPhone } from './on-phone';

/**
 * What stands for the phone in a browser: `window.phone`, for tests and for people at the console. What stands there
 * before the app starts is taken over.
 */
export interface BrowserPhone {
  platform: 'android' | 'ios';
  versionCode: number;
  deviceId: string;
  pushGranted: boolean;
  /** Without one the user refuses to tell it. */
  position?: Point;
  /** A data address, which the camera answers; without one the file picker opens. `false`: the user refuses it. */
  photo?: string | false;
  /** A message arrives while the app is open. */
  push(data: Record<string, string>): void;
  /** A message is tapped in the phone's list. */
  tap(data: Record<string, string>): void;
  token(text: string): void;
  link(address: string): void;
  pause(): void;
  resume(): void;
  active(on: boolean): void;
  /** Shows the open screen in another language, without storing the choice. */
  language(lang: Lang): void;
}

export const events = {
  received: new Subject<Record<string, string>>(),
  /** A phone too keeps a tap until the app listens: it may have started it. */
  tapped: new ReplaySubject<Record<string, string>>(1),
  token: new Subject<string>(),
  link: new Subject<string>(),
  paused: new Subject<void>(),
  resumed: new Subject<void>(),
  active: new Subject<boolean>(),
  language: new Subject<Lang>(),
};

export const phone: BrowserPhone = Object.assign(
  {
    platform: 'android',
    versionCode: versionCode(version),
    deviceId: onPhone ? '' : deviceId(),
    pushGranted: true,
    position: { lat: 19.4326, lng: -99.1332 },
  } satisfies Partial<BrowserPhone>,
  (window as { phone?: Partial<BrowserPhone> }).phone,
  {
    push: (data: Record<string, string>) => events.received.next(data),
    tap: (data: Record<string, string>) => events.tapped.next(data),
    token: (text: string) => events.token.next(text),
    link: (address: string) => events.link.next(address),
    pause: () => events.paused.next(),
    resume: () => events.resumed.next(),
    active: (on: boolean) => events.active.next(on),
    language: (lang: Lang) => events.language.next(lang),
  },
);
if (!onPhone) Object.assign(window, { phone });

/** "1.2.3" is 10203, as in the phone shells. */
function versionCode(name: string): number {
  return name.split('.').reduce((code, part) => code * 100 + Number(part), 0);
}

/** Stays the same in this browser, like that of a phone. */
function deviceId(): string {
  const id = localTexts.get('deviceId') ?? bytesToHex(randomBytes(8));
  localTexts.set('deviceId', id);
  return id;
}
