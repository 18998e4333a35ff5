import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { crm } from '../../core/backend/addresses';
import { BackEnd, BARE, TRANSFER } from '../../core/backend/back-end';
import { Refusal } from '../../core/backend/refusal';
import { anything, fields, maybe, numeric, text, tryRead } from '../../core/common/shapes';
import { ChecklistItem, TotalLossRecord } from './total-loss-record';

/** The documents go to the reviewers with this. */
export interface ReviewRequest {
  reporteCompleto: string;
  siniestro: string;
  ejercicio: string;
  poblacion?: string;
  statusCrm: string;
  codigoAsegurado: string;
  comentarios: string;
  checkList: ChecklistItem[];
}

/** What the forms send: texts, in the order in which the CRM reads them. */
type CrmBody<Name extends string> = Record<
  'reporteCompleto' | 'siniestro' | 'ejercicio' | Name,
  string
>;
type Owner = 'nombreAsegurado' | 'correoAsegurado' | 'statusCrm' | 'placas';
type Vehicle = 'marca' | 'modelo' | 'serie' | 'motor';
type Place = 'calle' | 'exterior' | 'interior' | 'colonia' | 'municipio' | 'poblacion' | 'cp';

export type OwnerBody = CrmBody<
  | Owner
  | 'tipoUnidad'
  | 'tipoPersona'
  | 'apPaterno'
  | 'apMaterno'
  | 'poblacion'
  | 'telefonoAsegurado'
>;
export type ConsentBody = CrmBody<
  | Owner
  | Vehicle
  | Place
  | 'poliza'
  | 'curp'
  | 'rfc'
  | 'inscripcion'
  | 'pertenceRegimen'
  | 'idRegimen'
  | 'otroRegimen'
  | 'vehiculoTipo'
  | 'vehiculoVersion'
>;
export type TransferBody = CrmBody<
  | 'poliza'
  | 'tipoPT'
  | 'tipoPersona'
  | 'titular'
  | 'nombreApoderado'
  | 'rfc'
  | 'idbanco'
  | 'nombreBanco'
  | 'email'
  | 'telefono'
  | 'cuentaBanco'
  | 'clabeInterbancaria'
  | 'sucursalBanco'
  | 'plazaBanco'
>;
/** Who signs a letter about the plates. */
export type Signer = { nombrePropietario: string } | { nombreAsegurado: string };
export type PlatesBody = Signer &
  CrmBody<
    | Vehicle
    | 'poliza'
    | 'fechaReporte'
    | 'placas'
    | 'tipoUnidad'
    | 'tipoPersona'
    | 'correoAsegurado'
    | 'descripcionVehiculo'
    | 'color'
    | 'statusCrm'
    | 'motivoPt'
  >;

/** A letter as a Base64 PDF. A reply without one has an empty `file`, and may say why in `message`. */
export interface Letter {
  file: string;
  fileName: string;
  message: string;
  /** The letter was downloaded as often as the CRM allows. */
  exceeded: boolean;
}

type Params = Pick<TotalLossRecord, 'reporte' | 'ejercicio'>;

const REFUSED = 2;
const EXCEEDED = 'Se ha excedido el limite permito de descargas';

const Reply = fields({
  status: maybe(numeric),
  message: text,
  // The transfer authorization alone comes as `archivo`.
  documento: maybe(fields({ file: text, archivo: text, fileName: text })),
});

/** Bytes in a millisecond, on a network that is still of use. */
const SLOWEST = 20;

/** The total-loss CRM. Data that it does not accept end in a `Refusal` with its own words. */
@Injectable({ providedIn: 'root' })
export class PerdidaTotalService {
  private readonly backEnd = inject(BackEnd);

  /** The report's total-loss file; undefined when the CRM has none yet. */
  async getStatusReport(
    reporte: string,
    ejercicio = reporte.slice(2, 4),
  ): Promise<TotalLossRecord | undefined> {
    const reply = await this.backEnd.get(
      crm`consultareporte?reporte=${reporte}&ejercicio=${ejercicio}`,
      maybe(fields({ dataCRM: maybe(TotalLossRecord) })),
      BARE,
    );
    return reply?.dataCRM ?? undefined;
  }

  readonly postInfoReport = (body: OwnerBody, params: Params) =>
    this.operation<OwnerBody>('registro/datospt')(body, params).catch(refusalInError);
  readonly postConsentimiento = this.operation<ConsentBody>('generar/formatoconsentimiento');
  readonly postFormatTransfer = this.operation<TransferBody>('generar/formatotransferecia');
  readonly postBajaPlacas = this.operation<PlatesBody>('generar/cartabajaplacas');
  readonly postDeslinde = this.operation<PlatesBody>('generar/formatodeslinde');

  /**
   * Any reply but a refusal means that the documents were received. The body cannot be handed over in pieces: the phones' own HTTP
   * would send a `Blob` as "{}" and a `File` as its Base64 text.
   */
  async postCheckRequestDoctos(body: ReviewRequest): Promise<void> {
    const files = body.checkList.flatMap(({ contenidosEnviar }) => contenidosEnviar ?? []);
    const size = files.reduce((sum, { file }) => sum + file.length, 0);
    const limit = TRANSFER.limit + size / SLOWEST;
    const options = { ...BARE, limit };
    const answer = await this.backEnd.post(
      crm`registro/solicitudrevision`,
      body,
      anything,
      options,
    );
    const reply = tryRead(Reply, answer);
    if (reply?.status === REFUSED) throw new Refusal(REFUSED, reply.message);
  }

  private operation<Body>(path: string) {
    return async (body: Body, { reporte, ejercicio }: Params): Promise<Letter> => {
      const address = `${crm(path)}?${new URLSearchParams({ reporte, ejercicio })}`;
      const reply = await this.backEnd.post(address, body, maybe(Reply), BARE);
      const { status, message = '', documento } = reply ?? {};
      const exceeded = message === EXCEEDED;
      if (status === REFUSED && !exceeded) throw new Refusal(status, message);
      const { file, archivo = '', fileName = '' } = documento ?? {};
      return { file: file || archivo, fileName, message, exceeded };
    };
  }
}

/** The CRM also refuses the owner's data with an error status, its reason in the body. */
function refusalInError(error: unknown): never {
  const isAnswered = error instanceof HttpErrorResponse && error.status >= 400;
  const message = isAnswered && tryRead(Reply, error.error)?.message;
  throw message ? new Refusal(error.status, message) : error;
}
