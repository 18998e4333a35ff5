import { inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, Subject, take, takeUntil } from 'rxjs';
import { DEVICE_ID, KEPT_FOR_NEXT_PERSON, LAST_PHONE, PHONE } from './keys';
import { SecureStorageService } from './secure-storage.service';
import { StorageService } from './storage.service';

/**
 * Who is signed in. Screens read the number with `inject(Session).phone()`. Nothing of one person reaches the next:
 * pending requests are dropped, services forget what they hold (`onPersonChange`) and the stores are wiped.
 */
@Injectable({ providedIn: 'root' })
export class Session {
  private readonly storage = inject(StorageService);
  private readonly store = inject(SecureStorageService);
  private readonly current = signal('');
  private readonly changes = new Subject<void>();

  /** The ten digits, known before the first screen opens; empty while nobody is signed in. */
  readonly phone = this.current.asReadonly();
  /** Emits at sign-out, and when a number signs in that was not signed in. */
  readonly personChanged$ = this.changes.asObservable();

  /** Takes up the stored sign-in at the app's start, and tells whether there is one. */
  async restore(): Promise<boolean> {
    const signedIn = await this.storage.loadStorage();
    if (signedIn) this.current.set((await this.store.getItem(PHONE)) ?? '');
    return signedIn;
  }

  /** The stores keep their content only if it is provably this number's. */
  async signIn(phone: string, deviceId: string): Promise<void> {
    if (phone !== this.phone()) this.end();
    const owner = (await this.store.getItem(PHONE)) ?? (await this.store.getItem(LAST_PHONE));
    if (owner !== phone) await this.storage.wipe(KEPT_FOR_NEXT_PERSON);
    await this.store.removeItem(LAST_PHONE);
    await this.store.setItem(PHONE, phone);
    await this.store.setItem(DEVICE_ID, deviceId);
    this.current.set(phone);
  }

  /** The stores keep this person's data for their next sign-in. */
  async signOut(): Promise<void> {
    const phone = this.phone();
    this.end();
    // Removing first makes room in a full store.
    await this.store.removeItem(DEVICE_ID);
    await this.store.removeItem(PHONE);
    await this.store.setItem(LAST_PHONE, phone);
  }

  /** Leaves the app as it was when newly installed. */
  forgetEverything(): Promise<void> {
    this.end();
    return this.storage.wipe();
  }

  /**
   * The request's answer. If the person changes first, the request is cancelled and the promise never settles: a
   * rejection would run the caller's `catch`, which may show an alert or store a fallback for the wrong person.
   */
  forThisPerson<T>(request: Observable<T>): Promise<T> {
    return new Promise((next, error) => {
      request.pipe(take(1), takeUntil(this.changes)).subscribe({ next, error });
    });
  }

  private end(): void {
    this.current.set('');
    this.changes.next();
  }
}

/**
 * For the constructor of a root service that holds a person's data in memory, or a pending request's promise:
 * `onPersonChange(() => this.cache.clear())`.
 */
export function onPersonChange(forget: () => void): void {
  inject(Session).personChanged$.pipe(takeUntilDestroyed()).subscribe(forget);
}
