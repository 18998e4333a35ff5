import { inject, Injectable } from '@angular/core';
import { anything, fields, flag, id, list, maybe, Read, Shape, text } from '../common/shapes';
import { agents, vosmera } from './addresses';
import { ANY_CODE, BackEnd, BARE, payload, ServiceReply } from './back-end';
import type { GruaInfo } from './grua.service';
import { Brand, Colour } from './poliza.service';
import { ifRefused } from './refusal';

/** An open claim as the agents API sees it. Its state depends on whether a field is null, false or absent. */
const OpenClaimEntry = fields({
  reporte: id,
  numReporte: text,
  poliza: text,
  inciso: text,
  /** Code, blank and name: "27 COLISION". */
  causa: id,
  /** An adjuster attends the claim. */
  ajuste: maybe(flag),
  ajusteExpress: maybe(flag),
  /** The name of the adjuster or provider. */
  asignado: maybe(text),
  claveAjustador: maybe(text),
  /** The adjuster can be followed. */
  seguir: maybe(flag),
  fechaReporte: text,
  fechaTerminoAjuste: maybe(text),
  telefono: text,
  tipo: text,
  vehiculo: maybe(text),
  reparacion: flag,
  statusReparacion: maybe(text),
  /** Total loss. */
  pt: flag,
  robo: flag,
  escenarioRobo: maybe(text),
  juridico: flag,
  cita: flag,
  citas: maybe(list(fields({ fechaCita: text, horaCita: text }))),
  claveTipoAV: maybe(text),
  descripcionTipoAV: maybe(text),
  mensaje: maybe(text),
});

export interface OpenClaimEntry extends Read<typeof OpenClaimEntry> {
  /** The code of the reply that brought it, kept in the claim's record. */
  codigo: string | number;
  /** That reply reported success. The home shows no other claims. */
  confirmed: boolean;
}

/** An open claim as the home and the report list show it. */
export interface ActiveReportCard extends Omit<OpenClaimEntry, 'reparacion' | 'vehiculo'> {
  /** The name alone, with the blank before it: " COLISION". */
  causa: string;
  vehiculo: string;
  /** The car is being repaired. */
  isReparacion: boolean;
  /** Its repair card: 0 without a stage, 1 with one, 2 none. */
  reparacion: 0 | 1 | 2;
  mensajeReparacion: string;
  mensaje: string;
  /** The user's name for the vehicle. */
  alias?: string;
  /** Roadside claims: what the dispatch of providers said when the claims were loaded. */
  gruaInfo?: GruaInfo | null;
}

/** What the dispatch of adjusters knows of a report. */
const DexReportInfo = fields({
  mapaTelefonia: maybe(fields({ latitud: text, longitud: text })),
  ajustadorAB: maybe(fields({ nombre: text })),
  vehiculo: maybe(fields({ placas: text, marca: text, color: text, serie: text })),
  asegurado: maybe(
    fields({ poliza: id, inciso: text, nombreAsegurado: text, inicioVig: text, vigencia: text }),
  ),
  status: maybe(fields({ status: maybe(text) })),
});
export type DexReportInfo = Read<typeof DexReportInfo>;

/** What the claims back end knows of a report: where it is, and who is coming. */
const XolaReportRecord = fields({
  mapaTelefonia: maybe(fields({ latitud: text, longitud: text })),
  ajustadorAB: maybe(
    fields({
      nombre: text,
      placas: text,
      vehiculo: text,
      latitudActual: text,
      longitudActual: text,
    }),
  ),
});
type XolaReportRecord = Read<typeof XolaReportRecord>;

/** Without a latitude, nobody knows yet where the adjuster is. */
const ADJUSTER_POSITION = { latitud: maybe(text), longitud: maybe(text) };

/** Registers a collision: of a policy's car, or with the car's own data. */
export interface CollisionRequest {
  poliza: string;
  inciso?: string;
  pushToken?: string | null;
  marca?: string;
  color?: string;
  tipo?: string;
  placas?: string;
  descripcion?: string;
  km?: string;
  nombreCond: string;
  apCond: string;
  amCond: string;
  telefono?: string;
  usuCab: string;
  latitud: string;
  longitud: string;
  referencia?: string;
  tipoBeneficio: string;
  preguntas: {
    /** "05/03/2026 14:07" */
    fechaHora: string;
    /** 1 they hit me, 2 I hit, 3 another way. */
    comoOcurrio: number;
    tercero: boolean;
    lesionados: boolean;
    grua: boolean;
    colisionTercero?: { marca: string; color: string; placas: string };
  };
}

export interface ExpressAdjustRequest {
  edad: string;
  sexo: string;
  correo: string;
  reporte: string;
  narracion: string;
  km: string;
  trans: string;
  zona: string;
  tipo: string;
}

const NOTHING_TO_TELL = '9999';

/** How far an express adjustment is: 3 declined, 4 accepted, 5 to 8 its later steps. */
export type ExpressStatus = 3 | 4 | 5 | 6 | 7 | 8;

/** Every request about claims. */
@Injectable({ providedIn: 'root' })
export class ColisionService {
  private readonly backEnd = inject(BackEnd);

  postColisionReport = (report: CollisionRequest) =>
    this.backEnd.post(vosmera`alta-reporte`, report, fields({ reporte: id, ajusteExpress: flag }));

  /**
   * The user's open claims; null when the back end has nothing to tell, and a `Refusal` when it cannot. The home waits
   * longer for them than for anything else.
   */
  getCommonBase = async (phone: string, limit = 90_000): Promise<OpenClaimEntry[] | null> => {
    const address = agents`tronco-comun/telefono/${phone}`;
    const reply = await this.backEnd.get(address, ServiceReply, { ...BARE, limit });
    if (String(reply.codigo) === NOTHING_TO_TELL && reply.respuesta === null) return null;
    return payload(reply, list(OpenClaimEntry), ANY_CODE).map((entry) => withCode(entry, reply));
  };

  /** The open claim of one policy, if it has one. */
  getConsultSinesterOpen = async (
    policy: string,
    inciso: string,
  ): Promise<OpenClaimEntry | null> => {
    const address = agents`consulta-siniestro-abierto/poliza/${policy}/inciso/${inciso}`;
    const reply = await this.backEnd.get(address, ServiceReply, BARE);
    return reply.respuesta ? withCode(payload(reply, OpenClaimEntry, ANY_CODE), reply) : null;
  };

  followAdjuster = (report: string, key: string) =>
    this.adjuster(
      agents`seguir/ajustador/reporte/${report}/clave/${key}`,
      fields(ADJUSTER_POSITION),
    );

  /** Where the adjuster is and how long the way to the claim takes. */
  followAdjusterCoord = (key: string, latitud: string | number, longitud: string | number) =>
    this.adjuster(
      agents`seguir/ajustador/tiempo/clave/${key}/latitud/${latitud}/longitud/${longitud}`,
      fields({ ...ADJUSTER_POSITION, tiempo: text, distancia: text }),
    );

  /** Null when the dispatch knows nothing of the report. */
  getInfoDEX = (report: string) =>
    this.backEnd
      .get(vosmera`consulta-reporte-dex/reporte/${report}`, maybe(DexReportInfo))
      .catch(ifRefused(() => null));

  /** Null when the back end knows nothing of the report. */
  getInfoXOLA = (report: string) =>
    this.backEnd
      .get(vosmera`consulta-reporte/reporte/${report}`, maybe(XolaReportRecord), ANY_CODE)
      .catch(ifRefused(() => null));

  cancelReport = (report: string) =>
    this.backEnd.get(agents`cancela-reporte/reporte/${report}`, anything);

  /** Moves the claim. */
  updatePosition = (lat: string | number, lng: string | number, report: string) =>
    this.backEnd.put(
      vosmera`actualizar-ubic-aseg/latitud/${lat}/longitud/${lng}/reporte/${report}`,
      {},
      anything,
    );

  updateExpressAdjust = (data: ExpressAdjustRequest) =>
    this.backEnd.put(vosmera`ajuste-express/actuajuste`, data, anything);

  updateExpressStatus = (report: string, status: ExpressStatus) =>
    this.backEnd.put(vosmera`ajuste-express/reporte/${report}/status/${status}`, {}, anything);

  getGender = () => this.backEnd.dataFile('gender', fields({ id, gender: text }));

  // No screen calls these two: the circulation card reads the lists of `PolizaService`.
  getColor = () => this.backEnd.dataFile('color', Colour);

  getMarca = () => this.backEnd.dataFile('marca', Brand);

  /** A reply without a position is an answer, whatever its code: there is none yet. */
  private adjuster<T>(address: string, shape: Shape<T>) {
    return this.backEnd.get(address, maybe(shape), ANY_CODE).catch(ifRefused(() => null));
  }
}

const withCode = (entry: Read<typeof OpenClaimEntry>, { codigo }: Read<typeof ServiceReply>) => ({
  ...entry,
  codigo,
  confirmed: String(codigo) === '1',
});
