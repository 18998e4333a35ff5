import { computed, inject, signal } from '@angular/core';
import { load } from '../../core/ui/load';
import { after } from '../../core/ui/timers';
import { LinkedPolicies } from '../records/linked-policies.service';

/**
 * Loads the policies for a screen that lists them: the list, then the details. The rows themselves are
 * `LinkedPolicies.all()`, so those that are known already show at once.
 */
export function policyList(pullDelay: number) {
  const policies = inject(LinkedPolicies);
  const list = load({ loader: () => policies.load(), alert: true });
  const details = load({
    params: list.value,
    loader: async () => {
      if (!(await policies.loadDetails())) throw new Error('The detail of a policy did not come');
    },
  });

  // A pull waits, because the back end shows a policy that was just linked or removed only after a while.
  const pulled = signal<HTMLIonRefresherElement | undefined>(undefined);
  after(
    () => pulled() && pullDelay,
    () => {
      void pulled()?.complete();
      pulled.set(undefined);
      policies.expireDetails();
      list.reload();
    },
  );

  return {
    /** Undefined until that is known. */
    hasPolicies: computed(() => (policies.all().length ? true : list.value() && false)),
    isLoading: computed(() => list.isLoading() || details.isLoading()),
    failed: computed(() => !list.isLoading() && (list.failed() || details.failed())),
    reload: () => list.reload(),
    pull: (event: Event) => pulled.set(event.target as HTMLIonRefresherElement),
  };
}
