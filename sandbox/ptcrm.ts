import * as v from 'valibot';
import states from '../src/assets/json/states.json' with { type: 'json' };
import type { Claim } from './claims.ts';
import { now } from './clock.ts';
import { type Customer, push } from './customers.ts';
import { chance, day, isoDay, time } from './invented.ts';
import { pdf } from './pdf.ts';
import { type Ask, checked, filled, type Operations, pick, texts } from './replies.ts';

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

const documents: Record<string, [name: string, kind: string]> = {
  GN79: ['Factura original endosada', 'PROPIEDAD'],
  GN19: ['Identificación oficial vigente', 'SOPORTE'],
  GN58: ['Comprobante de domicilio', 'SOPORTE'],
  TA36: ['Carátula del estado de cuenta', 'TESORERIA'],
  LE21: ['Carpeta de investigación certificada', 'PROPIEDAD'],
  PT05: ['Refacturación a Brevanta', 'PROPIEDAD'],
};

export const checklist = (...codes: string[]) =>
  codes.map((clave, n) => ({
    descripcion: documents[clave][0],
    tipoDocumentoDesc: documents[clave][1],
    tipoDocumento: documents[clave][1][0],
    clave,
    contenidos: [] as { ddocname: string; url: string }[],
    orden: String(n).padStart(3, '0'),
    comentarios: '',
    perfil: `${clave}AR`,
    status: '',
  }));

export const originalsToday = () => `${isoDay()} ${time()}`;

export const note = (tipoNota: string, comentario: string) => ({
  tipoNota,
  fechaUsuario: `${day().replaceAll('/', '.')}${' '.repeat(10)}${time()}${' '.repeat(12)}SANDBOX`,
  comentario,
});

/** The total-loss file of a claim, open, but for the fields given. Without a status it does not exist yet. */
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
    fechaReporte: isoDay(),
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
    checkList: checklist('GN79', 'GN19', 'GN58', 'TA36', ...(claim.robo ? ['LE21'] : [])),
    comentarios: [] as ReturnType<typeof note>[],
    documentosRefactura: undefined as { tipo: string; url: string }[] | undefined,
    datosPago: undefined as Record<string, string> | undefined,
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

/** A report's file, opened when it is first asked for. */
function fileOf(customer: Customer, reporte: string, ejercicio: string) {
  const fits = (one: { reporte: string }) =>
    one.reporte === reporte && reporte.slice(2, 4) === ejercicio;
  const claim = customer.claims.find(fits);
  if (claim?.pt && !customer.files.some(fits)) customer.files.push(newFile(customer, claim));
  return customer.files.find((file) => fits(file) && file.statusCrm);
}

const setStatus = (file: TotalLossFile, statusCrm: string, more?: Partial<TotalLossFile>) =>
  Object.assign(file, { statusCrm, statusDescripcion: statuses[statusCrm] }, more);

/** What the office does next, so many seconds after the step before, and the message that tells of it. */
type Step = [seconds: number, code: string, change?: (file: TotalLossFile) => unknown];

const verdict = (file: TotalLossFile, rejected: string[]) =>
  file.checkList.map((item) =>
    rejected.includes(item.clave)
      ? { ...item, status: 'R', comentarios: 'No se alcanza a leer. Envíalo completo y con luz.' }
      : { ...item, status: 'A', comentarios: '' },
  );

const rejection = (rejected: string[]): Step[] => [
  [
    20,
    'REVPEND',
    (file) => {
      file.comentarios.push(note('NOTAS PARA BROKER', 'Hay documentos con comentarios.'));
      setStatus(file, 'E0020', { checkList: verdict(file, rejected) });
    },
  ],
];

const approval: Step[] = [
  [20, 'DOCAPROB', (file) => setStatus(file, 'E0016', { checkList: verdict(file, []) })],
  [60, 'ABACKORIG', (file) => setStatus(file, 'E0018', { fechaOriginales: originalsToday() })],
  [
    60,
    'PAGOTRANS',
    (file) =>
      setStatus(file, 'E0009', { isPago: true, datosPago: { formaPago: 'PAGO TRANSFERENCIA' } }),
  ],
];

const plans = new WeakMap<TotalLossFile, { since: number; steps: Step[] }>();

/** Takes the steps that are due in the files whose documents were sent. */
export function moveFiles(customer: Customer) {
  for (const file of customer.files) {
    const plan = plans.get(file);
    while (plan?.steps.length && plan.since + plan.steps[0][0] * 1000 <= now(customer)) {
      const [seconds, code, change] = plan.steps.shift()!;
      plan.since += seconds * 1000;
      change?.(file);
      push(customer, code, { reporte: file.reporte });
    }
  }
}

const accepted = (more?: object) => ({ status: 1, message: 'Operación Exitosa', ...more });
const rejected = (message: string) => ({ status: 2, message });

/** An operation on the file that the body names. The CRM refuses in a form of its own. */
const onFile =
  (shape: v.ObjectEntries, run: (file: TotalLossFile, ask: Ask) => object) => (ask: Ask) => {
    const keys = texts('reporteCompleto siniestro ejercicio');
    const reply = checked(v.object({ ...keys, ...shape }), () => {
      const { reporte = ask.body.reporteCompleto.slice(1, 12), ejercicio } = ask.ids;
      const file = fileOf(ask.customer, reporte, ejercicio);
      const isThisOne = file && file.reporteCompleto === ask.body.reporteCompleto;
      return isThisOne ? run(file, ask) : rejected('Sin expediente');
    })(ask) as { mensaje?: string };
    return reply.mensaje ? rejected(reply.mensaje) : reply;
  };

const LABELS: Record<string, string> = {
  nombreAsegurado: 'Asegurado',
  nombrePropietario: 'Propietario',
  titular: 'Titular',
  nombreApoderado: 'Representante legal',
  rfc: 'RFC',
  curp: 'CURP',
  calle: 'Calle',
  exterior: 'Número exterior',
  interior: 'Número interior',
  colonia: 'Colonia',
  municipio: 'Alcaldía',
  poblacion: 'Población',
  cp: 'Código postal',
  nombreBanco: 'Banco',
  cuentaBanco: 'Cuenta',
  clabeInterbancaria: 'CLABE',
  poliza: 'Póliza',
  siniestro: 'Siniestro',
  marca: 'Marca',
  modelo: 'Modelo',
  serie: 'Serie',
  motor: 'Motor',
  placas: 'Placas',
};

/** A letter to sign, with the data that were sent. */
function letter(title: string, body: Record<string, string>, field = 'file') {
  const data = Object.entries(LABELS)
    .filter(([name]) => body[name]?.trim())
    .map(([name, label]) => `${label}: ${body[name].trim()}`);
  const content = pdf(title, `Muestra sin validez, ${day()}`, '', ...data, '', 'Firma: __________');
  const fileName = `${title.replaceAll(' ', '_')}.pdf`;
  return accepted({ documento: { [field]: content.toString('base64'), fileName } });
}

const VEHICLE =
  'poliza fechaReporte placas tipoUnidad tipoPersona correoAsegurado marca modelo serie descripcionVehiculo motor color statusCrm motivoPt';
const OWNER =
  'placas tipoPersona nombreAsegurado apPaterno apMaterno correoAsegurado poblacion telefonoAsegurado';
const plateLetters = new WeakMap<TotalLossFile, number>();

/** The total-loss office answers in a form of its own. */
export const ptcrm: Operations = {
  'GET crmapi/consultareporte': ({ ids, customer, origin }) => {
    const file = fileOf(customer, ids.reporte, ids.ejercicio);
    if (!file) return { status: 1, message: 'Sin expediente' };
    const documentosRefactura = file.documentosRefactura?.map(({ tipo, url }) => ({
      tipo,
      url: new URL(url, origin).href,
    }));
    return { status: 1, message: 'Consulta Exitosa', dataCRM: { ...file, documentosRefactura } };
  },

  'POST crmapi/registro/datospt': onFile(
    texts(`${OWNER} tipoUnidad statusCrm`),
    (file, { body }) => {
      if (!/^\S+@\S+\.\S+$/.test(body.correoAsegurado))
        return rejected('El correo electrónico no es válido');
      Object.assign(file, pick(body, OWNER));
      return accepted();
    },
  ),

  'POST crmapi/generar/formatoconsentimiento': onFile(
    {
      ...texts('placas poliza nombreAsegurado correoAsegurado statusCrm marca modelo serie motor'),
      ...texts('inscripcion pertenceRegimen otroRegimen vehiculoTipo vehiculoVersion'),
      ...texts('calle exterior interior colonia municipio poblacion cp'),
      curp: filled,
      rfc: filled,
      idRegimen: v.picklist(['1', '2']),
    },
    (_, { body }) => letter('Carta de consentimiento', body),
  ),

  'POST crmapi/generar/formatotransferecia': onFile(
    {
      ...texts('poliza tipoPT tipoPersona titular nombreApoderado nombreBanco email telefono'),
      rfc: filled,
      cuentaBanco: filled,
      sucursalBanco: filled,
      plazaBanco: filled,
      idbanco: v.pipe(v.string(), v.minLength(3)),
      clabeInterbancaria: v.pipe(v.string(), v.regex(/^\d{18}$/)),
    },
    (_, { body }) => letter('Pago por transferencia', body, 'archivo'),
  ),

  'POST crmapi/generar/cartabajaplacas': onFile(
    texts(`${VEHICLE} nombrePropietario`),
    (file, { body }) => {
      plateLetters.set(file, (plateLetters.get(file) ?? 0) + 1);
      return plateLetters.get(file)! > 3
        ? accepted({ message: 'Se ha excedido el limite permito de descargas' })
        : letter('Carta para baja de placas', body);
    },
  ),

  'POST crmapi/generar/formatodeslinde': onFile(
    texts(`${VEHICLE} nombreAsegurado`),
    (_, { body }) => letter('Carta de deslinde', body),
  ),

  'POST crmapi/registro/solicitudrevision': onFile(
    {
      ...texts('statusCrm codigoAsegurado comentarios'),
      checkList: v.array(v.object(texts('clave status'))),
    },
    (file, { body, customer }) => {
      const sent = (body.checkList as TotalLossFile['checkList'])
        .filter(({ status }) => status === 'C')
        .map(({ clave }) => clave);
      // The first review finds fault with the proof of address; later ones only with what was not sent again.
      const faulty =
        file.statusCrm === 'E0020'
          ? file.checkList.filter(({ clave, status }) => status === 'R' && !sent.includes(clave))
          : file.checkList.filter(({ clave }) => clave === 'GN58');
      const review = faulty.length ? rejection(faulty.map(({ clave }) => clave)) : approval;
      plans.set(file, { since: now(customer), steps: [[5, 'ACBACK'], ...review] });
      if (body.comentarios.trim()) file.comentarios.push(note('NOTAS PARA BACK', body.comentarios));
      return accepted({ dataCRM: setStatus(file, 'E0019') });
    },
  ),
};
