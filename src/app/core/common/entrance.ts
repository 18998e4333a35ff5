import { Injectable } from '@angular/core';
import { BehaviorSubject, combineLatest, filter, firstValueFrom, map } from 'rxjs';

/** What the version gate opened: the home, the way in for somebody not signed in, or the forced update. */
export type Opened = 'home' | 'welcome' | 'update';

/**
 * Whoever wants to open a screen from outside (a link, a tapped message) waits here until the start is over:
 * the gate always opens its own screen first, and that would cover theirs.
 */
@Injectable({ providedIn: 'root' })
export class Entrance {
  /** `undefined` while the version gate runs. */
  readonly state = new BehaviorSubject<Opened | undefined>(undefined);
  /** While it is true nobody knows whether the app will start over when it comes back. */
  readonly away = new BehaviorSubject(false);

  /** What the start has led to, as soon as it has. */
  opened(): Promise<Opened> {
    return firstValueFrom(
      combineLatest([this.state, this.away]).pipe(
        map(([opened, away]) => (away ? undefined : opened)),
        filter((opened) => opened !== undefined),
      ),
    );
  }
}
