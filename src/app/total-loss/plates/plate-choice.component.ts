import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import fileTextDuotone from '@phosphor-icons/core/duotone/file-text-duotone.svg';
import signatureDuotone from '@phosphor-icons/core/duotone/signature-duotone.svg';
import { useIcons } from '../../core/ui/icons';

useIcons({ fileTextDuotone, signatureDuotone });

const CHOICES = {
  '/no-baja-tramite': { icon: 'signature-duotone', text: 'NO_BAJA_TRAMITE.TITLE' },
  '/si-baja-tramite': { icon: 'file-text-duotone', text: 'SI_BAJA_TRAMITE.TITLE' },
};
type LetterScreen = keyof typeof CHOICES;

/** Asks what is to happen to the plates; each answer has its letter. */
@Component({
  selector: 'app-plate-choice',
  imports: [IonIcon, TranslatePipe],
  host: { class: 'stack' },
  styles: 'button:only-child { grid-column: 1 / -1 }',
  template: `
    <h2>{{ 'INIT_PROCEDURE.WHAT_DO_YOU_WANT' | translate }}</h2>
    <div class="tiles">
      @for (screen of screens(); track screen) {
        <button type="button" class="card" (click)="chosen.emit(screen)">
          <ion-icon [name]="choices[screen].icon" aria-hidden="true" />
          {{ choices[screen].text | translate }}
        </button>
      }
    </div>
  `,
})
export class PlateChoiceComponent {
  readonly screens = input.required<LetterScreen[]>();
  readonly chosen = output<LetterScreen>();
  protected readonly choices = CHOICES;
}
