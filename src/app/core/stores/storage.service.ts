import { inject, Injectable } from '@angular/core';
import { inTime, KeyValueStore } from '../platform/key-value-store';
import { KEYS_OF_THE_PHONE, SecureKey, TOTAL_LOSS_KEYS } from './keys';
import { SecureStorageService } from './secure-storage.service';

/** Who uses the app on this phone. */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private readonly store = inject(KeyValueStore);
  private readonly secure = inject(SecureStorageService);

  /** Whether somebody is signed in. */
  loadStorage = () => this.has('phone', 'Uuid');

  /** Whether all of them are there. For the start, which a store that doesn't answer must not hold up. */
  async has(...keys: SecureKey[]): Promise<boolean> {
    const values = Promise.all(keys.map((key) => this.secure.getItem(key)));
    return (await inTime(values))?.every(Boolean) ?? false;
  }

  /** All else stays for the next time; who it belongs to is remembered. */
  async signOut(): Promise<void> {
    await this.secure.setItem('lastPhone', await this.secure.getItem('phone'));
    await this.secure.removeItem('phone');
    await this.secure.removeItem('Uuid');
  }

  /**
   * To be called at each sign-in: what another person left on this phone goes. True when there was another person,
   * whose things in memory must go too.
   */
  async keepOnlyFor(phone: string): Promise<boolean> {
    const last = (await this.secure.getItem('phone')) ?? (await this.secure.getItem('lastPhone'));
    if (!last || last === phone) return false;
    const left = (await this.store.keys()).filter((key) => !KEYS_OF_THE_PHONE.includes(key));
    await Promise.all(left.map((key) => this.store.remove(key)));
    TOTAL_LOSS_KEYS.forEach((key) => localStorage.removeItem(key));
    return true;
  }
}
