import { inject, Injectable } from '@angular/core';
import { anything, convert, fields, flag, id, maybe, Read, text } from '../common/shapes';
import { agents, vosmera } from './addresses';
import { BackEnd, NUMBER_TOO, TRANSFER } from './back-end';
import { ifRefused } from './refusal';

const SERVICES = ['grua', 'corriente', 'cerrajero', 'llanta', 'gasolina'] as const;
export type RoadsideService = (typeof SERVICES)[number];

/** A request for roadside help: with a policy its number, without one the vehicle. */
export interface AssistanceRequest {
  poliza?: string;
  inciso?: string;
  latitud: string;
  longitud: string;
  telefono: string;
  tipoBeneficio: 'GRUA' | 'LLANTAS' | 'LLAVES' | 'GASOLINA' | 'PASO_CORRIENTE';
  tipoLugar?: string;
  nombreCond: string;
  apCond: string;
  amCond: string;
  marca?: string;
  modelo?: string;
  color?: string;
  tipo?: string;
  placas?: string;
  descripcion?: string;
  referencia?: string;
  km: string;
  usuCab: string;
  /** The answers to the service's own questions. */
  preguntas: object;
  /** Stays on the phone: says which registration to send. */
  hasPolicy?: boolean;
}

/** The dispatch writes "null" where it has no value. */
const dispatchText = maybe(convert(text, (value) => (value === 'null' ? null : value)));

/** Where a roadside request stands. */
const GruaInfo = fields({
  status: dispatchText,
  asignado: maybe(flag),
  arribo: maybe(flag),
  termino: maybe(flag),
  cancelado: maybe(flag),
  /** The provider's position is tracked. */
  ubicSin: maybe(flag),
  latAjus: dispatchText,
  longAjus: dispatchText,
  latSin: dispatchText,
  longSin: dispatchText,
  nombreProveedor: dispatchText,
  nombreAjus: dispatchText,
  placasGrua: dispatchText,
  colorGrua: dispatchText,
  tiempo: dispatchText,
});
export type GruaInfo = Read<typeof GruaInfo>;

export interface PhotoUploadItem {
  /** A JPEG as Base64, without "data:...". */
  contenido: string;
  /** Which photo it is: "Tarjeta". */
  nombreArchivo: string;
  tipoFoto: string;
  subTipoFoto: string;
}

/** Every request about roadside help, and the photos of all reports. */
@Injectable({ providedIn: 'root' })
export class GruaService {
  private readonly backEnd = inject(BackEnd);

  altaAsistenciaServicio = (service: string, request: AssistanceRequest) =>
    this.register(vosmera`alta-reporte`, service, request);

  altaAsistenciaServicioSinPoliza = (service: string, request: AssistanceRequest) =>
    this.register(vosmera`avb-sin-poliza`, service, request);

  /** Null when the dispatch knows nothing of the report. The wait is short: what was known before serves too. */
  getGruaInfo = (report: string) =>
    this.backEnd
      .get(agents`consultaAV/${report}`, maybe(GruaInfo), { ...NUMBER_TOO, limit: 10_000 })
      .catch(ifRefused(() => null));

  /** No screen calls it: the menu has all services. */
  getAssistanceServices = (policy: string, inciso: string) =>
    this.backEnd.get(agents`servicios-asistencia/poliza/${policy}/inciso/${inciso}`, anything);

  postImagesGrua = (report: string, photos: PhotoUploadItem[]) =>
    this.backEnd.post(agents`guarda-imagenes-morla/reporte/${report}`, photos, anything, TRANSFER);

  private async register(address: string, service: string, request: AssistanceRequest) {
    if (!SERVICES.includes(service as RoadsideService)) {
      throw new Error('Tipo de servicio no válido');
    }
    return this.backEnd.post(address, request, fields({ reporte: id, wunt: flag }), NUMBER_TOO);
  }
}
