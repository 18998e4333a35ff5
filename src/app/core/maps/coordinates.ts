import { numeric, tryRead } from '../common/shapes';
import type { MapView, Point } from './maps';

/** What a map shows while it has no position. */
export const COUNTRY = { center: { lat: 19.4326, lng: -99.1332 }, zoom: 4 } satisfies MapView;

/** The position that a back end's two texts name; undefined when they name none. */
export function pointOf(latitud: unknown, longitud: unknown): Point | undefined {
  const lat = tryRead(numeric, latitud);
  const lng = tryRead(numeric, longitud);
  if (lat === null || lng === null) return undefined;
  return Math.abs(lat) <= 90 && Math.abs(lng) <= 180 ? { lat, lng } : undefined;
}

/** A coordinate's shortest text, never with an exponent: 19.43260 is "19.4326". */
export const decimalText = (degrees: number) =>
  // The first use of a number format is slow, and would hold up the sending of a report.
  Math.abs(degrees) >= 1e-6
    ? String(degrees)
    : degrees.toLocaleString('en-US', { maximumFractionDigits: 20 });
