import { inject, Injectable, signal } from '@angular/core';
import {
  anything,
  convert,
  fields,
  id,
  list,
  numeric,
  Read,
  text,
  tryRead,
} from '../common/shapes';
import { decimalText } from '../maps/coordinates';
import type { Point } from '../maps/maps';
import { onPersonChange } from '../stores/session';
import { vosmera } from './addresses';
import { ANY_CODE, BackEnd } from './back-end';
import { ifRefused } from './refusal';

const StateEntry = fields({
  /** The official number, 1 to 32. */
  clave: numeric,
  /** The state's key in the catalogue of glass shops. */
  claveCristalera: numeric,
  /** In capitals, without accents: what the back ends want. */
  nombre: id,
  /** In capitals, with accents: what the geocoder answers. */
  nombreGoogle: id,
});
type StateEntry = Read<typeof StateEntry>;

const OfficeLocationModel = fields({
  nombre: text,
  direccion: text,
  horario: text,
  telefono: text,
  latitud: text,
  longitud: text,
  /** The office attends claims as well as commercial business. */
  atencionSiniestro: convert(anything, (value) => value === true),
});
export type OfficeLocationModel = Read<typeof OfficeLocationModel>;

/** What the office's own page shows. */
export type ShownOffice = Omit<OfficeLocationModel, 'atencionSiniestro'>;

const Offices = convert(anything, (rows) => tryRead(list(OfficeLocationModel), rows) ?? []);

/** The insurer's directory of offices, the states of Mexico, and the office that the user has chosen. */
@Injectable({ providedIn: 'root' })
export class OfficesService {
  private readonly backEnd = inject(BackEnd);
  private readonly chosen = signal<ShownOffice | undefined>(undefined);

  readonly $getOfficeData = this.chosen.asReadonly();

  constructor() {
    onPersonChange(() => this.chosen.set(undefined));
  }

  /** Hands an office to `/buscar-oficina-detalle`. */
  bindObjectOffice = (office: ShownOffice) => this.chosen.set(office);

  getStatesList = () => this.backEnd.dataFile('states', StateEntry);

  postNearbyOffices = ({ lat, lng }: Point) =>
    this.search({ latitud: decimalText(lat), longitud: decimalText(lng) });

  /** `estado` is a state's `nombre`. */
  getOfficesByState = (estado: string) => this.search({ estado });

  getOfficesByName = (nombreOficina: string) => this.search({ nombreOficina });

  private search(body: Record<string, string>) {
    return this.backEnd
      .post(vosmera`get-oficinas-directorio/`, body, Offices, ANY_CODE)
      .catch(ifRefused(() => []));
  }
}
