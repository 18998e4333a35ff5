import { inject, Injectable } from '@angular/core';
import { agents, BackEnd, codeAsText, ServiceReply, TRANSFER, vosmera } from './back-end';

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

/** Where a roadside request stands. */
export interface GruaInfo {
  status: string | null;
  asignado: boolean | null;
  arribo: boolean | null;
  termino: boolean | null;
  cancelado: boolean | null;
  /** The provider's position is tracked. */
  ubicSin: boolean | null;
  latAjus: string | null;
  longAjus: string | null;
  latSin: string | null;
  longSin: string | null;
  nombreProveedor: string | null;
  nombreAjus: string | null;
  placasGrua: string | null;
  colorGrua: string | null;
  tiempo: string | null;
}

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

  getGruaInfo = async (report: string): Promise<ServiceReply<GruaInfo | null>> => {
    const reply = await this.backEnd.get<ServiceReply<GruaInfo>>(
      agents`consultaAV/${report}`,
      { limit: 10_000 }, // what was known before serves too
    );
    // The dispatch writes "null" where it has no value.
    const withoutNull = (_: string, value: unknown) => (value === 'null' ? null : value);
    return JSON.parse(JSON.stringify(reply), withoutNull);
  };

  postImagesGrua = (report: string, photos: PhotoUploadItem[]) =>
    this.backEnd.post(agents`guarda-imagenes-morla/reporte/${report}`, photos, TRANSFER);

  private async register(address: string, service: string, request: AssistanceRequest) {
    if (!SERVICES.includes(service as RoadsideService)) {
      throw new Error('Tipo de servicio no válido');
    }
    type Registered = ServiceReply<{ reporte: string; wunt?: boolean }>;
    return codeAsText(await this.backEnd.post<Registered>(address, request));
  }
}
