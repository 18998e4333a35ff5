import { inject, Injectable } from '@angular/core';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { TotalLossRecord } from '../../claims/total-loss/total-loss-record';
import { onPersonChange } from '../../core/stores/session';
import { task } from '../../core/ui/task';
import { showRefusal } from './requests';

@Injectable({ providedIn: 'root' })
class SendsUnderWay {
  /** By what is sent, and for which claim. */
  readonly outcomes = new Map<string, Promise<void>>();

  constructor() {
    onPersonChange(() => this.outcomes.clear());
  }
}

/**
 * As `task`, for what a claim sends once. A page that was left and is opened again before the reply finds its send: it
 * shows the same wait, and the outcome.
 */
export function claimTask(
  name: string,
  work: (file: TotalLossRecord) => Promise<void>,
  show: () => unknown,
) {
  const underWay = inject(SendsUnderWay).outcomes;
  const file = inject(ReportsStore).file();
  const keyOf = ({ reporte }: TotalLossRecord) => `${name} ${reporte}`;

  const send = task(
    (file: TotalLossRecord) => {
      const key = keyOf(file);
      const outcome = underWay.get(key) ?? work(file).finally(() => underWay.delete(key));
      underWay.set(key, outcome);
      return outcome;
    },
    show,
    showRefusal(),
  );
  if (file && underWay.has(keyOf(file))) void send(file);
  return send;
}
