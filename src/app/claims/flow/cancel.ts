import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { ColisionService } from '../../core/backend/colision.service';
import { GruaService } from '../../core/backend/grua.service';
import { AlertsService } from '../../core/common/alerts.service';
import { Navigation } from '../../core/common/navigation';
import { Session } from '../../core/stores/session';
import { task } from '../../core/ui/task';
import { whenShown } from '../../core/ui/when-shown';
import { NoPolicyReports } from '../../policies/records/no-policy-reports';
import { Cause } from '../codes';
import { ReporteService } from '../reporte.service';
import { findService } from '../roadside-services';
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
  const providers = inject(GruaService);
  const reporte = inject(ReporteService);
  const router = inject(Router);
  const session = inject(Session);
  const timers = inject(ClaimTimers);
  const withoutPolicy = inject(NoPolicyReports);
  let left: AbortSignal | undefined;
  whenShown((visit) => void (left = visit));

  /** The claims that were in the server's list before they were cancelled. */
  const listed = new Set<string>();
  /** Undefined when the list does not come. */
  const isListed = async (report: string) => {
    const list = await colision.getCommonBase(session.phone(), 10_000).catch(() => null);
    return list?.some(({ reporte }) => reporte === report);
  };
  /** After a failure: the insurer can have cancelled the claim, and only the reply was lost. */
  const isCancelled = async (report: string) => {
    const { causa, tipoReporte } = (await reporte.read(report)) ?? {};
    if (causa === Cause.roadside || findService(tipoReporte ?? undefined)) {
      const status = await providers.getGruaInfo(report).catch(() => null);
      // Of help that an adjuster brings, this dispatch knows nothing.
      if (status?.cancelado || status?.status) return !!status.cancelado;
    }
    return listed.has(report) && (await isListed(report)) === false;
  };

  const send = task(async (report: string) => {
    confirmed?.();
    try {
      await colision.cancelReport(report);
    } catch (error) {
      if (!(await isCancelled(report))) throw error;
    }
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
    void isListed(number).then((isOpen) => isOpen && listed.add(number));
    const choices = [{ text: 'COMMON.OK' }, { text: 'COMMON.NO', main: true }];
    const answer = await alerts.ask('SINMAPA_GRUA.CANCEL_ALERT_HEADER', '', choices, left);
    if (answer === 'COMMON.OK') await send(number);
  });
  // The button shows a wait for the request only, not for the question.
  return Object.assign(() => void ask(), { busy: send.busy });
}
