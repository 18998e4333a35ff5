import { computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { GruaService } from '../../core/backend/grua.service';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { load } from '../../core/ui/load';
import { poll } from '../../core/ui/timers';
import { Scenario } from '../codes';
import { ReporteService } from '../reporte.service';
import { ROADSIDE_SCREENS } from '../roadside';
import { findService } from '../roadside-services';
import { goOnTo } from './claim-timers';
import { movedPlaceKey } from './points';

type Report = () => string | undefined;

/** The claim's card on the home, as it is and becomes. */
export function watchCard(report: Report) {
  const cards = toSignal(inject(DataBeahaviorService).$getActiveReports, { requireSync: true });
  return computed(() => cards().find(({ reporte }) => reporte === report()));
}

/** The service that a roadside claim asked for, as far as its card or its record knows. */
export function watchService(report: Report) {
  const card = watchCard(report);
  const record = inject(ReporteService).watch(report);
  return computed(() => findService(card()?.tipo || record()?.tipoReporte || undefined));
}

/**
 * For a page that waits for somebody: loads the open claims as the home does, each minute and when the user comes back to
 * the app. So the claim's record and card go on without a message, and nothing is told when the network fails.
 */
export function refreshClaims(): void {
  const reporte = inject(ReporteService);
  poll(60_000, () => reporte.findActiveReports(), undefined, { onReturn: true, quiet: true });
}

/**
 * `refreshClaims` for roadside help. The server's list lacks the requests without a policy, so while the claim has no
 * card, the dispatch is asked for it.
 */
export function refreshRoadside(report: Report): void {
  const card = watchCard(report);
  const providers = inject(GruaService);
  const reporte = inject(ReporteService);
  refreshClaims();
  const ask = async (number: string) => {
    const status = await providers.getGruaInfo(number);
    if (status) await reporte.takeStatus(number, status);
  };
  poll(
    () => (card() || !report() ? undefined : 60_000),
    () => ask(report()!),
    undefined,
    { onReturn: true, quiet: true },
  );
}

/**
 * Gives the page's place to another once the claim's help has arrived, or does not come any more. With `isSearching` the
 * page itself waits until somebody is found.
 */
export function goOnAtTheEnd(report: Report, { isSearching = false } = {}): void {
  const record = inject(ReporteService).watch(report);
  goOnTo(report, () => {
    const { escenario, paso, urlPage } = record() ?? {};
    // Roadside help that ended has no step, but still its state. Whose truck gave up is back at step 3.
    const isOver = paso === null || (paso === 3 && !isSearching);
    return paso === 6 || (isOver && escenario) ? urlPage || undefined : undefined;
  });
}

/** For a page that shows one state of a roadside claim: goes on to the screen of the next. */
export function goOnWithState(report: Report, shown: Scenario): void {
  const record = inject(ReporteService).watch(report);
  goOnTo(report, () => {
    const escenario = record()?.escenario ?? shown;
    return escenario === shown ? undefined : ROADSIDE_SCREENS[escenario];
  });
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
  const reload = () => [answer, moved].forEach((read) => read.reload());
  poll(60_000, reload, undefined, { atOnce: true, onReturn: true });
  return { answer: answer.value, movedPlace: moved.value };
}
