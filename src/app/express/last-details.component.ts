import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import { form, required } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { keptFor } from '../claims/entries';
import { Answers, QuestionComponent } from '../claims/flow/question.component';
import { ReferenceFieldComponent } from '../claims/flow/reference-field.component';
import { ColisionService, ExpressAdjustRequest } from '../core/backend/colision.service';
import { Filter, SanitizerService } from '../core/common/sanitizer.service';
import { FORM, requireAll } from '../core/ui/form';
import { LoadComponent } from '../core/ui/load.component';
import { load } from '../core/ui/load';
import { TypedDirective } from '../core/ui/typed.directive';
import { WizardComponent } from '../core/ui/wizard.component';

/**
 * The questions that begin an express adjustment, of a collision or of glass; all that stands below the header.
 * What stands inside its tag is shown beside the title.
 */
@Component({
  selector: 'app-last-details',
  imports: [
    FORM,
    IonInput,
    LoadComponent,
    QuestionComponent,
    ReferenceFieldComponent,
    TranslatePipe,
    TypedDirective,
    WizardComponent,
  ],
  styles: `
    :host {
      display: contents;
      /* The two genders do not fit side by side on a small phone. */
      --answer-columns: repeat(auto-fit, minmax(9.5rem, 1fr));
    }
  `,
  template: `
    <app-wizard
      button="AJUSTE_EXPRES.CONTINUE"
      [at]="1"
      [of]="of()"
      [form]="form"
      [busy]="busy()"
      (next)="send.emit({ ...form().value(), reporte: report() })"
    >
      <div class="bar">
        <h1>{{ 'AJUSTE_EXPRES.LAST_DETAILS' | translate }}</h1>
        <ng-content />
      </div>
      <ion-input
        inputmode="numeric"
        [label]="'AJUSTE_EXPRES.DRIVER_AGE' | translate"
        [appTyped]="typedAge"
        [formField]="form.edad"
      />
      @if (genders.failed()) {
        <app-load [of]="genders" />
      } @else {
        <app-question text="AJUSTE_EXPRES.GENDER" [field]="form.sexo" [answers]="genderAnswers()" />
      }
      <ion-input
        type="email"
        autocomplete="email"
        [label]="'AJUSTE_EXPRES.EMAIL' | translate"
        [appTyped]="typedEmail"
        [formField]="form.correo"
      />
      @if (incidents(); as incidents) {
        <app-question
          text="AJUSTE_EXPRES.WHAT_HAPPENED"
          [field]="form.tipo"
          [answers]="incidents"
        />
      }
      <app-reference-field
        label="AJUSTE_EXPRES.NARRATION"
        placeholder="AJUSTE_EXPRES.DESCRIBE_INCIDENT"
        [limit]="800"
        [text]="form.narracion().value()"
        (textChange)="form.narracion().value.set($event)"
      />
    </app-wizard>
  `,
})
export class LastDetailsComponent {
  readonly report = input.required<string>();
  /** The number of steps in the flow. */
  readonly of = input.required<number>();
  /** The answers to "what happened"; without them that is not asked. */
  readonly incidents = input<Answers>();
  /** Age and e-mail take only the characters that belong in them. */
  readonly filtered = input(false, { transform: booleanAttribute });
  readonly busy = input(false);
  readonly send = output<ExpressAdjustRequest>();

  private readonly colision = inject(ColisionService);
  private readonly sanitizer = inject(SanitizerService);

  protected readonly genders = load({ loader: this.colision.getGender });
  protected readonly genderAnswers = computed<Answers>(
    () => this.genders.value()?.map(({ id, gender }) => [id, gender]) ?? [],
  );
  protected readonly typedAge = this.filter('soloNumeros');
  protected readonly typedEmail = this.filter('correo');

  /** The fields of the request, in the order in which they are sent. */
  private readonly values = keptFor<ExpressAdjustRequest>(this.report, 'lastDetails', {
    edad: '',
    sexo: '',
    correo: '',
    reporte: '',
    narracion: '',
    km: '',
    trans: '',
    zona: '',
    tipo: '',
  });
  protected readonly form = form(this.values, (path) => {
    requireAll(path.edad, path.sexo, path.correo);
    required(path.tipo, { when: () => !!this.incidents() });
  });

  private filter(kind: Filter) {
    return (text: string) => (this.filtered() ? this.sanitizer.sanitize(text, kind) : text);
  }
}
