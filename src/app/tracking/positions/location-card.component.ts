import { Component, DestroyRef, ElementRef, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { Navigation } from '../../core/common/navigation';
import { BindDataService } from './bind-data.service';
import { CarMapComponent } from './car-map.component';
import type { TrackingLocation } from './cendrix.service';
import { timeOf } from './location-texts';

/** A position with its still map. Without one, what the element contains stands in the map's place. */
@Component({
  selector: 'app-location-card',
  imports: [CarMapComponent, IonButton],
  host: { class: 'card' },
  styles: `
    .map {
      display: grid;
      height: 11rem;
      margin: -16px -16px 4px;
      overflow: hidden;
      pointer-events: none;
      background: var(--tint);
      border-radius: var(--round) var(--round) 0 0;
    }
  `,
  template: `
    @let record = location();
    <div class="map">
      @if (!record) {
        <ng-content />
      } @else if (isInSight()) {
        <app-car-map [location]="record" [zoom]="15" [gestures]="false" />
      }
    </div>
    @if (record) {
      <div>
        <p class="figure">{{ timeOf(record) }}</p>
        <p>{{ place() }}</p>
        <small>{{ date() }}</small>
      </div>
    }
    <ion-button size="small" fill="outline" (click)="openMap()">{{ link() }}</ion-button>
  `,
})
export class LocationCardComponent {
  readonly location = input<TrackingLocation>();
  readonly place = input<string>();
  readonly date = input<string>();
  /** The text of its button. */
  readonly link = input.required<string>();

  private readonly handOver = inject(BindDataService);
  private readonly nav = inject(Navigation);

  protected readonly timeOf = timeOf;
  /** Only a card in sight has a map: fifty of them would take hundreds of megabytes. */
  protected readonly isInSight = signal(false);

  constructor() {
    const sight = new IntersectionObserver(
      (changes) => this.isInSight.set(changes.at(-1)!.isIntersecting),
      { scrollMargin: '200px' },
    );
    sight.observe(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
    inject(DestroyRef).onDestroy(() => sight.disconnect());
  }

  protected openMap(): void {
    this.handOver.setActiveDetailMap(this.location());
    this.nav.open('/cendrix-detail');
  }
}
