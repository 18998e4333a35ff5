import { Address } from '../core/common/navigation';

/** What the phone knows of one claim's progress, kept under `repActivo-<report>`. Read and change it with `ReporteService`. */
export interface ActiveReportRecord {
  numReport?: string;
  poliza?: string;
  inciso?: string;
  nameCond?: string;
  fechaLevantamientoReporte?: string | null;
  /** What the report's own form wrote ("colision", "grua") or the server's cause with its leading blank (" COLISION"). */
  tipoReporte?: string;
  tituloSeguir?: string;
  tituloMapa?: string;
  /** The step of the claim's flow; null while an appointment is awaited. */
  paso?: number | null;
  pantalla?: string;
  /** The route that resumes the claim, with its leading "/". */
  urlPage?: Address | '';
  /** "1" express, "2" traditional adjustment, "3" glass, "4" theft. */
  expressColition?: string;
  express?: boolean;
  escenario?: number | string;
  escenarioRobo?: string | null;
  cita?: boolean;
  fechaTerminoAjuste?: string | null;
  /** The status line of the claim's card. */
  mensaje?: string;
  mensajeNotificacion?: string;
  claveAjustador?: string | null;
  nombreAjustador?: string | null;
  placas?: string;
  tiempoEstimadoArribo?: string;
  fechaAsignacion?: string;
  fechaArribo?: string;
  /** The code of the last push message that moved the claim. */
  idNotificacion?: string;
  monitor?: string;
  wunt?: boolean;
  tipoMapa?: string;
  esAjustador?: boolean | '';
  latAjustador?: string;
  lngAjustador?: string;
  latitud?: string | number;
  longitud?: string | number;
  changeLocation?: string;
  cristales?: string[];
  wind?: string;
  segundaAtencionEnviada?: boolean;
  /** What the total-loss procedure said last; see `setTotalLossText`. */
  textoPT?: string;
  /** The total-loss procedure's steps while another claim's are in local storage. */
  progreso?: Record<string, string | null>;
  // What the open-claims service said last.
  codigo?: string | number;
  causa?: string;
  asignado?: string | null;
  fechaReporte?: string | null;
  seguir?: boolean | null;
  telefono?: string | null;
  tipo?: string | null;
}
