import { inject, Injectable } from '@angular/core';
import { agents } from '../../core/backend/addresses';
import { ANY_CODE, BackEnd } from '../../core/backend/back-end';
import { fields, id, list, Read, text } from '../../core/common/shapes';

const Banner = fields({
  /** The address of a picture. */
  imagen: id,
  tituloPromocion: text,
});
export type Banner = Read<typeof Banner>;

/** The insurer's promotions. */
@Injectable({ providedIn: 'root' })
export class ComunicationService {
  private readonly backEnd = inject(BackEnd);

  getDataComunication = () => this.backEnd.get(agents`consultaBanner`, list(Banner), ANY_CODE);
}
