import { inject, Injectable } from '@angular/core';
import { agents, BackEnd, ServiceReply, TRANSFER, vosmera } from '../../core/backend/back-end';
import { PolizaService } from '../../core/backend/poliza.service';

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

  getHistorico = (phone: string) =>
    this.backEnd.get<ServiceReply<{ numeroReporte: string; poliza: string; causa: string }[]>>(
      agents`consulta-reportes-historico/${phone}`,
    );

  /** The claim's report, a PDF as Base64 text; "1" when there is one. */
  getInformeSiniestro = (report: string) =>
    this.backEnd.get<ServiceReply<string>>(vosmera`get-pdf-siniestro/reporte/${report}`, TRANSFER);

  getAdjustDocuments = inject(PolizaService).getUrlAdjustDocument;

  secondAttention = (request: SecondAttentionRequest) =>
    this.backEnd.post(agents`segundaAtencion`, request);

  getType = () => this.backEnd.get<{ id: string; type: string }[]>('assets/json/type.json');
}
