import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import xBold from '@phosphor-icons/core/bold/x-bold.svg';
import { useIcons } from './icons';

useIcons({ xBold });

/** The cross beside the title of a sheet or a tip: `<app-close-button (click)="modals.dismiss()" />` */
@Component({
  selector: 'app-close-button',
  imports: [IonButton, IonIcon, TranslatePipe],
  styles: ':host { display: flex; margin-inline-end: -12px }',
  template: `
    <ion-button class="in-toolbar" fill="clear" [attr.aria-label]="'COMMON.CLOSE' | translate">
      <ion-icon slot="icon-only" name="x-bold" aria-hidden="true" />
    </ion-button>
  `,
})
export class CloseButtonComponent {}
