import { GruaInfo } from '../../core/backend/grua.service';
import { ActiveReportRecord } from '../claim';
import { isGenericProvider } from '../codes';
import { toPoint } from './points';

/**
 * What a provider's status adds to the claim's record: the truck's position and colour, and what the record lacks
 * because the request was not made on this phone. A value that the status lacks changes nothing.
 */
export function providerFields(
  status: GruaInfo,
  record: ActiveReportRecord | null,
): ActiveReportRecord {
  const { latAjus, longAjus, latSin, longSin, colorGrua, nombreProveedor, placasGrua } = status;
  const hasPlace = toPoint(record?.latitud, record?.longitud);
  return {
    ...(toPoint(latAjus, longAjus) && { latAjustador: latAjus, lngAjustador: longAjus }),
    ...(colorGrua && { vehiculoAjustador: colorGrua }),
    ...(!hasPlace && { latitud: latSin, longitud: longSin }),
    ...(!record?.nombreAjustador && { nombreAjustador: nombreProveedor, placas: placasGrua }),
  };
}

/** The screen that follows a provider with this status and key. */
export function providerScreen(status: GruaInfo, key: string | null | undefined) {
  if (status.ubicSin === false) return isGenericProvider(key) ? '/clave-grua' : '/sinmapa-grua';
  return toPoint(status.latAjus, status.longAjus) ? '/mapa-grua' : '/sinmapa-grua';
}
