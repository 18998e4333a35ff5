import { checklist, type Document, es, note, steps } from '../document-layout.ts';

const docs = es.TAB2.DOC_LIST;

const requirements = [
  checklist('Del propietario', [
    [docs.OFFICIAL_ID, docs.OFFICIAL_ID_OWNER],
    [docs.ADDRESS_PROOF, docs.ADDRESS_PROOF_SHORT],
    ['Constancia de situación fiscal', 'Con el RFC y el régimen fiscal del propietario'],
    [docs.ACCOUNT_HEADER, docs.ACCOUNT_HEADER_TRANSFER],
  ]),
  checklist('Del vehículo', [
    ['Factura original', 'Con las facturas consecutivas, si tuvo otros dueños'],
    'Comprobantes de tenencias y refrendos',
    'Baja de placas',
    'Llaves, si cuentas con ellas',
  ]),
  checklist('Solo para persona moral', [
    docs.ARTICLES_OF_INCORPORATION,
    docs.NOTARIAL_POWER,
    docs.INVOICE_BREVANTA_COMPANY,
  ]),
  checklist('Solo en caso de robo total', [
    'Carpeta de investigación del Ministerio Público',
    'Acreditación de propiedad ante el Ministerio Público',
    'Oficio de liberación, si el vehículo fue recuperado',
  ]),
];

export default [
  {
    file: 'RequisitosTramite.pdf',
    title: 'Requisitos para tu trámite de pago',
    intro: 'Lo que necesitas para recibir tu indemnización por pérdida total o por robo total.',
    blocks: [
      steps('Cómo es el trámite', [
        [
          'Reúne tus documentos',
          'En caso de robo total, podrás iniciar 15 días después del incidente.',
        ],
        [
          'Envíalos desde Zintra',
          es.CHECK_DIGITAL.DOCUMENTS_FOR_PAYMENT_DESC.replace('los siguientes', 'tus'),
        ],
        ['Espera la revisión digital', es.CHECK_DIGITAL.DOCUMENTS_IN_REVIEW_DESC_1],
        ['Entrega los originales en tu oficina Brevanta', es.FORM_CHECK_DIGITAL.SIGNATURE_REQUIRED],
        ['Recibe tu pago', es.ORIGINALS_RECEIVED.MESSAGE],
      ]),
      ...requirements,
      note(
        'Según tu caso podemos pedirte otros documentos. En Zintra verás la lista de tu trámite.',
      ),
    ],
  },
  {
    file: 'Checklist_2022.pdf',
    json: 'base64-checklist.json',
    title: 'Lista de documentos',
    intro: 'Pérdida total y robo total. Marca cada documento cuando lo tengas.',
    blocks: requirements,
  },
] satisfies Document[];
