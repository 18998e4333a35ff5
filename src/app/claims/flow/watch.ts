import { computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { load } from '../../core/ui/load';
import { poll } from '../../core/ui/timers';
import { movedPlaceKey } from './points';

type Report = () => string | undefined;

/** The claim's card on the home, as it is and becomes. */
export function watchCard(report: Report) {
  const cards = toSignal(inject(DataBeahaviorService).$getActiveReports, { requireSync: true });
  return computed(() => cards().find(({ reporte }) => reporte === report()));
}

/**
 * What a dispatch says of a roadside claim, and where the user moved the claim to. Both are read on each showing and
 * every minute; a failure is silent and leaves the last answer.
 */
export function watchDispatch<Answer>(report: Report, ask: (report: string) => Promise<Answer>) {
  const store = inject(SecureStorageService);
  const params = () => report() || undefined;
  const answer = load({ params, loader: ({ params }) => ask(params) });
  const moved = load({ params, loader: ({ params }) => store.getItem(movedPlaceKey(params)) });
  poll(60_000, () => [answer, moved].forEach((read) => read.reload()), undefined, { atOnce: true });
  return { answer: answer.value, movedPlace: moved.value };
}
