import {
  checklist,
  type Document,
  es,
  type Item,
  note,
  section,
  steps,
} from '../document-layout.ts';

const docs = es.TAB2.DOC_LIST;

const officialId: Item = [docs.OFFICIAL_ID, docs.OFFICIAL_ID_OWNER];
const addressProof: Item = [docs.ADDRESS_PROOF, docs.ADDRESS_PROOF_SHORT];
const policy: Item = ['Póliza vigente', 'Puedes descargarla en Zintra, en el detalle de tu póliza'];

const ofTheCar = checklist('Del vehículo', [
  ['Factura original', 'Con los endosos o las facturas consecutivas, si tuvo otros dueños'],
  ['Carta factura vigente', 'Solo si aún pagas un crédito, junto con la copia de la factura'],
  'Tarjeta de circulación',
  'Comprobantes de tenencias y refrendos',
  policy,
]);

const ofTheCompany: Item[] = [
  docs.ARTICLES_OF_INCORPORATION,
  [docs.NOTARIAL_POWER, 'A nombre de quien acude por la empresa'],
  [docs.OFFICIAL_ID, 'Del representante legal'],
];

const askYourLawyer = note(
  'Cada autoridad puede pedir otros documentos. Confirma esta lista con tu abogado antes de acudir: ' +
    'sus datos están en Zintra, en «Datos de mi equipo legal».',
);

const ownership = (whose: string, heading: string, items: Item[]) => ({
  title: `Acreditación de propiedad para personas ${whose}`,
  intro:
    'Con estos documentos demuestras ante la autoridad de quién es el vehículo. Son necesarios original y copia.',
  blocks: [checklist(heading, items), ofTheCar, askYourLawyer],
});

export default [
  {
    file: 'acreditacionPropiedadPersonasFisicas.pdf',
    ...ownership('físicas', 'Del propietario', [
      officialId,
      addressProof,
      ['Licencia de conducir', 'De quien conducía el vehículo'],
    ]),
  },
  {
    file: 'acreditacionPropiedadPersonasMorales.pdf',
    ...ownership('morales', 'De la empresa', [
      ...ofTheCompany,
      'Constancia de situación fiscal',
      addressProof,
    ]),
  },
  {
    file: 'requisitosParaLiberarUnidadesTerminosLeyCopy.pdf',
    title: 'Requisitos para liberar tu vehículo',
    intro: 'Por qué la autoridad lo conserva por ahora, y qué falta para que te lo entregue.',
    blocks: [
      section(
        'Qué son las periciales',
        'Antes de entregar un vehículo, peritos de la autoridad lo revisan para conocer sus daños, confirmar sus datos y aclarar cómo ocurrió el accidente.',
        'El tiempo depende de la entidad en que te encuentres. Tu abogado te dará los tiempos aproximados.',
      ),
      steps('Qué sigue', [
        ['Reúne tus documentos', 'En Zintra encuentras la lista para acreditar la propiedad.'],
        ['Preséntalos con tu abogado', 'Acudirán juntos ante la autoridad que lleva tu caso.'],
        ['Espera las periciales', 'Tu abogado te contactará una vez que estén realizadas.'],
        ['Recibe el oficio de liberación', 'Con él inicias el trámite para recoger tu vehículo.'],
      ]),
      note(
        'Esta hoja es una orientación y no reproduce el texto de la ley. Pide a tu abogado el artículo vigente y que te explique cómo se aplica a tu caso.',
      ),
    ],
  },
  {
    file: 'LiberacionUnidadFisicas.pdf',
    title: 'Tu oficio de liberación',
    intro:
      'Con el oficio, la autoridad ordena que te entreguen tu vehículo. Esta hoja te ayuda a revisarlo y no lo sustituye.',
    blocks: [
      checklist('Al recibirlo, revisa', [
        ['El nombre del propietario', 'Tal como aparece en su identificación'],
        ['Los datos del vehículo', 'Marca, modelo, placas y número de serie'],
        'El depósito al que va dirigido',
        'La fecha, el sello y la firma de la autoridad',
      ]),
      steps('Qué hacer con él', [
        ['Saca copias', 'El depósito puede quedarse con el original.'],
        ['Realiza el trámite administrativo', 'Descarga las instrucciones en Zintra.'],
        ['Coordina el traslado', 'Asistencia Vial Brevanta puede enviarte una grúa.'],
      ]),
      note('Si un dato está mal escrito, avisa a tu abogado antes de ir al depósito.'),
    ],
  },
  {
    file: 'LiberacionUnidadMorales.pdf',
    title: 'Trámite administrativo y querella',
    intro:
      'Los documentos son los mismos para recoger tu vehículo y para presentar una querella. Lleva original y copia.',
    blocks: [
      checklist('Documentos', [
        officialId,
        addressProof,
        'Factura y tarjeta de circulación',
        ['Solo para persona moral', 'Acta constitutiva y poder notarial del representante'],
      ]),
      steps('Para recoger tu vehículo', [
        ['Acude a Tránsito o a la Guardia Nacional', 'Lleva también el oficio de liberación.'],
        [
          'Cubre las infracciones, si las hay',
          'Guarda los comprobantes y pide la orden de salida.',
        ],
        ['Preséntate en el depósito', 'Compara tu vehículo con el inventario antes de firmar.'],
      ]),
      steps('Para presentar la querella', [
        [
          'Acuerda una cita con tu abogado',
          'Ten a la mano tu número de reporte y las fotos de los daños.',
        ],
        [
          'Acudan juntos al Ministerio Público',
          'Lee tu declaración antes de firmarla y pide una copia.',
        ],
      ]),
      askYourLawyer,
    ],
  },
  {
    file: 'ZUVA.pdf',
    title: 'Requisitos para el ZUVA',
    intro:
      'El ZUVA es la condonación de tu deducible, un beneficio de las condiciones generales de tu póliza.',
    blocks: [
      checklist('Documentos', [
        officialId,
        policy,
        [
          'Copia de la querella',
          'Presentada contra el presunto responsable, con el sello de la autoridad',
        ],
        ['Acreditación de propiedad', 'Hecha ante la misma autoridad'],
        ['Parte del accidente o dictamen pericial', 'Donde conste la responsabilidad del tercero'],
      ]),
      steps('Cómo solicitarlo', [
        ['Presenta la querella', 'Tu abogado de Brevanta te acompaña.'],
        ['Entrega los documentos a tu abogado', 'Indica tu número de reporte.'],
        ['Espera la respuesta', 'Tu equipo legal te dirá si procede la condonación.'],
      ]),
      note('Las condiciones generales de tu póliza determinan cuándo aplica este beneficio.'),
    ],
  },
] satisfies Document[];
