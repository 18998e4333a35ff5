import { ChecklistItem, CrmStatus } from '../../claims/total-loss/total-loss-record';

/** What the checklist can show. Several may stand one below the other. */
export type View = CardView | ListView;

/** Cards that say where the review stands. */
export type CardView =
  | 'observations'
  | 'contact'
  | 'contactWhileOpen'
  | 'specialAccount'
  | 'approved'
  | 'inReview'
  | 'inReviewShort'
  | 'received'
  | 'noInfo';

/** Lists of documents: to send a first time, to send again, only to look at, or with the reviewers' notes to read. */
type ListView = 'upload' | 'resend' | 'readOnly' | 'notesOnly';

export interface ReviewState {
  statusCrm?: string;
  statusDescripcion?: string;
  tipoPoliza?: string;
  fechaOriginales?: string | null;
  checkList?: Pick<ChecklistItem, 'status'>[];
  /** The documents were sent a first time from this phone. */
  sent: boolean;
  /** The procedure's step on this phone is the digital review. */
  atReview: boolean;
  /** The user has gone on from the card about the observations. */
  continued: boolean;
}

/** The views of the checklist page, from top to bottom. Never none. */
export function checklistViews(state: ReviewState): View[] {
  const { statusCrm, statusDescripcion, tipoPoliza, sent, atReview, continued } = state;
  const [individual, financed, special] = ['I', 'F', 'E'].map((type) => tipoPoliza === type);
  const uploadOnce = sent ? 'inReview' : 'upload';
  const byStatus: Record<string, (View | false)[]> = {
    [CrmStatus.open]: [
      !financed && !special && uploadOnce,
      (financed || (atReview && !individual)) && 'contactWhileOpen',
      special && statusDescripcion === 'Abierto' && 'specialAccount',
    ],
    [CrmStatus.documentsApproved]: [
      (financed || special) && 'contact',
      individual && !sent && hasOpenDocuments(state) ? 'upload' : 'approved',
    ],
    [CrmStatus.backOffice]: [
      state.fechaOriginales
        ? 'received'
        : statusDescripcion === 'Acción Back' && !sent && !special
          ? 'inReviewShort'
          : 'inReview',
    ],
    [CrmStatus.documentsRejected]: financed
      ? [continued ? 'notesOnly' : 'observations']
      : [individual ? 'resend' : 'readOnly'],
  };
  return orNoInfo(byStatus[statusCrm ?? '']);
}

/** The views of the embedded form, which lets every kind of policy send. */
export function embeddedViews(state: ReviewState): View[] {
  const { statusCrm, statusDescripcion, tipoPoliza, sent, atReview, continued } = state;
  const [individual, financed, special] = ['I', 'F', 'E'].map((type) => tipoPoliza === type);
  const open = statusCrm === CrmStatus.open;
  const approved = statusCrm === CrmStatus.documentsApproved;
  const remarked = statusCrm === CrmStatus.documentsRejected;
  const upload = !sent && (open || (approved && individual && hasOpenDocuments(state)));
  const resend = remarked && continued;
  return orNoInfo([
    remarked && !continued && 'observations',
    approved && (financed || special) && 'contact',
    approved && !upload && !(individual && sent) && 'approved',
    sent && statusDescripcion !== 'Revisión con Pendientes' && 'inReview',
    upload && 'upload',
    open && atReview && !individual && 'contactWhileOpen',
    (resend || (financed && !upload)) && 'resend',
  ]);
}

/** A new phone does not know what was sent; the reviewers' approval tells it. */
const hasOpenDocuments = ({ checkList = [] }: ReviewState) =>
  checkList.some(({ status }) => status !== 'A');

function orNoInfo(candidates: (View | false)[] = []): View[] {
  const views = candidates.filter((view) => view !== false);
  return views.length ? views : ['noInfo'];
}
