import { Component, inject, signal } from '@angular/core';
import { MapFinderComponent } from '../../claims/flow/map-finder.component';
import { PlacePickerComponent } from '../../claims/flow/place-picker.component';
import { Point } from '../../core/maps/maps';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { rememberDestination } from './destination';

/** Asks for a tow truck's origin and destination at once, and stores both. No screen places it. */
@Component({
  selector: 'app-map-finder-grua',
  imports: [MapFinderComponent, PlacePickerComponent],
  host: { class: 'stack' },
  template: `
    <app-map-finder [(point)]="origin" />
    @if (origin(); as origin) {
      <app-place-picker
        country="mx"
        placeholder="ASSISTANCE_PAGES.DESTINATION"
        [around]="origin"
        [locates]="false"
        (pointChange)="keep($event!)"
      />
    }
  `,
})
export class MapFinderGruaComponent {
  private readonly store = inject(SecureStorageService);

  protected readonly origin = signal<Point | undefined>(undefined);

  protected keep(destination: Point): void {
    rememberDestination(this.store, destination);
  }
}
