import { inject, Injectable } from '@angular/core';
import { BackEnd } from '../../core/backend/back-end';
import { settings } from '../../core/settings';
import { PaymentLinkRequest } from './payment-link';

/** The payment gateway: it sends the user a link on which the card is typed in, outside the app. */
@Injectable({ providedIn: 'root' })
export class PagoService {
  private readonly backEnd = inject(BackEnd);

  /** By WhatsApp or e-mail, as the request says. An `error` other than null is a refusal and its text. */
  payLinkSMS = (request: PaymentLinkRequest) =>
    this.backEnd.post<{ error?: string | null } | null>(settings.API_PAY, request);
}
