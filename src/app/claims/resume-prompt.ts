import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AlertsService } from '../core/common/alerts.service';
import { Language } from '../core/common/language';
import { Navigation, uncheckedAddress } from '../core/common/navigation';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { LinkedPolicies } from '../policies/records/linked-policies.service';
import { longAbsences, PLACE_LASTS_MS } from './long-absence';
import { mapBefore } from './map-before';
import { ReportDraftService } from './report-draft.service';
import { Report, ReportInProgress } from './report-in-progress';
import { carName } from './report-names';
import { findService } from './roadside-services';

/** The question on a report's start page: go on with the unfinished one? */
@Injectable({ providedIn: 'root' })
export class ResumePrompt {
  private readonly drafts = inject(ReportDraftService);
  private readonly alerts = inject(AlertsService);
  private readonly language = inject(Language);
  private readonly inProgress = inject(ReportInProgress);
  private readonly nav = inject(Navigation);
  private readonly policies = inject(LinkedPolicies);
  private readonly state = inject(DataBeahaviorService);

  constructor() {
    longAbsences()
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.returnToMap());
  }

  /** Resumes the unfinished report of this type, or forgets it. The question is withdrawn when `left` aborts. */
  async promptResume(type: string, left?: AbortSignal): Promise<'none' | 'discard' | 'continue'> {
    const draft = await this.drafts.get(type);
    if (!draft) return 'none';
    const message = this.language.text('ALERTS.PENDING_REGISTRATION_MESSAGE', {
      type: draft.type,
    });
    // It may be about another car than the one that the user has in mind.
    const { poliza, policyObject } = draft;
    const car = carName(this.policies.find(draft) ?? policyObject ?? { poliza });
    const choice = await this.alerts.ask(
      'ALERTS.CONTINUE_PENDING_REGISTRATION',
      car ? `${message} (${car})` : message,
      [{ text: 'ALERTS.DISCARD' }, { text: 'ALERTS.CONTINUE', main: true }],
      left,
    );
    if (choice === 'ALERTS.DISCARD') {
      await this.drafts.clear(type);
      return 'discard';
    }
    if (choice !== 'ALERTS.CONTINUE') return 'none';
    const report = await this.inProgress.resume(draft);
    this.state.bindingFilterObject(report.request ?? (report.car ? [report.car] : {}));
    const map = mapBefore(draft.route.split('?')[0]);
    const isPlaced = report.origin() && (report.destination() || draft.type !== 'grua');
    const isStale = Date.now() - report.placeSeenAt > PLACE_LASTS_MS;
    const isAfterMap = map && !isStale && (isPlaced || report.request);
    if (!isAfterMap) report.returnToMap();
    await this.nav.open(
      isAfterMap || !map ? uncheckedAddress(draft.route) : map,
      isAfterMap ? undefined : mapQuery(report),
    );
    return 'continue';
  }

  /** A form or photos that stood open for so long may be about a place that the user has left since. */
  private async returnToMap(): Promise<void> {
    const { path } = this.nav;
    const map = mapBefore(path);
    const report = this.inProgress.current;
    if (!map || !report.car) return;
    // One that is being sent needs its place again only if that fails.
    await report.sending()?.catch(() => undefined);
    if (report.openClaim || this.nav.path !== path) return;
    await this.nav.backTo(map, mapQuery(report));
    report.returnToMap();
  }
}

/** The map of a roadside request tells analytics of the policy in its address. */
const mapQuery = ({ type, car }: Report) =>
  findService(type) && type !== 'grua' ? { product: car?.poliza } : undefined;
