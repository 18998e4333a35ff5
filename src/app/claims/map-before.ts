import type { Address } from '../core/common/navigation';

/** The map of a report before each of its later pages. */
export const MAP_BEFORE = {
  '/colision-confirmar': '/colision-ubicacion',
  '/cristales-confirmar': '/cristales-ubicacion',
  '/grua-confirmar': '/grua-ubicacion',
  '/grua-fotos': '/grua-ubicacion',
  '/asistencia-confirmar': '/asistencia-ubicacion',
  '/asistencia-fotos': '/asistencia-ubicacion',
} as const satisfies Partial<Record<Address, Address>>;

/** Undefined for a page that is no later page of a report. */
export const mapBefore = (path: string): Address | undefined =>
  (MAP_BEFORE as Record<string, Address | undefined>)[path];
