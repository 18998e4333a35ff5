import { Component, inject, signal } from '@angular/core';
import { form, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import calendarBlankBold from '@phosphor-icons/core/bold/calendar-blank-bold.svg';
import { writeDate } from '../../core/common/dates';
import { DateLimitsDirective } from '../../core/ui/date-limits.directive';
import { FORM, requireAll } from '../../core/ui/form';
import { useIcons } from '../../core/ui/icons';

useIcons({ calendarBlankBold });

/** The sheet that asks on which day the car entered the workshop. It closes with that day, as DD/MM/YYYY. */
@Component({
  selector: 'app-entry-date',
  imports: [DateLimitsDirective, FORM, IonButton, IonIcon, IonInput, TranslatePipe],
  template: `
    <form class="stack" [formRoot]="entry">
      <h2>{{ 'ADMISION.ENTER_ENTRY_DATE_ALERT' | translate }}</h2>
      <ion-input
        type="date"
        [appDateLimits]="bounds"
        [label]="'ADMISION.ENTRY_DATE' | translate"
        [formField]="entry.dateInput"
        ><ion-icon slot="end" name="calendar-blank-bold" aria-hidden="true"
      /></ion-input>
      <ion-button type="submit">{{ 'ADMISION.SAVE' | translate }}</ion-button>
      <ion-button fill="clear" (click)="modals.dismiss()">{{
        'ADMISION.CANCEL' | translate
      }}</ion-button>
    </form>
  `,
})
export class EntryDateComponent {
  protected readonly modals = inject(ModalController);
  protected readonly bounds = { min: '2017-03-01', max: writeDate(new Date(), 'yyyy-MM-dd') };

  private readonly values = signal({ dateInput: '' });
  protected readonly entry = form(
    this.values,
    ({ dateInput }) => {
      requireAll(dateInput);
      // A typed date passes the calendar's own bounds.
      validate(dateInput, ({ value }) => {
        const day = writeDate(value(), 'yyyy-MM-dd');
        const isWithin = day >= this.bounds.min && day <= this.bounds.max;
        return value() && !isWithin
          ? { kind: 'bounds', message: 'ADMISION.DATE_OUT_OF_BOUNDS' }
          : undefined;
      });
    },
    {
      submission: {
        action: async () => void (await this.modals.dismiss(writeDate(this.values().dateInput))),
      },
    },
  );
}
