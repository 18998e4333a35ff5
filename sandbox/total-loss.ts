import type { Customer } from './customers.ts';
import { checklist, newFile, note, originalsToday, type TotalLossFile } from './ptcrm.ts';

type Changes = () => Partial<TotalLossFile>;

const withComments: Changes = () => ({
  statusCrm: 'E0020',
  checkList: checklist('GN79', 'GN19', 'GN58', 'TA36', 'PT05').map((item) => {
    const comentarios = {
      GN58: 'El comprobante tiene más de tres meses. Envía uno reciente.',
      PT05: 'Descarga el formato de refacturación, fírmalo y envíalo.',
    }[item.clave];
    return { ...item, status: comentarios ? 'R' : 'A', comentarios: comentarios ?? '' };
  }),
  documentosRefactura: ['Formato de refacturación', 'Instructivo'].map((tipo) => ({
    tipo,
    url: '/sandbox/condiciones.pdf',
  })),
  comentarios: [
    note('NOTAS PARA BACK', 'Envío los documentos que me pidieron.'),
    note('NOTAS PARA BROKER', 'Revisamos tus documentos.\nHay dos con comentarios.'),
    note('NOTAS EJECUTIVO BACK', 'En cuanto los corrijas seguimos con tu pago.'),
  ],
});

const paid = (datosPago: TotalLossFile['datosPago']) => () => ({
  statusCrm: 'E0009',
  isPago: true,
  fechaOriginales: originalsToday(),
  datosPago,
});

/** Who, and what differs from an open file; without that the CRM has no file. */
const files: [who: string, changes?: Changes][] = [
  ['a total loss that goes from the welcome to the payment; one document is rejected', () => ({})],
  ['a total loss of a financed car', () => ({ tipoPoliza: 'F' })],
  ['a total loss of a special account', () => ({ tipoPoliza: 'E' })],
  ['a total loss, the documents in review', () => ({ statusCrm: 'E0019' })],
  ['a total loss, documents rejected and one to rebill', withComments],
  ['the same, of a special account', () => ({ ...withComments(), tipoPoliza: 'E' })],
  ['the same, of a financed car', () => ({ ...withComments(), tipoPoliza: 'F' })],
  ['a total loss, the originals to be handed in', () => ({ statusCrm: 'E0016' })],
  [
    'a financed total loss, the documents approved',
    () => ({ statusCrm: 'E0016', statusDescripcion: '', tipoPoliza: 'F' }),
  ],
  [
    'a total loss, the payment in process',
    () => ({ statusCrm: 'E0018', fechaOriginales: originalsToday() }),
  ],
  ['a total loss, paid by transfer', paid({ formaPago: 'PAGO TRANSFERENCIA' })],
  [
    'a total loss, paid by cheque',
    paid({
      formaPago: 'PAGO CHEQUE HOY',
      nomOficina: 'ROMA NORTE',
      direccion: 'AV. ALVARO OBREGON 120, ROMA NORTE, CIUDAD DE MEXICO',
      telefono: '5555550140',
      ubicacion: '19.4178,-99.1604',
    }),
  ],
  ['a total loss whose file was cancelled', () => ({ statusCrm: 'E0032' })],
  ['a total loss that has no file yet'],
];

/** The rows of the customers' table. */
export const totalLossCustomers = [
  ...files.map(([who, changes], n) => ({
    phone: String(5570000000 + n),
    who,
    has(c: Customer) {
      c.policy();
      const claim = c.claim('collision', 'total loss');
      c.files = [newFile(c, claim, changes?.() ?? { statusCrm: '' })];
    },
  })),
  {
    phone: '5570000020',
    who: 'a total theft that goes from its start to the payment',
    has(c: Customer) {
      c.policy();
      c.claim('theft', 'car lost');
    },
  },
];
