import { inject } from '@angular/core';
import type { Policy } from '../../core/backend/poliza.service';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';

/** The policy that was selected when this screen was created. */
export function chosenPolicy(): Policy | undefined {
  const selected = inject(DataBeahaviorService).selectedPolicy();
  return selected?.poliza ? selected : undefined;
}
