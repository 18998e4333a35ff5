import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';

/** `SmsCodePlugin.java` of the Android shell; an iPhone offers the code above the keyboard by itself. */
const reader = registerPlugin<Record<'hash' | 'next', () => Promise<{ value: string }>>>('SmsCode');

/** Reads the message with the one-time code, where the system lets an app read it. */
@Injectable({ providedIn: 'root' })
export class SmsCode {
  /** What the insurer's message must end with to be read here. */
  hash(): Promise<string | undefined> {
    return this.ask('hash');
  }

  /** The text of the next message; undefined when none comes within five minutes. */
  next(): Promise<string | undefined> {
    return this.ask('next');
  }

  private async ask(what: 'hash' | 'next') {
    if (!Capacitor.isPluginAvailable('SmsCode')) return undefined;
    return (await reader[what]().catch(console.warn))?.value;
  }
}
