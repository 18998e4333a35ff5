/*
 * Finds the offices around the device in two steps: `position` is loaded first, and its value is
 * the parameter of `nearby`. The offices found are narrowed by `type` into `shown`, which feeds
 * both the list and the markers, so the two agree. While either step runs, a loader stands in the
 * map's place. If a step gives no value, the map carries a card whose button repeats the step that
 * is lacking: the position if there is none, otherwise the offices.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { OfficesService } from '../core/backend/offices.service';
import { Language } from '../core/common/language';
import { COUNTRY, pointOf } from '../core/maps/coordinates';
import { MapComponent } from '../core/maps/map.component';
import { MapMarker } from '../core/maps/maps';
import { dotMarker, PIN, pinMarker } from '../core/maps/markers';
import { Position } from '../core/platform/position';
import { CarLoaderComponent } from '../core/ui/car-loader.component';
import { load } from '../core/ui/load';
import { MapDrawerComponent } from './map-drawer.component';
import { OfficeListComponent } from './office-list.component';
import { deleteNumber } from './office-texts';
import { COMMERCIAL, OfficeTypeComponent, ofType } from './office-type.component';

/** The offices that attend claims have a green pin, like their label in the list. */
const CLAIMS_PIN = pinMarker('#006b57');
const DEVICE_DOT = dotMarker('#0096ae');

/** The offices around the phone, on a map and in a list. */
@Component({
  selector: 'app-offices-closer',
  imports: [
    CarLoaderComponent,
    IonButton,
    MapComponent,
    MapDrawerComponent,
    OfficeListComponent,
    OfficeTypeComponent,
    TranslatePipe,
  ],
  styles: ':host { display: contents } h1 { font: var(--font-heading) }',
  template: `
    <app-map-drawer>
      @if (position.isLoading() || nearby.isLoading()) {
        <app-car-loader ngProjectAs="app-map" />
      } @else {
        <app-map
          [view]="view()"
          [markers]="markers()"
          (tapped)="list.navigateToDetail(shown()[+$event])"
        >
          @if (nearby.value()) {
            <app-office-type [(type)]="type" />
          } @else {
            <div class="card" role="status">
              <p>
                {{
                  (position.value() ? 'COMMON.TRY_LATER' : 'SEARCH_OFFICE.NO_POSITION') | translate
                }}
              </p>
              <ion-button size="small" (click)="(position.value() ? nearby : position).reload()">
                {{ 'COMMON.RETRY' | translate }}
              </ion-button>
            </div>
          }
        </app-map>
      }
      <h1>{{ 'SEARCH_OFFICE.NEARBY_TITLE' | translate }}</h1>
      <app-office-list #list [offices]="shown()" />
      @if (nearby.value() && !shown().length) {
        <p>{{ 'SEARCH_OFFICE.NO_RESULTS' | translate }}</p>
      }
    </app-map-drawer>
  `,
})
export class OfficesCloserComponent {
  private readonly directory = inject(OfficesService);
  private readonly device = inject(Position);
  private readonly language = inject(Language);

  protected readonly position = load({ loader: () => this.device.current() });
  /**
   * The signal itself is passed as the parameter, so a position that arrives after a retry starts
   * this search without further code.
   */
  protected readonly nearby = load({
    params: this.position.value,
    loader: async ({ params }) =>
      (await this.directory.postNearbyOffices(params)).map(deleteNumber),
    alert: true,
  });
  /**
   * Starts with the type that hides nothing, and keeps the user's choice when the offices are
   * loaded again.
   */
  protected readonly type = signal(COMMERCIAL);
  protected readonly shown = computed(() => ofType(this.nearby.value(), this.type()));

  protected readonly view = computed(() => {
    const center = this.position.value();
    // Without a position the map falls back to the view of the whole country.
    return center ? { center, zoom: 8.5 } : COUNTRY;
  });

  /** An office's marker has its place in the list as id. */
  protected readonly markers = computed(() => {
    // The index is taken from `shown` before offices without a position drop out, because a tap
    // looks the office up with `shown()[+id]`. If the second of three has no position, the markers
    // are '0' and '2', and '2' still finds the third office. Filtering first would shift the
    // numbers and open the wrong one.
    const offices = this.shown().flatMap((office, index): MapMarker[] => {
      const at = pointOf(office.latitud, office.longitud);
      const pin = office.atencionSiniestro ? CLAIMS_PIN : PIN;
      // `flatMap` joins the small arrays, so an empty one leaves the office off the map; it stays
      // in the list.
      return at ? [{ ...pin, at, id: String(index), name: office.nombre, tappable: true }] : [];
    });
    const at = this.position.value();
    const name = this.language.text('SEARCH_OFFICE.YOUR_POSITION');
    // The device's marker is not marked as tappable, and its id is no number, so it does not stand
    // for a place in the list.
    return at ? [{ ...DEVICE_DOT, at, id: 'device', name }, ...offices] : offices;
  });
}
