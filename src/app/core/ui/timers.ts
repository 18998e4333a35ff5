import { computed, effect, inject, signal, untracked } from '@angular/core';
import { EMPTY } from 'rxjs';
import { AlertsService } from '../common/alerts.service';
import { AppState } from '../platform/app-state';
import { whenShown } from './when-shown';

/** In ms; undefined: no timer. A function may read signals: when one changes, the timer starts anew. */
type Delay = number | (() => number | undefined);

/**
 * Repeats `work` while the page is shown, counting anew on each return; a tick is skipped while the last one runs.
 *
 *     poll(30_000, () => this.askPosition(), (position) => this.position.set(position));
 *
 * `show` is dropped when the page was left meanwhile. A run of failures shows the common alert once, or never with
 * `quiet`. With `atOnce` the first tick does not wait. With `onReturn` the user's return to the app is a tick, and the
 * time counts anew.
 */
export function poll<Result>(
  every: Delay,
  work: () => Result | Promise<Result>,
  show?: (result: Result) => unknown,
  { atOnce = false, onReturn = false, quiet = false } = {},
): void {
  const alerts = inject(AlertsService);
  const resume$ = onReturn ? inject(AppState).resume$ : EMPTY;
  whileShown(every, (ms, stopped) => {
    let isRunning = false;
    let isFailing = false;
    const tick = async () => {
      if (isRunning) return;
      isRunning = true;
      try {
        const result = await work();
        if (!stopped.aborted) await show?.(result);
        isFailing = false;
      } catch (error) {
        if (quiet || isFailing || stopped.aborted) console.warn(error);
        else void alerts.alertServiceError(error);
        isFailing = true;
      }
      isRunning = false;
    };
    if (atOnce) void tick();
    const repeat = () => setInterval(() => void tick(), ms);
    let timer = repeat();
    const back = resume$.subscribe(() => {
      clearInterval(timer);
      timer = repeat();
      void tick();
    });
    return () => {
      clearInterval(timer);
      back.unsubscribe();
    };
  });
}

/**
 * Runs once, after the page has been shown for so long; each return counts anew. A `run` that waits checks `left`.
 *
 *     after(() => this.state().wait, () => this.nextState());
 */
export function after(delay: Delay, run: (left: AbortSignal) => unknown): void {
  whileShown(delay, (ms, stopped) => {
    const timer = setTimeout(() => void run(stopped), ms);
    return () => clearTimeout(timer);
  });
}

/** Runs once in each showing of the page, when `condition` holds: `asSoonAs(this.record, () => this.track.view())`. */
export function asSoonAs(condition: () => unknown, run: () => unknown): void {
  const delay = computed(() => (condition() ? 0 : undefined));
  after(delay, run);
}

function whileShown(delay: Delay, start: (ms: number, stopped: AbortSignal) => () => void): void {
  const visit = signal<AbortSignal | undefined>(undefined);
  whenShown((left) => visit.set(left));
  effect((onCleanup) => {
    const left = visit();
    if (!left || left.aborted) return;
    const ms = typeof delay === 'number' ? delay : delay();
    if (ms === undefined) return;
    const timing = new AbortController();
    const clear = untracked(() => start(ms, timing.signal));
    const stop = () => {
      timing.abort();
      clear();
    };
    // While another page covers this one its effects do not run, so `onCleanup` alone would stop the timer too late.
    left.addEventListener('abort', stop, { signal: timing.signal });
    onCleanup(stop);
  });
}
