import { inject, Injectable, linkedSignal, Signal, signal, WritableSignal } from '@angular/core';
import { onPersonChange } from '../core/stores/session';

/** What the user has entered, by name. Pages keep it here, because a step back destroys them. */
export class Entries {
  private readonly entries = new Map<string, WritableSignal<unknown>>();

  entry<T>(name: string, initial: T): WritableSignal<T> {
    if (!this.entries.has(name)) this.entries.set(name, signal(initial));
    return this.entries.get(name) as WritableSignal<T>;
  }
}

/** What was entered for each registered claim. A report that begins meanwhile leaves it alone. */
@Injectable({ providedIn: 'root' })
export class ClaimEntries {
  private readonly claims = new Map<string, Entries>();

  constructor() {
    onPersonChange(() => this.claims.clear());
  }

  of(report: string): Entries {
    if (!this.claims.has(report)) this.claims.set(report, new Entries());
    return this.claims.get(report)!;
  }
}

/** A signal for what the user enters on the pages of a claim that has its number. Each claim has its own. */
export function keptFor<T>(report: Signal<string | undefined>, name: string, initial: T) {
  const claims = inject(ClaimEntries);
  const entry = () => claims.of(report() ?? '').entry(name, initial);
  return linkedSignal(() => entry()(), { set: (value) => entry().set(value) });
}
