import { numeric } from '../core/common/shapes';
import type { Point } from '../core/maps/maps';
import { storedKey } from '../core/stores/keys';
import { SecureStorageService } from '../core/stores/secure-storage.service';

/** The place that was last chosen on any map. It only places the next map: it may be an earlier report's. */
export const LATITUDE = storedKey('latitude', numeric);
export const LONGITUDE = storedKey('longitude', numeric);

export function rememberPlace(store: SecureStorageService, { lat, lng }: Point): void {
  void store.setItem(LATITUDE, lat);
  void store.setItem(LONGITUDE, lng);
}
