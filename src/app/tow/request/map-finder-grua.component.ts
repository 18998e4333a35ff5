import { Component, inject, signal } from '@angular/core';
import { ChosenPlace } from '../../claims/chosen-place';
import { MapFinderComponent } from '../../claims/flow/map-finder.component';
import { PlacePickerComponent } from '../../claims/flow/place-picker.component';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { rememberDestination } from './destination';

/** Asks for a tow truck's origin and destination at once, and stores both. No screen places it. */
@Component({
  selector: 'app-map-finder-grua',
  imports: [MapFinderComponent, PlacePickerComponent],
  host: { class: 'stack' },
  template: `
    <app-map-finder [(place)]="origin" />
    @if (origin(); as origin) {
      <app-place-picker
        country="mx"
        placeholder="ASSISTANCE_PAGES.DESTINATION"
        [around]="origin.at"
        [locates]="false"
        (placeChange)="keep($event!)"
      />
    }
  `,
})
export class MapFinderGruaComponent {
  private readonly store = inject(SecureStorageService);

  protected readonly origin = signal<ChosenPlace | undefined>(undefined);

  protected keep({ at }: ChosenPlace): void {
    rememberDestination(this.store, at);
  }
}
