import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import type { ActiveReportCard } from '../backend/colision.service';
import type { AssistanceRequest, PhotoUploadItem } from '../backend/grua.service';
import type { Policy, PolicyRenewalRecord, SelectedPolicy } from '../backend/poliza.service';
import { onPersonChange } from '../stores/session';

/**
 * What was chosen last: nothing yet, a policy or vehicle in a list, or a request that was built. The pages of the policies
 * read it, and the screens that follow a claim, for analytics. A report does not: its car is in `ReportInProgress`.
 */
export type HandOver =
  | Record<string, never>
  | [SelectedPolicy]
  | AssistanceRequest
  | { cristales: string[]; datosReporte: object };

/** Keeps its latest value: a new listener gets it at once, and `value` reads it without listening. */
export interface Held<T> extends Observable<T> {
  readonly value: T;
}

const setter =
  <T>(holder: Held<T>) =>
  (value: T): void =>
    (holder as BehaviorSubject<T>).next(value);

/**
 * What one screen hands to the next, in memory only. The object itself is handed over, not a copy, and every
 * listener has it when the setter returns. Publish a changed list as a new array: a signal ignores the same one.
 */
@Injectable({ providedIn: 'root' })
export class DataBeahaviorService {
  private readonly clear: (() => void)[] = [];

  /** Read it with `selectedPolicy()`. */
  readonly $getObjectSource = this.hold<HandOver>(() => ({}));
  readonly bindingFilterObject = setter(this.$getObjectSource);

  /** The user's policies, the same rows in both holders. Only `LinkedPolicies` writes them. */
  readonly $getArrayPolicy = this.hold<Policy[]>(() => []);
  readonly savePolicyArray = setter(this.$getArrayPolicy);
  readonly $getObjectDetailPolices = this.hold<Policy[]>(() => []);
  readonly bindDetailPoliciesObject = setter(this.$getObjectDetailPolices);

  /** The policies whose car carries a tracking device. Only `LinkedPolicies` writes them. */
  readonly $getCendrixPolicies = this.hold<Policy[]>(() => []);
  readonly saveCendrixPolicies = setter(this.$getCendrixPolicies);

  /** The old policy whose renewal is to be linked; null or empty for a new policy. */
  readonly $getRenovationPolicySource = this.hold<Partial<PolicyRenewalRecord> | null>(() => ({}));
  readonly bindingRenovationPolicyObject = setter(this.$getRenovationPolicySource);

  /** The photo of the circulation card, for the report of a vehicle without a policy. */
  readonly $getCirculationImage = this.hold<PhotoUploadItem[]>(() => []);
  readonly bindingCirculationImage = setter(this.$getCirculationImage);

  /** The open claims. */
  readonly $getActiveReports = this.hold<ActiveReportCard[]>(() => []);
  readonly saveActiveReports = setter(this.$getActiveReports);

  /** The claim whose repair is shown. */
  readonly $getItemReport = this.hold<Partial<ActiveReportCard>>(() => ({}));
  readonly bindSingleReport = setter(this.$getItemReport);

  /** The claims in repair, each with its policy and the text of its state. */
  readonly $getObjectJoined = this.hold<(Partial<ActiveReportCard> & { estatus?: string })[]>(
    () => [],
  );
  readonly bindObjectJoined = setter(this.$getObjectJoined);

  /** The total-loss document whose comments are shown. */
  readonly $getKeyObjectComments = this.hold<object>(() => ({}));
  readonly setKeyCheck = setter(this.$getKeyObjectComments);

  /** 1 once a message has assigned an adjuster. To show a claim's progress, watch its record. */
  readonly $getDataNoti = this.hold<number>(() => 0);
  readonly setNotidicacionPaso = setter(this.$getDataNoti);

  /** 1 once a message has assigned a provider without tracking. */
  readonly $getDataNotiGrua = this.hold<number>(() => 0);
  readonly setNotidicacionPasoGrua = setter(this.$getDataNotiGrua);

  constructor() {
    onPersonChange(() => this.reset());
  }

  /** The chosen policy, or the vehicle of a user without one; undefined when something else was handed over. */
  selectedPolicy(): SelectedPolicy | undefined {
    const handed = this.$getObjectSource.value;
    return Array.isArray(handed) && handed[0]?.poliza != null ? handed[0] : undefined;
  }

  /** Forgets everything: another person may use the phone next. */
  reset(): void {
    this.clear.forEach((clear) => clear());
  }

  private hold<T>(empty: () => T): Held<T> {
    const holder = new BehaviorSubject(empty());
    this.clear.push(() => holder.next(empty()));
    return holder;
  }
}
