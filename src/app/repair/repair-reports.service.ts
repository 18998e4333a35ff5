import { inject, Injectable } from '@angular/core';
import { agents, vosmera } from '../core/backend/addresses';
import { ANY_CODE, BackEnd } from '../core/backend/back-end';
import { ifRefused } from '../core/backend/refusal';
import { anything, fields, flag, list, maybe, Read, text } from '../core/common/shapes';

/** The repair reply with the workshop reply laid over it. Dates are DD/MM/YYYY, amounts like "$ 1,000.00". */
export const RepairReply = fields({
  reporte: text,
  poliza: text,
  siniestro: text,
  /** A key of `SCENARIOS`. */
  escenario: text,
  /** "T" a workshop, "A" a dealer's agency. */
  tallerAgencia: text,
  /** "1" while the car is in transit, "0" when it is not. */
  unidadTransito: text,
  nombre: text,
  direccion: text,
  address: text,
  telefono: text,
  proveedor: text,
  nombreSupervisor: text,
  telefonoSupervisor: text,
  correoSupervisor: text,
  montoDeducible: text,
  montoDemerito: text,
  montoDanios: text,
  pagaDeducible: flag,
  pagaDemerito: flag,
  deduciblePagado: flag,
  demeritoPagado: flag,
  fechaIngreso: text,
  /** For these two, only the empty text means that there is none. */
  fechaAdjudicacion: maybe(text),
  fechaPromesa: maybe(text),
  fechaAdjudicacionMas72hrs: text,
  fechaPromesaMasPeriodo: text,
  /** "25102022 - 02112022" */
  semanaEstimada: text,
  nuevaFechaPromesa: text,
  fechaRecepcionMas15dias: text,
  banderaHoras: text,
  nombrePersona: text,
  documentos: maybe(list(anything)),
});

/** What every repair screen reads. */
export interface RepairRecord extends Read<typeof RepairReply> {
  /** The user has to confirm the day on which the car entered the workshop. */
  needsEntryDate: boolean;
  /** That day as it was sent to the insurer, or empty. */
  entryDate: string;
  insuredName: string;
}

/** Read by `RepairReply` only after the merge: a field that is absent must not hide the other reply's. */
const Unmerged = fields({});

@Injectable({ providedIn: 'root' })
export class RepairReportsService {
  private readonly backEnd = inject(BackEnd);

  postConsultDate = (report: string) =>
    this.backEnd.post(
      agents`consultaGrua/reporte/${report}`,
      {},
      fields({ pedirFecha: flag, fecha: text }),
      ANY_CODE,
    );

  postRepairEntryReports = (
    report: string,
    body: { fechaIngreso: string; nombre: string; telefono: string },
  ) => this.backEnd.post(agents`consulta-reparacion/reporte/${report}`, body, Unmerged, ANY_CODE);

  /** Null while the claim has no workshop. */
  getInfoWorkshop = (report: string) =>
    this.backEnd
      .get(vosmera`get-taller/reporte/${report}`, maybe(Unmerged), ANY_CODE)
      .catch(ifRefused(() => null));
}
