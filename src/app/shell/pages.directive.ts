import { Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationSkipped, Router } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { ModalController } from '@ionic/angular/modal-controller';
// eslint-disable-next-line zintra/ways -- only to reset the direction; nothing is opened here
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { fromEvent, merge } from 'rxjs';

/** Works around Ionic's faults when several pages or windows open or close at the same time. */
@Directive({ selector: 'ion-router-outlet[appPages]' })
export class PagesDirective {
  constructor() {
    // Opening the page already shown leaves Ionic's direction set; "root" would make the next navigation drop the home.
    const nav = inject(NavController);
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((event) => {
        if (event instanceof NavigationEnd || event instanceof NavigationSkipped)
          nav.consumeTransition();
      });

    // When several pages open in one moment, Ionic hides the last one and stops repainting it.
    const outlet = inject(IonRouterOutlet);
    outlet.stackDidChange.subscribe(({ enteringView: { element, ref } }) => {
      element.classList.remove('ion-page-hidden');
      element.removeAttribute('aria-hidden');
      ref.changeDetectorRef.reattach();
    });

    // Of two windows that close at once, Ionic leaves the pages hidden from screen readers.
    const closed = ['ionAlertDidDismiss', 'ionModalDidDismiss'];
    merge(...closed.map((event) => fromEvent(document, event)))
      .pipe(takeUntilDestroyed())
      .subscribe(() =>
        setTimeout(() => {
          if (document.querySelector(':is(ion-alert, ion-modal):not(.overlay-hidden)')) return;
          document.querySelector('ion-router-outlet')?.removeAttribute('aria-hidden');
        }),
      );

    // The back button closes any window, also one without `backdropDismiss`; otherwise it would act on the page below.
    // An alert that must be answered stays.
    const modals = inject(ModalController);
    inject(Platform).backButton.subscribeWithPriority(2, async (next) => {
      const sheet = await modals.getTop();
      if (sheet) await sheet.dismiss(undefined, 'backdrop');
      else if (!document.querySelector('ion-alert')) next();
    });
  }
}
