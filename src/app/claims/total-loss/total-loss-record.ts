import { fields, flag, list, maybe, Read, text } from '../../core/common/shapes';

/** A file's `statusCrm`. The CRM has more codes; all of those belong to the payment. */
export const CrmStatus = {
  open: 'E0007',
  paid: 'E0009',
  documentsApproved: 'E0016',
  backOffice: 'E0019',
  documentsRejected: 'E0020',
  cancelled: 'E0032',
} as const;

/** The CRM's `tipoPersona`. */
export const TaxStatus = { individual: '03', business: '01', company: '02' } as const;

/** A document that the CRM asks for. Its other fields travel back to the CRM as they came. */
const ChecklistItem = fields({
  descripcion: text,
  /** "PROPIEDAD", "SOPORTE" or "TESORERIA"; `tipoDocumento` is its first letter. */
  tipoDocumentoDesc: text,
  tipoDocumento: text,
  /** The document's code, such as "GN19". */
  clave: text,
  /** The reviewers' note. */
  comentarios: text,
  /** "A" approved, "R" rejected; "C" on the app's copy that carries a new file. */
  status: text,
});
export type ChecklistItem = Read<typeof ChecklistItem> & {
  /** Only on the app's copies. `file` is a data URI. */
  contenidosEnviar?: { fileName: string; file: string }[];
};

/** The total-loss CRM's file of one report. */
export const TotalLossRecord = fields({
  reporte: text,
  /** The CRM's own key of the report. */
  reporteCompleto: text,
  siniestro: text,
  /** The report's year, in two digits. */
  ejercicio: text,
  poliza: text,
  inciso: text,
  fechaReporte: text,
  statusCrm: text,
  /** May be empty, or describe another status than `statusCrm`. */
  statusDescripcion: text,
  /** "RT" is a total theft. */
  tipoPT: text,
  motivoPt: text,
  isRobo: flag,
  isRoboLocalizado: flag,
  isPago: flag,
  /** The empty text until the insurer has the originals, then "YYYY-MM-DD HH:mm:ss". */
  fechaOriginales: maybe(text),
  /** "I" individual, "F" financed, "E" special account. */
  tipoPoliza: text,
  tipoPersona: text,
  /** The CRM knows who holds the bank account. */
  isTipoPersona: flag,
  nombreAsegurado: maybe(text),
  apPaterno: text,
  apMaterno: text,
  telefonoAsegurado: text,
  correoAsegurado: text,
  /** The insured's state. */
  poblacion: maybe(text),
  codigoAsegurado: text,
  nombrePropietario: text,
  marca: text,
  /** The model year. */
  modelo: text,
  serie: text,
  motor: text,
  placas: text,
  color: text,
  descripcionVehiculo: text,
  tipoUnidad: text,
  datosPago: maybe(
    fields({ formaPago: text, nomOficina: text, direccion: text, telefono: text, ubicacion: text }),
  ),
  checkList: list(ChecklistItem),
  comentarios: list(fields({ tipoNota: text, fechaUsuario: text, comentario: text })),
  documentosRefactura: list(fields({ tipo: text, url: text })),
  catPoblacion: list(fields({ poblacion: text })),
  catRegimen: list(fields({ idRegimen: text, nombreRegimen: text })),
  catBancos: list(fields({ nombreBanco: text, id: text })),
});
export type TotalLossRecord = Read<typeof TotalLossRecord>;
