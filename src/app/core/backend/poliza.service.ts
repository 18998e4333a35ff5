import { inject, Injectable } from '@angular/core';
import { writeDate } from '../common/dates';
import { agents, BackEnd, codeAsText, ServiceReply, TRANSFER, vosmera } from './back-end';

/** A linked policy as the agents API lists it. */
export interface PolicyListRow {
  poliza: string;
  inciso: string;
  alias: string;
  nombreConductor: string;
  apePatConductor: string;
  apeMatConductor: string;
  color: string;
  placa: string;
  numeroTelefono: string;
  vehiculo: string;
  ingresoCondicionesGenerales: boolean;
}

export interface Receipt {
  endoso: string;
  /** "PAGADO", "PENDIENTE", "VENCIDO", "CANCELADO" or a text with one of them. */
  estado: string;
  /** DD/MM/YYYY or empty. */
  fechaVencimiento: string;
  importe: string;
}

export interface Coverage {
  id: string;
  cobertura: string;
  descripcion: string;
  sumaAseg: string;
  deducible: string;
}

/** What the insurer knows of one policy, kept on the phone under `consultar-poliza-<poliza>`. */
export interface PolicyDetail {
  poliza: string;
  inciso: string;
  endoso: string;
  /** "33 CAN SOL": cancelled at the insured's request. */
  tipoEndoso: string;
  estatus: 'REVISAR' | 'NO PROCEDE' | 'PROCEDE';
  estado: string;
  /** First and last day of validity, DD/MM/YYYY. */
  contratacion: string;
  vencimiento: string;
  /** The number of the policy that renews this one, or empty. */
  renuevaPor: string;
  claveAgente: string | number;
  recibos: Receipt[];
  coberturas: Coverage[];
  conCendrix: string;
  proveedorSatelital: string;
  descripcionAuto: string;
  nombreAsegurado: string;
  vin: string;
  placas: string;
  color: string;
}

/** A policy as the app holds it: the listed row, completed in place with its detail and the user's own data. */
export interface Policy extends Partial<PolicyListRow>, Partial<PolicyDetail> {
  poliza: string;
  inciso: string;
  conductorNombre?: string;
  conductorPaterno?: string;
  conductorMaterno?: string;
  /** Last day of validity, DD/MM/YYYY. */
  vigencia?: string;
  token?: string;
  tipoDispositivo?: string;
  noSerie?: string;
  uuid?: string;
  validar?: number;
  hasPolicy?: boolean;
}

/** What a report starts from: a policy, or the vehicle of somebody without one. */
export interface SelectedPolicy extends Policy {
  hasPolicy: boolean;
  telefono?: string;
  marca?: string;
  modelo?: string;
  tipo?: string;
}

/** An old policy whose renewal can be linked. */
export interface PolicyRenewalRecord {
  poliza: string;
  renuevaPor: string;
  color: string;
  vin: string;
  alias: string;
  nombreConductor: string;
  apePatConductor: string;
  apeMatConductor: string;
}

/** Links the policy of an open report. */
export interface ReportPolicyRegistry {
  poliza: string;
  inciso: string;
  token: string | null;
  tipoDispositivo: string;
  alias: string;
  /** The last five characters of the serial number. */
  noSerie: string;
  uuid: string;
  numeroTelefono: string;
  placa: string;
  color: string;
}

/** Links a policy that the user typed in. */
export interface PolicyRegistry extends ReportPolicyRegistry {
  nombreConductor: string;
  apePatConductor: string;
  apeMatConductor: string;
  ingresoCondicionesGenerales: boolean;
}

/** The policy that covers a vehicle. */
export interface SerialNumberMatch {
  poliza: string;
  inciso: string;
  vehiculo: {
    conductor: string | null;
    marca: string;
    modelo: string;
    placas: string;
    vehiculo: string;
  };
}

export interface AdjustmentDocument {
  /** "KS08" admission order, "KSD1" declaration, "KS03" the tow truck's inventory, "KS07" medical pass. */
  claveDocumento: string;
  nombreDocumento: string;
  /** A PDF as Base64. */
  contenidoDocumento: string;
}

/** Every request about policies. Numbers go filled with zeros: `cerosPoliza`, `cerosInciso`. */
@Injectable({ providedIn: 'root' })
export class PolizaService {
  private readonly backEnd = inject(BackEnd);

  /** An empty list: the phone has no policy. */
  consultPolicyByPhone = (phone: string, uuid: string) =>
    this.backEnd.get<ServiceReply<PolicyListRow[]>>(agents`polizas/telefono/${phone}/uuid/${uuid}`);

  getDetailPolicy = (policy: string, inciso: string) =>
    this.backEnd.get<ServiceReply<PolicyDetail>>(
      agents`consulta-poliza/poliza/${policy}/inciso/${inciso}`,
    );

  getConsultRecivePolicy = async (policy: string, inciso: string) => {
    const { respuesta } = await this.getDetailPolicy(policy, inciso);
    const { claveAgente, recibos, vencimiento } = respuesta;
    return { claveAgente, recibos, vencimiento };
  };

  /** How many vehicles a policy covers. */
  consultSubsectionPolicy = (policy: string) =>
    this.backEnd.get<ServiceReply<{ incisos: number | string }>>(
      agents`consulta-numero-incisos/poliza/${policy}`,
    );

  /** The policy itself, a PDF. */
  getdownPolicy = async (policy: string, inciso: string) => {
    const address = agents`descrga-poliza/poliza/${policy}/inciso/${inciso}`;
    const file = await this.backEnd.get<Blob>(address, { ...TRANSFER, responseType: 'blob' });
    const refused = (await file.slice(0, 1).text()) === '{';
    if (refused) throw new Error(await file.text());
    return file;
  };

  savePolicy = async (policy: PolicyRegistry) =>
    codeAsText(await this.backEnd.post(agents`registro/poliza`, policy));

  savePolicyReportNum = (policy: ReportPolicyRegistry) =>
    this.backEnd.post(agents`registro/poliza`, policy);

  deletePolicy = (policy: {
    inciso: string;
    numPoliza: number;
    poliza: string;
    telefono: string;
  }) => this.backEnd.post(agents`eliminar/poliza/telefono`, policy);

  /** Reads the photo of a circulation card. */
  uploadData = (form: FormData) =>
    this.backEnd.post<ServiceReply<any>>(agents`obtieneDatosImagen`, form, TRANSFER);

  getUrlAdjustDocument = async (report: string) => {
    const address = agents`documentosAjuste/reporte/${report}`;
    const reply = await this.backEnd.get<ServiceReply<AdjustmentDocument[]>>(address, TRANSFER);
    return reply.respuesta;
  };

  /** Has the general conditions sent to the phone. `poliza` is "04", the number and the endorsement in one. */
  registerGeneralConditions = (request: {
    poliza: string;
    destino: string;
    telefono: string;
    copia: string;
  }) => this.backEnd.post<ServiceReply<string>>(vosmera`consulta-condiciones-genenerales`, request);

  getdownConditions = (policy: string, inciso: string, endoso: string) =>
    this.backEnd.get<ServiceReply<{ url?: string }>>(
      vosmera`consulta-condiciones-generales/poliza/${policy}/inciso/${inciso}/endoso/${endoso}`,
    );

  /** The phone's open report; eleven zeros when there is none. */
  getReportNum = (telefono: string) =>
    this.backEnd.get<ServiceReply<string>>(vosmera`consulta-reporte-tel/telefono/${telefono}`);

  /** The policy that covers a vehicle today. */
  getPolicyFromSerialNumber = (serialNumber: string) =>
    this.backEnd.get<ServiceReply<SerialNumberMatch[]>>(
      vosmera`consulta-serie/serie/${serialNumber}/fecha/${writeDate(new Date(), 'dd-MM-yyyy')}`,
    );

  getColorList = () => this.backEnd.get<{ id: string; color: string }[]>('assets/json/color2.json');

  getBrandList = () => this.backEnd.get<{ id: string; marca: string }[]>('assets/json/marca.json');
}
