import { Component, computed, inject, input, signal } from '@angular/core';
import { disabled, email, form, minLength, required, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import caretDownBold from '@phosphor-icons/core/bold/caret-down-bold.svg';
import { Policy } from '../core/backend/poliza.service';
import { Language } from '../core/common/language';
import { Navigation } from '../core/common/navigation';
import { WebPages } from '../core/platform/web-pages';
import { settings } from '../core/settings';
import { Session } from '../core/stores/session';
import { choiceSheet } from '../core/ui/choice-sheet.component';
import { FORM, requireAll } from '../core/ui/form';
import { HeaderComponent } from '../core/ui/header.component';
import { useIcons } from '../core/ui/icons';
import { load } from '../core/ui/load';
import { MissingDataComponent } from '../core/ui/missing-data.component';
import { task } from '../core/ui/task';
import { TypedDirective } from '../core/ui/typed.directive';
import { WizardComponent } from '../core/ui/wizard.component';
import { LinkedPolicies } from '../policies/records/linked-policies.service';
import { KybAccount } from './kyb-account';
import { explained, KybRegistrationRequest, KybService } from './kyb.service';
import { fieldsOf, isDate, isEligible, maskDate } from './registration-rules';

useIcons({ caretDownBold });

/** Registers the user with the benefits platform, and signs in. */
@Component({
  selector: 'app-kyb-registro',
  imports: [
    FORM,
    HeaderComponent,
    IonButton,
    IonCheckbox,
    IonIcon,
    IonInput,
    IonSkeletonText,
    MissingDataComponent,
    TranslatePipe,
    TypedDirective,
    WizardComponent,
  ],
  templateUrl: './kyb-registro.page.html',
  styleUrl: './opener.scss',
  styles: 'ion-skeleton-text { height: 4.75rem }',
})
export default class KybRegistroPage {
  readonly origin = input<string>();

  private readonly account = inject(KybAccount);
  private readonly language = inject(Language);
  private readonly linked = inject(LinkedPolicies);
  private readonly offer = choiceSheet();
  private readonly pages = inject(WebPages);
  private readonly platform = inject(KybService);
  protected readonly nav = inject(Navigation);
  protected readonly phone = inject(Session).phone();

  /** The policies to choose from. If there are none, or they cannot be loaded, the user types the policy's number. */
  protected readonly policies = load({
    params: () => this.phone || undefined,
    loader: async () => {
      await this.linked.load();
      await this.linked.loadDetails();
      return this.linked.all().filter(isEligible);
    },
  });
  private readonly chosen = signal<Policy | undefined>(undefined);
  protected readonly selectedPolicyName = computed(() => {
    const policy = this.chosen();
    return policy && `${policy.poliza} - ${this.vehicleOf(policy)}`;
  });

  private readonly values = signal<KybRegistrationRequest>({
    correo: '',
    nombre: '',
    apellido: '',
    fechaNacimiento: '',
    poliza: '',
    inciso: '',
    vinUlt5: '',
    telefono: this.phone,
    terminosPrivacidad: false,
  });
  protected readonly form = form(this.values, (path) => {
    required(path.correo, { message: 'BENEFITS.ERRORS.EMAIL' });
    email(path.correo, { message: 'BENEFITS.ERRORS.EMAIL' });
    requireAll(path.nombre, path.apellido);
    validate(path.fechaNacimiento, ({ value }) =>
      isDate(value()) ? null : { kind: 'required', message: 'BENEFITS.ERRORS.BIRTHDATE' },
    );
    required(path.poliza, { message: 'BENEFITS.ERRORS.POLICY' });
    required(path.vinUlt5, { message: 'BENEFITS.ERRORS.VIN5' });
    minLength(path.vinUlt5, 5, { message: 'BENEFITS.ERRORS.VIN5' });
    disabled(path.telefono);
    required(path.terminosPrivacidad);
  });

  protected readonly dateMask = (text: string) => maskDate(text, this.values().fechaNacimiento);

  protected readonly submit = task(
    async () => {
      const data = this.values();
      // After a failed sign-in the address is registered already, and the platform may refuse it a second time.
      if ((await this.account.email()) !== data.correo)
        await this.platform
          .registrarAsegurado(data)
          .catch(explained('BENEFITS.ERRORS.REGISTRATION'));
      await this.account.remember(data.telefono, data.correo);
      return this.platform.loginAsegurado(data.correo).catch(explained('BENEFITS.ERRORS.SIGN_IN'));
    },
    (signIn) => this.account.proceed(signIn, this.origin() || 'kyb'),
    { failed: this.account.tellRefusal },
  );

  protected readonly openPrivacyNotice = task(() =>
    this.pages.openInside(settings.PRIVACY_NOTICE_URL),
  );

  protected offerPolicies(policies: Policy[]): void {
    const choices = policies.map((policy) => {
      const { placa, color } = policy;
      const marks = [
        placa && this.language.text('BENEFITS.PLATES', { placa }),
        color && this.language.text('BENEFITS.COLOUR', { color }),
      ];
      const notes = [this.vehicleOf(policy), marks.filter(Boolean).join(' • ')];
      return { text: policy.poliza, notes, action: () => this.onSelectPolicy(policy) };
    });
    this.offer({ title: 'BENEFITS.SELECT_POLICY', choices });
  }

  private onSelectPolicy(policy: Policy): void {
    this.chosen.set(policy);
    this.values.update((values) => ({ ...values, ...fieldsOf(policy) }));
  }

  private vehicleOf({ vehiculo, alias }: Policy): string {
    return vehiculo || alias || this.language.text('BENEFITS.UNKNOWN_VEHICLE');
  }
}
