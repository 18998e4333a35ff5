import { Injectable } from '@angular/core';
import { Preferences } from '@capacitor/preferences';

/**
 * What the phone keeps until the app is removed. A text is kept as it is, all else as JSON. Operations take effect in
 * the order of their calls, awaited or not. A full or broken store stops nobody: what it refuses is kept in memory
 * until the app closes.
 */
@Injectable({ providedIn: 'root' })
export class KeyValueStore {
  private queue: Promise<unknown> = Promise.resolve();
  /** The writes that the store refused; null stands for a removal. */
  private readonly unsaved = new Map<string, string | null>();

  /** Null when there is none. */
  get(key: string): Promise<unknown> {
    return this.enqueue(() => this.read(key));
  }

  set(key: string, value: unknown): Promise<void> {
    const text = toText(value);
    return this.enqueue(() => this.write(key, text));
  }

  /** Reads and writes in one step; the same value is not written again. */
  change(key: string, change: (value: unknown) => unknown): Promise<void> {
    return this.enqueue(async () => {
      const old = await this.read(key);
      const value = change(old);
      if (value !== old) await this.write(key, toText(value));
    });
  }

  remove(key: string): Promise<void> {
    return this.enqueue(() => this.write(key, null));
  }

  keys(): Promise<string[]> {
    return this.enqueue(() => this.list());
  }

  /** Removes every key but these, in one step. */
  clear(except: readonly string[] = []): Promise<void> {
    return this.enqueue(async () => {
      const keys = (await this.list()).filter((key) => !except.includes(key));
      await Promise.all(keys.map((key) => this.write(key, null)));
    });
  }

  private async read(key: string): Promise<unknown> {
    if (this.unsaved.has(key)) return fromText(this.unsaved.get(key));
    return fromText((await Preferences.get({ key }).catch(console.warn))?.value);
  }

  private async write(key: string, value: string | null): Promise<void> {
    try {
      await (value === null ? Preferences.remove({ key }) : Preferences.set({ key, value }));
      this.unsaved.delete(key);
    } catch (error) {
      console.warn(`The store refused '${key}'`, error);
      this.unsaved.set(key, value);
    }
  }

  private async list(): Promise<string[]> {
    const saved = (await Preferences.keys().catch(console.warn))?.keys ?? [];
    const keys = new Set([...saved, ...this.unsaved.keys()]);
    return [...keys].filter((key) => this.unsaved.get(key) !== null);
  }

  private enqueue<T>(operation: () => Promise<T>): Promise<T> {
    const result = this.queue.then(operation);
    this.queue = result.catch(() => undefined);
    return result;
  }
}

const toText = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value));

function fromText(text?: string | null): unknown {
  try {
    return JSON.parse(text ?? 'null');
  } catch {
    return text;
  }
}

/** What the store answers, or nothing after five seconds. */
export const inTime = <T>(answer: Promise<T>): Promise<T | void> =>
  Promise.race([answer, new Promise<void>((resolve) => setTimeout(resolve, 5_000))]);
