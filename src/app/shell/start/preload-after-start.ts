import { inject, Injectable } from '@angular/core';
import { PreloadingStrategy, Route } from '@angular/router';
import { from, lastValueFrom, Observable, switchMap, timer } from 'rxjs';
import { Entrance } from '../../core/common/entrance';

/** In ms: before the urgent screens' code is fetched, before the first other screen's, and between two of those. */
const URGENT_PAUSE = 1_000;
const FIRST_PAUSE = 3_000;
const PAUSE = 250;

/**
 * Fetches the other screens in the background, in the order of the route table, once the first screen has its data.
 * One at a time and with pauses, so that taps and scrolling never wait for more than one screen's code.
 * Only the few routes marked `urgent` come together, and before anybody can have tapped through them.
 */
@Injectable({ providedIn: 'root' })
export class PreloadAfterStart implements PreloadingStrategy {
  private readonly entrance = inject(Entrance);
  private queue?: Promise<unknown>;

  preload({ data }: Route, load: () => Observable<unknown>): Observable<unknown> {
    const loadAfter = (ms: number) =>
      lastValueFrom(timer(ms).pipe(switchMap(load))).catch(console.warn);
    if (data?.['urgent']) return from(this.entrance.opened().then(() => loadAfter(URGENT_PAUSE)));
    this.queue ??= this.entrance.opened().then(() => lastValueFrom(timer(FIRST_PAUSE)));
    this.queue = this.queue.then(() => loadAfter(PAUSE));
    return from(this.queue);
  }
}
