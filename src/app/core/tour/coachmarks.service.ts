import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** One step of the guided tour: an element on screen and what there is to say about it. */
export interface TourStep {
  elementId: string;
  title: string;
  description: string;
  /** "bottom" puts the card below the element whatever the space, "center" in the middle of the screen. */
  position: 'top' | 'bottom' | 'center';
}

/** The menu asks for help, the home answers with its steps, `<app-tour>` shows them. Nothing is replayed. */
@Injectable({ providedIn: 'root' })
export class CoachmarksService {
  readonly showHelp$ = new Subject<void>();
  readonly launchTutorial$ = new Subject<TourStep[]>();

  showHelp(): void {
    this.showHelp$.next();
  }

  launchTutorial(steps: TourStep[]): void {
    this.launchTutorial$.next(steps);
  }
}
