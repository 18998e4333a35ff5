import type { KeyIn, TextKey } from '../core/common/language';
import { settings } from '../core/settings';

/** What the user has chosen, as the address carries it: a code and dictionary keys, never translated texts. */
export interface Choice {
  tramite?: string;
  /** Where the vehicle is. */
  seccion?: string;
  /** The region, or the service to refund. */
  titulo?: string;
  /** The type of person. */
  subtitulo?: string;
}

type Within<Key, Group extends string> = Key extends `${Group}.${infer Name}` ? Name : never;
type StepName = Within<KeyIn<'TAB2'>, 'PROCESS_STEPS'>;
type DocumentName = Within<KeyIn<'TAB2'>, 'DOC_LIST'>;
type Entry = [title: DocumentName, description?: DocumentName];

const steps = (...names: StepName[]) =>
  names.map((name) => `TAB2.PROCESS_STEPS.${name}` satisfies TextKey);

const STEPS = {
  workshopCdmx: steps(
    'DAMAGE_WORKSHOP_CDMX_1',
    'DAMAGE_WORKSHOP_CDMX_2',
    'DAMAGE_WORKSHOP_CDMX_3',
    'DAMAGE_WORKSHOP_CDMX_4',
  ),
  workshopOther: steps(
    'DAMAGE_WORKSHOP_OTHER_1',
    'DAMAGE_WORKSHOP_OTHER_2',
    'DAMAGE_WORKSHOP_OTHER_3',
    'DAMAGE_WORKSHOP_OTHER_4',
  ),
  outCdmx: steps(
    'DAMAGE_OUT_CDMX_1',
    'DAMAGE_OUT_CDMX_2',
    'DAMAGE_OUT_CDMX_3',
    'DAMAGE_OUT_CDMX_4',
    'DAMAGE_OUT_CDMX_5',
  ),
  outOther: steps(
    'DAMAGE_OUT_OTHER_1',
    'DAMAGE_OUT_OTHER_2',
    'DAMAGE_OUT_OTHER_3',
    'DAMAGE_OUT_OTHER_4',
    'DAMAGE_OUT_OTHER_5',
  ),
  refund: [...steps('REFUND_1'), 'TAB2.AFTER_3_DAYS'],
  medical: [...steps('MEDICAL_1'), 'TAB2.CALL_AFTER_3_DAYS'],
  funeral: [...steps('FUNERAL_1'), 'TAB2.CALL_AFTER_3_DAYS'],
  totalLoss: steps(
    'TOTAL_LOSS_1',
    'TOTAL_LOSS_2',
    'TOTAL_LOSS_3',
    'TOTAL_LOSS_4',
    'TOTAL_LOSS_5',
    'TOTAL_LOSS_6',
  ),
  totalTheft: steps('TOTAL_THEFT_1', 'TOTAL_THEFT_2', 'TOTAL_THEFT_3', 'TOTAL_THEFT_4'),
};

const OWNERSHIP: Entry = ['INVOICE_OR_CARD', 'INVOICE_OR_CARD_DESC'];
const ADMISSION: Entry[] = [['ADMISSION_ORDER', 'ADMISSION_ORDER_DESC'], OWNERSHIP];
const ADDRESS: Entry = ['ADDRESS_PROOF', 'ADDRESS_PROOF_DESC'];
const IDENTITY: Entry[] = [ADDRESS, ['OFFICIAL_ID', 'OFFICIAL_ID_DESC']];
const REPRESENTATIVE: Entry[] = [ADDRESS, ['OFFICIAL_ID', 'OFFICIAL_ID_LEGAL_REP']];
const COMPANY: Entry[] = [['NOTARIAL_POWER'], ['ARTICLES_COPY']];
const ACCOUNT: Entry = ['ACCOUNT_HEADER', 'ACCOUNT_HEADER_DESC'];
const CHEQUE: Entry = ['CHECK_PICKUP', 'CHECK_PICKUP_DESC'];
const MEDICAL_PASS: Entry = ['MEDICAL_PASS', 'MEDICAL_PASS_DESC'];
const BENEFICIARY: Entry[] = [
  ['ADDRESS_PROOF_BENEFICIARY', 'ADDRESS_PROOF_DESC'],
  ['OFFICIAL_ID_BENEFICIARY', 'OFFICIAL_ID_LEGAL_REP'],
];
const GLASS: Entry[] = [
  ['INVOICE_OR_CARD_UNIT', 'INVOICE_VEHICLE_OWNER'],
  ...REPRESENTATIVE,
  ['PHOTOS', 'PHOTOS_DESC'],
  ['INVOICE_BREVANTA_FULL'],
];
const DAMAGE_PERSON = [...ADMISSION, ...IDENTITY, ACCOUNT, CHEQUE];
const DAMAGE_COMPANY = [...ADMISSION, ...IDENTITY, ...COMPANY, ACCOUNT];

interface Procedure {
  steps: string[];
  /** The number that the steps name. */
  phone?: string;
  /** The checklist; empty where the requirements are a PDF. */
  documents: Entry[];
  /** A legal person's checklist, where it differs. */
  companyDocuments?: Entry[];
  /** The text above the button that opens the PDF. */
  download?: string;
  /** Reminds that the refund follows the insurer's rates. */
  recuerda?: boolean;
  /** The screen's view for analytics. */
  view?: { screenName: string; eventLabel: string };
}

const REFUND = {
  steps: STEPS.refund,
  phone: settings.CLAIM_STATUS_LINE,
  view: { screenName: 'tramites_reembolsos_proceso_y_documentos', eventLabel: 'gruas_o_cristales' },
};
const EXPENSES = { phone: settings.CLAIM_STATUS_LINE, recuerda: true };
const EXPENSES_SCREEN = 'tramites_gastos_medicos_proceso_y_documentos';

/** The first row whose `when` fits the choice is its procedure. */
const PROCEDURES: (Procedure & { when: Choice })[] = [
  {
    when: { tramite: 'danio', seccion: 'TAB2.VEHICLE_IN_WORKSHOP', titulo: 'TAB2.CDMX' },
    steps: STEPS.workshopCdmx,
    documents: DAMAGE_PERSON,
    companyDocuments: [
      ...ADMISSION,
      ...IDENTITY,
      ['NOTARIAL_POWER'],
      ['ARTICLES_OF_INCORPORATION'],
      ACCOUNT,
    ],
  },
  {
    when: { tramite: 'danio', seccion: 'TAB2.VEHICLE_IN_WORKSHOP' },
    steps: STEPS.workshopOther,
    documents: DAMAGE_PERSON,
    companyDocuments: DAMAGE_COMPANY,
  },
  {
    when: { tramite: 'danio', titulo: 'TAB2.CDMX' },
    steps: STEPS.outCdmx,
    documents: [...ADMISSION, ...IDENTITY, CHEQUE],
    companyDocuments: [
      ...ADMISSION,
      ['VALUATION_CENTER_INFO'],
      ['CIRCULATION_CARD'],
      ...IDENTITY,
      ...COMPANY,
      ACCOUNT,
    ],
  },
  {
    when: { tramite: 'danio' },
    steps: STEPS.outOther,
    documents: DAMAGE_PERSON,
    companyDocuments: DAMAGE_COMPANY,
  },
  {
    when: { tramite: 'reembolso', titulo: 'TAB2.TOW' },
    ...REFUND,
    documents: [
      ['OFFICIAL_ID', 'OFFICIAL_ID_OWNER'],
      ['INVOICE_OR_CARD', 'INVOICE_OWNER'],
      ['INVOICE_BREVANTA'],
      ['ADDRESS_PROOF', 'ADDRESS_PROOF_SHORT'],
      ['ACCOUNT_HEADER', 'ACCOUNT_HEADER_TRANSFER'],
    ],
    companyDocuments: [
      OWNERSHIP,
      ...REPRESENTATIVE,
      ['INVOICE_BREVANTA_FULL'],
      ACCOUNT,
      ...COMPANY,
    ],
  },
  {
    when: { tramite: 'reembolso' },
    ...REFUND,
    documents: [...GLASS, ACCOUNT],
    companyDocuments: [...GLASS, ...COMPANY, ACCOUNT],
  },
  {
    when: { tramite: 'GM' },
    ...EXPENSES,
    steps: STEPS.medical,
    documents: [
      MEDICAL_PASS,
      ['MEDICAL_REPORT', 'MEDICAL_REPORT_DESC'],
      ...BENEFICIARY,
      ['FACTS_LETTER', 'FACTS_LETTER_DESC'],
      ['INVOICE_BREVANTA_COMPANY'],
      ACCOUNT,
    ],
    view: { screenName: EXPENSES_SCREEN, eventLabel: 'gastos_medicos' },
  },
  {
    when: { tramite: 'GF' },
    ...EXPENSES,
    steps: STEPS.funeral,
    documents: [
      MEDICAL_PASS,
      ['DEATH_CERTIFICATE'],
      ...BENEFICIARY,
      ['BENEFICIARY_DOCUMENT', 'BENEFICIARY_DOCUMENT_DESC'],
      ['INVOICE_BREVANTA_COMPANY'],
      ACCOUNT,
    ],
    view: { screenName: EXPENSES_SCREEN, eventLabel: 'gastos_funerarios' },
  },
  {
    when: { tramite: 'PT' },
    steps: STEPS.totalLoss,
    documents: [],
    download: 'TAB2.TOTAL_LOSS_INFO',
    view: {
      screenName: 'tramites_perdida_total_proceso_y_documentos',
      eventLabel: 'perdida_total',
    },
  },
  {
    when: { tramite: 'RT' },
    steps: STEPS.totalTheft,
    phone: settings.CALL_CENTRE,
    documents: [],
    download: 'TAB2.TOTAL_THEFT_INFO',
    view: { screenName: 'tramites_robo_total_proceso_y_documentos', eventLabel: 'robo_total' },
  },
];

/** The procedure of a choice, with its checklist as dictionary keys; undefined for an unknown code. */
export function guideFor(choice: Choice) {
  const procedure = PROCEDURES.find(({ when }) =>
    Object.entries(when).every(([name, value]) => choice[name as keyof Choice] === value),
  );
  if (!procedure) return undefined;
  const { documents, companyDocuments = documents } = procedure;
  const entries = choice.subtitulo === 'TAB2.NATURAL_PERSON' ? documents : companyDocuments;
  return {
    ...procedure,
    checklist: entries.map((names) =>
      names.map((name) => `TAB2.DOC_LIST.${name!}` satisfies TextKey),
    ),
    hasNote: choice.tramite === 'danio' && choice.subtitulo === 'TAB2.LEGAL_PERSON',
  };
}

export type Guide = NonNullable<ReturnType<typeof guideFor>>;
