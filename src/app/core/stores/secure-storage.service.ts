import { inject, Injectable } from '@angular/core';
import { read } from '../common/shapes';
import { KeyValueStore } from '../platform/key-value-store';
import { settings } from '../settings';
import { StoredKey } from './keys';
import { decrypt, encrypt } from './openssl';

/**
 * What the app remembers of its user, encrypted, under keys declared with `storedKey`. Operations take effect in the
 * order of their calls, awaited or not. None of them fails, so callers need no `catch`.
 */
@Injectable({ providedIn: 'root' })
export class SecureStorageService {
  private readonly store = inject(KeyValueStore);

  /** Null when there is no value, or none that fits the key's shape. */
  async getItem<T>(key: StoredKey<T>): Promise<T | null> {
    let value: T | null = null;
    await this.store.change(key.name, (stored) => {
      value = open(key, stored);
      if (!settings.environment.production || !stored || typeof stored === 'string') return stored;
      console.warn(`[SecureStorageService] Valor no encriptado detectado para '${key.name}'.`);
      return seal(stored);
    });
    return value;
  }

  setItem<T>(key: StoredKey<T>, value: NoInfer<T> | null): Promise<void> {
    return this.store.set(key.name, seal(value));
  }

  /** Reads, changes and writes in one step, so that no write in between is lost. An unchanged value is not written. */
  changeItem<T>(key: StoredKey<T>, change: (value: T | null) => NoInfer<T> | null): Promise<void> {
    return this.store.change(key.name, (stored) => {
      const value = open(key, stored);
      const changed = change(value);
      return changed === value ? stored : seal(changed);
    });
  }

  removeItem(key: StoredKey<unknown>): Promise<void> {
    return this.store.remove(key.name);
  }

  /** The names of all keys, the plain store's included. */
  keys(): Promise<string[]> {
    return this.store.keys();
  }
}

/** Texts, numbers and booleans are wrapped in `_value`, so that "", 0 and false do not count as missing. */
function seal(value: unknown): unknown {
  const simple = ['string', 'number', 'boolean'].includes(typeof value);
  const wrapped = simple ? { _value: value } : (value ?? null);
  if (!settings.environment.production) return wrapped;
  return encrypt(JSON.stringify(wrapped), settings.SECURE_STORAGE_KEY);
}

function open<T>({ name, shape }: StoredKey<T>, stored: unknown): T | null {
  if (!stored) return null;
  try {
    const encrypted = settings.environment.production && typeof stored === 'string';
    const json: unknown = encrypted
      ? JSON.parse(decrypt(stored, settings.SECURE_STORAGE_KEY))
      : stored;
    const value = json instanceof Object && '_value' in json ? json._value : json;
    return value === null ? null : read(shape, value);
  } catch {
    // The error is not logged: its message can quote the user's data.
    console.warn(`Error al procesar el valor de '${name}'`);
    return null;
  }
}
