import { drive, grid, place, type XY } from '../src/app/core/maps/local/city.ts';

export type Point = { lat: number; lng: number };

/** The place that a request gives. */
export const pointOf = ({ latitud, longitud }: Record<string, string>): Point => ({
  lat: +latitud,
  lng: +longitud,
});

/** The app's own maps are drawn on this flat map, where streets are easy to follow. */
export const flat = ({ lat, lng }: Point): XY => {
  const north = Math.log(Math.tan(Math.PI / 4 + (lat * Math.PI) / 360)) / (2 * Math.PI);
  return [256 * (lng / 360 + 0.5), 256 * (0.5 - north)];
};
export const globe = ([x, y]: XY): Point => ({
  lng: (x / 256 - 0.5) * 360,
  lat: (Math.atan(Math.exp((0.5 - y / 256) * 2 * Math.PI)) * 360) / Math.PI - 90,
});

export interface Trip {
  minutes: number;
  /** Where one is after a part of it, from 0 to 1. */
  at(part: number): Point;
}

/** A drive along the streets of the app's own maps. */
export function trip(from: Point, to: Point): Trip {
  const { path, minutes } = drive(grid(flat(from)), grid(flat(to)));
  const spots = path.map(place);
  const lengths = spots.slice(1).map(([x, y], n) => Math.hypot(x - spots[n][0], y - spots[n][1]));
  const whole = lengths.reduce((sum, length) => sum + length, 0);
  const at = (part: number) => {
    let left = whole * Math.min(Math.max(part, 0), 1);
    for (const [n, length] of lengths.entries()) {
      const [x, y] = spots[n];
      const [nextX, nextY] = spots[n + 1];
      const share = left / length;
      // Where a road bends at a crossing, a stretch has no length.
      if (length && share <= 1) return globe([x + (nextX - x) * share, y + (nextY - y) * share]);
      left -= length;
    }
    return globe(spots.at(-1)!);
  };
  return { minutes, at };
}
