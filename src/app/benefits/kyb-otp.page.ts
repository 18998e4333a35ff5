import { Component, inject, input, signal } from '@angular/core';
import { form, minLength, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import envelopeSimpleDuotone from '@phosphor-icons/core/duotone/envelope-simple-duotone.svg';
import passwordDuotone from '@phosphor-icons/core/duotone/password-duotone.svg';
import { Navigation } from '../core/common/navigation';
import { FORM } from '../core/ui/form';
import { HeaderComponent } from '../core/ui/header.component';
import { useIcons } from '../core/ui/icons';
import { PictureComponent } from '../core/ui/picture.component';
import { task } from '../core/ui/task';
import { WizardComponent } from '../core/ui/wizard.component';
import { KybAccount } from './kyb-account';
import { explained, KybService } from './kyb.service';

/** Asks for the one-time code that the platform has sent by e-mail. */
@Component({
  selector: 'app-kyb-otp',
  imports: [
    FORM,
    HeaderComponent,
    IonButton,
    IonInput,
    PictureComponent,
    TranslatePipe,
    WizardComponent,
  ],
  template: `
    <app-header [heading]="'BENEFITS.OTP_TITLE' | translate" (back)="nav.backTo('/beneficios')" />
    <app-wizard
      button="BENEFITS.OTP_SUBMIT"
      [disabled]="form().invalid()"
      [busy]="submit.busy()"
      (next)="submit()"
    >
      <app-picture [icons]="picture" />
      <hgroup>
        <h1>{{ 'BENEFITS.OTP_TITLE' | translate }}</h1>
        <p>{{ 'BENEFITS.OTP_SUBTITLE' | translate }}</p>
      </hgroup>
      <ion-input
        autocomplete="one-time-code"
        [label]="'BENEFITS.OTP_LABEL' | translate"
        [placeholder]="'BENEFITS.OTP_PLACEHOLDER' | translate"
        [maxlength]="8"
        [formField]="form.codigoOtp"
      />
      <ion-button
        footer
        fill="outline"
        (click)="nav.replace('/kyb-registro', { origin: origin() })"
      >
        {{ 'BENEFITS.CORRECT_EMAIL' | translate }}
      </ion-button>
    </app-wizard>
  `,
})
export default class KybOtpPage {
  readonly origin = input<string>();

  private readonly account = inject(KybAccount);
  private readonly platform = inject(KybService);
  private readonly challenge = this.account.takeChallenge();
  protected readonly nav = inject(Navigation);
  protected readonly picture = useIcons({ envelopeSimpleDuotone, passwordDuotone });

  protected readonly form = form(signal({ codigoOtp: '' }), ({ codigoOtp }) => {
    required(codigoOtp, { message: 'BENEFITS.ERRORS.OTP' });
    minLength(codigoOtp, 6, { message: 'BENEFITS.ERRORS.OTP' });
  });

  protected readonly submit = task(
    () =>
      this.platform
        .enviarOtp(this.challenge, this.form.codigoOtp().value())
        .catch(explained('BENEFITS.ERRORS.OTP_REFUSED')),
    (address) =>
      this.origin() === 'pmw'
        ? this.nav.backTo('/beneficio-pmw')
        : this.account.openOverList(address),
    { failed: this.account.tellRefusal },
  );
}
