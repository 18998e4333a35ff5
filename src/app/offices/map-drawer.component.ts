/*
 * Lays scrolling content over a map that stays fixed behind it. An empty gap above the card leaves
 * the map visible, and scrolling by the height of that gap pulls the card up. The scroll position
 * is the source of truth: swipes and taps both end in scroll events, which set `isOpen`.
 */
import { Component, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { prefersLessMotion } from '../core/platform/motion';

/** A map, and a card over its lower edge that a swipe or a tap on its handle pulls up. */
@Component({
  selector: 'app-map-drawer',
  imports: [IonContent, TranslatePipe],
  styleUrl: './map-drawer.component.scss',
  template: `
    <ion-content
      class="map-page"
      fixedSlotPlacement="before"
      [scrollEvents]="true"
      (ionScroll)="isOpen.set($event.detail.scrollTop > 50)"
    >
      <div slot="fixed"><ng-content select="app-map" /></div>
      <div #gap class="gap"></div>
      <section class="pull-up">
        <button
          [attr.aria-label]="'SEARCH_OFFICE.DRAWER' | translate"
          [attr.aria-expanded]="isOpen()"
          (click)="toggleDrawer(gap.offsetHeight)"
        ></button>
        <ng-content />
      </section>
    </ion-content>
  `,
})
export class MapDrawerComponent {
  readonly isOpen = signal(false);

  private readonly content = viewChild.required(IonContent);

  /**
   * Only starts the scroll and leaves `isOpen` to the scroll events. With a gap of 300 pixels a
   * tap scrolls to 300, `isOpen` turns true once 50 is passed, and the next tap scrolls back to 0.
   */
  protected toggleDrawer(gapHeight: number): void {
    const duration = prefersLessMotion() ? 0 : 400;
    void this.content().scrollToPoint(0, this.isOpen() ? 0 : gapHeight, duration);
  }
}
