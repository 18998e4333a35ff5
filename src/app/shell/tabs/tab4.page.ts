import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';

/** An empty tab; only its address leads here. */
@Component({
  selector: 'app-tab4',
  imports: [IonContent, IonHeader, IonTitle, IonToolbar, TranslatePipe],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-title>
          <h1>{{ 'TAB4.TITLE' | translate }}</h1>
        </ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content />
  `,
  styles: 'h1 { font: inherit }',
})
export class Tab4Page {}
