import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { HeaderComponent } from '../core/ui/header.component';
import { ModalTipoRoboPage } from './modal-tipo-robo.component';

/** The sheet of the kinds of theft as a page, for links. */
@Component({
  selector: 'app-tipo-robo',
  imports: [HeaderComponent, IonContent, ModalTipoRoboPage, TranslatePipe],
  template: `
    <app-header [heading]="'ROBO.ROBO_REPORT' | translate" />
    <ion-content class="page">
      <h1>{{ 'TAB1.THEFT' | translate }}</h1>
      <app-modal-tipo-robo class="card" />
    </ion-content>
  `,
})
export default class TipoRoboPage {}
