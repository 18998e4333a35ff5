import { computed, inject, Signal } from '@angular/core';
import type { Policy } from '../../core/backend/poliza.service';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { LinkedPolicies } from '../records/linked-policies.service';

/** The policy that was selected when this screen was created, kept up to date with its row in the list. */
export function chosenPolicy(): Signal<Policy | undefined> {
  const policies = inject(LinkedPolicies);
  const selected = inject(DataBeahaviorService).selectedPolicy();
  return computed(() => (selected?.poliza ? (policies.find(selected) ?? selected) : undefined));
}
