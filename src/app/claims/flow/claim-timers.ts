import { computed, effect, inject, Injectable, Signal, signal, untracked } from '@angular/core';
import { AlertsService } from '../../core/common/alerts.service';
import { Address, Navigation } from '../../core/common/navigation';
import { onPersonChange } from '../../core/stores/session';
import { poll } from '../../core/ui/timers';
import { whenShown } from '../../core/ui/when-shown';
import { ActiveReportRecord } from '../claim';
import { ReporteService } from '../reporte.service';

/** What follows a state of a waiting claim, and after how many ms. */
interface TimedStep {
  wait: number;
  /** No message announced the state: who has left the page is not taken to the next one. */
  silent?: true;
  run(turn: Turn): Promise<unknown>;
}

export interface Turn {
  report: string;
  record: ActiveReportRecord;
  /**
   * Writes the fields, and opens the screen that their `urlPage` names. Does nothing when the claim has left the state
   * or was cancelled meanwhile, also during the step's own request.
   */
  advance(fields: ActiveReportRecord): Promise<void>;
}

const RETRY_AFTER = 15_000;

/** The one pending step of each claim. It outlives the page: who goes home still gets the news, and the map. */
@Injectable({ providedIn: 'root' })
export class ClaimTimers {
  private readonly pending = new Map<string, AbortController>();

  constructor() {
    onPersonChange(() => this.pending.forEach((_, report) => this.stop(report)));
  }

  start(report: string, wait: number, run: (stopped: AbortSignal) => unknown): void {
    this.stop(report);
    const timing = new AbortController();
    this.pending.set(report, timing);
    const timer = setTimeout(() => run(timing.signal), wait);
    timing.signal.addEventListener('abort', () => clearTimeout(timer));
  }

  stop(report: string): void {
    this.pending.get(report)?.abort();
    this.pending.delete(report);
  }
}

/**
 * Moves a claim through the states of a waiting screen, and gives the state it stands in. Each showing of the page, and
 * each new state, starts that state's step. A step that leaves the claim where it stood is tried again while the page is
 * shown; a failure is told once.
 */
export function timedSteps<State extends string>(
  report: () => string | undefined,
  stateOf: (record: ActiveReportRecord) => State | undefined,
  steps: Partial<Record<State, TimedStep>>,
): Signal<State | undefined> {
  const reporte = inject(ReporteService);
  const timers = inject(ClaimTimers);
  const alerts = inject(AlertsService);
  const nav = inject(Navigation);
  const watched = reporte.watch(report);
  const state = computed(() => {
    const record = watched();
    return record ? stateOf(record) : undefined;
  });
  const visit = signal<AbortSignal | undefined>(undefined);
  whenShown((left) => visit.set(left));

  const start = (report: string, from: State, step: TimedStep, left: AbortSignal, tries = 0) =>
    timers.start(report, tries ? RETRY_AFTER : step.wait, async (stopped) => {
      const recordIfDue = async () => {
        const record = await reporte.read(report);
        return record && !stopped.aborted && stateOf(record) === from ? record : undefined;
      };
      const advance = async (fields: ActiveReportRecord) => {
        if (!(await recordIfDue())) return;
        await reporte.change(report, fields);
        if (fields.urlPage && !(step.silent && left.aborted)) {
          await handOver(fields.urlPage, report, left);
        }
      };
      try {
        const record = await recordIfDue();
        if (record) await step.run({ report, record, advance });
      } catch (error) {
        if (tries || left.aborted) console.warn(error);
        else void alerts.alertServiceError(error);
      }
      if ((await recordIfDue()) && !left.aborted) start(report, from, step, left, tries + 1);
    });
  // The waiting screen gives up its place, so that back does not hand over again.
  const handOver = (address: Address, report: string, left: AbortSignal) =>
    left.aborted ? nav.open(address, { report }) : nav.replace(address, { report });

  effect(() => {
    const left = visit();
    const number = report();
    const from = state();
    const step = from && steps[from];
    if (left && !left.aborted && number && step) untracked(() => start(number, from, step, left));
  });
  return state;
}

/** Gives the page's place to the screen that the claim has gone on to, once `next` names one and no question is open. */
export function goOnTo(report: () => string | undefined, next: () => Address | undefined): void {
  const nav = inject(Navigation);
  const address = computed(next);
  // The message or the tap that moved the claim usually opens that screen itself, and goes first.
  poll(
    () => (address() ? 1_000 : undefined),
    () =>
      document.querySelector('ion-alert, ion-modal')
        ? undefined
        : nav.replace(address()!, { report: report() }),
  );
}
