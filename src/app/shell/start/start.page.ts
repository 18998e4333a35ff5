import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { CarLoaderComponent } from '../../core/ui/car-loader.component';

/** What is shown until the version gate has opened the first screen. */
@Component({
  selector: 'app-start',
  imports: [CarLoaderComponent, IonContent],
  template: '<ion-content class="page"><app-car-loader /></ion-content>',
})
export class StartPage {}
