import { inject, Injectable, signal } from '@angular/core';
import type { AssistanceRequest, PhotoUploadItem } from '../core/backend/grua.service';
import type { SelectedPolicy } from '../core/backend/poliza.service';
import { cerosInciso, cerosPoliza } from '../core/common/commons-functions.service';
import type { Address } from '../core/common/navigation';
import { pointOf } from '../core/maps/coordinates';
import type { Point } from '../core/maps/maps';
import { onPersonChange, Session } from '../core/stores/session';
import { LinkedPolicies } from '../policies/records/linked-policies.service';
import { ChosenPlace } from './chosen-place';
import { Entries } from './entries';
import { isNear } from './flow/points';
import { newId, ReportDraft, ReportDraftService } from './report-draft.service';
import { ROADSIDE_WITHOUT_POLICY } from './roadside';
import { findService } from './roadside-services';

/** A report, from the choice of its car until its claim has a number. All that its pages share and its sending needs is here. */
export class Report extends Entries {
  /** Where the car is. */
  readonly origin = signal<ChosenPlace | undefined>(undefined);
  /** Where a tow truck is to take the car. */
  readonly destination = signal<ChosenPlace | undefined>(undefined);
  /** When the user last saw these places on a map. */
  placeSeenAt = 0;
  /** Where the car was before the report was resumed. */
  private earlierPlace?: Point;
  /** The request for roadside help that waits for its photos. */
  request?: AssistanceRequest;
  /** The photo of the circulation card, when the report began with one. */
  cardPhoto: PhotoUploadItem[] = [];
  /** Its sending, while that is under way: what is changed meanwhile would not be sent, so nothing is. */
  readonly sending = signal<Promise<void> | undefined>(undefined);
  /** The page that sent it. */
  lastPage?: Address;
  /** Sending it has failed: its last page offers a call. */
  readonly hasFailed = signal(false);
  /** The visit of that page: who comes back to it may need help anew. */
  sentFrom?: unknown;
  /** What was sent first, and the claims that were known before. */
  firstTry?: { at: number; body: string; sentFrom: unknown; known?: string[] };
  /** Opens the claim that it has become. A step back can lead to its pages even then. */
  openClaim?: () => Promise<void>;

  constructor(
    /** What is reported: "colision", "llanta". */
    readonly type = '',
    public car?: SelectedPolicy,
    /** That of its draft. */
    readonly id = newId(),
  ) {
    super();
  }

  /** The type of its draft. Only that of a linked policy is ever offered again. */
  get draftType(): string {
    if (this.car?.hasPolicy) return this.type;
    return findService(this.type) ? ROADSIDE_WITHOUT_POLICY : `${this.type}-sin-poliza`;
  }

  /** For a return to the map: the phone is asked anew for a place that it had told. */
  returnToMap(): void {
    if (this.sending()) return;
    const origin = this.origin();
    if (origin?.isFromPhone) this.moveTo(undefined);
    else this.earlierPlace = origin?.at;
  }

  /** Undefined while the phone is asked anew. */
  moveTo(place: ChosenPlace | undefined): void {
    if (this.sending()) return;
    const earlier = this.earlierPlace;
    this.earlierPlace = place ? undefined : (this.origin()?.at ?? earlier);
    // The words that help to find the earlier place would mislead at another one.
    if (place && earlier && !isNear(place.at, earlier)) this.entry('reference', '').set('');
    this.origin.set(place);
  }

  isFor(car: SelectedPolicy): boolean {
    const key = ({ poliza, inciso, placa }: Partial<SelectedPolicy> = {}) =>
      poliza ? `${cerosPoliza(poliza)}-${cerosInciso(inciso)}` : placa;
    return key(this.car) === key(car);
  }
}

/** The owner of the reports in the making. A page takes its report from `current` once, when it is created. */
@Injectable({ providedIn: 'root' })
export class ReportInProgress {
  private readonly drafts = inject(ReportDraftService);
  private readonly policies = inject(LinkedPolicies);
  private readonly session = inject(Session);

  /** The report that the user works on, or sent last. */
  current = new Report();
  /** Those that have no number yet: each can be resumed with all that was entered. */
  private readonly unregistered = new Map<string, Report>();

  constructor() {
    onPersonChange(() => {
      this.unregistered.clear();
      this.leave();
    });
  }

  /**
   * A new report, unless `earlier` is for the same car. The same one that is still being sent is taken up again too, so
   * that it makes no second claim.
   */
  begin(type: string, car: SelectedPolicy, earlier?: Report): Report {
    const underWay = [...this.unregistered.values()].filter(({ sending }) => !!sending());
    const isSame = (report?: Report) => report?.type.startsWith(type) && report.isFor(car);
    const report = [earlier, ...underWay].find(isSame) ?? new Report(type);
    report.car = this.withPhone(car);
    return this.goOn(report);
  }

  /** Goes on with a draft: as it was left or, if the app was closed since then, with what the phone has stored of it. */
  async resume(draft: ReportDraft): Promise<Report> {
    const report = this.unregistered.get(draft.id) ?? (await this.restore(draft));
    return this.goOn(report);
  }

  /** Makes it the one that the next page reads: the user may have come back to it from another one. */
  goOn(report: Report): Report {
    this.unregistered.set(report.id, report);
    return (this.current = report);
  }

  leave(): void {
    this.current = new Report();
  }

  /** Keeps how far the report got, and goes on with it. Steps 1 and 2 are kept from its map. */
  async saveProgress(
    report: Report,
    route: Address | `${Address}?${string}`,
    step: number,
  ): Promise<void> {
    this.goOn(report);
    if (report.openClaim || report.sending()) return;
    if (step < 3) {
      report.placeSeenAt = Date.now();
      report.request = undefined;
    }
    const { car, id, placeSeenAt, request } = report;
    const origin = report.origin();
    const destination = report.destination()?.at;
    await this.drafts.saveProgress(report.draftType, route, {
      id,
      poliza: car?.poliza,
      inciso: car?.inciso,
      hasPolicy: car?.hasPolicy,
      policyObject: request ?? car,
      latitudOrigen: origin?.at.lat,
      longitudOrigen: origin?.at.lng,
      isFromPhone: origin?.isFromPhone,
      latitudDestino: destination?.lat,
      longitudDestino: destination?.lng,
      placeSeenAt,
      step,
    });
  }

  /** Forgets it, with its draft: its claim has a number, or the user has discarded it. */
  async end(report: Report): Promise<void> {
    this.unregistered.delete(report.id);
    await this.drafts.clear(report.draftType, report.id);
  }

  private async restore(draft: ReportDraft): Promise<Report> {
    const { poliza, inciso, policyObject } = draft;
    const request = asRequest(policyObject);
    const car = request
      ? { ...(await this.policies.completed({ poliza, inciso })), hasPolicy: true }
      : (policyObject as SelectedPolicy | null);
    const report = new Report(draft.type, car ? this.withPhone(car) : undefined, draft.id);
    report.request = request;
    report.placeSeenAt = draft.placeSeenAt ?? draft.updatedAt ?? Date.now();
    const origin = pointOf(draft.latitudOrigen, draft.longitudOrigen);
    const destination = pointOf(draft.latitudDestino, draft.longitudDestino);
    report.origin.set(origin && new ChosenPlace(origin, draft.isFromPhone ?? true));
    report.destination.set(destination && new ChosenPlace(destination));
    return report;
  }

  /** Where the insurer lists a policy without a phone number, the user's stands in. */
  private withPhone(car: SelectedPolicy): SelectedPolicy {
    return { ...car, numeroTelefono: car.numeroTelefono || this.session.phone() };
  }
}

/** The request for roadside help, when a draft holds that in the car's place. */
const asRequest = (policyObject: ReportDraft['policyObject']) =>
  policyObject && 'tipoBeneficio' in policyObject ? (policyObject as AssistanceRequest) : undefined;

/** A signal that lasts as long as the report, for what the user enters: a step back destroys the page. */
export const kept = <T>(name: string, initial: T) =>
  inject(ReportInProgress).current.entry(name, initial);
