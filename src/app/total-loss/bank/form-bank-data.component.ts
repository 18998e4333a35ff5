import { Component, inject, signal } from '@angular/core';
import { form, required } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { PerdidaTotalService, TransferBody } from '../../claims/total-loss/perdida-total.service';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { getProgress } from '../../claims/total-loss/total-loss-progress';
import { Navigation } from '../../core/common/navigation';
import { requireAll } from '../../core/ui/form';
import { task } from '../../core/ui/task';
import { WizardComponent } from '../../core/ui/wizard.component';
import { Field, FieldsComponent } from '../forms/fields.component';
import { FormEndComponent } from '../forms/form-end.component';
import { LetterCardComponent } from '../forms/letter-card.component';
import {
  crmLetter,
  fromFile,
  insuredName,
  isCompany,
  keysOf,
  ownerName,
  showRefusal,
  stepFinisher,
} from '../forms/requests';
import { requireForm, requireSame, RFC } from '../forms/rules';
import { CatalogueSelectComponent } from '../forms/select.component';

/** The account that the indemnity goes to. Only what stands in the downloaded authorization is registered. */
@Component({
  selector: 'app-form-bank-data',
  imports: [
    CatalogueSelectComponent,
    FieldsComponent,
    FormEndComponent,
    LetterCardComponent,
    TranslatePipe,
    WizardComponent,
  ],
  styles: ':host { display: contents }',
  template: `
    <app-wizard
      button="BANK_DATA.CONTINUE"
      [form]="form"
      [busy]="submitBankForm.busy()"
      (next)="authorization.isAnswered() ? submitBankForm() : card.demand('authorization')"
    >
      <hgroup>
        <h1>{{ 'BANK_DATA.PAYMENT_METHOD' | translate }}</h1>
        <p>{{ 'BANK_DATA.COMPLETE_OWNER_DATA' | translate }}</p>
      </hgroup>
      <hgroup>
        <h2>{{ 'BANK_DATA.BANK_TRANSFER' | translate }}</h2>
        <p>{{ 'BANK_DATA.VERIFY_ACCOUNT_DETAILS' | translate }}</p>
      </hgroup>
      @if (!file.isTipoPersona || !owner) {
        <app-fields [fields]="holder" />
      }
      <app-fields [fields]="rfc" />
      <app-catalogue-select
        label="BANK_DATA.SELECT_BANK_PLACEHOLDER"
        [of]="form.bank"
        [names]="banks"
      />
      <app-fields [fields]="account" />
      <app-letter-card
        #card
        heading="BANK_DATA.PAYMENT_AUTHORIZATION_FORMAT"
        text="BANK_DATA.DOWNLOAD_AUTHORIZATION_MSG"
        button="BANK_DATA.DOWNLOAD_FORMAT"
        [name]="file.nombreAsegurado ?? ''"
        [letter]="authorization"
        [form]="form"
      />
      <app-form-end />
    </app-wizard>
  `,
})
export class FormBankDataComponent {
  private readonly crm = inject(PerdidaTotalService);
  private readonly nav = inject(Navigation);
  private readonly finish = stepFinisher();

  protected readonly file = inject(ReportsStore).file()!;
  protected readonly owner = ownerName(this.file);
  protected readonly banks = this.file.catBancos.map(({ nombreBanco }) => nombreBanco);
  protected readonly form = form(
    signal({
      holder: '',
      representative: '',
      rfc: getProgress('rfc') ?? '',
      bank: '',
      account: '',
      confirmAcc: '',
      clabe: '',
      confirmClabe: '',
      plaza: '',
      sucursal: '',
    }),
    (path) => {
      required(path.holder, { message: 'COMMON.REQUIRED', when: () => !this.owner });
      requireForm(path.rfc, RFC, 'BANK_DATA.INVALID_RFC');
      requireAll(path.bank, path.account);
      requireSame(path.confirmAcc, path.account, 'BANK_DATA.ACCOUNT_NUMBERS_DONT_MATCH');
      requireForm(path.clabe, /^\d{18}$/, 'BANK_DATA.INVALID_CLABE');
      requireSame(path.confirmClabe, path.clabe, 'BANK_DATA.CLABE_NUMBERS_DONT_MATCH');
    },
  );

  // prettier-ignore
  protected readonly holder: Field[] = [
    [this.form.holder, 'words', 'BANK_DATA.ACCOUNT_HOLDER', { hint: 'BANK_DATA.FULL_NAME_PLACEHOLDER', autocomplete: 'name' }],
    [this.form.representative, 'words', 'BANK_DATA.LEGAL_REPRESENTATIVE', { hint: 'BANK_DATA.COMPANY_PLACEHOLDER' }],
  ];
  protected readonly rfc: Field[] = [
    [this.form.rfc, 'capitals', 'BANK_DATA.RFC', { hint: 'BANK_DATA.RFC_PLACEHOLDER' }],
  ];
  // prettier-ignore
  protected readonly account: Field[] = [
    [this.form.account, 'digits', 'BANK_DATA.ACCOUNT_NUMBER', { hint: 'BANK_DATA.ACCOUNT_NUMBER_PLACEHOLDER' }],
    [this.form.confirmAcc, 'digits', 'BANK_DATA.CONFIRM_ACCOUNT_NUMBER', { hint: 'BANK_DATA.ACCOUNT_NUMBER_PLACEHOLDER' }],
    [this.form.clabe, 'digits', 'BANK_DATA.CLABE', { hint: 'BANK_DATA.CLABE_PLACEHOLDER' }],
    [this.form.confirmClabe, 'digits', 'BANK_DATA.CONFIRM_CLABE', { hint: 'BANK_DATA.CLABE_PLACEHOLDER' }],
    [this.form.plaza, 'words', 'BANK_DATA.PLACE'],
    [this.form.sucursal, 'words', 'BANK_DATA.SUCURSAL'],
  ];

  protected readonly authorization = crmLetter(
    () => this.body(),
    (body) => this.crm.postFormatTransfer(body, this.file),
    showRefusal(),
  );

  protected readonly submitBankForm = task(
    async () => {
      await this.crm.postFormatTransfer(this.body(), this.file);
      await this.finish(this.file, 'checkDigital');
    },
    () => this.nav.backTo('/total-lost-advice'),
    showRefusal(),
  );

  private body(): TransferBody {
    const { file } = this;
    const typed = this.form().value();
    const bank = file.catBancos.find(({ nombreBanco }) => nombreBanco === typed.bank);
    return {
      ...keysOf(file),
      ...fromFile(file, 'poliza', 'tipoPT', 'tipoPersona'),
      titular: typed.holder.trim() || this.owner,
      nombreApoderado:
        typed.representative.trim() || (isCompany(file) ? insuredName(file) : this.owner),
      rfc: typed.rfc,
      idbanco: bank?.id.padStart(3, '0') ?? '',
      nombreBanco: typed.bank,
      email: file.correoAsegurado,
      telefono: file.telefonoAsegurado,
      cuentaBanco: typed.account,
      clabeInterbancaria: typed.clabe,
      // The CRM wants a blank for what is not given.
      sucursalBanco: typed.sucursal || ' ',
      plazaBanco: typed.plaza || ' ',
    };
  }
}
