import { inject, Injectable } from '@angular/core';
import { SecureStorageService } from '../core/stores/secure-storage.service';

/** One unfinished report; the phone keeps one for each type. */
export interface ReportDraft {
  id: string;
  poliza: string;
  inciso: string;
  type: string;
  /** 1 started, 2 location confirmed, 3 details given: the photos are next. */
  step: number;
  /** The address that resumes the report, with its query. */
  route: string;
  latitudOrigen?: number | string;
  longitudOrigen?: number | string;
  /** Where a tow truck is to take the car. */
  latitudDestino?: number | string;
  longitudDestino?: number | string;
  /** What the resumed page finds handed over: the chosen policy or, at step 3, the request. */
  policyObject?: any;
  updatedAt: number;
  hasPolicy: boolean;
}

export type DraftFields = Partial<Omit<ReportDraft, 'id' | 'type' | 'route' | 'updatedAt'>>;

const normalize = (type: string) => type.trim().toLowerCase();
const keyOf = (type: string) => `reportDraft:${normalize(type)}` as const;

/**
 * Remembers how far an unfinished report of each type got, the tow truck's included, so that its start page can offer to
 * go on (`ResumePrompt`). Nothing here fails: a draft that cannot be kept must not stop anybody from reporting an accident.
 */
@Injectable({ providedIn: 'root' })
export class ReportDraftService {
  private readonly store = inject(SecureStorageService);

  async get(type: string): Promise<ReportDraft | null> {
    const draft = await this.store.getItem<ReportDraft>(keyOf(type));
    return draft && { ...draft, type: draft.type ?? normalize(type) };
  }

  /** Keeps where the report resumes and the given fields; all others stay as they were. An empty text is given. */
  async saveProgress(type: string, route: string, fields: DraftFields = {}): Promise<void> {
    const given = Object.fromEntries(Object.entries(fields).filter(([, value]) => value != null));
    const change = (stored: ReportDraft | null): ReportDraft => ({
      id: newId(),
      poliza: '',
      inciso: '',
      step: 1,
      hasPolicy: !!(fields.poliza || fields.inciso),
      ...stored,
      ...given,
      type: normalize(type),
      route,
      updatedAt: Date.now(),
    });
    await this.store.changeItem(keyOf(type), change).catch(failed);
  }

  async clear(type: string): Promise<void> {
    await this.store.removeItem(keyOf(type)).catch(failed);
  }
}

const failed = (error: unknown) => console.error('The draft could not be kept', error);

/** A random UUID, also where the web view offers none. */
const newId = () =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) =>
    Math.floor(place === 'x' ? Math.random() * 16 : 8 + Math.random() * 4).toString(16),
  );
