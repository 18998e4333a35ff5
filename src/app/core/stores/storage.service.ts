import { inject, Injectable } from '@angular/core';
import { inTime, KeyValueStore } from '../platform/key-value-store';
import { DEVICE_ID, PHONE, StoredKey } from './keys';
import { localTexts } from './local-texts';
import { SecureStorageService } from './secure-storage.service';

/** The stores as a whole: what the start asks of them, and their wipe. */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private readonly plain = inject(KeyValueStore);
  private readonly store = inject(SecureStorageService);

  /** Whether the store holds a sign-in. */
  loadStorage = () => this.has(PHONE, DEVICE_ID);

  /** Whether all these keys have a value. A store that does not answer counts as empty, so the start goes on. */
  async has(...keys: StoredKey<unknown>[]): Promise<boolean> {
    const values = Promise.all(keys.map((key) => this.store.getItem(key)));
    return (await inTime(values))?.every(Boolean) ?? false;
  }

  /** Empties the encrypted store, the plain store and local storage. A new key is wiped without being listed here. */
  wipe(except: readonly string[] = []): Promise<void> {
    localTexts.clear();
    return this.plain.clear(except);
  }
}
