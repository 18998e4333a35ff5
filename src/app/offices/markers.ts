import { PIN } from '../core/maps/markers';

/** The offices that attend claims have a green pin, like their label in the list. */
export const CLAIMS_PIN = { ...PIN, icon: PIN.icon.replace('941b80', '006b57') };

const dot = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-18 -18 36 36" fill="#0096ae">
  <circle r="18" opacity=".25"/><circle r="8" stroke="#fff" stroke-width="3"/></svg>`;

/** Where the phone is. */
export const DEVICE_DOT = {
  icon: `data:image/svg+xml,${encodeURIComponent(dot)}`,
  size: [36, 36] as [number, number],
  anchor: [18, 18] as [number, number],
};
