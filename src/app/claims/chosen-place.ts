import { inject, Injectable, linkedSignal, Signal, signal, WritableSignal } from '@angular/core';
import { numeric } from '../core/common/shapes';
import type { Point } from '../core/maps/maps';
import { storedKey } from '../core/stores/keys';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { onPersonChange } from '../core/stores/session';

/** The place that was last chosen on any map. It only places the next map: it may be an earlier report's. */
export const LATITUDE = storedKey('latitude', numeric);
export const LONGITUDE = storedKey('longitude', numeric);

export function rememberPlace(store: SecureStorageService, { lat, lng }: Point): void {
  void store.setItem(LATITUDE, lat);
  void store.setItem(LONGITUDE, lng);
}

interface Car {
  poliza?: string;
  inciso?: string;
}

const subjectOf = (type?: string, car?: Car) => [type, car?.poliza, car?.inciso].join();

/** The report that is being made. Its points came from the phone, the user or its own draft, so its form may send them. */
@Injectable({ providedIn: 'root' })
export class ReportInProgress {
  /** The type of its draft: "colision", "llanta". */
  readonly type = signal<string | undefined>(undefined);
  readonly origin = signal<Point | undefined>(undefined);
  /** Where a tow truck is to take the car. */
  readonly destination = signal<Point | undefined>(undefined);

  private readonly entries = new Map<string, WritableSignal<unknown>>();
  /** Its type and its car, as one text. */
  subject = '';

  constructor() {
    onPersonChange(() => this.end());
  }

  begin(type: string | undefined, car?: Car): void {
    this.entries.clear();
    this.resume(type, car);
  }

  /** Goes on with a draft. What was entered stays only if it was for this type and this car. */
  resume(type: string | undefined, car?: Car, origin?: Point, destination?: Point): void {
    if (this.subject !== subjectOf(type, car)) this.entries.clear();
    this.subject = subjectOf(type, car);
    this.type.set(type);
    this.origin.set(origin);
    this.destination.set(destination);
  }

  end(): void {
    this.begin(undefined);
  }

  entry<T>(name: string, initial: T): WritableSignal<T> {
    if (!this.entries.has(name)) this.entries.set(name, signal(initial));
    return this.entries.get(name) as WritableSignal<T>;
  }
}

/** A signal that lasts as long as the report, for what the user enters: a step back destroys the page. */
export const kept = <T>(name: string, initial: T) => inject(ReportInProgress).entry(name, initial);

/** As `kept`, on a page of a claim that has its number: each claim has its own, also after a visit to the home. */
export function keptFor<T>(report: Signal<string | undefined>, name: string, initial: T) {
  const inProgress = inject(ReportInProgress);
  const entry = () => inProgress.entry(`${name} ${report()}`, initial);
  return linkedSignal(() => entry()(), { set: (value) => entry().set(value) });
}
