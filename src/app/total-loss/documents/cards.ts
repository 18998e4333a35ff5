import chatCircleTextDuotone from '@phosphor-icons/core/duotone/chat-circle-text-duotone.svg';
import checkCircleDuotone from '@phosphor-icons/core/duotone/check-circle-duotone.svg';
import clockDuotone from '@phosphor-icons/core/duotone/clock-duotone.svg';
import fileMagnifyingGlassDuotone from '@phosphor-icons/core/duotone/file-magnifying-glass-duotone.svg';
import filesDuotone from '@phosphor-icons/core/duotone/files-duotone.svg';
import headsetDuotone from '@phosphor-icons/core/duotone/headset-duotone.svg';
import { Translate } from '../../claims/status-text';
import { NoticeBody } from '../../core/ui/notice-body';
import { CardView } from './checklist-views';

export const APPROVED: NoticeBody = {
  picture: { checkCircleDuotone, filesDuotone },
  tone: 'success',
  title: 'CHECK_DIGITAL.APPROVED_DOCUMENTS',
  text: 'CHECK_DIGITAL.APPROVED_DOCUMENTS_DESC',
};

/** What each card of the checklist says to the holder of such a policy. */
export function cardsFor(
  tipoPoliza: string | undefined,
  translate: Translate,
): Record<CardView, NoticeBody> {
  const nameType = translate(tipoPoliza === 'F' ? 'CHECK_DIGITAL.LENDER' : 'CHECK_DIGITAL.AGENT');
  const params = { nameType };
  const talk = { picture: { filesDuotone, chatCircleTextDuotone }, params };
  const contact = { ...talk, title: 'CHECK_DIGITAL.DOCUMENTS_REVIEW' };
  const observations = { ...talk, title: 'CHECK_DIGITAL.REVIEW_OBSERVATIONS' };
  const inReview = {
    picture: { fileMagnifyingGlassDuotone, clockDuotone },
    title: 'CHECK_DIGITAL.DOCUMENTS_IN_REVIEW',
  };
  return {
    observations: {
      ...observations,
      text:
        tipoPoliza === 'E'
          ? 'CHECK_DIGITAL.REVIEW_OBSERVATIONS_DESC_E'
          : 'CHECK_DIGITAL.REVIEW_OBSERVATIONS_DESC',
    },
    contact: { ...contact, text: 'CHECK_DIGITAL.DOCUMENTS_REVIEW_DESC' },
    contactWhileOpen: { ...contact, text: 'CHECK_DIGITAL.DOCUMENTS_REVIEW_DESC_2' },
    specialAccount: { ...observations, text: 'CHECK_DIGITAL.DOCUMENTS_REVIEW_DESC_2' },
    approved: APPROVED,
    inReview: {
      ...inReview,
      text: [
        'CHECK_DIGITAL.DOCUMENTS_IN_REVIEW_DESC_1',
        'CHECK_DIGITAL.DOCUMENTS_IN_REVIEW_DESC_2',
      ],
    },
    received: {
      picture: { filesDuotone, clockDuotone },
      title: 'ORIGINALS_RECEIVED.TITLE',
      text: 'ORIGINALS_RECEIVED.MESSAGE',
    },
    inReviewShort: { ...inReview, text: 'CHECK_DIGITAL.DOCUMENTS_IN_REVIEW_DESC_COMBINED' },
    noInfo: { ...contact, picture: { headsetDuotone }, text: 'TOTAL_LOST_ADVICE.NO_INFO_MESSAGE' },
  };
}
