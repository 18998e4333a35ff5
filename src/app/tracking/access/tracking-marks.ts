import { inject, Injectable, signal } from '@angular/core';
import { Navigation } from '../../core/common/navigation';
import { onPersonChange } from '../../core/stores/session';
import { whenShown } from '../../core/ui/when-shown';

/** How far this person has come through the access check since the app started. Never stored. */
@Injectable({ providedIn: 'root' })
export class TrackingMarks {
  /** The code was created or typed right: a security question may be set. */
  readonly code = signal(false);
  /** The whole check was passed: positions may be shown. */
  readonly access = signal(false);

  constructor() {
    onPersonChange(() => [this.code, this.access].forEach((mark) => mark.set(false)));
  }
}

/** For a page that a link could open too early: each time it is shown, it gives way to the start unless allowed. */
export function requireAccess(isAllowed: () => unknown): void {
  const nav = inject(Navigation);
  whenShown(() => {
    if (!isAllowed()) nav.replace('/cendrix');
  });
}
