import { Injectable } from '@angular/core';

/** Reads the message with the one-time code, on Android only. */
@Injectable({ providedIn: 'root' })
export class SmsCode {
  /** What the insurer's message must end with to be read here; undefined where none can be read. */
  async hash(): Promise<string | undefined> {
    return undefined;
  }

  /** The text of the next message; undefined when none came in time. */
  async next(): Promise<string | undefined> {
    return undefined;
  }
}
