import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { EventOptions } from '../../core/analytics/analytics-events.service';
import { Policy } from '../../core/backend/poliza.service';
import { text } from '../../core/common/shapes';
import { storedKey } from '../../core/stores/keys';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { receiptState } from '../../policies/records/policy-status';
import type { ActiveReportRecord } from '../claim';
import { SERVICES } from '../roadside-services';

/** What the screens of a claim tell analytics of its policy. */
export const policyEvent = (policy?: Policy): EventOptions => ({
  eventProduct: policy?.alias,
  eventProductDetail: policy?.poliza,
  eventStatus: policy && receiptState(policy)?.eventStatus,
});

/** As `policyEvent`, but nothing when the user has since selected another policy than the claim's. */
export const claimPolicyEvent = (policy?: Policy, claim?: ActiveReportRecord | null) =>
  Number(policy?.poliza) === Number(claim?.poliza) ? policyEvent(policy) : {};

/** The event category of each roadside service, by its key. Its screens' names begin with it. */
export const ROADSIDE_CATEGORIES: Record<string, string | undefined> = Object.fromEntries(
  SERVICES.map(({ key, event }) => [key, `asistencia_vial_${event}`]),
);

/** What analytics is told of a roadside request. Each field is stored under its own name. */
export const ROADSIDE_CONTEXT = ['keyAssistance', 'product', 'alias', 'status'] as const;
export type RoadsideContext = Partial<Record<(typeof ROADSIDE_CONTEXT)[number], string | null>>;
export const contextKey = (name: keyof RoadsideContext) => storedKey(name, text);

/** The context in the address of a page that is being created. */
export function queryContext(): RoadsideContext {
  const query = inject(ActivatedRoute).snapshot.queryParamMap;
  return Object.fromEntries(ROADSIDE_CONTEXT.map((name) => [name, query.get(name)]));
}

/** The values of a roadside screen's events; undefined without a known service. */
export function roadsideEvent(screen: string, context: RoadsideContext): EventOptions | undefined {
  const eventCategory = ROADSIDE_CATEGORIES[context.keyAssistance ?? ''];
  if (!eventCategory) return undefined;
  return {
    eventCategory,
    screenName: `${eventCategory}_${screen}`,
    eventProduct: context.alias,
    eventProductDetail: context.product,
    eventStatus: context.status,
  };
}

/** As `roadsideEvent`, for the request last made on this phone: `track = analytics(roadsideEvents('fotos'))`. */
export function roadsideEvents(screen: string) {
  const store = inject(SecureStorageService);
  return async () => {
    const context: RoadsideContext = {};
    for (const name of ROADSIDE_CONTEXT) context[name] = await store.getItem(contextKey(name));
    return roadsideEvent(screen, context);
  };
}

/** For a roadside click that names no policy: `track.click('cancelar', WITHOUT_POLICY)`. */
export const WITHOUT_POLICY = { eventProduct: null, eventProductDetail: null, eventStatus: null };
