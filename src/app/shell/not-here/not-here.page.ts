import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

@Component({
  selector: 'app-not-here',
  imports: [IonContent],
  template: '<ion-content class="page"><h1>Zintra</h1></ion-content>',
})
export class NotHerePage {}
