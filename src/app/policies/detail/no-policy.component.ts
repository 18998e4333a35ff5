import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import shieldCheckDuotone from '@phosphor-icons/core/duotone/shield-check-duotone.svg';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';

useIcons({ shieldCheckDuotone });

/** In place of a policy's page when it was opened without one, as by a link. */
@Component({
  selector: 'app-no-policy',
  imports: [IonButton, IonContent, PictureComponent, RouterLink, TranslatePipe],
  styles: ':host { display: contents }',
  template: `
    <ion-content class="page">
      <section class="state">
        <app-picture [icons]="['shield-check-duotone']" />
        <h1>{{ 'ASSISTANCE_PAGES.WHICH_POLICY' | translate }}</h1>
        <ion-button routerLink="/menu/tabs/tab3/1">{{ 'TAB3.TITLE' | translate }}</ion-button>
      </section>
    </ion-content>
  `,
})
export class NoPolicyComponent {}
