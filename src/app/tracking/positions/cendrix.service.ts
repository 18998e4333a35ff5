import { inject, Injectable } from '@angular/core';
import { agents } from '../../core/backend/addresses';
import { ANY_CODE, BackEnd } from '../../core/backend/back-end';
import { ifRefused } from '../../core/backend/refusal';
import { anything, convert, fields, list, Read, text, tryRead } from '../../core/common/shapes';

/** One position that a car has reported; "YYYY-MM-DD" and "HH:mm:ss" are local, without a zone. */
const TrackingLocation = fields({ latitud: text, longitud: text, fecha: text, hora: text });
export type TrackingLocation = Read<typeof TrackingLocation>;

const LocationOrNone = convert(anything, (record) => tryRead(TrackingLocation, record));

/** Where a car with a tracking device is, and where it has moved. */
@Injectable({ providedIn: 'root' })
export class CendrixService {
  private readonly backEnd = inject(BackEnd);

  /** Null when the car has reported none. */
  getLastSingleLocation = (poliza: string, inciso: string, vin: string) =>
    this.backEnd
      .get(
        agents`cendrix/geolocalizacion/poliza/${poliza}/inciso/${inciso}/vin/${vin}`,
        LocationOrNone,
        ANY_CODE,
      )
      .catch(ifRefused(() => null));

  getRecordListLocation = (poliza: string, inciso: string, vin: string) =>
    this.backEnd
      .get(
        agents`cendrix/deteccion-movimiento/poliza/${poliza}/inciso/${inciso}/vin/${vin}`,
        list(TrackingLocation),
        ANY_CODE,
      )
      .catch(ifRefused(() => []));
}
