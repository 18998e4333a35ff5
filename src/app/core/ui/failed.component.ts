import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import cloudWarningDuotone from '@phosphor-icons/core/duotone/cloud-warning-duotone.svg';
import { useIcons } from './icons';
import { PictureComponent } from './picture.component';

useIcons({ cloudWarningDuotone });

/** In place of what could not be loaded: `<app-failed [heading]="..." [message]="..." (retry)="load()" />` */
@Component({
  selector: 'app-failed',
  imports: [IonButton, PictureComponent, TranslatePipe],
  host: { class: 'state' },
  template: `
    <app-picture [icons]="['cloud-warning-duotone']" />
    <h2>{{ heading() }}</h2>
    @if (message()) {
      <p>{{ message() }}</p>
    }
    <ion-button (click)="retry.emit()">{{ 'COMMON.RETRY' | translate }}</ion-button>
  `,
})
export class FailedComponent {
  readonly heading = input.required<string>();
  readonly message = input<string>();
  readonly retry = output();
}
