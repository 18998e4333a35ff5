import type { Driver } from '../../claims/flow/driver-fields.component';
import type { AssistanceRequest } from '../../core/backend/grua.service';
import type { SelectedPolicy } from '../../core/backend/poliza.service';
import { decimalText } from '../../core/maps/coordinates';
import type { Point } from '../../core/maps/maps';
import { Given, Service } from '../../claims/roadside-services';
import { cerosInciso, cerosPoliza } from '../../core/common/commons-functions.service';

/** Where the car is and, for a tow truck, where it is to go. */
export interface Places {
  origin: Point;
  reference?: string;
  destination?: Point;
  referenceD?: string;
}

const degrees = ({ lat, lng }: Point) => ({
  latitud: decimalText(lat),
  longitud: decimalText(lng),
});

/** The request for any service, with a policy or without. All of it is sent but `hasPolicy`. */
export function assistanceRequest(
  service: Service,
  car: SelectedPolicy,
  { origin, reference, destination, referenceD }: Places,
  { driver, given }: { driver: Driver; given: Given },
): AssistanceRequest {
  const { hasPolicy, marca, modelo, color, tipo, placas } = car;
  return {
    ...(hasPolicy
      ? { poliza: cerosPoliza(car.poliza), inciso: cerosInciso(car.inciso) }
      : { marca, modelo, color, tipo, placas, descripcion: '' }),
    ...degrees(origin),
    telefono: car.numeroTelefono ?? '',
    tipoBeneficio: service.tipoBeneficio,
    ...(service.tipoLugar === (hasPolicy ? 'withPolicy' : 'withoutPolicy') && {
      tipoLugar: 'CIUDAD',
    }),
    ...driver,
    referencia: reference,
    km: '',
    usuCab: 'ZINTRA',
    preguntas: {
      ...service.preguntas(given),
      ...(destination && { ...degrees(destination), referenciaDestino: referenceD }),
    },
    hasPolicy,
  };
}
