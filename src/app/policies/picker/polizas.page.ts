import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import plusBold from '@phosphor-icons/core/bold/plus-bold.svg';
import { useIcons } from '../../core/ui/icons';
import { HeaderComponent } from '../../core/ui/header.component';
import { MyPoliciesComponent } from './my-policies.component';

useIcons({ plusBold });

/** The policies outside the tabs; only a link from outside leads here. */
@Component({
  selector: 'app-polizas',
  imports: [
    IonButton,
    IonContent,
    IonIcon,
    MyPoliciesComponent,
    RouterLink,
    HeaderComponent,
    TranslatePipe,
  ],
  template: `
    <app-header heading="Zintra" (back)="goHome()" (close)="goHome()" />
    <ion-content class="page">
      <div class="bar">
        <h1>{{ 'POLIZAS.TITLE' | translate }}</h1>
        <ion-button
          size="small"
          fill="clear"
          routerLink="/agregar-poliza"
          [attr.aria-label]="'TAB3.ADD_POLICY' | translate"
        >
          <ion-icon slot="icon-only" name="plus-bold" aria-hidden="true" />
        </ion-button>
      </div>
      <app-my-policies mode="detail" (chosen)="nav.navigateForward('/detalle-poliza')" />
    </ion-content>
  `,
})
export default class PolizasPage {
  protected readonly nav = inject(NavController);

  protected goHome() {
    this.nav.navigateRoot('/menu/tabs/tab1');
  }
}
