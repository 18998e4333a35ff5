import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import downloadSimpleBold from '@phosphor-icons/core/bold/download-simple-bold.svg';
import { ShippedDocument, ShippedDocuments } from '../core/common/shipped-documents';
import { useIcons } from '../core/ui/icons';
import { task } from '../core/ui/task';

useIcons({ downloadSimpleBold });

/** Opens a requirement sheet after a fixed wait, also when the user has left meanwhile. */
@Component({
  selector: 'app-document-button',
  imports: [IonButton, IonIcon, IonSpinner],
  template: `
    <ion-button size="small" fill="outline" (click)="abrirDocumento()">
      @if (abrirDocumento.busy()) {
        <ion-spinner aria-hidden="true" />
      } @else {
        <ion-icon slot="start" name="download-simple-bold" aria-hidden="true" />
      }
      <ng-content />
    </ion-button>
  `,
})
export class DocumentButtonComponent {
  readonly file = input.required<ShippedDocument>();

  private readonly documents = inject(ShippedDocuments);

  protected readonly abrirDocumento = task(() => this.documents.openAfterWait(this.file()));
}
