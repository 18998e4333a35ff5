import { inject } from '@angular/core';
import type { Policy } from '../../core/backend/poliza.service';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';

/**
 * The policy that the screen before has chosen: the first of a list. Other flows put their requests and records in the
 * same place, but not in a list, and vehicles without a number.
 */
export function chosenPolicy(): Policy | undefined {
  const chosen = inject(DataBeahaviorService).$getObjectSource.value;
  const [policy] = Array.isArray(chosen) ? chosen : [];
  return policy?.poliza ? policy : undefined;
}
