import { inject, Injectable } from '@angular/core';
import { BackEnd, BARE } from '../../core/backend/back-end';
import { anything, convert, fields, maybe, text, tryRead } from '../../core/common/shapes';
import { settings } from '../../core/settings';
import { PaymentLinkRequest } from './payment-link';

/** An `error` that is no text is a refusal too, without words. */
const GatewayReply = fields({
  error: maybe(convert(anything, (error) => tryRead(text, error) ?? '')),
});

/** The payment gateway: it sends the user a link on which the card is typed in, outside the app. */
@Injectable({ providedIn: 'root' })
export class PagoService {
  private readonly backEnd = inject(BackEnd);

  /** By WhatsApp or e-mail, as the request says. An `error` other than null is a refusal and its text. */
  payLinkSMS = (request: PaymentLinkRequest) =>
    this.backEnd.post(settings.API_PAY, request, maybe(GatewayReply), BARE);
}
