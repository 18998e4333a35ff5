import { Component, computed, DestroyRef, inject, input, linkedSignal, model } from '@angular/core';
import { OnInit, output, signal, untracked } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { translate, TranslatePipe } from '@ngx-translate/core';
import crosshairBold from '@phosphor-icons/core/bold/crosshair-bold.svg';
import { MapComponent } from '../../core/maps/map.component';
import { FIRST_ZOOM, MapMarker, Maps, MapView, Place, Point } from '../../core/maps/maps';
import { PIN } from '../../core/maps/markers';
import { PlaceSearchComponent } from '../../core/maps/place-search.component';
import { Position } from '../../core/platform/position';
import { useIcons } from '../../core/ui/icons';
import { task } from '../../core/ui/task';
import { poll } from '../../core/ui/timers';

useIcons({ crosshairBold });

/** Between two questions for the phone's position, in ms. */
const PAUSE = 5_000;

/**
 * A map with one pin, a search field and a button for the phone's position. It stores nothing.
 *
 *     <app-place-picker [around]="center" [(point)]="point" />
 */
@Component({
  selector: 'app-place-picker',
  imports: [IonButton, IonIcon, IonSpinner, MapComponent, PlaceSearchComponent, TranslatePipe],
  template: `
    <div>
      <app-map [view]="view()" [markers]="markers()" (dragged)="drop($event.to)">
        <app-place-search
          [(text)]="address"
          [country]="country()"
          [placeholder]="placeholder() | translate"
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
    </div>
    @if (isUnlocated()) {
      <small class="warn" role="status">{{ 'ASSISTANCE_PAGES.NO_POSITION' | translate }}</small>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap-s);
    }
    div {
      position: relative;
    }
    app-map {
      height: clamp(260px, 42vh, 370px);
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
    small {
      order: -1;
      padding: var(--gap-s) 12px;
      border-radius: var(--round-s);
    }
  `,
})
export class PlacePickerComponent implements OnInit {
  private readonly maps = inject(Maps);
  private readonly life = inject(DestroyRef);
  private readonly position = inject(Position);

  /** Undefined until the phone tells its position or the user chooses a place. */
  readonly point = model<Point>();
  /** The text of the search field. */
  readonly address = model('');
  /** Where the map and the pin stand while there is no point. */
  readonly around = input.required<Point>();
  /** Asks the phone by itself while there is no point. */
  readonly locates = input(true);
  readonly placeholder = input('ASSISTANCE_PAGES.CURRENT_LOCATION');
  /** Searches in one country only, like "mx". */
  readonly country = input<string>();
  /** The phone told its position, or undefined when it was asked in vain. */
  readonly located = output<Point | undefined>();

  private readonly pinName = translate('ASSISTANCE_PAGES.PIN');
  private readonly at = computed(() => this.point() ?? this.around());
  protected readonly view = linkedSignal<MapView>(() => ({
    center: untracked(this.point) ?? this.around(),
  }));
  protected readonly markers = computed<MapMarker[]>(() => [
    { ...PIN, id: 'place', at: this.at(), name: String(this.pinName()), draggable: true },
  ]);
  protected readonly isUnlocated = signal(false);
  private addressBeforeLocating = '';
  private addressOfPoint = '';

  protected readonly locate = task(
    () => this.position.current(),
    (at) => {
      this.isUnlocated.set(!at);
      this.located.emit(at);
      if (!at) return;
      this.put(at);
      this.view.set({ center: at });
      void this.describe(at, this.addressBeforeLocating);
    },
    { readOnly: true },
  );

  constructor() {
    const isWaiting = computed(() => this.locates() && !this.point());
    poll(() => (isWaiting() ? PAUSE : undefined), this.locate, undefined, { atOnce: true });
  }

  ngOnInit(): void {
    const point = this.point();
    if (point) this.addressOfPoint = this.address();
    if (point && !this.address()) void this.describe(point);
  }

  centerPosition() {
    this.addressBeforeLocating = this.address();
    return this.locate();
  }

  /** The point that the field names: an address that was typed, but not chosen, is looked up. Undefined for none. */
  async namedPoint(): Promise<Point | undefined> {
    const typed = this.address().trim();
    if (this.address() === this.addressOfPoint) return this.point();
    const found = typed ? await this.maps.address(typed).catch(console.warn) : undefined;
    if (!found || this.life.destroyed) return undefined;
    this.address.set(found.text);
    this.pick(found);
    return found.at;
  }

  protected drop(to: Point) {
    this.put(to);
    void this.describe(to);
  }

  protected pick({ at }: Place) {
    this.put(at);
    this.view.set({ center: at, zoom: FIRST_ZOOM });
  }

  private put(at: Point) {
    this.locate.cancel();
    this.isUnlocated.set(false);
    this.addressOfPoint = this.address();
    this.point.set(at);
  }

  /** Puts the place's address in the field, but not over what the user has typed there since it held `text`. */
  private async describe(at: Point, text = this.address()) {
    const address = await this.maps.address(at).catch(() => undefined);
    if (this.life.destroyed) return;
    if (!address || at !== this.point() || text !== this.address()) return;
    this.addressOfPoint = address.text;
    this.address.set(address.text);
  }
}
