/**
 * What the agents API says of one open claim. It leaves fields out, sends null or false, and these differ: test them
 * with `holds`.
 */
export interface OpenClaimEntry {
  /** Eleven digits, the 3rd and 4th the year. */
  reporte: string;
  numReporte?: string | null;
  poliza: string;
  inciso: string;
  /** A code, a blank and the name: "27 COLISION". */
  causa: string;
  tipo?: string | null;
  ajuste?: boolean | null;
  ajusteExpress?: boolean | null;
  /** The name of the adjuster or provider. */
  asignado?: string | null;
  claveAjustador?: string | null;
  seguir?: boolean | null;
  cita?: boolean | null;
  citas?: { fechaCita: string; horaCita: string }[] | null;
  fechaReporte?: string | null;
  fechaTerminoAjuste?: string | null;
  telefono?: string | null;
  vehiculo?: string | null;
  reparacion?: boolean | null;
  statusReparacion?: string | null;
  juridico?: boolean | null;
  pt?: boolean | null;
  robo?: boolean | null;
  /** "0" partial theft, "1" not located, "2" handed to total loss, "3" located, "7" in transfer, else empty. */
  escenarioRobo?: string | null;
  claveTipoAV?: string | null;
  descripcionTipoAV?: string | null;
  mensaje?: string | null;
}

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
  urlPage?: string;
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
  mensajeAsistencia?: string;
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
  // What the open-claims service said last.
  codigo?: string | number;
  causa?: string;
  asignado?: string | null;
  fechaReporte?: string | null;
  seguir?: boolean | null;
  telefono?: string | null;
  tipo?: string | null;
}

/** One open claim as the home and the report list show it. `causa` has lost its code but not its blank: " COLISION". */
export interface ActiveReportCard extends Omit<OpenClaimEntry, 'reparacion'> {
  /** The reply's `codigo`. */
  codigo: string | number;
  /** The server's repair flag. */
  isReparacion?: boolean | null | '';
  /** 0 a repair without a stage yet, 1 a repair with one, 2 no repair card. */
  reparacion: 0 | 1 | 2;
  mensaje: string;
  mensajeReparacion: string;
  /** Roadside claims: what the provider's status means; see `roadside`. */
  escenario?: number | string;
  mensajeAsistencia?: string;
  terminoAV?: boolean | null;
  cancelado?: boolean | null;
}

/** "27 COLISION" gives " COLISION". */
export const causeName = (cause: string) => cause.slice(Math.max(cause.indexOf(' '), 0));
