import mapPinFill from '@phosphor-icons/core/fill/map-pin-fill.svg';
import type { MapMarker } from './maps';

/** A pin whose tip lies on the position. */
export const pinMarker = (colour: string): Pick<MapMarker, 'icon' | 'size'> => ({
  icon: `data:image/svg+xml,${encodeURIComponent(
    mapPinFill.replace(
      'viewBox="0 0 256 256" fill="currentColor"',
      `viewBox="28 4 200 248" fill="${colour}" stroke="#fff" stroke-width="20" paint-order="stroke"`,
    ),
  )}`,
  size: [42, 52],
});

/** The place of a claim. */
export const PIN = pinMarker('#941b80');

/** A vehicle on its way: a filled icon, white on a disc of the route's colour, centred on the position. */
export const vehicleMarker = (icon: string): Pick<MapMarker, 'icon' | 'size' | 'anchor'> => ({
  icon: `data:image/svg+xml,${encodeURIComponent(
    icon.replace(
      'viewBox="0 0 256 256" fill="currentColor">',
      'viewBox="-92 -92 440 440" fill="#fff"><circle cx="128" cy="128" r="204" fill="#0096ae" stroke="#fff" stroke-width="28"/>',
    ),
  )}`,
  size: [44, 44],
  anchor: [22, 22],
});

/** A dot in a halo, centred on the position. */
export const dotMarker = (colour: string): Pick<MapMarker, 'icon' | 'size' | 'anchor'> => ({
  icon: `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-22 -22 44 44" fill="${colour}"><circle r="22" opacity=".25"/><circle r="9" stroke="#fff" stroke-width="3"/></svg>`,
  )}`,
  size: [44, 44],
  anchor: [22, 22],
});
