/*
 * Shows the outcome of a request for a payment link in a notice window. The three notices, for
 * sent, refused and unanswered, are built here too; the caller picks one and passes it in as
 * `result`.
 */
import { Component, input } from '@angular/core';
import cloudWarningDuotone from '@phosphor-icons/core/duotone/cloud-warning-duotone.svg';
import creditCardDuotone from '@phosphor-icons/core/duotone/credit-card-duotone.svg';
import paperPlaneTiltDuotone from '@phosphor-icons/core/duotone/paper-plane-tilt-duotone.svg';
import warningCircleDuotone from '@phosphor-icons/core/duotone/warning-circle-duotone.svg';
import { NoticeBody } from '../../core/ui/notice-body';
import { NoticeWindowComponent } from '../../core/ui/notice-window.component';
import { PaymentLinkRequest } from './payment-link';

/**
 * The email address goes first: when a request has both, only the address is named, and an empty
 * one counts as none. The text is a pair, the message's key and the value that belongs to it.
 */
export const linkSent = ({ email, tel = '' }: PaymentLinkRequest): NoticeBody => ({
  picture: { paperPlaneTiltDuotone, creditCardDuotone },
  tone: 'success',
  title: 'PAYMENT.CARD.LINK_SENT_TITLE',
  text: email
    ? ['PAYMENT.CARD.EMAIL_SENT_SUCCESS', email]
    : ['PAYMENT.CARD.PHONE_SENT_SUCCESS', tel],
});

/**
 * The gateway's own words stand where the other notices have a translation key.
 */
export const linkRefused = (gatewayText: string): NoticeBody => ({
  picture: { warningCircleDuotone, creditCardDuotone },
  title: 'PAYMENT.CARD.REFUSED_TITLE',
  text: gatewayText,
});

export const NO_ANSWER: NoticeBody = {
  picture: { cloudWarningDuotone, creditCardDuotone },
  title: 'PAYMENT.CARD.COMMUNICATION_ERROR_TITLE',
  text: 'PAYMENT.CARD.SERVER_CONNECTION_ERROR',
};

/** Tells what became of a request for a payment link. */
@Component({
  selector: 'app-link-result',
  imports: [NoticeWindowComponent],
  template: '<app-notice-window [notice]="result()" button="PAYMENT.CARD.GOT_IT_BTN" />',
})
export class LinkResultComponent {
  readonly result = input.required<NoticeBody>();
}
