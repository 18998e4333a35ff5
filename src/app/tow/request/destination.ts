import { numeric } from '../../core/common/shapes';
import type { Point } from '../../core/maps/maps';
import { storedKey } from '../../core/stores/keys';
import { SecureStorageService } from '../../core/stores/secure-storage.service';

/** The destination that was last chosen for a tow truck. No request is made from it, since it may belong to an earlier one. */
export const LATITUDE_DES = storedKey('latitudeDes', numeric);
const LONGITUDE_DES = storedKey('longitudeDes', numeric);

export function rememberDestination(store: SecureStorageService, { lat, lng }: Point): void {
  void store.setItem(LATITUDE_DES, lat);
  void store.setItem(LONGITUDE_DES, lng);
}
