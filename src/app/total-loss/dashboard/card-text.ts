import { CrmStatus, TotalLossRecord } from '../../claims/total-loss/total-loss-record';

const TEXTS: Partial<Record<string, string>> = {
  E0007: 'TOTAL_LOST_ADVICE.START_LOSS_PROCESS',
  E0009: 'TOTAL_LOST_ADVICE.PAYMENT_DONE',
  E0016: 'TOTAL_LOST_ADVICE.SHOW_ORIGINALS_IN_OFFICE',
  E0018: 'TOTAL_LOST_ADVICE.PAYMENT_IN_PROCESS',
  E0019: 'TOTAL_LOST_ADVICE.DOCUMENTS_RECEIVED',
  E0020: 'TOTAL_LOST_ADVICE.DOCUMENTS_REVIEW_COMMENTS',
  E0021: 'TOTAL_LOST_ADVICE.PAYMENT_IN_PROCESS',
  E0025: 'TOTAL_LOST_ADVICE.PAYMENT_IN_PROCESS',
  E0029: 'TOTAL_LOST_ADVICE.PAYMENT_IN_PROCESS',
  E0031: 'TOTAL_LOST_ADVICE.PAYMENT_IN_PROCESS',
  E0032: 'TOTAL_LOST_ADVICE.GO_TO_OFFICE',
};

/** The key of what the claim's card says of a file; none for an unknown status. */
export function cardTextOf(
  { statusCrm, fechaOriginales }: Pick<TotalLossRecord, 'statusCrm' | 'fechaOriginales'>,
  isSent: boolean,
) {
  // The CRM may still call a file open whose documents were sent a minute ago.
  const inReview =
    (statusCrm === CrmStatus.backOffice && !fechaOriginales) ||
    (statusCrm === CrmStatus.open && isSent);
  return inReview ? 'TOTAL_LOST_ADVICE.DOCUMENT_PROCESSING' : TEXTS[statusCrm];
}
