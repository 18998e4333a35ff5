import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { AlertsService } from './alerts.service';
import { isDropped } from './dropped';

/** An error that keeps coming within this time, in ms, is told once: closing its alert may raise it again. */
const REPEAT = 10_000;

/** Ends every error that nobody caught in the common alert, so that no tap dies in silence. */
@Injectable()
export class AppErrorHandler implements ErrorHandler {
  /** Angular makes this handler before the services that the alerts need. */
  private readonly injector = inject(Injector);
  private readonly lastSeen = new Map<string, number>();

  handleError(error: unknown): void {
    if (isDropped(error)) return;
    console.error('ERROR', error); // Angular's own prefix, by which tools find uncaught errors
    // The browser's own notices (a resize loop, another origin's script) come as an event without an error.
    if (error instanceof Error && error.cause instanceof ErrorEvent) return;
    const text = String(error);
    const isRepeated = Date.now() - (this.lastSeen.get(text) ?? -Infinity) < REPEAT;
    this.lastSeen.set(text, Date.now());
    if (!isRepeated) this.injector.get(AlertsService).tell('ALERTS.TRY_LATER').catch(console.error);
  }
}
