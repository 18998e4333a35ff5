import { signal } from '@angular/core';
import { numeric } from '../core/common/shapes';
import type { Point } from '../core/maps/maps';
import { storedKey } from '../core/stores/keys';
import { SecureStorageService } from '../core/stores/secure-storage.service';

/** A place that was chosen on a map, with its address. A new place begins without one, so it never has an earlier one's. */
export class ChosenPlace {
  /** Empty until it is known; it may come after the map was left. */
  readonly address = signal('');

  constructor(
    readonly at: Point,
    /** The phone told it: the user may have moved on since. */
    readonly isFromPhone = false,
  ) {}
}

/** The place that was last chosen on any map. It only places the next map: it may be an earlier report's. */
export const LATITUDE = storedKey('latitude', numeric);
export const LONGITUDE = storedKey('longitude', numeric);

export function rememberPlace(store: SecureStorageService, { lat, lng }: Point): void {
  void store.setItem(LATITUDE, lat);
  void store.setItem(LONGITUDE, lng);
}
