import { Component, inject, input, model, viewChild } from '@angular/core';
import { pointOf } from '../../core/maps/coordinates';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { load } from '../../core/ui/load';
import { ChosenPlace, LATITUDE, LONGITUDE, rememberPlace } from '../chosen-place';
import { PlacePickerComponent } from './place-picker.component';
import { MEXICO_CITY } from './points';

/**
 * Asks where a report is: `<app-map-finder [(place)]="place" />`. The map opens at the last report's place, but there is
 * a place only once the phone has told its position or the user has chosen one.
 */
@Component({
  selector: 'app-map-finder',
  imports: [PlacePickerComponent],
  styles: ':host { display: block; min-height: clamp(260px, 42vh, 370px) }',
  template: `
    @if (lastPlace.value(); as around) {
      <app-place-picker
        [around]="around"
        [locates]="locates()"
        [place]="place()"
        (placeChange)="keep($event)"
      />
    }
  `,
})
export class MapFinderComponent {
  private readonly store = inject(SecureStorageService);
  private readonly picker = viewChild(PlacePickerComponent);

  readonly place = model<ChosenPlace>();
  /** As the picker's. */
  readonly locates = input(true);

  protected readonly lastPlace = load({
    loader: async () =>
      pointOf(await this.store.getItem(LATITUDE), await this.store.getItem(LONGITUDE)) ??
      MEXICO_CITY,
  });

  /** As the picker's. */
  lookUp = async () => this.picker()?.lookUp();

  protected keep(place: ChosenPlace | undefined): void {
    if (place) rememberPlace(this.store, place.at);
    this.place.set(place);
  }
}
