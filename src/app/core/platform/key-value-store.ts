import { Injectable } from '@angular/core';
import { Preferences } from '@capacitor/preferences';

/**
 * What the phone keeps until the app is removed. Operations take effect in the order of their calls, also when nobody
 * waits for them. A text is kept as it is, all else as JSON.
 */
@Injectable({ providedIn: 'root' })
export class KeyValueStore {
  private last: Promise<unknown> = Promise.resolve();

  /** Null when there is none. */
  get(key: string): Promise<any> {
    return this.next(async () => read((await Preferences.get({ key })).value));
  }

  set(key: string, value: unknown): Promise<void> {
    const text = write(value);
    return this.next(() => Preferences.set({ key, value: text }));
  }

  /** Reads and writes in one step; the same value is not written again. */
  change(key: string, change: (value: any) => unknown): Promise<void> {
    return this.next(async () => {
      const old = read((await Preferences.get({ key })).value);
      const value = change(old);
      if (value !== old) await Preferences.set({ key, value: write(value) });
    });
  }

  remove(key: string): Promise<void> {
    return this.next(() => Preferences.remove({ key }));
  }

  keys(): Promise<string[]> {
    return this.next(async () => (await Preferences.keys()).keys);
  }

  clear(): Promise<void> {
    return this.next(() => Preferences.clear());
  }

  private next<T>(operation: () => Promise<T>): Promise<T> {
    const result = this.last.then(operation);
    this.last = result.catch(() => undefined);
    return result;
  }
}

function write(value: unknown): string {
  return typeof value === 'string' ? value : JSON.stringify(value);
}

function read(text: string | null): unknown {
  try {
    return JSON.parse(text!);
  } catch {
    return text;
  }
}

/** What the store answers, or nothing after five seconds. */
export const inTime = <T>(answer: Promise<T>): Promise<T | void> =>
  Promise.race([answer, new Promise<void>((resolve) => setTimeout(resolve, 5_000))]);
