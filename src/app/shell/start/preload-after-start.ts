import { inject, Injectable } from '@angular/core';
import { PreloadingStrategy, Route } from '@angular/router';
import { delay, from, Observable, switchMap } from 'rxjs';
import { Entrance } from '../../core/common/entrance';

/** Fetches the other screens once the first one is open and drawn; earlier they would hold it up. */
@Injectable({ providedIn: 'root' })
export class PreloadAfterStart implements PreloadingStrategy {
  private readonly entrance = inject(Entrance);

  preload(_: Route, load: () => Observable<unknown>): Observable<unknown> {
    return from(this.entrance.opened()).pipe(delay(1_000), switchMap(load));
  }
}
