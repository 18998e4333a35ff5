import { Injectable, signal } from '@angular/core';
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

/** The report that is being made. Its points came from the phone, the user or its own draft, so its form may send them. */
@Injectable({ providedIn: 'root' })
export class ReportInProgress {
  /** The type of its draft: "colision", "llanta". */
  readonly type = signal<string | undefined>(undefined);
  readonly origin = signal<Point | undefined>(undefined);
  /** Where a tow truck is to take the car. */
  readonly destination = signal<Point | undefined>(undefined);

  constructor() {
    onPersonChange(() => this.end());
  }

  begin(type: string | undefined, origin?: Point, destination?: Point): void {
    this.type.set(type);
    this.origin.set(origin);
    this.destination.set(destination);
  }

  end(): void {
    this.begin(undefined);
  }
}
