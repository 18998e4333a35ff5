import { Address, uncheckedAddress } from '../core/common/navigation';
import {
  anything,
  convert,
  fields,
  flag,
  id,
  list,
  maybe,
  numeric,
  oneOf,
  read,
  Read,
  text,
} from '../core/common/shapes';
import { storedKey } from '../core/stores/keys';
import { TOTAL_LOSS_KEYS } from './total-loss/total-loss-progress';
import { Scenario } from './codes';

/** What the phone knows of one claim's progress, kept under `repActivo-<report>`. Read and change it with `ReporteService`. */
const ActiveReportRecord = fields({
  numReport: maybe(text),
  poliza: maybe(text),
  inciso: maybe(text),
  nameCond: maybe(text),
  fechaLevantamientoReporte: maybe(text),
  /** What the report's own form wrote ("colision", "grua") or the server's cause with its leading blank (" COLISION"). */
  tipoReporte: maybe(text),
  tituloSeguir: maybe(text),
  tituloMapa: maybe(text),
  /** The step of the claim's flow; null while an appointment is awaited. */
  paso: maybe(numeric),
  pantalla: maybe(text),
  /** The route that resumes the claim, with its leading "/". */
  urlPage: maybe(convert(text, (path): Address | '' => uncheckedAddress(path))),
  /** "1" express, "2" traditional adjustment, "3" glass, "4" theft. */
  expressColition: maybe(text),
  express: maybe(flag),
  escenario: maybe(oneOf(...Object.values(Scenario))),
  escenarioRobo: maybe(text),
  cita: maybe(flag),
  fechaTerminoAjuste: maybe(text),
  /** The status line of the claim's card. */
  mensaje: maybe(text),
  mensajeNotificacion: maybe(text),
  claveAjustador: maybe(text),
  nombreAjustador: maybe(text),
  placas: maybe(text),
  /** The colour of the provider's vehicle. */
  vehiculoAjustador: maybe(text),
  tiempoEstimadoArribo: maybe(text),
  fechaAsignacion: maybe(text),
  fechaArribo: maybe(text),
  /** The code of the last push message that moved the claim. */
  idNotificacion: maybe(text),
  monitor: maybe(text),
  wunt: maybe(flag),
  tipoMapa: maybe(text),
  esAjustador: maybe(convert(anything, (value) => (value === '' ? '' : read(flag, value)))),
  latAjustador: maybe(text),
  lngAjustador: maybe(text),
  latitud: maybe(text),
  longitud: maybe(text),
  changeLocation: maybe(text),
  cristales: maybe(list(id)),
  wind: maybe(text),
  segundaAtencionEnviada: maybe(flag),
  /** The photos of a roadside request have not reached the insurer. */
  fotosPendientes: maybe(flag),
  /** What the total-loss procedure said last; see `setTotalLossText`. */
  textoPT: maybe(text),
  /** The total-loss procedure's steps while another claim's are in local storage. */
  progreso: maybe(fields(Object.fromEntries(TOTAL_LOSS_KEYS.map((key) => [key, maybe(text)])))),
  // What the open-claims service said last.
  codigo: maybe(text),
  causa: maybe(text),
  asignado: maybe(text),
  fechaReporte: maybe(text),
  seguir: maybe(flag),
  telefono: maybe(text),
  tipo: maybe(text),
});
export type ActiveReportRecord = Read<typeof ActiveReportRecord>;

export const recordKey = (report: string) => storedKey(`repActivo-${report}`, ActiveReportRecord);
