import {
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  model,
  OnInit,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { translate, TranslatePipe } from '@ngx-translate/core';
import crosshairBold from '@phosphor-icons/core/bold/crosshair-bold.svg';
import { MapComponent } from '../../core/maps/map.component';
import { FIRST_ZOOM, MapMarker, Maps, MapView, Point } from '../../core/maps/maps';
import { PIN } from '../../core/maps/markers';
import { PlaceSearchComponent } from '../../core/maps/place-search.component';
import { Position } from '../../core/platform/position';
import { useIcons } from '../../core/ui/icons';
import { task } from '../../core/ui/task';
import { poll } from '../../core/ui/timers';
import { whenShown } from '../../core/ui/when-shown';
import { ChosenPlace } from '../chosen-place';
import { longAbsences } from '../long-absence';

useIcons({ crosshairBold });

/** Between two questions for the phone's position, in ms. */
const PAUSE = 5_000;

/**
 * A map with one pin, a search field and a button for the phone's position. It stores nothing.
 *
 *     <app-place-picker [around]="center" [(place)]="place" />
 *
 * The page's main button calls `lookUp` first: the place that is sent must be the one that the field names.
 */
@Component({
  selector: 'app-place-picker',
  imports: [IonButton, IonIcon, IonSpinner, MapComponent, PlaceSearchComponent, TranslatePipe],
  template: `
    <div>
      <app-map [view]="view()" [markers]="markers()" (dragged)="drop($event.to)">
        <app-place-search
          [text]="text()"
          [country]="country()"
          [placeholder]="placeholder() | translate"
          (textChange)="type($event)"
          (entered)="lookUp()"
          (chosen)="pick($event.at, text())"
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
    @if (isUnknown() || isUnlocated()) {
      <small class="warn" role="status">{{
        (isUnknown() ? 'ASSISTANCE_PAGES.ADDRESS_NOT_FOUND' : 'ASSISTANCE_PAGES.NO_POSITION')
          | translate
      }}</small>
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
    /* The suggestions lie over the button. */
    app-map:has(ion-item) {
      z-index: 1;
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
  private readonly position = inject(Position);

  /** Undefined until the phone tells its position or the user chooses a place. */
  readonly place = model<ChosenPlace>();
  /** Where the map and the pin stand while there is no place. */
  readonly around = input.required<Point>();
  /** Asks the phone by itself while there is no place. */
  readonly locates = input(true);
  readonly placeholder = input('ASSISTANCE_PAGES.CURRENT_LOCATION');
  /** Searches in one country only, like "mx". */
  readonly country = input<string>();
  /** The phone told its position, or undefined when it was asked in vain. */
  readonly located = output<Point | undefined>();

  private readonly pinName = translate('ASSISTANCE_PAGES.PIN');
  private readonly search = viewChild.required(PlaceSearchComponent);
  private readonly at = computed(() => this.place()?.at ?? this.around());
  protected readonly view = linkedSignal<MapView>(() => ({
    center: untracked(this.place)?.at ?? this.around(),
  }));
  protected readonly markers = computed<MapMarker[]>(() => [
    { ...PIN, id: 'place', at: this.at(), name: String(this.pinName()), draggable: true },
  ]);
  protected readonly isUnlocated = signal(false);
  /** What the user has typed and not chosen yet; undefined while the field names the place. */
  private readonly typed = signal<string | undefined>(undefined);
  protected readonly text = computed(() => this.typed() ?? this.place()?.address() ?? '');
  /** The typed address was looked up in vain. */
  protected readonly isUnknown = signal(false);
  /** The user's wish for the phone's position replaces what was typed before it. */
  private typedBeforeLocating?: string;

  protected readonly locate = task(
    () => this.position.current(),
    (at) => {
      this.isUnlocated.set(!at);
      this.located.emit(at);
      if (!at) return;
      if (this.typed() === this.typedBeforeLocating) this.typed.set(undefined);
      this.put(new ChosenPlace(at, true));
      this.view.set({ center: at });
    },
    { readOnly: true },
  );

  constructor() {
    const isWaiting = computed(() => this.locates() && !this.place());
    poll(() => (isWaiting() ? PAUSE : undefined), this.locate, undefined, { atOnce: true });
    const returns = longAbsences();
    whenShown(() => {
      const returned = returns.subscribe(() => {
        if (this.locates() && this.place()?.isFromPhone) this.place.set(undefined);
      });
      return () => returned.unsubscribe();
    });
  }

  ngOnInit(): void {
    const place = this.place();
    if (place && !place.address()) void this.describe(place);
  }

  centerPosition() {
    this.typedBeforeLocating = this.typed();
    return this.locate();
  }

  /**
   * Moves the pin to the address that was typed, but not chosen. False when that is not found, which the field says;
   * undefined when nothing was typed.
   */
  async lookUp(): Promise<boolean | undefined> {
    const typed = this.typed();
    if (!typed?.trim()) return undefined;
    this.isUnknown.set(false);
    const found = await this.maps.address(typed.trim()).catch(console.warn);
    // The user has typed on, or moved the pin.
    if (typed !== this.typed()) return false;
    this.isUnknown.set(!found);
    if (found) this.pick(found.at, found.text);
    return !!found;
  }

  protected type(text: string): void {
    this.typed.set(text);
    this.isUnknown.set(false);
  }

  protected drop(to: Point): void {
    this.typed.set(undefined);
    this.put(new ChosenPlace(to));
  }

  protected pick(at: Point, address: string): void {
    const place = new ChosenPlace(at);
    place.address.set(address);
    this.typed.set(undefined);
    this.put(place);
    this.view.set({ center: at, zoom: FIRST_ZOOM });
  }

  private put(place: ChosenPlace): void {
    this.locate.cancel();
    this.search().close();
    this.isUnlocated.set(false);
    this.isUnknown.set(false);
    this.place.set(place);
    if (!place.address()) void this.describe(place);
  }

  private async describe(place: ChosenPlace): Promise<void> {
    const found = await this.maps.address(place.at).catch(() => undefined);
    if (found) place.address.set(found.text);
  }
}
