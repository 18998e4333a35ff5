import { inject } from '@angular/core';
import { claimPolicyEvent } from '../claims/flow/events';
import { ReporteService } from '../claims/reporte.service';
import { analytics } from '../core/analytics/analytics';
import { DataBeahaviorService } from '../core/state/data-behavior.service';

const eventCategory = 'rotura_de_cristales';

/** The analytics of one glass screen. */
export const glassAnalytics = (screen: string) =>
  analytics({ eventCategory, screenName: `${eventCategory}_${screen}` });

/** As `glassAnalytics`, for a screen of a registered claim: its view names the selected policy if that is the claim's. */
export function glassClaimAnalytics(screen: string, report: () => string | undefined) {
  const reporte = inject(ReporteService);
  const state = inject(DataBeahaviorService);
  const track = glassAnalytics(screen);
  const view = async () => {
    const policy = state.selectedPolicy();
    const record = await reporte.read(report() ?? '');
    track.view(claimPolicyEvent(policy, record));
  };
  return { click: track.click, view: () => void view() };
}
