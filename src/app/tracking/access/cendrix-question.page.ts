import { Component, inject, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import lockKeyDuotone from '@phosphor-icons/core/duotone/lock-key-duotone.svg';
import questionDuotone from '@phosphor-icons/core/duotone/question-duotone.svg';
import { AlertsService } from '../../core/common/alerts.service';
import { Navigation } from '../../core/common/navigation';
import { FORM, requireAll } from '../../core/ui/form';
import { HeaderComponent } from '../../core/ui/header.component';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';
import { SheetDirective } from '../../core/ui/sheet.directive';
import { whenShown } from '../../core/ui/when-shown';
import { WizardComponent } from '../../core/ui/wizard.component';
import { secretAnswer } from './secrets';
import { requireAccess, TrackingMarks } from './tracking-marks';

/** Spanish in every language. The id is what the phone stores. */
const QUESTIONS = [
  { idQuest: '1', question: '¿Cuál es tu comida favorita?' },
  { idQuest: '2', question: '¿Cómo se llamaba tu primera mascota?' },
  { idQuest: '3', question: '¿Cuál es tu equipo favorito?' },
  { idQuest: '4', question: '¿En cuál ciudad naciste?' },
  { idQuest: '5', question: '¿Cómo se llamaba tu primer colegio?' },
  { idQuest: '6', question: 'Nombre de tu primer jefe' },
];

const EMPTY = { question: '', answer: '' };

/** Sets the security question, or asks for the one that is set. */
@Component({
  selector: 'app-cendrix-question',
  imports: [
    FORM,
    HeaderComponent,
    IonInput,
    IonSelect,
    IonSelectOption,
    PictureComponent,
    SheetDirective,
    TranslatePipe,
    WizardComponent,
  ],
  styles: `
    h1 {
      font: var(--font-heading);
      text-align: center;
    }
    ion-select::part(text) {
      white-space: normal;
    }
  `,
  template: `
    <app-header [heading]="'CENDRIX.TITLE' | translate" />
    <app-wizard
      button="CENDRIX.CONTINUE"
      [form]="form"
      (pressed)="tellIfIncomplete()"
      (next)="submitSecretQuestion()"
    >
      <app-picture [icons]="icons" />
      <h1>{{ (isSet() ? 'CENDRIX.QUESTION_DESC' : 'CENDRIX.QUESTION_NEW') | translate }}</h1>
      <ion-select
        [appSheet]="'CENDRIX.CHOOSE_QUESTION' | translate"
        [label]="'CENDRIX.QUESTION_LABEL' | translate"
        [placeholder]="'CENDRIX.CHOOSE_QUESTION' | translate"
        [formField]="form.question"
      >
        @for (row of questions; track row.idQuest) {
          <ion-select-option [value]="row.idQuest">{{ row.question }}</ion-select-option>
        }
      </ion-select>
      <ion-input
        autocomplete="off"
        [label]="'CENDRIX.SECRET_ANSWER_LABEL' | translate"
        [placeholder]="'CENDRIX.SECRET_ANSWER_PLACEHOLDER' | translate"
        [formField]="form.answer"
      />
    </app-wizard>
  `,
})
export default class CendrixQuestionPage {
  private readonly alerts = inject(AlertsService);
  private readonly marks = inject(TrackingMarks);
  private readonly nav = inject(Navigation);

  protected readonly icons = useIcons({ lockKeyDuotone, questionDuotone });
  protected readonly questions = QUESTIONS;
  protected readonly isSet = signal(secretAnswer.exists());
  protected readonly form = form(signal(EMPTY), ({ question, answer }) =>
    requireAll(question, answer),
  );

  constructor() {
    requireAccess(() => secretAnswer.exists() || this.marks.code());
    // Whoever comes back after setting the question must answer it.
    whenShown(() => this.isSet.set(secretAnswer.exists()));
  }

  protected tellIfIncomplete(): void {
    if (this.form().invalid()) this.alerts.tell('', 'Completa todos los campos', 'OK');
  }

  protected async submitSecretQuestion(): Promise<void> {
    const { question, answer } = this.form().value();
    const isNew = !secretAnswer.exists() && this.marks.code();
    if (isNew) secretAnswer.create(answer, question);
    const isRight = isNew || secretAnswer.matches(answer, question);
    if (isRight) this.marks.access.set(true);
    // Emptied at once: the page stays below the next one, and going back must not reveal the answer.
    this.form().reset(EMPTY);
    await this.nav.open(isRight ? '/cendrix-locations' : '/cendrix-restart');
  }
}
