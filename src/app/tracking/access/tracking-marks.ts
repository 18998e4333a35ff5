import { inject, Injectable, signal } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import type { Policy } from '../../core/backend/poliza.service';
import { Navigation } from '../../core/common/navigation';
import { onPersonChange } from '../../core/stores/session';
import { whenShown } from '../../core/ui/when-shown';

/**
 * How far the user has come through the access check. A mark is never stored and ends when the screens that it opens
 * are left, so whoever picks up the phone later must pass the check again.
 */
@Injectable({ providedIn: 'root' })
export class TrackingMarks {
  /** The code was created or typed right: a security question may be set. */
  readonly code = signal(false);
  /** The whole check was passed: positions may be shown. */
  readonly access = signal(false);
  /** Whose positions were asked for. */
  readonly car = signal<Policy | undefined>(undefined);

  constructor() {
    onPersonChange(() => {
      [this.code, this.access].forEach((mark) => mark.set(false));
      this.car.set(undefined);
    });
    const nav = inject(Navigation);
    inject(Router).events.subscribe((event) => {
      if (!(event instanceof NavigationEnd)) return;
      if (nav.path !== '/cendrix-question') this.code.set(false);
      if (nav.path !== '/cendrix-locations' && nav.path !== '/cendrix-detail')
        this.access.set(false);
    });
  }
}

/** For a page that a link could open too early: each time it is shown, it gives way to the start unless allowed. */
export function requireAccess(isAllowed: () => unknown): void {
  const nav = inject(Navigation);
  whenShown(() => {
    if (!isAllowed()) nav.replace('/cendrix');
  });
}
