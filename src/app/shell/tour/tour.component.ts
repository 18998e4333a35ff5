import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter, fromEvent, map, merge } from 'rxjs';
import { KeyValueStore } from '../../core/platform/key-value-store';
import { CoachmarksService, TourStep } from '../../core/tour/coachmarks.service';
import { CoachmarksComponent } from './coachmarks.component';

/**
 * Shows the guided tour when the home launches it. It stands beside the pages, not in one: a covered page is not
 * repainted, so a modal dialog in it would stay open, unseen, and take every touch.
 */
@Component({
  selector: 'app-tour',
  imports: [CoachmarksComponent],
  template: `
    @if (steps().length) {
      @defer (on immediate) {
        <app-coachmarks [steps]="steps()" (finish)="finish()" />
      }
    }
  `,
})
export class TourComponent {
  private readonly store = inject(KeyValueStore);
  protected readonly steps = signal<TourStep[]>([]);

  constructor() {
    // The tour gives way to any other page or window, and comes again another time.
    const interrupted = merge(
      inject(Router).events.pipe(filter((event) => event instanceof NavigationEnd)),
      fromEvent(document, 'ionAlertWillPresent'),
      fromEvent(document, 'ionModalWillPresent'),
    );
    merge(inject(CoachmarksService).launchTutorial$, interrupted.pipe(map(() => [])))
      .pipe(takeUntilDestroyed())
      .subscribe((steps) => this.steps.set(steps));
  }

  protected finish(): void {
    this.steps.set([]);
    this.store.set('tutorial_seen', true).catch(console.warn);
    // On a small phone the tour has scrolled the greeting and the open claims out of sight.
    void document.querySelector<HTMLIonContentElement>('app-tab1 ion-content')?.scrollToTop();
  }
}
