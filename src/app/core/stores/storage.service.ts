import { inject, Injectable } from '@angular/core';
import { KeyValueStore } from '../platform/key-value-store';
import { KEYS_OF_THE_PHONE, TOTAL_LOSS_KEYS } from './keys';
import { SecureStorageService } from './secure-storage.service';

/** Who uses the app on this phone. */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private readonly store = inject(KeyValueStore);
  private readonly secure = inject(SecureStorageService);

  /** Whether somebody is signed in; a store that doesn't answer must not hold up the start. */
  loadStorage(): Promise<boolean> {
    const signedIn = Promise.all([this.secure.getItem('phone'), this.secure.getItem('Uuid')]);
    return Promise.race([
      signedIn.then((record) => record.every(Boolean)),
      new Promise<boolean>((resolve) => setTimeout(resolve, 5_000, false)),
    ]);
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
