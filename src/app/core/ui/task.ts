import { inject, Signal, signal } from '@angular/core';
import { AlertsService } from '../common/alerts.service';

export interface Task<Args extends unknown[]> {
  (...args: Args): Promise<void>;
  readonly busy: Signal<boolean>;
}

/**
 * What a tap starts: `readonly send = task(async () => {...})`. While it runs `send.busy()` is true and
 * further taps do nothing; when it fails, the common alert says so.
 */
export function task<Args extends unknown[]>(run: (...args: Args) => Promise<unknown>): Task<Args> {
  const alerts = inject(AlertsService);
  const busy = signal(false);
  const start = async (...args: Args) => {
    if (busy()) return;
    busy.set(true);
    try {
      await run(...args);
    } catch (error) {
      await alerts.alertServiceError(error);
    } finally {
      busy.set(false);
    }
  };
  return Object.assign(start, { busy: busy.asReadonly() });
}
