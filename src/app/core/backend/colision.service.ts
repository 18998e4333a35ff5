import { inject, Injectable } from '@angular/core';
import { agents, BackEnd, ServiceReply, vosmera } from './back-end';
import type { GruaInfo } from './grua.service';

/** An open claim as the agents API sees it. */
export interface OpenClaimEntry {
  reporte: string;
  numReporte: string;
  poliza: string;
  inciso: string;
  /** Code, blank and name: "27 COLISION". */
  causa: string;
  /** An adjuster attends the claim. */
  ajuste: boolean;
  ajusteExpress: boolean;
  /** The name of the adjuster or provider. */
  asignado: string | null;
  claveAjustador: string | null;
  /** The adjuster can be followed. */
  seguir: boolean;
  fechaReporte: string;
  fechaTerminoAjuste: string | null;
  telefono: string;
  tipo: string;
  vehiculo: string | null;
  reparacion: boolean;
  statusReparacion: string | null;
  /** Total loss. */
  pt: boolean;
  robo: boolean;
  escenarioRobo: string;
  juridico: boolean;
  cita: boolean;
  citas: { fechaCita: string; horaCita: string }[] | null;
  claveTipoAV: string | null;
  descripcionTipoAV: string | null;
  mensaje?: string;
}

/** An open claim as the home and the report list show it. */
export interface ActiveReportCard extends Omit<OpenClaimEntry, 'reparacion' | 'vehiculo'> {
  codigo: string | number;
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
export interface DexReportInfo {
  mapaTelefonia: { latitud: string; longitud: string } | null;
  ajustadorAB: { nombre: string } | null;
  vehiculo: { placas: string; marca: string; color: string; serie: string } | null;
  asegurado: {
    poliza: string;
    inciso: string;
    nombreAsegurado: string;
    inicioVig: string;
    vigencia: string;
  } | null;
  status: { status: string | null } | null;
}

export interface ExpressAdjustData {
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

/** How far an express adjustment is: 3 declined, 4 accepted, 5 to 8 its later steps. */
export type ExpressStatus = 3 | 4 | 5 | 6 | 7 | 8;

/** Every request about claims. An empty `respuesta` is an answer: there is none. */
@Injectable({ providedIn: 'root' })
export class ColisionService {
  private readonly backEnd = inject(BackEnd);

  postColisionReport = (report: object) =>
    this.backEnd.post<ServiceReply<{ reporte: string; ajusteExpress?: boolean | null }>>(
      vosmera`alta-reporte`,
      report,
    );

  /** The user's open claims. The home waits for them a little longer than for anything else. */
  getCommonBase = (phone: string) =>
    this.backEnd.get<ServiceReply<OpenClaimEntry[] | null>>(
      agents`tronco-comun/telefono/${phone}`,
      { limit: 90_000 },
    );

  /** The open claim of one policy. */
  getConsultSinesterOpen = (policy: string, inciso: string) =>
    this.backEnd.get<ServiceReply<OpenClaimEntry | null>>(
      agents`consulta-siniestro-abierto/poliza/${policy}/inciso/${inciso}`,
    );

  /** Where the adjuster is; without a latitude nobody knows yet. */
  followAdjuster = (report: string, key: string) =>
    this.backEnd.get<ServiceReply<{ latitud: string | null; longitud: string | null } | null>>(
      agents`seguir/ajustador/reporte/${report}/clave/${key}`,
    );

  /** Where the adjuster is and how long the way to the claim takes. */
  followAdjusterCoord = (key: string, latitud: string | number, longitud: string | number) =>
    this.backEnd.get<
      ServiceReply<{ latitud: string; longitud: string; tiempo: string; distancia: string } | null>
    >(agents`seguir/ajustador/tiempo/clave/${key}/latitud/${latitud}/longitud/${longitud}`);

  getInfoDEX = (report: string) =>
    this.backEnd.get<ServiceReply<DexReportInfo | null>>(
      vosmera`consulta-reporte-dex/reporte/${report}`,
    );

  cancelReport = (report: string) => this.backEnd.get(agents`cancela-reporte/reporte/${report}`);

  /** Moves the claim. */
  updatePosition = (lat: string | number, lng: string | number, report: string) =>
    this.backEnd.put(
      vosmera`actualizar-ubic-aseg/latitud/${lat}/longitud/${lng}/reporte/${report}`,
      {},
    );

  updateExpressAdjust = (data: ExpressAdjustData) =>
    this.backEnd.put(vosmera`ajuste-express/actuajuste`, data);

  updateExpressStatus = (report: string, status: ExpressStatus) =>
    this.backEnd.put(vosmera`ajuste-express/reporte/${report}/status/${status}`, {});

  getGender = () => this.backEnd.get<{ id: string; gender: string }[]>('assets/json/gender.json');
}
