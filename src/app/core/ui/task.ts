import { DestroyRef, inject, Signal, signal } from '@angular/core';
import { Router } from '@angular/router';
import { AlertsService } from '../common/alerts.service';
import { isDropped } from '../common/dropped';
import { whenShown } from './when-shown';

export interface Task<Args extends unknown[]> {
  (...args: Args): Promise<void>;
  readonly busy: Signal<boolean>;
  /** The last run that came to an end has failed. */
  readonly hasFailed: Signal<boolean>;
  /** Drops the answer and the failure of the run under way, and takes taps again: for a step back within a page. */
  cancel(): void;
}

export interface TaskOptions {
  /** For work that changes nothing: leaving the page cancels it, so its failure is not told on another page. */
  readOnly?: boolean;
  /** Answers a failure in place of the common alert, which still shows for whatever this throws. */
  failed?: (error: unknown) => unknown;
}

/**
 * What a tap starts. While it runs `busy()` is true and further taps do nothing; a failure shows the common alert.
 *
 *     readonly send = task(() => this.register(), (report) => this.follow(report));
 *
 * `work` always runs to its end: requests and what must be stored of them go there. `show` is for the screen
 * (navigate, next step) and runs only on this page. If another page covers it, `show` waits for the user's return;
 * if the page is gone or shows another report, `show` is dropped. A `show` that itself waits checks `dropped`.
 */
export function task<Args extends unknown[], Result>(
  work: (...args: Args) => Promise<Result>,
  show?: (result: Result, dropped: AbortSignal) => unknown,
  { readOnly, failed }: TaskOptions = {},
): Task<Args> {
  const alerts = inject(AlertsService);
  const busy = signal(false);
  const hasFailed = signal(false);
  const page = show && watchPage();
  let run: AbortController | undefined;

  const cancel = () => {
    run?.abort();
    busy.set(false);
  };
  if (readOnly) {
    whenShown(() => cancel);
    inject(DestroyRef).onDestroy(cancel);
  }

  const tell = async (error: unknown) => {
    try {
      await (failed ? failed(error) : alerts.alertServiceError(error));
    } catch (unanswered) {
      await alerts.alertServiceError(unanswered);
    }
  };

  const start = async (...args: Args) => {
    if (busy()) return;
    busy.set(true);
    const { signal: dropped } = (run = new AbortController());
    const isBack = page?.remember();
    try {
      const result = await work(...args);
      if ((await isBack?.()) && !dropped.aborted) await show?.(result, dropped);
      hasFailed.set(false);
    } catch (error) {
      if (!dropped.aborted && !isDropped(error)) {
        hasFailed.set(true);
        await tell(error);
      }
    } finally {
      if (!dropped.aborted) busy.set(false);
    }
  };
  return Object.assign(start, {
    busy: busy.asReadonly(),
    hasFailed: hasFailed.asReadonly(),
    cancel,
  });
}

/**
 * `remember()` notes the page's address and returns a function. That waits until the page is shown again and tells
 * whether it still has this address: with another query it shows another report.
 */
function watchPage() {
  const router = inject(Router);
  const life = inject(DestroyRef);
  const waiting = new Set<() => void>();
  const wake = () => waiting.forEach((resume) => waiting.delete(resume) && resume());
  whenShown(wake);
  life.onDestroy(wake);
  return {
    remember() {
      const address = router.url;
      return async () => {
        const isCovered = router.url.split('?')[0] !== address.split('?')[0];
        if (isCovered && !life.destroyed) await new Promise<void>((resume) => waiting.add(resume));
        return !life.destroyed && router.url === address;
      };
    },
  };
}
