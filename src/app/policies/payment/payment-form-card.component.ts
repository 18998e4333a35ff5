/*
 * Collects a phone number or an e-mail address in a signal form and turns a valid submission into
 * one request to the gateway. The `contact` signal is the form's model, so the validators and
 * `submit` read the same values. On submission `paymentLink` builds the request from the policy,
 * the query parameters and the contact, `ask` sends it, and the answer is shown as a notice
 * whether it is a success, a refusal or a failure.
 */
import { Component, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { email, form, pattern, required } from '@angular/forms/signals';
import { ActivatedRoute } from '@angular/router';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonListHeader } from '@ionic/angular/ion-list-header';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import caretDownBold from '@phosphor-icons/core/bold/caret-down-bold.svg';
import warningCircleDuotone from '@phosphor-icons/core/duotone/warning-circle-duotone.svg';
import { sanitize } from '../../core/common/sanitizer.service';
import { Session } from '../../core/stores/session';
import { FORM } from '../../core/ui/form';
import { useIcons } from '../../core/ui/icons';
import { MainButtonComponent } from '../../core/ui/main-button.component';
import { NoticeBody } from '../../core/ui/notice-body';
import { TypedDirective } from '../../core/ui/typed.directive';
import { Windows } from '../../core/ui/windows.service';
import { linkRefused, LinkResultComponent, linkSent, NO_ANSWER } from './link-result.component';
import { PagoService } from './pago.service';
import { paymentLink, PaymentLinkRequest } from './payment-link';

useIcons({ caretDownBold, warningCircleDuotone });

/**
 * Asks for a link on which a card payment is made, of a receipt of `policyObject` or, where the host's address names
 * a claim, of its deductible. What the element contains says what is paid.
 */
@Component({
  selector: 'app-payment-form-card',
  imports: [
    FORM,
    IonIcon,
    IonInput,
    IonLabel,
    IonListHeader,
    IonRadio,
    IonRadioGroup,
    MainButtonComponent,
    TranslatePipe,
    TypedDirective,
  ],
  host: { class: 'stack' },
  templateUrl: './payment-form-card.component.html',
  // The answers stand below each other where "electrónico" has no room.
  styles: ':host { --answer-columns: repeat(auto-fit, minmax(10rem, 1fr)) }',
})
export class PaymentFormCardComponent {
  readonly policyObject = input<{ poliza?: string }>();

  private readonly pago = inject(PagoService);
  private readonly windows = inject(Windows);
  /**
   * The route's query parameters are there on subscription, so `requireSync` holds and the signal
   * is never undefined; `paymentLink` can take it apart without a check.
   */
  private readonly address = toSignal(inject(ActivatedRoute).queryParams, { requireSync: true });

  /**
   * The phone number is read from the session once, as a first value that the user can overwrite.
   */
  private readonly contact = signal<{
    phoneNumber: string;
    mailContact: string;
    notificationOption: '' | 'sms' | 'email';
  }>({
    phoneNumber: inject(Session).phone(),
    mailContact: '',
    /** "sms" stands for WhatsApp; no SMS is ever sent. */
    notificationOption: '',
  });
  protected readonly payment = form(
    this.contact,
    (path) => {
      // Each rule for a contact applies only while its own channel is chosen. A half-typed e-mail
      // address thus does not block a link by WhatsApp.
      const bySms = () => this.contact().notificationOption === 'sms';
      const byMail = () => this.contact().notificationOption === 'email';
      required(path.phoneNumber, { message: 'COMMON.REQUIRED', when: bySms });
      pattern(path.phoneNumber, /^\d{10}$/, { message: 'BENEFITS.ERRORS.PHONE', when: bySms });
      required(path.mailContact, { message: 'COMMON.REQUIRED', when: byMail });
      email(path.mailContact, { message: 'COMMON.CHECK_EMAIL', when: byMail });
      // The empty string that the form starts with counts as missing, so nothing is sent before a
      // channel is chosen.
      required(path.notificationOption);
    },
    { submission: { action: () => this.submit() } },
  );

  protected readonly digits = (text: string) => sanitize(text, 'soloNumeros');

  private async submit(): Promise<void> {
    const { phoneNumber, mailContact, notificationOption } = this.contact();
    // Only one contact goes into the request, since `paymentLink` tells the channel by whether
    // `email` is a key of this object.
    const to = notificationOption === 'email' ? { email: mailContact } : { tel: phoneNumber };
    const result = await this.ask(paymentLink(this.policyObject()?.poliza, this.address(), to));
    await this.windows.notice(LinkResultComponent, result.title, { componentProps: { result } });
  }

  /**
   * Turns each outcome into a notice and lets no failed request through as an exception. Without a
   * request the gateway is not called.
   */
  private async ask(request?: PaymentLinkRequest): Promise<NoticeBody> {
    if (!request) return NO_ANSWER;
    try {
      // A null reply, or one whose `error` is null, is a success. The comparison is with null
      // because an empty `error` is still a refusal: '' leads to `linkRefused`, where a test for
      // truth would announce a link.
      const refusal = (await this.pago.payLinkSMS(request))?.error ?? null;
      return refusal === null ? linkSent(request) : linkRefused(refusal);
    } catch {
      return NO_ANSWER;
    }
  }
}
