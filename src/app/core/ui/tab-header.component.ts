import { Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { MenuController } from '@ionic/angular/menu-controller';
import { TranslatePipe } from '@ngx-translate/core';
import bellBold from '@phosphor-icons/core/bold/bell-bold.svg';
import listBold from '@phosphor-icons/core/bold/list-bold.svg';
import { Navigation } from '../common/navigation';
import { useIcons } from './icons';

useIcons({ bellBold, listBold });

/** The header of the four tabs: menu, wordmark, bell. */
@Component({
  selector: 'app-tab-header',
  imports: [IonButton, IonButtons, IonHeader, IonIcon, IonTitle, IonToolbar, TranslatePipe],
  styles: ':host { display: contents } img { display: block; height: 26px; margin: auto }',
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button
            [attr.id]="menuId()"
            [attr.aria-label]="'COMMON.MENU' | translate"
            (click)="menu.open()"
          >
            <ion-icon slot="icon-only" name="list-bold" aria-hidden="true" />
          </ion-button>
        </ion-buttons>
        <ion-title><img src="assets/img/zintra.svg" alt="Zintra" /></ion-title>
        <ion-buttons slot="end">
          <ion-button
            [attr.aria-label]="'COMMON.NOTIFICATIONS' | translate"
            (click)="bell.emit(); nav.open('/notificacion')"
          >
            <ion-icon slot="icon-only" name="bell-bold" aria-hidden="true" />
          </ion-button>
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
  `,
})
export class TabHeaderComponent {
  /** The menu button's id, which the guided tour points at. */
  readonly menuId = input<string>();
  readonly bell = output();
  protected readonly menu = inject(MenuController);
  protected readonly nav = inject(Navigation);
}
