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
  /** True while an iPhone has the app in the background: it may start over when it comes back. */
  readonly away = new BehaviorSubject(false);

  /** On the clock of `performance.now()`, which begins when the app is launched. */
  private startedAt = 0;

  /** The version gate begins to run: at the launch, and again when an iPhone comes back after hours. */
  begin(): void {
    if (this.state.value) this.startedAt = performance.now();
    this.state.next(undefined);
  }

  /** How long the user has been waiting for the first screen, in ms; 0 once it is open. */
  waited(): number {
    return this.state.value ? 0 : performance.now() - this.startedAt;
  }

  /** Waits until the first screen is open, and tells which it is. */
  opened(): Promise<Opened> {
    return firstValueFrom(
      combineLatest([this.state, this.away]).pipe(
        map(([opened, away]) => (away ? undefined : opened)),
        filter((opened) => opened !== undefined),
      ),
    );
  }
}
