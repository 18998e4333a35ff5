import { inject } from '@angular/core';
import { ActiveReportRecord } from '../../claims/claim';
import { claimPolicyEvent } from '../../claims/flow/events';
import { analytics } from '../../core/analytics/analytics';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';

type Claim = ActiveReportRecord | null | undefined;

const CATEGORIES: Partial<Record<string, string>> = {
  colision: 'reporte_de_colision',
  'rotura de cristales': 'rotura_de_cristales',
};

/** The event category of a claim; the names of its screens begin with it. A theft has none. */
export const categoryOf = (claim: Claim) => CATEGORIES[claim?.tipoReporte?.toLowerCase() ?? ''];

/** The events of a screen that follows an adjuster; none is sent without the claim or a selected policy. */
export function adjusterAnalytics(
  claim: () => Claim,
  screen: (category: string) => string | undefined,
) {
  const state = inject(DataBeahaviorService);
  return analytics(() => {
    const policy = state.selectedPolicy();
    if (!policy || !claim()) return undefined;
    const category = categoryOf(claim());
    const name = category && screen(category);
    const names = name && { eventCategory: category, screenName: `${category}_${name}` };
    return { ...claimPolicyEvent(policy, claim()), ...names };
  });
}
