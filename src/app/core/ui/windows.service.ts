import { inject, Injectable, Type } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslateService } from '@ngx-translate/core';

type Options = Omit<Parameters<ModalController['create']>[0], 'component'>;

/** Opens a component over the page. `title` is the key of the window's name, for screen readers. */
@Injectable({ providedIn: 'root' })
export class Windows {
  private readonly modals = inject(ModalController);
  private readonly translate = inject(TranslateService);

  /** From below: a choice or an explanation. */
  sheet(component: Type<unknown>, title: string, options?: Options) {
    const whole = { breakpoints: [0, 1], initialBreakpoint: 1 };
    return this.open(component, title, { cssClass: 'sheet', ...whole, ...options });
  }

  /** In the middle: news. */
  notice(component: Type<unknown>, title: string, options?: Options) {
    return this.open(component, title, { cssClass: 'notice', ...options });
  }

  private async open(component: Type<unknown>, title: string, options: Options) {
    const htmlAttributes = { 'aria-label': this.translate.instant(title) };
    const window = await this.modals.create({ component, htmlAttributes, ...options });
    await window.present();
    return window;
  }
}
