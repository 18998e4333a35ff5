import { computed, inject, Signal } from '@angular/core';
import type { Policy } from '../../core/backend/poliza.service';
import { Navigation } from '../../core/common/navigation';
import { task } from '../../core/ui/task';
import { chosenPolicy } from '../detail/chosen-policy';
import { LinkedPolicies } from '../records/linked-policies.service';
import { PolicyLocalRecord, PolicyRecords } from '../records/policy-records.service';

/**
 * The chosen policy, if it is the one that the address names, and how to keep what the user says of it. Then the list of
 * the policies opens, or with `returns` the page before.
 */
export function ownData(
  param: Signal<string>,
  inciso: Signal<string>,
  returns?: Signal<string | undefined>,
) {
  const nav = inject(Navigation);
  const policies = inject(LinkedPolicies);
  const records = inject(PolicyRecords);
  // Read once: a list that arrives later must not reset what is being typed.
  const chosen = chosenPolicy();
  const named = (policy: Policy) => records.same(policy, { poliza: param(), inciso: inciso() });

  return {
    policy: computed(() => (chosen && named(chosen) ? chosen : undefined)),

    save: task(
      (fields: Partial<PolicyLocalRecord>) =>
        policies.change({ poliza: param(), inciso: inciso() }, fields),
      () => (returns?.() ? nav.back() : nav.backTo('/menu/tabs/tab3/1')),
    ),
  };
}
