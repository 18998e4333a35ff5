import { inject, Injectable } from '@angular/core';
import { writeDate } from '../common/dates';
import { anything, fields, flag, id, list, maybe, numeric, Read, text } from '../common/shapes';
import { agents, vosmera } from './addresses';
import { ANY_CODE, BackEnd, NUMBER_TOO, TRANSFER } from './back-end';
import { ifRefused } from './refusal';

/** A linked policy as the agents API lists it. */
const PolicyListRow = fields({
  poliza: id,
  inciso: text,
  alias: text,
  nombreConductor: text,
  apePatConductor: text,
  apeMatConductor: text,
  color: text,
  placa: text,
  numeroTelefono: text,
  vehiculo: text,
  ingresoCondicionesGenerales: flag,
});
type PolicyListRow = Read<typeof PolicyListRow>;

const Receipt = fields({
  endoso: text,
  /** "PAGADO", "PENDIENTE", "VENCIDO", "CANCELADO" or a text with one of them. */
  estado: text,
  /** DD/MM/YYYY or empty. */
  fechaVencimiento: text,
  importe: text,
});
export type Receipt = Read<typeof Receipt>;

const Coverage = fields({
  id: text,
  cobertura: text,
  descripcion: text,
  sumaAseg: text,
  deducible: text,
});
export type Coverage = Read<typeof Coverage>;

/** What the insurer knows of one policy, kept on the phone under `consultar-poliza-<poliza>`. */
export const PolicyDetail = fields({
  poliza: id,
  inciso: text,
  endoso: text,
  /** "33 CAN SOL": cancelled at the insured's request. */
  tipoEndoso: text,
  /** "REVISAR", "NO PROCEDE" or "PROCEDE". */
  estatus: text,
  estado: text,
  /** First and last day of validity, DD/MM/YYYY. */
  contratacion: text,
  vencimiento: text,
  /** The number of the policy that renews this one, or empty. */
  renuevaPor: text,
  claveAgente: text,
  recibos: list(Receipt),
  coberturas: list(Coverage),
  conCendrix: text,
  proveedorSatelital: text,
  descripcionAuto: text,
  nombreAsegurado: text,
  vin: text,
  placas: text,
  color: text,
});
export type PolicyDetail = Read<typeof PolicyDetail>;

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
const SerialNumberMatch = fields({
  poliza: id,
  inciso: text,
  vehiculo: fields({ conductor: text, marca: text, modelo: text, placas: text, vehiculo: text }),
});
export type SerialNumberMatch = Read<typeof SerialNumberMatch>;

export const Colour = fields({ id, color: text });
export const Brand = fields({ id, marca: text });

const AdjustmentDocument = fields({
  /** "KS08" admission order, "KSD1" declaration, "KS03" the tow truck's inventory, "KS07" medical pass. */
  claveDocumento: text,
  nombreDocumento: text,
  /** A PDF as Base64. */
  contenidoDocumento: text,
});
export type AdjustmentDocument = Read<typeof AdjustmentDocument>;

/** Every request about policies. Numbers go filled with zeros: `cerosPoliza`, `cerosInciso`. */
@Injectable({ providedIn: 'root' })
export class PolizaService {
  private readonly backEnd = inject(BackEnd);

  /** An empty list: the phone has no policy. */
  consultPolicyByPhone = (phone: string, uuid: string) =>
    this.backEnd.get(agents`polizas/telefono/${phone}/uuid/${uuid}`, list(PolicyListRow));

  getDetailPolicy = (policy: string, inciso: string) =>
    this.backEnd.get(
      agents`consulta-poliza/poliza/${policy}/inciso/${inciso}`,
      PolicyDetail,
      NUMBER_TOO,
    );

  /** No screen calls it: the receipts come with the detail. */
  getConsultRecivePolicy = async (policy: string, inciso: string) => {
    const { claveAgente, recibos, vencimiento } = await this.getDetailPolicy(policy, inciso);
    return { claveAgente, recibos, vencimiento };
  };

  /** How many vehicles a policy covers. */
  consultSubsectionPolicy = (policy: string) =>
    this.backEnd.get(
      agents`consulta-numero-incisos/poliza/${policy}`,
      fields({ incisos: maybe(numeric) }),
    );

  /** The policy itself, a PDF. */
  getdownPolicy = (policy: string, inciso: string) =>
    this.backEnd.download(agents`descrga-poliza/poliza/${policy}/inciso/${inciso}`);

  savePolicy = (policy: PolicyRegistry) =>
    this.backEnd.post(agents`registro/poliza`, policy, anything, NUMBER_TOO);

  savePolicyReportNum = (policy: ReportPolicyRegistry) =>
    this.backEnd.post(agents`registro/poliza`, policy, anything);

  deletePolicy = (policy: {
    inciso: string;
    numPoliza: number;
    poliza: string;
    telefono: string;
  }) => this.backEnd.post(agents`eliminar/poliza/telefono`, policy, anything);

  /** Reads the photo of a circulation card. What it found lies somewhere in the fields that pass through. */
  uploadData = (form: FormData) =>
    this.backEnd
      .post(agents`obtieneDatosImagen`, form, maybe(fields({ success: flag })), {
        ...ANY_CODE,
        ...TRANSFER,
      })
      .catch(ifRefused(() => null));

  /** A refusal means that the report has none. */
  getUrlAdjustDocument = (report: string) =>
    this.backEnd
      .get(agents`documentosAjuste/reporte/${report}`, list(AdjustmentDocument), {
        ...NUMBER_TOO,
        ...TRANSFER,
      })
      .catch(ifRefused(() => []));

  /** Has the general conditions sent to the phone. `poliza` is "04", the number and the endorsement in one. */
  registerGeneralConditions = (request: {
    poliza: string;
    destino: string;
    telefono: string;
    copia: string;
  }) => this.backEnd.post(vosmera`consulta-condiciones-genenerales`, request, maybe(text));

  /** An empty `url`: there is no such page. */
  getdownConditions = (policy: string, inciso: string, endoso: string) =>
    this.backEnd
      .get(
        vosmera`consulta-condiciones-generales/poliza/${policy}/inciso/${inciso}/endoso/${endoso}`,
        maybe(fields({ url: text })),
        ANY_CODE,
      )
      .catch(ifRefused(() => null));

  /** The phone's open report; eleven zeros when there is none. */
  getReportNum = (telefono: string) =>
    this.backEnd.get(vosmera`consulta-reporte-tel/telefono/${telefono}`, text);

  /** The policies that cover a vehicle today; a refusal means that none does. */
  getPolicyFromSerialNumber = (serialNumber: string) =>
    this.backEnd
      .get(
        vosmera`consulta-serie/serie/${serialNumber}/fecha/${writeDate(new Date(), 'dd-MM-yyyy')}`,
        list(SerialNumberMatch),
      )
      .catch(ifRefused(() => []));

  getColorList = () => this.backEnd.dataFile('color2', Colour);

  getBrandList = () => this.backEnd.dataFile('marca', Brand);
}
