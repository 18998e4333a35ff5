import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import type { ActiveReportCard } from '../backend/colision.service';
import type { PhotoUploadItem } from '../backend/grua.service';
import type { Policy, PolicyRenewalRecord, SelectedPolicy } from '../backend/poliza.service';
import { onPersonChange } from '../stores/session';

/** Keeps its latest value: whoever starts listening gets it at once, and `value` tells it without listening. */
export interface Held<T> extends Observable<T> {
  readonly value: T;
}

const setter =
  <T>(holder: Held<T>) =>
  (value: T): void =>
    (holder as BehaviorSubject<T>).next(value);

/**
 * What one screen hands to the next, in memory only. The object itself is handed over, not a copy, and everybody
 * who listens has it when a setter returns. A list whose rows have changed goes out as a new list, `[...list]`:
 * signals take the same one for no change.
 */
@Injectable({ providedIn: 'root' })
export class DataBeahaviorService {
  private readonly clear: (() => void)[] = [];

  /** What the flow is about: a list with the chosen policy, or the request being built. See `selected`. */
  readonly $getObjectSource = this.hold<object>(() => ({}));
  readonly bindingFilterObject = setter(this.$getObjectSource);

  /** The policies as their tab shows them. */
  readonly $getObjectDetailPolices = this.hold<Policy[]>(() => []);
  readonly bindDetailPoliciesObject = setter(this.$getObjectDetailPolices);

  /** The policies as the server listed them; screens complete the rows in place. */
  readonly $getArrayPolicy = this.hold<Policy[]>(() => []);
  readonly savePolicyArray = setter(this.$getArrayPolicy);

  /** The policies whose car carries a tracking device. */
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

  /** 1: an adjuster was assigned. The screen that follows him starts over and sets it back to 0. */
  readonly $getDataNoti = this.hold<number>(() => 0);
  readonly setNotidicacionPaso = setter(this.$getDataNoti);

  /** 1: a provider of roadside help was assigned. */
  readonly $getDataNotiGrua = this.hold<number>(() => 0);
  readonly setNotidicacionPasoGrua = setter(this.$getDataNotiGrua);

  constructor() {
    onPersonChange(() => this.reset());
  }

  /** What the flow is about, taken out of its list: the chosen policy, or what else the screen before has bound. */
  selected<T extends object = SelectedPolicy>(): T | undefined {
    const [chosen] = [this.$getObjectSource.value].flat() as T[];
    return chosen && Object.keys(chosen).length ? chosen : undefined;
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
