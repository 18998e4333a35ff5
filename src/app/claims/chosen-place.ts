import { numeric } from '../core/common/shapes';
import { storedKey } from '../core/stores/keys';

/** The place that was last chosen on a map, for the form that sends it. */
export const LATITUDE = storedKey('latitude', numeric);
export const LONGITUDE = storedKey('longitude', numeric);
