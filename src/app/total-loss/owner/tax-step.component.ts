import { Component, inject, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { QuestionComponent } from '../../claims/flow/question.component';
import { StepTitleDirective } from '../../core/ui/step-title.directive';
import { after } from '../../core/ui/timers';
import { dialogs } from '../forms/dialogs.component';
import { Field, FieldsComponent } from '../forms/fields.component';
import { LetterCardComponent } from '../forms/letter-card.component';
import { CatalogueSelectComponent } from '../forms/select.component';
import { OwnerDraft } from './owner-draft';

/** Asks an individual for the tax data of the letter in which he consents to the vehicle's invoice. */
@Component({
  selector: 'app-tax-step',
  imports: [
    CatalogueSelectComponent,
    FieldsComponent,
    LetterCardComponent,
    QuestionComponent,
    StepTitleDirective,
    TranslatePipe,
  ],
  host: { class: 'stack' },
  template: `
    <hgroup>
      <h1 appStepTitle>{{ 'INIT_PROCEDURE.CONSENT_LETTER_TITLE' | translate }}</h1>
      <p>
        {{ 'INIT_PROCEDURE.CONSENT_LETTER_DESCRIPTION_1' | translate }}
        <strong>{{ 'INIT_PROCEDURE.CONSENT_LETTER_DESCRIPTION_HIGHLIGHT' | translate }}</strong>{{
          'INIT_PROCEDURE.CONSENT_LETTER_DESCRIPTION_2' | translate
        }}
      </p>
    </hgroup>
    <app-question
      text="INIT_PROCEDURE.HAVE_TAX_CERTIFICATE"
      [field]="tax.taxConstance"
      (ionChange)="answered()"
    />
    <app-catalogue-select
      label="INIT_PROCEDURE.SELECT_TAX_REGIME"
      [of]="tax.taxRegime"
      [names]="draft.regimes"
    />
    @if (draft.hasOtherRegime()) {
      <app-fields [fields]="[[tax.otherRegime, 'words', 'INIT_PROCEDURE.SPECIFY_TAX_REGIME']]" />
    }
    <h2>{{ 'INIT_PROCEDURE.INSURED_DATA' | translate }}</h2>
    <app-fields [fields]="codes" />
    <hgroup>
      <h2>{{ 'INIT_PROCEDURE.ADDRESS' | translate }}</h2>
      <p>{{ 'INIT_PROCEDURE.CHECK_ADDRESS' | translate }}</p>
    </hgroup>
    <app-fields [fields]="zip" />
    <app-catalogue-select
      label="INIT_PROCEDURE.SELECT_TOWN"
      [of]="tax.town"
      [names]="draft.states"
    />
    <app-fields [fields]="address" />
    <app-letter-card
      heading="INIT_PROCEDURE.CONSENT_LETTER_TITLE"
      text="INIT_PROCEDURE.CONSENT_LETTER_DOWNLOAD_TEXT"
      button="COMMON.DOWNLOAD"
      [name]="draft.name()"
      [letter]="draft.consent"
      [form]="tax"
    />
  `,
})
export class TaxStepComponent {
  readonly card = viewChild.required(LetterCardComponent);

  private readonly showDialog = dialogs();
  private readonly hasSaidNo = signal(false);
  protected readonly draft = inject(OwnerDraft);
  protected readonly tax = this.draft.tax;

  protected readonly codes: Field[] = [
    [this.tax.rfc, 'capitals', 'INIT_PROCEDURE.RFC', { hint: 'INIT_PROCEDURE.RFC_PLACEHOLDER' }],
    [this.tax.curp, 'code', 'INIT_PROCEDURE.CURP'],
  ];
  // prettier-ignore
  protected readonly zip: Field[] = [
    [this.tax.zip, 'digits', 'INIT_PROCEDURE.POSTAL_CODE', { hint: 'INIT_PROCEDURE.POSTAL_CODE_PLACEHOLDER', autocomplete: 'postal-code' }],
  ];
  // prettier-ignore
  protected readonly address: Field[] = [
    [this.tax.alcaldia, 'words', 'INIT_PROCEDURE.MUNICIPALITY', { autocomplete: 'address-level2' }],
    [this.tax.suburb, 'words', 'INIT_PROCEDURE.NEIGHBORHOOD', { autocomplete: 'address-level3' }],
    [this.tax.street, 'words', 'INIT_PROCEDURE.STREET'],
    [this.tax.exterior, 'code', 'INIT_PROCEDURE.EXTERIOR_NUMBER', { hint: 'INIT_PROCEDURE.ALPHANUMERIC_PLACEHOLDER' }],
    [this.tax.interior, 'code', 'INIT_PROCEDURE.INTERIOR_NUMBER', { hint: 'INIT_PROCEDURE.ALPHANUMERIC_PLACEHOLDER' }],
  ];

  constructor() {
    // Nobody goes on without the certificate, so the question is asked anew.
    after(
      () => (this.hasSaidNo() ? 1000 : undefined),
      () => {
        this.hasSaidNo.set(false);
        this.tax.taxConstance().reset('');
      },
    );
  }

  protected answered(): void {
    if (this.tax.taxConstance().value() !== 'no') return;
    this.hasSaidNo.set(true);
    void this.showDialog('taxInfo');
  }
}
