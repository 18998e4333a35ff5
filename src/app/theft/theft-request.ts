import type { Driver } from '../claims/flow/driver-fields.component';
import type { SelectedPolicy } from '../core/backend/poliza.service';
import { cerosPoliza } from '../core/common/commons-functions.service';
import { writeDate } from '../core/common/dates';
import { decimalText } from '../core/maps/coordinates';
import type { Point } from '../core/maps/maps';

/** The values of `tipoRobo`. */
export const TheftType = { whileDriving: '01', parked: '02', partial: '03' } as const;

/** What the form has asked. */
export interface TheftAnswers extends Driver {
  tipoRobo: string;
  parking: string;
  injured: boolean;
  /** The value of a date-and-time field. */
  date: string;
  point: Point;
  referencia: string | undefined;
}

export type TheftReportRequest = ReturnType<typeof theftRequest>;

/** The body that reports a theft. Only a partial theft can be reported without a policy, with the vehicle's own data. */
export function theftRequest(
  car: SelectedPolicy,
  answers: TheftAnswers,
  colours: { id: string; color: string }[],
) {
  const { nombreCond, apCond, amCond, tipoRobo, point, referencia } = answers;
  const fechaOcurrido = writeDate(answers.date, "yyyy-MM-dd'T'HH:mmxxx");
  const colour = car.color?.trim().toUpperCase();
  const colorVehiculo =
    colours.find(({ id, color }) => colour === id || colour === color)?.id ?? '';
  const telefono = car.numeroTelefono ?? '';

  if (car.hasPolicy || tipoRobo !== TheftType.partial) {
    return {
      poliza: car.poliza && cerosPoliza(car.poliza),
      inciso: car.inciso,
      latitud: point.lat,
      longitud: point.lng,
      telefono,
      pushToken: car.token,
      tipoDispositivo: car.tipoDispositivo,
      nombreCond,
      apCond,
      amCond,
      tipoBeneficio: 'ROBO',
      referencia,
      tipoRobo,
      claveTipoEstacionamiento: tipoRobo === TheftType.parked ? answers.parking : '',
      fechaOcurrido,
      numeroAveriguacion: '',
      violencia: '',
      preguntas: '',
      colorVehiculo,
    };
  }
  const { marca, modelo, placas, vin: serie = '', color, tipo } = car;
  return {
    poliza: '',
    inciso: '',
    latitud: decimalText(point.lat),
    longitud: decimalText(point.lng),
    telefono,
    pushToken: '',
    uuid: '',
    tipoDispositivo: '0',
    tipoBeneficio: 'ROBO',
    tipoLugar: 'CIUDAD',
    nombreCond,
    apCond,
    amCond,
    edoPob: '',
    usucab: 'ZINTRA',
    calle: '',
    colonia: '',
    referencia,
    km: '',
    colorVehiculo,
    tipoRobo,
    numeroAveriguacion: '',
    violencia: '',
    claveTipoEstacionamiento: '',
    fechaOcurrido,
    vehiculo: { marca, modelo, placas, serie, color, tipo },
    preguntas: { fechaHora: fechaOcurrido, lesionados: answers.injured },
  };
}
