import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Language } from '../../core/common/language';
import { MapComponent } from '../../core/maps/map.component';
import { MapMarker, Point, Route } from '../../core/maps/maps';
import { PIN } from '../../core/maps/markers';
import { Position } from '../../core/platform/position';
import { load } from '../../core/ui/load';
import { ADJUSTER } from './parties';
import { MEXICO_CITY, samePoint } from './points';

/**
 * A claim's place and who drives there; without a place, the surroundings of the phone. The view follows the route
 * until the user looks around, and a button brings it back.
 */
@Component({
  selector: 'app-map-general',
  imports: [IonButton, MapComponent, TranslatePipe],
  styles: `
    :host {
      display: grid;
    }
    ion-button {
      float: left;
    }
    ion-button + ion-button {
      float: right;
    }
  `,
  template: `
    <app-map
      [view]="view()"
      [markers]="markers()"
      [route]="route()"
      [fitsRoute]="!isExploring()"
      [covered]="20"
      (pointerdown)="explore($event)"
      (wheel)="explore($event)"
      (keydown)="explore($event)"
      (tapped)="editPosition()"
    >
      @if (to()) {
        <ion-button size="small" fill="outline" (click)="editPosition()">
          {{ 'AJUSTADOR_EN_CAMINO.EDIT_LOCATION' | translate }}
        </ion-button>
      }
      @if (route() && isExploring()) {
        <ion-button size="small" fill="outline" (click)="isExploring.set(false)">
          {{ 'MAPA_AJUSTADOR.WHOLE_ROUTE' | translate }}
        </ion-button>
      }
    </app-map>
  `,
})
export class MapGeneralComponent {
  readonly party = input(ADJUSTER);
  /** Where the party is. */
  readonly from = input<Point>();
  /** The claim's place. */
  readonly to = input<Point>();
  readonly route = input<Route>();
  /** The user wants to move the claim. */
  readonly edit = output();

  private readonly language = inject(Language);
  private readonly position = inject(Position);
  private readonly phone = load({
    params: () => !this.to() || undefined,
    loader: () => this.position.current(),
  });
  private readonly center = computed(
    () => this.to() ?? this.from() ?? this.phone.value() ?? MEXICO_CITY,
    { equal: samePoint },
  );

  protected readonly isExploring = signal(false);
  protected readonly view = computed(() => ({ center: this.center() }));
  protected readonly markers = computed(() => {
    const { text } = this.language;
    const { marker, name } = this.party();
    // On a route both stand at its ends, which lie on the road.
    const path = this.route()?.path;
    const from = path?.[0] ?? this.from();
    const to = path?.at(-1) ?? this.to();
    const markers: (MapMarker | undefined)[] = [
      to && { id: 'claim', at: to, ...PIN, name: text('COMMON.VEHICLE'), tappable: true },
      from && { id: 'party', at: from, ...marker, name: text(name) },
    ];
    return markers.filter((marker) => !!marker);
  });

  protected editPosition(): void {
    this.isExploring.set(false);
    this.edit.emit();
  }

  protected explore({ target }: Event): void {
    if (!(target as Element).closest('ion-button')) this.isExploring.set(true);
  }
}
