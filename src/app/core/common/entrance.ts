import { Injectable } from '@angular/core';
import { BehaviorSubject, filter, firstValueFrom } from 'rxjs';

/** What the version gate opened: the home, the way in for somebody not signed in, or the forced update. */
export type Opened = 'home' | 'welcome' | 'update';

/**
 * Whoever wants to open a screen from outside (a link, a tapped message) waits here until the start is over:
 * the gate always opens its own screen first, and that would cover theirs.
 */
@Injectable({ providedIn: 'root' })
export class Entrance {
  private readonly state = new BehaviorSubject<Opened | undefined>(undefined);

  /** What the start has led to, as soon as it has. */
  opened(): Promise<Opened> {
    return firstValueFrom(this.state.pipe(filter((opened) => opened !== undefined)));
  }

  /** For the version gate: `undefined` while it runs. */
  set(opened: Opened | undefined): void {
    this.state.next(opened);
  }
}
