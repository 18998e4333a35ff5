import { fields, numeric } from '../../core/common/shapes';
import { pointOf } from '../../core/maps/coordinates';
import type { Point } from '../../core/maps/maps';
import { storedKey } from '../../core/stores/keys';

/** Where a map stands while no place is known. */
export const MEXICO_CITY = { lat: 19.432608, lng: -99.133209 };

/** Where the user moved a roadside claim to; it counts before the back end's place. */
export const movedPlaceKey = (report: string) =>
  storedKey(`reporte-nueva-ubicacion-${report}`, fields({ lat: numeric, lng: numeric }));

/**
 * A position from the dispatch, which sometimes swaps the two numbers or drops the sign: all of Mexico has a positive
 * latitude and a negative longitude. Undefined for no position, also written as "0", "0".
 */
export function toPoint(latitud: unknown, longitud: unknown): Point | undefined {
  const isSwapped = Number(latitud) < 0;
  const point = isSwapped ? pointOf(longitud, latitud) : pointOf(latitud, longitud);
  return point?.lat ? { lat: point.lat, lng: -Math.abs(point.lng) } : undefined;
}

/** Within about 100 m. */
export const isNear = (one: Point, other: Point) =>
  Math.hypot(one.lat - other.lat, one.lng - other.lng) < 0.001;

export const samePoint = (one?: Point, other?: Point) =>
  one?.lat === other?.lat && one?.lng === other?.lng;
