import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { events } from '../platform/browser-phone';

export type Lang = 'es' | 'en';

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

  async use(lang: Lang): Promise<void> {
    await firstValueFrom(this.translate.use(lang));
    document.documentElement.lang = lang;
  }
}
