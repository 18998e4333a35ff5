import { inject, Injectable } from '@angular/core';
import { PreloadingStrategy, Route } from '@angular/router';
import { from, lastValueFrom, Observable, switchMap, timer } from 'rxjs';
import { Entrance } from '../../core/common/entrance';

/** In ms: before the first screen's code is fetched, and between two screens. */
const [FIRST_PAUSE, PAUSE] = [3_000, 250];

/**
 * Fetches the other screens in the background, in the order of the route table, once the first screen has its data.
 * One at a time and with pauses, so that taps and scrolling never wait for more than one screen's code.
 */
@Injectable({ providedIn: 'root' })
export class PreloadAfterStart implements PreloadingStrategy {
  private readonly entrance = inject(Entrance);
  private queue?: Promise<unknown>;

  preload(_: Route, load: () => Observable<unknown>): Observable<unknown> {
    this.queue ??= this.entrance.opened().then(() => lastValueFrom(timer(FIRST_PAUSE)));
    this.queue = this.queue
      .then(() => lastValueFrom(timer(PAUSE).pipe(switchMap(load))))
      .catch(console.warn);
    return from(this.queue);
  }
}
