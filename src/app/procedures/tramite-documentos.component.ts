import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import checkCircleDuotone from '@phosphor-icons/core/duotone/check-circle-duotone.svg';
import { OneLinePipe } from '../core/common/pipes';
import { useIcons } from '../core/ui/icons';
import { Guide } from './guide';

useIcons({ checkCircleDuotone });

/** What to take to an office: a checklist, or a word on the PDF with the requirements. */
@Component({
  selector: 'app-tramite-documentos',
  imports: [IonIcon, OneLinePipe, TranslatePipe],
  host: { class: 'stack' },
  styles: 'ul { gap: var(--gap); margin: 0 }',
  template: `
    @if (guide().download; as introduction) {
      <p>{{ introduction | translate }}</p>
    } @else {
      <h2>{{ 'TAB2.GO_TO_OFFICE' | translate }}</h2>
      <ul class="card">
        @for (entry of guide().checklist; track $index) {
          <li class="icon-line">
            <ion-icon name="check-circle-duotone" aria-hidden="true" />
            <div>
              <h3>{{ entry[0] | translate }}</h3>
              @if (entry[1]; as description) {
                <p>{{ description | translate }}</p>
              }
            </div>
          </li>
        }
      </ul>
      @if (guide().hasNote) {
        <p>
          <strong>{{ 'TAB2.NOTE' | translate }}</strong>
          {{ 'TAB2.NOTE_MESSAGE' | translate | oneLine }}
        </p>
      }
    }
  `,
})
export class TramiteDocumentosComponent {
  readonly guide = input.required<Guide>();
}
