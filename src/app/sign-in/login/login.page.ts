import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { form, pattern, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import checkCircleDuotone from '@phosphor-icons/core/duotone/check-circle-duotone.svg';
import shieldCheckDuotone from '@phosphor-icons/core/duotone/shield-check-duotone.svg';
import { interval, take } from 'rxjs';
import { callButton } from '../../claims/flow/call-button';
import { analytics } from '../../core/analytics/analytics';
import { AuthService, NO_PUSH_TOKEN, PhoneRegistration } from '../../core/backend/auth.service';
import { PolizaService } from '../../core/backend/poliza.service';
import { ifRefused } from '../../core/backend/refusal';
import { AlertsService } from '../../core/common/alerts.service';
import { Entrance } from '../../core/common/entrance';
import { Navigation } from '../../core/common/navigation';
import { text } from '../../core/common/shapes';
import { Device } from '../../core/platform/device';
import { SmsCode } from '../../core/platform/sms-code';
import { WebPages } from '../../core/platform/web-pages';
import { settings } from '../../core/settings';
import { PUSH_TOKEN, storedKey } from '../../core/stores/keys';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { Session } from '../../core/stores/session';
import { CallButtonComponent } from '../../core/ui/call-button.component';
import { FORM } from '../../core/ui/form';
import { HeaderComponent } from '../../core/ui/header.component';
import { useIcons } from '../../core/ui/icons';
import { MainButtonComponent } from '../../core/ui/main-button.component';
import { PictureComponent } from '../../core/ui/picture.component';
import { StepTitleDirective } from '../../core/ui/step-title.directive';
import { StepsComponent } from '../../core/ui/steps.component';
import { task } from '../../core/ui/task';

useIcons({ checkCircleDuotone, shieldCheckDuotone });

const ACCEPTED_CODE = storedKey('tokenMsm', text);

/** The word of four to nine digits. Digits beside a letter, "+" or "/" are of the app's hash at the end. */
const codeIn = (message = '') => /(?<![\w+/])\d{4,9}(?![\w+/])/.exec(message)?.[0];

/** Signs in with a phone number and a code sent to it. A user without a policy is offered to add one. */
@Component({
  selector: 'app-login',
  imports: [
    CallButtonComponent,
    FORM,
    HeaderComponent,
    IonButton,
    IonCheckbox,
    IonContent,
    IonFooter,
    IonInput,
    MainButtonComponent,
    PictureComponent,
    StepsComponent,
    StepTitleDirective,
    TranslatePipe,
  ],
  templateUrl: './login.page.html',
  styles: `
    .stack {
      gap: 4px; /* the rows below the field are as high as a finger */
    }
    .bar {
      min-height: 48px;
      justify-content: start;
    }
    .call {
      margin-top: auto; /* not in the footer: above the keyboard of a small phone, the field needs the room */
    }
    /* On a short screen the link to the terms would lie under the footer. */
    @media (max-height: 620px) {
      ion-content::part(scroll) {
        gap: var(--gap-s);
      }
    }
  `,
})
export class LoginPage {
  private readonly alerts = inject(AlertsService);
  private readonly auth = inject(AuthService);
  private readonly device = inject(Device);
  private readonly entrance = inject(Entrance);
  private readonly nav = inject(Navigation);
  private readonly policies = inject(PolizaService);
  private readonly store = inject(SecureStorageService);
  private readonly sms = inject(SmsCode);
  private readonly session = inject(Session);
  private readonly web = inject(WebPages);
  private readonly track = analytics({ screenName: 'login_crear_cuenta' });
  private readonly destroyRef = inject(DestroyRef);

  protected readonly call = callButton();
  protected readonly step = signal<1 | 2 | 3>(1);
  /** The code comes by WhatsApp, and by SMS once a new one was asked for. */
  protected readonly whatsSend = signal(true);
  /** Seconds until a new code can be asked for. */
  protected readonly time = signal(0);

  protected readonly formRegisterPhone = form(signal({ phone: '' }), ({ phone }) => {
    required(phone, { message: 'LOGIN.ERRORS.FIELD_REQUIRED' });
    pattern(phone, /^(?!-)/, { message: 'LOGIN.ERRORS.ONLY_POSITIVE' });
    pattern(phone, /^(?!\d{11,}$)/, { message: 'LOGIN.ERRORS.INVALID_PHONE' });
    pattern(phone, /^\d+$/, { message: 'LOGIN.ERRORS.ONLY_NUMBERS' });
    pattern(phone, /^.{10}$/);
  });
  private readonly code = signal({ token: '', acceptConditions: false });
  protected readonly formTokenConfirm = form(this.code, ({ token, acceptConditions }) => {
    // No error for a field left empty: the user may only be looking for the code.
    required(token, {
      message: ({ state }) => (state.dirty() ? 'LOGIN.ERRORS.TOKEN_REQUIRED' : ''),
    });
    pattern(token, /^(?!-)/, { message: 'LOGIN.ERRORS.ONLY_POSITIVE' });
    pattern(token, /^\d{1,9}$/, { message: 'LOGIN.ERRORS.CHECK_WRITTEN' });
    required(acceptConditions);
  });

  private hash = '';
  /** The registration that the last code was sent for. */
  private loginModel!: PhoneRegistration;
  /** Set once the code is accepted. It works only once, so every way out leads home from then on. */
  private signedIn?: Promise<void>;

  constructor() {
    this.track.view({ screenName: 'login_crear_cuenta_paso_1' });
    void this.sms.hash().then((hash = '') => (this.hash = hash));
  }

  protected readonly registerPhone = task(
    async () => {
      this.track.click('enviar_codigo', { eventCategory: 'celular' });
      const registration = {
        telefono: this.formRegisterPhone.phone().value(),
        uuid: await this.device.id(),
        hash: this.hash,
        whats: this.whatsSend(),
      };
      await this.auth.registerPhone(registration);
      return registration;
    },
    (registration) => {
      this.loginModel = registration;
      this.step.set(2);
      this.track.view({ screenName: 'login_crear_cuenta_paso_2' });
      void this.watchSMS();
    },
    { readOnly: true },
  );

  /** Takes the code from the message, where the phone can; the terms are for the user to accept. */
  private async watchSMS(): Promise<void> {
    const token = codeIn(await this.sms.next());
    const isTyped = this.code().token && this.formTokenConfirm.token().dirty();
    if (token && !isTyped) this.code.set({ token, acceptConditions: false });
  }

  /** Asks for a new code after a second, and lets the user ask again 30 seconds later. */
  protected starTimer(): void {
    this.track.click('enviar_nuevo_codigo', { eventCategory: 'nuevo_codigo' });
    this.whatsSend.set(false);
    this.time.set(30);
    interval(1000)
      .pipe(take(31), takeUntilDestroyed(this.destroyRef))
      .subscribe((second) => {
        this.time.set(30 - second);
        if (second === 0) void this.newToken();
      });
  }

  private async newToken(): Promise<void> {
    const { telefono, uuid, hash } = this.loginModel;
    const request = hash
      ? this.auth.requestToken(telefono, uuid, hash)
      : this.auth.requestTokenWithoutHash(telefono, uuid);
    await request.catch((error) => this.alerts.alertServiceError(error));
  }

  /** The second function stores the sign-in: it does not run if the user has gone back before the answer comes. */
  protected readonly tokenAccept = task(
    async () => {
      this.track.click('validar', { eventCategory: 'codigo' });
      const { token } = this.code();
      if (this.signedIn) return token;
      return this.auth.confirmToken(token, this.loginModel.uuid).then(
        () => token,
        ifRefused(() => null),
      );
    },
    async (acceptedCode, dropped) => {
      if (!acceptedCode) return void this.alertDeleteConfirm();
      if (this.signedIn) return this.goToDashboard();
      const { telefono, uuid } = this.loginModel;
      this.signedIn = this.saveStorage(telefono, uuid, acceptedCode);
      await this.signedIn;
      const policies = await this.policies.consultPolicyByPhone(telefono, uuid);
      if (dropped.aborted) return;
      if (policies.length) await this.goToDashboard();
      else this.step.set(3);
    },
    { readOnly: true },
  );

  /** Says that the code is wrong. */
  private alertDeleteConfirm(): Promise<void> {
    return this.alerts.tell(
      'LOGIN.ERRORS.INVALID_TOKEN',
      'LOGIN.ERRORS.REQUEST_NEW_TOKEN',
      'LOGIN.ERRORS.ACCEPT',
    );
  }

  private async saveStorage(phone: string, uuid: string, code: string): Promise<void> {
    await this.session.signIn(phone, uuid);
    await this.store.setItem(ACCEPTED_CODE, code);
    // From here on messages and links are handled, also while the third step is shown.
    this.entrance.state.next('home');
    // Binds the push token now, or messages would reach this user only after the next start.
    const token = await this.store.getItem(PUSH_TOKEN);
    if (token && token !== NO_PUSH_TOKEN) {
      this.auth.updateTokenPhone(token, phone).catch(console.warn);
    }
  }

  /** Goes through the empty start page, so that no page from before the sign-in is reused. */
  protected async goToDashboard(): Promise<void> {
    await this.signedIn;
    await this.nav.replaceAll('/');
    await this.nav.replaceAll('/menu/tabs');
  }

  protected async goToPolicy(): Promise<void> {
    await this.goToDashboard();
    await this.nav.open('/agregar-poliza');
  }

  protected backView(): void {
    if (this.step() !== 2 || this.signedIn) return this.closePage();
    this.tokenAccept.cancel();
    this.step.set(1);
  }

  protected closePage(): void {
    this.tokenAccept.cancel();
    if (this.signedIn) void this.goToDashboard();
    else void this.nav.backTo('/account');
  }

  protected openTerms(): Promise<void> {
    return this.web.openInside(settings.PRIVACY_NOTICE_URL);
  }
}
