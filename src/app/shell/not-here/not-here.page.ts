import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import trafficConeDuotone from '@phosphor-icons/core/duotone/traffic-cone-duotone.svg';
import { HeaderComponent } from '../../core/ui/header.component';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';

useIcons({ trafficConeDuotone });

/** In the place of a screen that is still to be built. */
@Component({
  selector: 'app-not-here',
  imports: [HeaderComponent, IonButton, IonContent, PictureComponent, TranslatePipe],
  template: `
    <app-header heading="Zintra" (back)="nav.back()" (close)="home()" />
    <ion-content class="page">
      <section class="state">
        <app-picture [icons]="['traffic-cone-duotone']" />
        <h1>{{ 'NOT_HERE.TITLE' | translate }}</h1>
        <p>{{ 'NOT_HERE.MESSAGE' | translate }}</p>
        <ion-button (click)="home()">{{ 'NOT_HERE.HOME' | translate }}</ion-button>
      </section>
    </ion-content>
  `,
})
export default class NotHerePage {
  protected readonly nav = inject(NavController);

  protected home() {
    return this.nav.navigateRoot('/menu/tabs');
  }
}
