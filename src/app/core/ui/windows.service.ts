import { inject, Injectable, Type } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { ModalController } from '@ionic/angular/modal-controller';
import { Language } from '../common/language';
import { onPersonChange } from '../stores/session';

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
  /** The windows that are open or wait to be, by title and inputs. */
  private readonly opened = new Map<
    string,
    { window: Promise<HTMLIonModalElement>; closed: Promise<unknown> }
  >();
  /** Aborts when all windows are closed, and drops the notices that still wait. */
  private waiting = new AbortController();

  constructor() {
    onPersonChange(() => void this.closeAll());
  }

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

  /**
   * In the middle: news. It stays over whatever page opens. While another window is open it waits, and so does its
   * promise: never open one from inside a window.
   */
  notice(component: Type<unknown>, title: string, options?: Options) {
    const earlier = Array.from(this.opened.values(), ({ closed }) => closed);
    const { signal } = this.waiting;
    return this.once(title, options, async () => {
      await Promise.all(earlier);
      signal.throwIfAborted();
      return this.open(component, title, { cssClass: 'notice', ...options });
    });
  }

  /** For when the app starts over. Questions that are closed this way count as not answered. */
  async closeAll(): Promise<void> {
    this.waiting.abort();
    this.waiting = new AbortController();
    const windows = document.querySelectorAll<HTMLIonModalElement>(
      'ion-modal, ion-alert, ion-action-sheet, ion-toast',
    );
    await Promise.all(Array.from(windows, (window) => window.dismiss()));
  }

  private once(title: string, options: Options = {}, open: () => Promise<HTMLIonModalElement>) {
    const id = JSON.stringify([title, options.id, options.componentProps]);
    const earlier = this.opened.get(id);
    if (earlier) return earlier.window;
    const window = open();
    const forget = () => this.opened.delete(id);
    const closed = window
      .then((shown) => (shown.isConnected ? shown.onDidDismiss() : null))
      .then(forget, forget);
    this.opened.set(id, { window, closed });
    return window;
  }

  private async open(component: Type<unknown>, title: string, options: Options) {
    const htmlAttributes = { 'aria-label': this.language.text(title) };
    const window = await this.modals.create({ component, htmlAttributes, ...options });
    await window.present();
    return window;
  }
}
