import { inject, Injectable } from '@angular/core';
import { agents, vosmera } from '../../core/backend/addresses';
import { ANY_CODE, BackEnd, NUMBER_TOO, TRANSFER } from '../../core/backend/back-end';
import { PolizaService } from '../../core/backend/poliza.service';
import { ifRefused } from '../../core/backend/refusal';
import { anything, fields, id, list, text } from '../../core/common/shapes';

const PastClaim = fields({ numeroReporte: id, poliza: text, causa: text });

/** All texts. */
export interface SecondAttentionRequest {
  reporte: string;
  /** "001" to "005". */
  motivo: string;
  enAtencion: string;
  nombreAsegurado: string;
  telefonoContacto: string;
  latitud: string;
  longitud: string;
  observaciones: string;
}

/** Past claims, their papers, and the request to be attended once more. */
@Injectable({ providedIn: 'root' })
export class ReporteHistoricoService {
  private readonly backEnd = inject(BackEnd);

  /** No screen calls it: the history shows the open claims. */
  getHistorico = (phone: string) =>
    this.backEnd.get(agents`consulta-reportes-historico/${phone}`, list(PastClaim), ANY_CODE);

  /** The claim's report, a PDF as Base64 text; empty when there is none. */
  getInformeSiniestro = (report: string) =>
    this.backEnd
      .get(vosmera`get-pdf-siniestro/reporte/${report}`, text, { ...NUMBER_TOO, ...TRANSFER })
      .catch(ifRefused(() => ''));

  getAdjustDocuments = inject(PolizaService).getUrlAdjustDocument;

  secondAttention = (request: SecondAttentionRequest) =>
    this.backEnd.post(agents`segundaAtencion`, request, anything, NUMBER_TOO);

  getType = () => this.backEnd.dataFile('type', fields({ id, type: text }));
}
