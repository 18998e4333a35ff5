import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import checkCircleDuotone from '@phosphor-icons/core/duotone/check-circle-duotone.svg';
import { analytics } from '../core/analytics/analytics';
import { OneLinePipe } from '../core/common/pipes';
import { ShippedDocuments } from '../core/common/shipped-documents';
import { useIcons } from '../core/ui/icons';
import { MainButtonComponent } from '../core/ui/main-button.component';
import { task } from '../core/ui/task';
import { Guide } from './guide';

useIcons({ checkCircleDuotone });

/** What to take to an office: a checklist, or the PDF with the requirements. */
@Component({
  selector: 'app-tramite-documentos',
  imports: [IonIcon, MainButtonComponent, OneLinePipe, TranslatePipe],
  host: { class: 'stack' },
  styles: `
    ul {
      gap: var(--gap);
      margin: 0;
    }
    li {
      display: flex;
      gap: 12px;
    }
    ion-icon {
      flex: none;
      font-size: 24px;
      color: var(--route);
    }
  `,
  template: `
    @if (guide().download; as introduction) {
      <p>{{ introduction | translate }}</p>
      <app-main-button waiting="COMMON.LOADING" [busy]="descarga.busy()" (click)="descarga()">
        {{ 'TAB2.DOWNLOAD' | translate }}
      </app-main-button>
    } @else {
      <h2>{{ 'TAB2.GO_TO_OFFICE' | translate }}</h2>
      <ul class="card">
        @for (entry of guide().checklist; track $index) {
          <li>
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

  private readonly documents = inject(ShippedDocuments);
  private readonly track = analytics(() => this.guide().view);

  protected readonly descarga = task(async () => {
    this.track.click('descargar', { eventCategory: 'descargar', eventAction: 'download' });
    await this.documents.openAfterWait('RequisitosTramite.pdf');
  });
}
