/*
 * Shows a map with one draggable marker and keeps the marker's point in the encrypted store. On
 * creation it reads the stored point, shows the map there and then asks for the phone's position,
 * again at intervals until there is an answer or the user chooses. The phone's answer, a dragged
 * marker and a search result all pass through `put`, which ends the locating before it stores the
 * point. `describe` then looks up the address for the first two, and drops its result if the point
 * or the text has changed in the meantime.
 */
import { Component, computed, inject, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import crosshairBold from '@phosphor-icons/core/bold/crosshair-bold.svg';
import { LATITUDE, LONGITUDE } from '../../claims/chosen-place';
import { MapComponent } from '../../core/maps/map.component';
import { FIRST_ZOOM, MapMarker, Maps, MapView, Place, Point } from '../../core/maps/maps';
import { PIN } from '../../core/maps/markers';
import { PlaceSearchComponent } from '../../core/maps/place-search.component';
import { Position } from '../../core/platform/position';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { useIcons } from '../../core/ui/icons';
import { task } from '../../core/ui/task';
import { poll } from '../../core/ui/timers';

useIcons({ crosshairBold });

const MEXICO_CITY = { lat: 19.432608, lng: -99.133209 };
/** Between two questions for the phone's position, in ms. */
const PAUSE = 5_000;

/**
 * Asks where: `<app-map-finder (coords)="..." />`. The place lies under `LATITUDE` and `LONGITUDE` of the encrypted
 * store, where the forms read it. It is the phone's own, unless the user says another; `coords` tells the phone's.
 */
@Component({
  selector: 'app-map-finder',
  imports: [IonButton, IonIcon, IonSpinner, MapComponent, PlaceSearchComponent, TranslatePipe],
  template: `
    @if (view(); as view) {
      <app-map [view]="view" [markers]="markers()" (dragged)="drop($event.to)">
        <app-place-search
          [(text)]="address"
          [placeholder]="'ASSISTANCE_PAGES.CURRENT_LOCATION' | translate"
          (chosen)="pick($event)"
        />
      </app-map>
      <ion-button
        [attr.aria-label]="'ASSISTANCE_PAGES.CURRENT_LOCATION' | translate"
        (click)="centerPosition()"
      >
        @if (locate.busy()) {
          <ion-spinner slot="icon-only" aria-hidden="true" />
        } @else {
          <ion-icon slot="icon-only" name="crosshair-bold" aria-hidden="true" />
        }
      </ion-button>
    }
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      height: min(370px, 50vh);
    }
    app-map {
      height: 100%;
      border-radius: var(--round);
    }
    ion-button {
      --padding-start: 0;
      --padding-end: 0;
      position: absolute;
      right: 12px;
      bottom: 12px;
      width: 56px;
    }
    ion-spinner {
      margin: 0;
    }
  `,
})
export class MapFinderComponent {
  private readonly maps = inject(Maps);
  private readonly position = inject(Position);
  private readonly store = inject(SecureStorageService);

  readonly coords = output<Point>();

  /**
   * Undefined until the store has been read; the template draws nothing before that, so the map
   * does not open on the default city and then jump.
   */
  protected readonly view = signal<MapView | undefined>(undefined);
  protected readonly address = signal('');
  /**
   * `describe` compares this point by identity, so each new choice has to set its own object, even
   * for equal coordinates.
   */
  private readonly at = signal<Point>(MEXICO_CITY);
  protected readonly markers = computed<MapMarker[]>(() => [
    { ...PIN, id: 'place', at: this.at(), name: this.address(), draggable: true },
  ]);
  /** Until the phone tells its position or the user chooses a place. */
  private readonly isLocating = signal(false);
  /**
   * The field's text when locating began. If it was '' and the user has typed 'Av. Ref' before the
   * phone answers, the two differ and the typed text stays.
   */
  private addressBeforeLocating = '';

  protected readonly locate = task(
    () => this.position.current(),
    (at) => {
      // Without a position `isLocating` stays true, so the polling goes on.
      if (!at) return;
      // Must come before `describe`, which gives up unless `at` is already the current point.
      this.put(at);
      this.view.set({ center: at });
      // Emitted for the phone's position alone; `drop` and `pick` do not emit.
      this.coords.emit(at);
      void this.describe(at, this.addressBeforeLocating);
    },
    { readOnly: true },
  );

  constructor() {
    // The pause is undefined once `isLocating` is false, which is how `put` ends the polling.
    poll(() => (this.isLocating() ? PAUSE : undefined), this.locate);
    void this.start();
  }

  protected centerPosition() {
    // Taken before the question is asked, so that typing during the wait can be noticed.
    this.addressBeforeLocating = this.address();
    this.isLocating.set(true);
    return this.locate();
  }

  /**
   * Leaves the view as it is, since the user has just placed the marker on it. The text in the
   * field at this moment may be replaced by the new address, but not what is typed during the
   * lookup.
   */
  protected drop(to: Point) {
    this.put(to);
    void this.describe(to);
  }

  /**
   * Needs no `describe`: the search field is bound to `address` both ways and holds its own text.
   */
  protected pick({ at }: Place) {
    this.put(at);
    this.view.set({ center: at, zoom: FIRST_ZOOM });
  }

  private async start() {
    // Both reads are started before either is awaited.
    const stored = [this.store.getItem(LATITUDE), this.store.getItem(LONGITUDE)];
    const [lat, lng] = await Promise.all(stored);
    // Half a place is not used: if either value is missing, the default point stays.
    if (lat && lng) this.at.set({ lat, lng });
    // Set before locating, so the map can be used while the phone is still searching.
    this.view.set({ center: this.at() });
    await this.centerPosition();
  }

  private put(at: Point) {
    // Polling and the running question both have to stop here; otherwise a late answer from the
    // phone could replace the place the user has just chosen.
    this.isLocating.set(false);
    this.locate.cancel();
    this.at.set(at);
    void this.store.setItem(LATITUDE, at.lat);
    void this.store.setItem(LONGITUDE, at.lng);
  }

  /** Puts the place's address in the field, but not over what the user has typed there since it held `text`. */
  private async describe(at: Point, text = this.address()) {
    // A failed lookup counts as no address and leaves the field unchanged.
    const address = await this.maps.address(at).catch(() => undefined);
    // If the marker is dropped twice quickly, the first lookup finds another object in `at` and
    // its address is discarded, whichever answer comes first.
    if (address && at === this.at() && text === this.address()) this.address.set(address.text);
  }
}
