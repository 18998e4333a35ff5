import type { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { decimalText, pointOf } from '../../core/maps/coordinates';
import type { TrackingLocation } from './cendrix.service';

/** "21:07". Cut from the text: read as a date, an hour that summer time skips would be shifted. */
export const timeOf = ({ hora }: TrackingLocation) =>
  /^\d\d?:\d\d/.exec(hora.trim())?.[0].padStart(5, '0') ?? '';

/** "19.4326,-99.1332" */
export function coordinatesOf({ latitud, longitud }: TrackingLocation): string {
  const at = pointOf(latitud, longitud);
  return at ? `${decimalText(at.lat)},${decimalText(at.lng)}` : '';
}

/** "GUADALAJARA, JAL." Never fails: what the geocoder does not know stays empty. */
export async function placeOf(
  { latitud, longitud }: TrackingLocation,
  geocoder: Pick<CommonsFunctionsService, 'getCityAndState'>,
): Promise<string> {
  const at = pointOf(latitud, longitud);
  const found = at && (await geocoder.getCityAndState(at.lat, at.lng).catch(console.warn));
  return (found ? `${found.city}, ${found.state}` : ', ').toUpperCase();
}
