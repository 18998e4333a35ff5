import { inject, Injectable } from '@angular/core';
import { KeyValueStore } from '../platform/key-value-store';
import { settings } from '../settings';
import { SecureKey } from './keys';
import { decrypt, encrypt } from './openssl';

/**
 * What the app remembers of its user, encrypted. Operations take effect in the order of their calls, also when nobody
 * waits for them; no read fails.
 */
@Injectable({ providedIn: 'root' })
export class SecureStorageService {
  private readonly store = inject(KeyValueStore);

  /** Null when there is none, or none that can be read. */
  async getItem<T = any>(key: SecureKey): Promise<T | null> {
    let value: T | null = null;
    await this.store
      .change(key, (stored) => {
        value = open(key, stored);
        if (!settings.environment.production || !stored || typeof stored === 'string')
          return stored;
        console.warn(`[SecureStorageService] Valor no encriptado detectado para '${key}'.`);
        return seal(stored);
      })
      .catch((error) => failed(key, error));
    return value;
  }

  setItem(key: SecureKey, value: unknown): Promise<void> {
    return this.store.set(key, seal(value));
  }

  /** Reads, changes and writes in one step, so that nothing written in between is lost. The same value stays as it is. */
  changeItem<T = any>(key: SecureKey, change: (value: T | null) => T | null): Promise<void> {
    return this.store.change(key, (stored) => {
      const value = open(key, stored);
      const changed = change(value);
      return changed === value ? stored : seal(changed);
    });
  }

  removeItem(key: SecureKey): Promise<void> {
    return this.store.remove(key);
  }

  /** Plain keys too. */
  clear(): Promise<void> {
    return this.store.clear();
  }

  /** Plain keys too. */
  keys(): Promise<string[]> {
    return this.store.keys();
  }
}

/** Texts, numbers and booleans lie in a `_value`, so that an empty one is not taken for a missing one. */
function seal(value: unknown): unknown {
  const simple = ['string', 'number', 'boolean'].includes(typeof value);
  const wrapped = simple ? { _value: value } : (value ?? null);
  if (!settings.environment.production) return wrapped;
  return encrypt(JSON.stringify(wrapped), settings.SECURE_STORAGE_KEY);
}

function open(key: string, stored: any): any {
  if (!stored) return null;
  try {
    const encrypted = settings.environment.production && typeof stored === 'string';
    const value = encrypted ? JSON.parse(decrypt(stored, settings.SECURE_STORAGE_KEY)) : stored;
    return value !== null && typeof value === 'object' && '_value' in value ? value._value : value;
  } catch (error) {
    failed(key, error);
    return null;
  }
}

function failed(key: string, error: unknown): void {
  console.error(`Error al procesar el valor de '${key}':`, error);
}
