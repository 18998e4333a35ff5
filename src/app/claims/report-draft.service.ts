import { inject, Injectable } from '@angular/core';
import { Address } from '../core/common/navigation';
import {
  anything,
  convert,
  fields,
  flag,
  id,
  maybe,
  numeric,
  Read,
  text,
  tryRead,
} from '../core/common/shapes';
import { storedKey } from '../core/stores/keys';
import { SecureStorageService } from '../core/stores/secure-storage.service';

/** Earlier versions of the app kept a tow truck's policy in a list of one. */
const HandedOver = fields({ poliza: maybe(text) });

/** One unfinished report; the phone keeps one for each type. */
const ReportDraft = fields({
  id: text,
  poliza: text,
  inciso: text,
  type: text,
  /** 1 started, 2 location confirmed, 3 details given: the photos are next. */
  step: maybe(numeric),
  /** The address that resumes the report, with its query. */
  route: id,
  latitudOrigen: maybe(numeric),
  longitudOrigen: maybe(numeric),
  /** The phone told that place; earlier versions of the app did not note it. */
  isFromPhone: maybe(flag),
  /** Where a tow truck is to take the car. */
  latitudDestino: maybe(numeric),
  longitudDestino: maybe(numeric),
  /** When these places were last seen on a map. */
  placeSeenAt: maybe(numeric),
  /** What the resumed page finds handed over: the chosen policy or, at step 3, the request. */
  policyObject: maybe(convert(anything, (kept) => tryRead(HandedOver, [kept].flat()[0]))),
  updatedAt: maybe(numeric),
  hasPolicy: flag,
});
export type ReportDraft = Read<typeof ReportDraft>;

export type DraftFields = Partial<Omit<ReportDraft, 'type' | 'route' | 'updatedAt'>>;

const normalize = (type: string) => type.trim().toLowerCase();
export const draftKey = (type: string) => storedKey(`reportDraft:${normalize(type)}`, ReportDraft);

/**
 * Remembers how far an unfinished report of each type got, the tow truck's included, so that its start page can offer to
 * go on (`ResumePrompt`). Nothing here fails: a draft that cannot be kept must not stop anybody from reporting an accident.
 */
@Injectable({ providedIn: 'root' })
export class ReportDraftService {
  private readonly store = inject(SecureStorageService);

  async get(type: string): Promise<ReportDraft | null> {
    const draft = await this.store.getItem(draftKey(type));
    return draft && { ...draft, type: draft.type || normalize(type) };
  }

  /**
   * Keeps where the report resumes and the given fields; all others stay as they were. An empty text is given. The draft
   * of another report stays until this one leaves its map (step 2), then makes room for it.
   */
  async saveProgress(
    type: string,
    route: Address | `${Address}?${string}`,
    changes: DraftFields = {},
  ): Promise<void> {
    const given = Object.fromEntries(Object.entries(changes).filter(([, value]) => value != null));
    await this.store.changeItem(draftKey(type), (stored) => {
      const isOther = !!stored && !!changes.id && stored.id !== changes.id;
      if (isOther && changes.step === 1) return stored;
      return {
        id: newId(),
        poliza: '',
        inciso: '',
        step: 1,
        hasPolicy: !!(changes.poliza || changes.inciso),
        ...(isOther ? null : stored),
        ...given,
        type: normalize(type),
        route,
        updatedAt: Date.now(),
      };
    });
  }

  /** With `id`, only if the draft is that report's. */
  async clear(type: string, id?: string): Promise<void> {
    if (id === undefined || (await this.get(type))?.id === id)
      await this.store.removeItem(draftKey(type));
  }
}

/** A random UUID, also where the web view offers none. */
export const newId = () =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) =>
    Math.floor(place === 'x' ? Math.random() * 16 : 8 + Math.random() * 4).toString(16),
  );
