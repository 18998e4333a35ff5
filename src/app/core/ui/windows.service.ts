import { inject, Injectable, Type } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { ModalController } from '@ionic/angular/modal-controller';
import { Language } from '../common/language';

type Options = Omit<Parameters<ModalController['create']>[0], 'component'>;

/**
 * Opens a component over the page. `title` is the key of the window's name, for screen readers. The same window
 * (title and inputs) never stands twice: the second caller gets the one that is open.
 */
@Injectable({ providedIn: 'root' })
export class Windows {
  private readonly modals = inject(ModalController);
  private readonly router = inject(Router);
  private readonly language = inject(Language);
  private readonly opened = new Map<string, Promise<HTMLIonModalElement>>();

  /** From below: a choice or an explanation. It is about the page, and closes when another one opens. */
  sheet(component: Type<unknown>, title: string, options?: Options) {
    const whole = { breakpoints: [0, 1], initialBreakpoint: 1 };
    return this.once(title, options, async () => {
      const page = this.router.url;
      const sheet = await this.open(component, title, { cssClass: 'sheet', ...whole, ...options });
      const closeIfLeft = () => this.router.url !== page && void sheet.dismiss();
      const events = this.router.events.subscribe(
        (event) => event instanceof NavigationEnd && closeIfLeft(),
      );
      void sheet.onDidDismiss().then(() => events.unsubscribe());
      closeIfLeft();
      return sheet;
    });
  }

  /** In the middle: news. It stays over whatever page opens. */
  notice(component: Type<unknown>, title: string, options?: Options) {
    return this.once(title, options, () =>
      this.open(component, title, { cssClass: 'notice', ...options }),
    );
  }

  /** For when the app starts over. Questions that are closed this way count as not answered. */
  async closeAll(): Promise<void> {
    const windows = document.querySelectorAll<HTMLIonModalElement>(
      'ion-modal, ion-alert, ion-action-sheet, ion-toast',
    );
    await Promise.all(Array.from(windows, (window) => window.dismiss()));
  }

  private once(title: string, options: Options = {}, open: () => Promise<HTMLIonModalElement>) {
    const id = JSON.stringify([title, options.id, options.componentProps]);
    let window = this.opened.get(id);
    if (!window) {
      this.opened.set(id, (window = open()));
      const forget = () => this.opened.delete(id);
      window
        .then((shown) => (shown.isConnected ? shown.onDidDismiss() : null))
        .then(forget, forget);
    }
    return window;
  }

  private async open(component: Type<unknown>, title: string, options: Options) {
    const htmlAttributes = { 'aria-label': this.language.text(title) };
    const window = await this.modals.create({ component, htmlAttributes, ...options });
    await window.present();
    return window;
  }
}
