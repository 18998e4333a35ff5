import { inject, Injectable } from '@angular/core';
import { PreloadingStrategy, Route } from '@angular/router';
import { from, lastValueFrom, Observable, timer } from 'rxjs';
import { Entrance } from '../../core/common/entrance';

/**
 * Fetches the other screens once the first one is open and drawn; earlier they would hold it up. One at a time, in the
 * order of the table, so that a tap never waits behind all of them.
 */
@Injectable({ providedIn: 'root' })
export class PreloadAfterStart implements PreloadingStrategy {
  private readonly entrance = inject(Entrance);
  private last?: Promise<unknown>;

  preload(_: Route, load: () => Observable<unknown>): Observable<unknown> {
    this.last ??= this.entrance.opened().then(() => lastValueFrom(timer(1_000)));
    this.last = this.last.then(() => lastValueFrom(load())).catch(console.warn);
    return from(this.last);
  }
}
