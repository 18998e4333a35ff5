import { inject, Injectable } from '@angular/core';
import { agents } from '../core/backend/addresses';
import { ANY_CODE, BackEnd, BARE, NUMBER_TOO } from '../core/backend/back-end';
import { ifRefused, Refusal } from '../core/backend/refusal';
import {
  anything,
  convert,
  fields,
  flag,
  id,
  list,
  Read,
  text,
  tryRead,
} from '../core/common/shapes';
import { settings } from '../core/settings';
import { storedKey } from '../core/stores/keys';
import { GlassReportRequest, NoPolicyGlassReportRequest } from './glass-report';

const GlassShop = convert(
  fields({
    sucursal: text,
    calle: text,
    colonia: text,
    // The service sends the municipality under either name.
    municipio: text,
    Municipio: text,
    estado: text,
    cp: text,
    telefono1: text,
    telefono2: text,
    latitud: text,
    longitud: text,
    claveCristalera: id,
    claveSucursal: anything,
  }),
  ({ Municipio, ...shop }) => ({ ...shop, municipio: shop.municipio || Municipio }),
);
export type GlassShop = Read<typeof GlassShop>;

/** The shop that the insurer has assigned to a claim, as the user chose it. */
export const chosenShopKey = (report: string) => storedKey(`cristalera-${report}`, GlassShop);

const GlassShops = convert(anything, (rows) => tryRead(list(GlassShop), rows) ?? []);

/** A confirmation that is not a text is read as empty: the shop is assigned all the same. */
const Confirmation = convert(anything, (words) => tryRead(text, words) ?? '');

export interface GlassShopAssignment {
  claveCristalera: string;
  /** Sent back exactly as it came with the shop. */
  claveSucursal: unknown;
  reporte: string;
}

/** Every request about broken glass. */
@Injectable({ providedIn: 'root' })
export class CristalesService {
  private readonly backEnd = inject(BackEnd);

  postCristales = (request: GlassReportRequest) =>
    this.backEnd.post(
      agents`registraCristales`,
      request,
      fields({ reporte: id, ajusteExpress: flag }),
      NUMBER_TOO,
    );

  /** The chat service takes the reports without a policy. Its reply has the number beside the code. */
  postCristalesSinPoliza = async (request: NoPolicyGlassReportRequest) => {
    const reply = fields({ codigo: id, reporte: text, mensaje: text });
    const { codigo, reporte, mensaje } = await this.backEnd.post(
      settings.API_URL_CRISTALES,
      request,
      reply,
      BARE,
    );
    if (codigo !== '1' || !reporte) throw new Refusal(codigo, mensaje);
    return { reporte };
  };

  /** `state` is a state's `claveCristalera`. */
  getCristaleras = (state: number) =>
    this.backEnd
      .get(agents`cristaleras/estado/${state}`, GlassShops, ANY_CODE)
      .catch(ifRefused(() => []));

  /** Gives the insurer's confirmation, in words. */
  enviarCristalera = (assignment: GlassShopAssignment) =>
    this.backEnd.post(agents`asignaCristalera`, assignment, Confirmation);

  getTypeCar = () => this.backEnd.dataFile('typeCar', fields({ id, type: text }));
}
