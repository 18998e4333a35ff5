import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { ColisionService } from '../../core/backend/colision.service';
import { AlertsService } from '../../core/common/alerts.service';
import { Navigation } from '../../core/common/navigation';
import { task } from '../../core/ui/task';
import { whenShown } from '../../core/ui/when-shown';
import { NoPolicyReports } from '../../policies/records/no-policy-reports';
import { ReporteService } from '../reporte.service';
import { ClaimTimers } from './claim-timers';

/**
 * The action of "Cancelar": the question, the request, then the home with a toast. `asked`, `confirmed` and `done` are for the
 * screen's analytics.
 *
 *     private readonly cancel = cancelClaim(this.report);
 *     buttons: [{ text: 'COMMON.CANCEL', action: this.cancel, quiet: true }]
 */
export function cancelClaim(
  report: () => string | undefined,
  { asked, confirmed, done }: Partial<Record<'asked' | 'confirmed' | 'done', () => unknown>> = {},
) {
  const alerts = inject(AlertsService);
  const colision = inject(ColisionService);
  const nav = inject(Navigation);
  const reporte = inject(ReporteService);
  const router = inject(Router);
  const timers = inject(ClaimTimers);
  const withoutPolicy = inject(NoPolicyReports);
  let left: AbortSignal | undefined;
  whenShown((visit) => void (left = visit));

  const send = task(async (report: string) => {
    confirmed?.();
    await colision.cancelReport(report);
    timers.stop(report);
    await withoutPolicy.remove(report);
    // Nobody needs to hear that a cancelled request's photos were not sent.
    void reporte.change(report, { fotosPendientes: undefined });
    done?.();
    // A message may have opened another screen of the claim. Who has gone elsewhere stays there.
    if (router.url.includes(report)) await nav.home();
    await alerts.toast('SINMAPA_GRUA.REPORT_CANCELLED', { ms: 6_000, done: true });
  });
  const ask = task(async () => {
    const number = report();
    if (!number) return;
    asked?.();
    const choices = [{ text: 'COMMON.OK' }, { text: 'COMMON.NO', main: true }];
    const answer = await alerts.ask('SINMAPA_GRUA.CANCEL_ALERT_HEADER', '', choices, left);
    if (answer === 'COMMON.OK') await send(number);
  });
  // The button shows a wait for the request only, not for the question.
  return Object.assign(() => void ask(), { busy: send.busy });
}
