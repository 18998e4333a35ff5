import { inject, Injectable } from '@angular/core';
import { crm } from '../core/backend/addresses';
import { BackEnd, BARE } from '../core/backend/back-end';
import { Refusal } from '../core/backend/refusal';
import { fields, list, maybe, text } from '../core/common/shapes';
import { LegalStatusRow, readSituation } from './legal-situation';

const LegalStatusReply = fields({
  message: text,
  d: maybe(fields({ results: list(LegalStatusRow) })),
});

/** The legal case of a claim, as the total-loss office keeps it. */
@Injectable({ providedIn: 'root' })
export class JuridicoService {
  private readonly backEnd = inject(BackEnd);

  async getConsultaPenal(reporte: string) {
    const { message, d } = await this.backEnd.get(
      crm`consultapenal?reporte=${reporte}`,
      LegalStatusReply,
      BARE,
    );
    if (message !== 'Consulta Exitosa') throw new Refusal('', message);
    return readSituation(d?.results ?? []);
  }
}
