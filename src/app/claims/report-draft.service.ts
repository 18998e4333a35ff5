import { inject, Injectable } from '@angular/core';
import { KeyValueStore } from '../core/platform/key-value-store';

type Coordinate = number | string;

/** One unfinished report wizard; the phone keeps one for each type of report. */
export interface ReportDraft {
  id: string;
  poliza: string;
  inciso: string;
  type: string;
  /** 1 started, 2 location confirmed, 3 details given: the photos are next. */
  step?: number;
  /** The address that resumes the wizard, with its query. */
  route: string;
  latitudOrigen?: Coordinate;
  longitudOrigen?: Coordinate;
  latitudDestino?: Coordinate;
  longitudDestino?: Coordinate;
  /** What the resumed page finds handed over: the chosen policy or, at step 3, the request. */
  policyObject?: any;
  updatedAt: number;
  hasPolicy?: boolean;
}

export type DraftFields = Partial<Omit<ReportDraft, 'id' | 'type' | 'route' | 'updatedAt'>>;

const PREFIX = 'reportDraft:';
const normal = (type: string) => (type ?? '').trim().toLowerCase();
const newId = () =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) =>
    (place === 'x' ? Math.random() * 16 : 8 + Math.random() * 4).toString(16).charAt(0),
  );

/**
 * Remembers how far an unfinished report got, so that its start page can offer to go on (`ResumePrompt`). Saving is
 * worth waiting for, but never fails: a draft that cannot be kept must not stop somebody from reporting an accident.
 */
@Injectable({ providedIn: 'root' })
export class ReportDraftService {
  private readonly store = inject(KeyValueStore);

  async get(type: string): Promise<ReportDraft | null> {
    const draft = await this.store.get(PREFIX + normal(type));
    if (!draft) return null;
    const { poliza = '', inciso = '' } = draft;
    return { hasPolicy: !!(poliza || inciso), type: normal(type), ...draft, poliza, inciso };
  }

  async set(draft: ReportDraft): Promise<void> {
    try {
      await this.store.set(PREFIX + normal(draft.type), draft);
    } catch (error) {
      console.error('The draft could not be kept', error);
    }
  }

  /** Keeps the step and where to resume; what is not given stays as it was (an empty text is given). */
  saveProgress(
    poliza: string | undefined,
    inciso: string | undefined,
    type: string,
    step: number,
    routeStep: string,
    latitudOrigen?: Coordinate,
    longitudOrigen?: Coordinate,
    policyObject?: unknown,
    hasPolicy?: boolean,
  ): Promise<void> {
    const given = { poliza, inciso, step, latitudOrigen, longitudOrigen, policyObject, hasPolicy };
    return this.merge(type, routeStep, given);
  }

  /** Changes where the wizard resumes, and the given fields. */
  setRoute(type: string, route: string, fields: DraftFields = {}): Promise<void> {
    return this.merge(type, route, fields);
  }

  clear(type: string): Promise<void> {
    return this.store.remove(PREFIX + normal(type));
  }

  async purgeOlderThan(minutes = 15): Promise<void> {
    const drafts = (await this.store.keys()).filter((key) => key.startsWith(PREFIX));
    for (const key of drafts) {
      const { updatedAt } = (await this.store.get(key)) ?? {};
      if (Date.now() - updatedAt > minutes * 60_000) await this.store.remove(key);
    }
  }

  protected async merge(type: string, route: string, fields: DraftFields): Promise<void> {
    const given = Object.entries(fields).filter(([, value]) => value != null);
    const stored = await this.get(type);
    await this.set({
      id: newId(),
      poliza: '',
      inciso: '',
      step: 1,
      hasPolicy: !!(fields.poliza || fields.inciso),
      ...stored,
      ...Object.fromEntries(given),
      type: normal(type),
      route,
      updatedAt: Date.now(),
    });
  }
}

/** The same for the tow truck, which also has a destination. */
@Injectable({ providedIn: 'root' })
export class ReportDraftGruaService extends ReportDraftService {
  saveProgressGrua(
    poliza: string | undefined,
    inciso: string | undefined,
    type: string,
    step: number,
    routeStep: string,
    latitudOrigen?: Coordinate,
    longitudOrigen?: Coordinate,
    latitudDestino?: Coordinate,
    longitudDestino?: Coordinate,
    policyObject?: unknown,
  ): Promise<void> {
    const origin = { latitudOrigen, longitudOrigen };
    const destination = { latitudDestino, longitudDestino };
    return this.merge(type, routeStep, {
      ...{ poliza, inciso, step, policyObject },
      ...origin,
      ...destination,
    });
  }

  setRouteGrua(type: string, route: string, fields: DraftFields = {}): Promise<void> {
    return this.merge(type, route, fields);
  }
}
