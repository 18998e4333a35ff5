import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import caretRightBold from '@phosphor-icons/core/bold/caret-right-bold.svg';
import { CloseButtonComponent } from './close-button.component';
import { useIcons } from './icons';
import { task } from './task';
import { Windows } from './windows.service';

useIcons({ caretRightBold });

interface SheetChoice {
  text: string;
  /** Further lines, shown as they are. */
  notes?: string[];
  icon?: string;
  /** Runs in the tap itself, while the sheet closes: a file chooser opens only then. */
  action(): unknown;
}

/** Its texts are dictionary keys. */
export interface ChoiceSheet {
  title: string;
  question?: string;
  choices: SheetChoice[];
  /** A button below the choices that only closes the sheet. */
  cancel?: string;
}

/** `private readonly offer = choiceSheet();` gives the function that opens a sheet of a few choices. */
export function choiceSheet() {
  const windows = inject(Windows);
  return (sheet: ChoiceSheet) =>
    void windows.sheet(ChoiceSheetComponent, sheet.title, { componentProps: { sheet } });
}

@Component({
  selector: 'app-choice-sheet',
  imports: [CloseButtonComponent, IonButton, IonIcon, IonItem, IonLabel, IonList, TranslatePipe],
  styles: `
    ion-list {
      max-height: 60dvh;
      overflow-y: auto;
    }
    small {
      display: block;
    }
  `,
  template: `
    <div class="bar">
      <h2>{{ sheet().title | translate }}</h2>
      @if (!sheet().cancel) {
        <app-close-button (click)="modals.dismiss()" />
      }
    </div>
    @if (sheet().question; as question) {
      <p>{{ question | translate }}</p>
    }
    <!-- With this class a swipe scrolls a long list and leaves the sheet in place. -->
    <ion-list lines="none" class="ion-content-scroll-host">
      @for (choice of sheet().choices; track $index) {
        <ion-item button detail detailIcon="caret-right-bold" (click)="choose(choice)">
          @if (choice.icon) {
            <ion-icon slot="start" [name]="choice.icon" aria-hidden="true" />
          }
          <ion-label>
            {{ choice.text | translate }}
            @for (note of choice.notes; track $index) {
              <small>{{ note }}</small>
            }
          </ion-label>
        </ion-item>
      }
    </ion-list>
    @if (sheet().cancel; as cancel) {
      <ion-button fill="clear" (click)="modals.dismiss()">{{ cancel | translate }}</ion-button>
    }
  `,
})
class ChoiceSheetComponent {
  readonly sheet = input.required<ChoiceSheet>();

  protected readonly modals = inject(ModalController);

  protected readonly choose = task(async (choice: SheetChoice) => {
    await Promise.all([this.modals.dismiss(), choice.action()]);
  });
}
