import checkCircleDuotone from '@phosphor-icons/core/duotone/check-circle-duotone.svg';
import handCoinsDuotone from '@phosphor-icons/core/duotone/hand-coins-duotone.svg';
import { pointOf } from '../../core/maps/coordinates';

/** What the notices of a finished payment share. */
export const PAID = {
  header: 'TOTAL_LOST_GRID.PAYMENT_CONFIRMATION',
  picture: { checkCircleDuotone, handCoinsDuotone },
  tone: 'success',
} as const;

/** The CRM writes an office's position as one text, "19.43,-99.13". Undefined when it names none. */
export function officePosition(ubicacion: string) {
  const [, latitud, longitud] = /^\s*([\d.]+)[^\d.-]+(-[\d.]+)/.exec(ubicacion) ?? [];
  return pointOf(latitud, longitud) && { latitud, longitud };
}
