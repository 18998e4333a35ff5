import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import caretDownBold from '@phosphor-icons/core/bold/caret-down-bold.svg';
import envelopeSimpleDuotone from '@phosphor-icons/core/duotone/envelope-simple-duotone.svg';
import mapPinDuotone from '@phosphor-icons/core/duotone/map-pin-duotone.svg';
import { PhoneNumberPipe } from '../../core/common/pipes';
import { Dialler } from '../../core/platform/dialler';
import { CallButtonComponent } from '../../core/ui/call-button.component';
import { useIcons } from '../../core/ui/icons';
import { ContactCard } from './explanation';
import { WordsPipe } from './words.pipe';

useIcons({ caretDownBold, envelopeSimpleDuotone, mapPinDuotone });

/** The data of a workshop or of a supervisor, as a card to unfold. */
@Component({
  selector: 'app-deliver-contact',
  imports: [CallButtonComponent, IonIcon, PhoneNumberPipe, WordsPipe],
  template: `
    <details class="card">
      <summary>
        <h2>{{ card().title | words }}</h2>
        <ion-icon name="caret-down-bold" aria-hidden="true" />
      </summary>
      @if (card().name) {
        <h3>{{ card().name }}</h3>
      }
      @for (row of card().rows; track $index) {
        @if (row && row[1]) {
          <p class="icon-line">
            <ion-icon [name]="row[0] + '-duotone'" aria-hidden="true" />{{ row[1] }}
          </p>
        }
      }
      @if (card().phone; as phone) {
        <div>
          <app-call-button size="small" fill="outline" (click)="dialler.call(phone)">
            {{ phone | phoneNumber }}
          </app-call-button>
        </div>
      }
    </details>
  `,
})
export class DeliverContactComponent {
  readonly card = input.required<ContactCard>();

  protected readonly dialler = inject(Dialler);
}
