import { Component, inject, model } from '@angular/core';
import { pointOf } from '../../core/maps/coordinates';
import { Point } from '../../core/maps/maps';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { load } from '../../core/ui/load';
import { LATITUDE, LONGITUDE, rememberPlace } from '../chosen-place';
import { PlacePickerComponent } from './place-picker.component';
import { MEXICO_CITY } from './points';

/**
 * Asks where a report is: `<app-map-finder [(point)]="point" />`. The map opens at the last report's place, but there
 * is a point only once the phone has told its position or the user has chosen a place.
 */
@Component({
  selector: 'app-map-finder',
  imports: [PlacePickerComponent],
  styles: ':host { display: block; min-height: clamp(260px, 42vh, 370px) }',
  template: `
    @if (lastPlace.value(); as around) {
      <app-place-picker [around]="around" [point]="point()" (pointChange)="keep($event!)" />
    }
  `,
})
export class MapFinderComponent {
  private readonly store = inject(SecureStorageService);

  readonly point = model<Point>();

  protected readonly lastPlace = load({
    loader: async () =>
      pointOf(await this.store.getItem(LATITUDE), await this.store.getItem(LONGITUDE)) ??
      MEXICO_CITY,
  });

  protected keep(point: Point): void {
    rememberPlace(this.store, point);
    this.point.set(point);
  }
}
