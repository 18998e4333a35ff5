import { Component, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { OneLinePipe } from '../core/common/pipes';
import { HeaderComponent } from '../core/ui/header.component';
import { CarComponent } from './car.component';

/** The car by itself, opened by a link only. What is marked here goes nowhere. */
@Component({
  selector: 'app-model-cristales',
  imports: [CarComponent, HeaderComponent, IonContent, OneLinePipe, TranslatePipe],
  template: `
    <app-header [heading]="'MODEL_CRISTALES.TITLE' | translate" />
    <ion-content class="page">
      <hgroup>
        <small>{{ 'MODEL_CRISTALES.MAX_INFO' | translate }}</small>
        <h1>{{ 'MODEL_CRISTALES.SELECT_DAMAGED' | translate }}</h1>
        <p>{{ 'MODEL_CRISTALES.SELECT_SHADED' | translate | oneLine }}</p>
      </hgroup>
      <app-car [(marked)]="marked" />
    </ion-content>
  `,
})
export default class ModelCristalesPage {
  protected readonly marked = signal<string[]>([]);
}
