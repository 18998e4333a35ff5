/*
 * Collects the tax status, the owner's name and contact data and the state, all bound to the
 * `owner` form of the shared draft. A new tax status goes two ways: the question's change event
 * lets the draft clear the company name and note the number of steps, and the computed table below
 * chooses its rows and labels anew. Nothing is sent from here; the surrounding wizard submits the
 * draft.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Answers, QuestionComponent } from '../../claims/flow/question.component';
import { TaxStatus } from '../../claims/total-loss/total-loss-record';
import { ShippedDocuments } from '../../core/common/shipped-documents';
import { StepTitleDirective } from '../../core/ui/step-title.directive';
import { task } from '../../core/ui/task';
import { Field, FieldsComponent } from '../forms/fields.component';
import { CatalogueSelectComponent } from '../forms/select.component';
import { OwnerDraft } from './owner-draft';

/** Asks who owns the vehicle. A company answers through its legal representative. */
@Component({
  selector: 'app-owner-step',
  imports: [
    CatalogueSelectComponent,
    FieldsComponent,
    IonButton,
    QuestionComponent,
    StepTitleDirective,
    TranslatePipe,
  ],
  host: { class: 'stack' },
  template: `
    <hgroup>
      <h1 appStepTitle>{{ 'INIT_PROCEDURE.REGISTER' | translate }}</h1>
      <p>{{ 'INIT_PROCEDURE.REGISTER_DESCRIPTION' | translate }}</p>
    </hgroup>
    <aside class="card warn" role="note">
      <h2>{{ 'INIT_PROCEDURE.IMPORTANT' | translate }}</h2>
      <p [innerHTML]="'INIT_PROCEDURE.NOTICE_DESCRIPTION' | translate"></p>
    </aside>
    <app-question
      text="INIT_PROCEDURE.INDICATE_TAX_STATUS"
      [field]="draft.owner.typeRFC"
      [answers]="statuses"
      (ionChange)="draft.detectTypeUser()"
    />
    <p>
      <strong>{{ 'INIT_PROCEDURE.IF_YOU_DONT_KNOW_TAX_STATUS' | translate }}</strong>
      {{ 'INIT_PROCEDURE.DOWNLOAD_TAX_GUIDE' | translate }}
    </p>
    <ion-button fill="outline" size="small" (click)="downloadGuideTaxInfo()">
      {{ 'COMMON.DOWNLOAD_GUIDE' | translate }}
    </ion-button>
    <h2>{{ 'INIT_PROCEDURE.OWNER_DATA' | translate }}</h2>
    <app-fields [fields]="fields()" />
    <app-catalogue-select
      label="INIT_PROCEDURE.SELECT_STATE"
      [of]="draft.owner.state"
      [names]="draft.states"
    />
  `,
})
export class OwnerStepComponent {
  private readonly documents = inject(ShippedDocuments);
  protected readonly draft = inject(OwnerDraft);
  /**
   * The guide is a document shipped with the app, opened through a task at the tap.
   */
  protected readonly downloadGuideTaxInfo = task(() => this.documents.open('base64.json'));

  /**
   * Each row holds the stored value, the label and the help text. The values are compared with
   * `TaxStatus` in the draft, where they decide the next step.
   */
  protected readonly statuses: Answers = [
    [TaxStatus.individual, 'INIT_PROCEDURE.INDIVIDUAL', 'INIT_PROCEDURE.HELP.INDIVIDUAL'],
    [TaxStatus.business, 'INIT_PROCEDURE.INDIVIDUAL_BUSINESS', 'INIT_PROCEDURE.HELP.BUSINESS'],
    [TaxStatus.company, 'INIT_PROCEDURE.LEGAL_ENTITY', 'INIT_PROCEDURE.HELP.COMPANY'],
  ];

  // prettier-ignore
  protected readonly fields = computed((): Field[] => {
    // These are references to fields, not their values, so taking them apart does not tie the
    // table to what is typed.
    const { typeRFC, enterprise, name, surname, secSurname, email, emailConf, phone } = this.draft.owner;
    // The only value read here, so the table is rebuilt when the tax status changes and not at
    // each keystroke in a name.
    const isCompany = typeRFC().value() === TaxStatus.company;
    const company: Field = [enterprise, 'words', 'INIT_PROCEDURE.BUSINESS_NAME', { hint: 'INIT_PROCEDURE.COMPANY_PLACEHOLDER' }];
    // `as const` keeps 'email' a literal, which the narrow type of `autocomplete` needs; as a
    // plain string it would not compile. Both address rows share the object.
    const address = { hint: 'INIT_PROCEDURE.EMAIL_PLACEHOLDER', autocomplete: 'email' } as const;
    // For a company one row is added in front and the name rows change their labels, but they stay
    // bound to the same fields. A name typed before the switch therefore remains, now as that of
    // the legal representative.
    return [
      ...(isCompany ? [company] : []),
      [name, 'words', isCompany ? 'INIT_PROCEDURE.NAME_LEGAL_REPRESENTATIVE' : 'INIT_PROCEDURE.NAME', { hint: 'INIT_PROCEDURE.NAME_PLACEHOLDER', autocomplete: 'given-name' }],
      [surname, 'words', isCompany ? 'INIT_PROCEDURE.FIRST_LASTNAME_LEGAL' : 'INIT_PROCEDURE.FIRST_LASTNAME', { hint: 'INIT_PROCEDURE.FIRST_LASTNAME_PLACEHOLDER' }],
      [secSurname, 'words', isCompany ? 'INIT_PROCEDURE.SECOND_LASTNAME_LEGAL' : 'INIT_PROCEDURE.SECOND_LASTNAME', { hint: 'INIT_PROCEDURE.SECOND_LASTNAME_PLACEHOLDER' }],
      [email, 'email', 'INIT_PROCEDURE.EMAIL', address],
      [emailConf, 'email', 'INIT_PROCEDURE.CONFIRM_EMAIL', address],
      [phone, 'digits', 'INIT_PROCEDURE.PHONE', { hint: 'INIT_PROCEDURE.PHONE_PLACEHOLDER', autocomplete: 'tel-national' }],
    ];
  });
}
