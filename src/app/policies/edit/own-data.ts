import { computed, inject, Signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { Policy } from '../../core/backend/poliza.service';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { task } from '../../core/ui/task';
import { chosenPolicy } from '../detail/chosen-policy';
import { PolicyLocalRecord, PolicyRecords } from '../records/policy-records.service';

/** The chosen policy, if it is the one that the address names, and how to keep what the user says of it. */
export function ownData(param: Signal<string>, inciso: Signal<string>) {
  const nav = inject(NavController);
  const records = inject(PolicyRecords);
  const shared = inject(DataBeahaviorService);
  const chosen = chosenPolicy();
  const named = (policy: Policy) => records.same(policy, { poliza: param(), inciso: inciso() });

  return {
    policy: computed(() => (chosen && named(chosen) ? chosen : undefined)),

    /** The policy tab reads the record again, so it opens only when that is written. */
    save: task(async (fields: Partial<PolicyLocalRecord>) => {
      await records.change({ poliza: param(), inciso: inciso() }, fields);
      const policies = shared.$getObjectDetailPolices.value;
      shared.bindDetailPoliciesObject(
        policies.map((policy) => (named(policy) ? { ...policy, ...fields } : policy)),
      );
      await nav.navigateBack('/menu/tabs/tab3/1');
    }),
  };
}
