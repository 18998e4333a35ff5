import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import type dictionary from '../../../assets/i18n/es.json';
import { events } from '../platform/browser-phone';

export type Lang = 'es' | 'en';

type Keys<Group> = {
  [Name in keyof Group & string]: Group[Name] extends string
    ? Name
    : `${Name}.${Keys<Group[Name]>}`;
}[keyof Group & string];

/**
 * A key of the dictionaries. Whole keys are checked by scripts/dictionaries.test.ts. One that is put together must
 * be followed by `satisfies TextKey`, or by `as TextKey` where a server's code is part of it.
 */
export type TextKey = Keys<typeof dictionary>;

/** The keys of a group, without the group's name: `KeyIn<'COMMON'>` is 'BACK', 'CLOSE', ... */
export type KeyIn<Group extends keyof typeof dictionary> = Keys<(typeof dictionary)[Group]>;

/** The language of the texts on screen; who lets the user choose it for good also stores it under `lang`. */
@Injectable({ providedIn: 'root' })
export class Language {
  private readonly translate = inject(TranslateService);

  constructor() {
    events.language.subscribe((lang) => void this.use(lang));
  }

  get current(): Lang {
    return this.translate.getCurrentLang() === 'en' ? 'en' : 'es';
  }

  /** A dictionary text for use in code; templates have the `translate` pipe. An unknown key gives itself. */
  readonly text = (key: string, values?: Record<string, unknown>): string => {
    const text: unknown = key && this.translate.instant(key, values);
    // A server's text may happen to name a whole section of the dictionary.
    return typeof text === 'string' ? text : key;
  };

  async use(lang: Lang): Promise<void> {
    await firstValueFrom(this.translate.use(lang));
    document.documentElement.lang = lang;
  }
}
