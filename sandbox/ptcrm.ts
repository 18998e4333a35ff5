import states from '../src/assets/json/states.json' with { type: 'json' };
import type { Claim } from './claims.ts';
import type { Customer } from './customers.ts';
import { chance, day } from './invented.ts';
import type { Operations } from './replies.ts';

const statuses: Record<string, string> = {
  E0007: 'Abierto',
  E0009: 'Pagado',
  E0016: 'Documentos Digitales Aprobados',
  E0018: 'Acción Ejecutivo',
  E0019: 'Acción Back',
  E0020: 'Revisión con Pendientes',
  E0021: 'Pendiente',
  E0025: 'Procesado',
  E0029: 'Rechazo Tramite',
  E0031: 'Procesado',
  E0032: 'Cancelado',
};

const documents = [
  ['Factura original endosada', 'P', 'PROPIEDAD', 'GN79'],
  ['Identificación oficial vigente', 'S', 'SOPORTE', 'GN19'],
  ['Comprobante de domicilio', 'S', 'SOPORTE', 'GN58'],
  ['Carátula del estado de cuenta', 'T', 'TESORERIA', 'TA36'],
];

/** The total-loss file of a claim, open, but for the fields given. */
export function newFile(
  { person, phone, policies }: Customer,
  claim: Claim,
  changes: { statusCrm?: string } = {},
) {
  const policy = policies.find(({ poliza }) => poliza === claim.poliza);
  const statusCrm = changes.statusCrm ?? 'E0007';
  return {
    reporte: claim.reporte,
    reporteCompleto: `0${claim.reporte}01`,
    siniestro: `${claim.reporte.slice(0, 4)}${1_000_000 + chance(claim.reporte, 9_000_000)}`,
    ejercicio: claim.reporte.slice(2, 4),
    poliza: claim.poliza.padStart(10, '0'),
    inciso: claim.inciso.padStart(4, '0'),
    fechaReporte: day().split('/').reverse().join('-'),
    statusCrm,
    statusDescripcion: statuses[statusCrm],
    tipoPT: claim.robo ? 'RT' : 'PT',
    motivoPt: claim.robo ? 'Robo Total' : 'Daños Materiales',
    isRobo: claim.robo,
    isRoboLocalizado: false,
    isPago: false,
    fechaOriginales: '',
    tipoPoliza: 'I',
    tipoPersona: '03',
    isTipoPersona: false,
    nombreAsegurado: person.nombre,
    apPaterno: person.paterno,
    apMaterno: person.materno,
    telefonoAsegurado: phone,
    correoAsegurado: '',
    poblacion: 'CIUDAD DE MEXICO',
    codigoAsegurado: `00${phone.slice(-8)}`,
    nombrePropietario: '',
    marca: policy?.marca ?? '',
    modelo: policy?.modelo ?? '',
    serie: policy?.vin ?? '',
    motor: `MR16${phone.slice(-6)}`,
    placas: policy?.placa ?? '',
    color: policy?.color ?? '',
    descripcionVehiculo: policy?.descripcionAuto ?? '',
    tipoUnidad: '001',
    bajaPlacaDeslinde: true,
    isGenerarCartaConsentimiento: true,
    checkList: documents.map(([descripcion, tipoDocumento, tipoDocumentoDesc, clave], n) => ({
      descripcion,
      tipoDocumento,
      tipoDocumentoDesc,
      clave,
      contenidos: [],
      orden: String(n).padStart(3, '0'),
      comentarios: '',
      perfil: `${clave}AR`,
      status: '',
    })),
    comentarios: [],
    catPoblacion: states.map(({ nombre }) => ({ poblacion: nombre })),
    catRegimen: [
      { idRegimen: '1', nombreRegimen: 'SUELDOS Y SALARIOS' },
      { idRegimen: '2', nombreRegimen: 'OTROS' },
    ],
    catBancos: ['BANCO DEL VALLE', 'BANCO ALAMEDA', 'CAJA REAL'].map((nombreBanco, n) => ({
      nombreBanco,
      id: String(n * 9 + 1),
    })),
    ...changes,
  };
}

export type TotalLossFile = ReturnType<typeof newFile>;

/** The total-loss office answers in a form of its own. */
export const ptcrm: Operations = {
  'GET crmapi/consultareporte': ({ ids, customer }) => {
    // A file is found by its number and its year.
    const fits = ({ reporte }: { reporte: string }) =>
      reporte === ids.reporte && reporte.slice(2, 4) === ids.ejercicio;
    const claim = customer.claims.find(fits);
    const file = customer.files.find(fits) ?? (claim?.pt ? newFile(customer, claim) : undefined);
    return { status: 1, message: file ? 'Consulta Exitosa' : 'Sin expediente', dataCRM: file };
  },
};
