import mapPinFill from '@phosphor-icons/core/fill/map-pin-fill.svg';
import type { MapMarker } from './maps';

/** The pin for the place of a claim; its tip lies on the position. */
export const PIN: Pick<MapMarker, 'icon' | 'size'> = {
  icon: `data:image/svg+xml,${encodeURIComponent(
    mapPinFill.replace(
      'viewBox="0 0 256 256" fill="currentColor"',
      'viewBox="28 4 200 248" fill="#941b80" stroke="#fff" stroke-width="20" paint-order="stroke"',
    ),
  )}`,
  size: [42, 52],
};
