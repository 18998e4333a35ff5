import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { HeaderComponent } from '../../core/ui/header.component';
import { load } from '../../core/ui/load';
import { requireAccess, TrackingMarks } from '../access/tracking-marks';
import { BindDataService } from './bind-data.service';
import { CarMapComponent } from './car-map.component';
import { coordinatesOf, placeOf, timeOf } from './location-texts';

/** One position on a large map that can be moved. */
@Component({
  selector: 'app-cendrix-detail',
  imports: [CarMapComponent, HeaderComponent, IonContent, IonFooter, TranslatePipe],
  template: `
    <app-header [heading]="'CENDRIX.TITLE' | translate" />
    @let record = location();
    <ion-content [scrollY]="false">
      @if (record) {
        <app-car-map [location]="record" [zoom]="13" />
      }
    </ion-content>
    <ion-footer>
      @if (record) {
        <p class="figure">{{ timeOf(record) }}</p>
        <p>{{ place.value() }}</p>
        <small>{{ coordinatesOf(record) }}</small>
      } @else {
        <p>{{ 'CENDRIX.NO_LOCATION' | translate }}</p>
      }
    </ion-footer>
  `,
})
export default class CendrixDetailPage {
  private readonly common = inject(CommonsFunctionsService);

  protected readonly coordinatesOf = coordinatesOf;
  protected readonly timeOf = timeOf;
  protected readonly location = inject(BindDataService).$getdetailActiveMap;
  protected readonly place = load({
    params: this.location,
    loader: ({ params }) => placeOf(params, this.common),
  });

  constructor() {
    requireAccess(inject(TrackingMarks).access);
  }
}
