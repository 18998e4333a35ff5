import type { OfficeLocationModel } from '../core/backend/offices.service';
import { decimalText } from '../core/maps/coordinates';
import type { Point } from '../core/maps/maps';
import { settings } from '../core/settings';

/** An office's number as it is shown; the whole text is dialled. */
export const sanitizePhone = (phone: string) => phone.replace(/^\+52/, '');

/** The directory's names carry the offices' internal numbers. */
export const deleteNumber = (office: OfficeLocationModel): OfficeLocationModel => ({
  ...office,
  nombre: office.nombre.replace(/\d+/g, ''),
});

/** The map apps that can lead to a point, each with the key of its button. */
export function directionLinks(to: Point) {
  const [lat, lng] = [to.lat, to.lng].map(decimalText);
  return [
    { text: 'OFFICE_DETAIL.OPEN_IN_MAPS', url: `${settings.APPLE_MAPS_URL}?ll=${lat},${lng}` },
    {
      text: 'OFFICE_DETAIL.OPEN_IN_GOOGLE_MAPS',
      url: `${settings.GOOGLE_MAPS_URL}maps?q=${lat},${lng}`,
    },
    {
      text: 'OFFICE_DETAIL.OPEN_IN_WAZE',
      url: `${settings.WAZE_URL}ul?ll=${lat}%2C${lng}&navigate=yes&zoom=17`,
    },
  ];
}
