import { Component, computed, input } from '@angular/core';
import { translate } from '@ngx-translate/core';
import { pointOf } from '../../core/maps/coordinates';
import { MapComponent } from '../../core/maps/map.component';
import { dotMarker } from '../../core/maps/markers';
import type { TrackingLocation } from './cendrix.service';

const MARKER = { id: 'car', ...dotMarker('#941b80') };

/** A map around one reported position; nothing when its coordinates cannot be read. */
@Component({
  selector: 'app-car-map',
  imports: [MapComponent],
  styles: ':host, app-map { display: block; height: 100% }',
  template: `
    @if (map(); as map) {
      <app-map [view]="map.view" [markers]="map.markers" [gestures]="gestures()" />
    }
  `,
})
export class CarMapComponent {
  readonly location = input.required<TrackingLocation>();
  readonly zoom = input.required<number>();
  readonly gestures = input(true);

  private readonly name = translate('COMMON.VEHICLE');

  protected readonly map = computed(() => {
    const at = pointOf(this.location().latitud, this.location().longitud);
    const name = String(this.name());
    return at && { view: { center: at, zoom: this.zoom() }, markers: [{ ...MARKER, at, name }] };
  });
}
