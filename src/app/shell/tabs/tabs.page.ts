import { ChangeDetectorRef, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { TranslatePipe } from '@ngx-translate/core';
import fileTextBold from '@phosphor-icons/core/bold/file-text-bold.svg';
import houseBold from '@phosphor-icons/core/bold/house-bold.svg';
import mapPinBold from '@phosphor-icons/core/bold/map-pin-bold.svg';
import shieldCheckBold from '@phosphor-icons/core/bold/shield-check-bold.svg';
import { filter, fromEvent, merge } from 'rxjs';
import { analytics } from '../../core/analytics/analytics';
import { Navigation } from '../../core/common/navigation';
import { KeyValueStore } from '../../core/platform/key-value-store';
import { CoachmarksService, TourStep } from '../../core/tour/coachmarks.service';
import { useIcons } from '../../core/ui/icons';
import { CoachmarksComponent } from '../tour/coachmarks.component';
import { TabsComponent } from './tabs.component';

useIcons({ fileTextBold, houseBold, mapPinBold, shieldCheckBold });

/** The tab bar with its pages. Offices is no tab: it opens over the whole frame. */
@Component({
  selector: 'app-tabs',
  imports: [
    CoachmarksComponent,
    IonIcon,
    IonLabel,
    IonTabBar,
    IonTabButton,
    TabsComponent,
    TranslatePipe,
  ],
  templateUrl: './tabs.page.html',
  styleUrl: './tabs.page.scss',
})
export class TabsPage {
  private readonly nav = inject(Navigation);
  private readonly store = inject(KeyValueStore);
  private readonly track = analytics({ screenName: 'home', eventCategory: 'home_menu' });

  protected readonly tabs = [
    {
      id: 'tab1',
      open: '/menu/tabs/tab1',
      icon: 'house-bold',
      label: 'TABS.HOME',
      event: 'inicio',
    },
    {
      id: 'tab2',
      open: '/menu/tabs/tab2',
      icon: 'file-text-bold',
      label: 'TABS.PROCEDURES',
      event: 'tramites',
    },
    {
      id: 'tab3',
      open: '/menu/tabs/tab3/0',
      icon: 'shield-check-bold',
      label: 'TABS.MY_POLICIES',
      event: 'pagos',
    },
    {
      id: 'offices',
      open: '/buscar-oficina',
      icon: 'map-pin-bold',
      label: 'TABS.OFFICES',
      event: 'oficinas',
    },
  ] as const;

  /** The steps of the tour that runs. */
  protected readonly tour = signal<TourStep[]>([]);

  constructor() {
    inject(CoachmarksService)
      .launchTutorial$.pipe(takeUntilDestroyed())
      .subscribe((steps) => this.tour.set(steps));
    // A message may open its screen meanwhile, or an alert: the tour would go on taking every touch there.
    const view = inject(ChangeDetectorRef);
    merge(
      inject(Router).events.pipe(filter((event) => event instanceof NavigationStart)),
      fromEvent(document, 'ionAlertWillPresent'),
      fromEvent(document, 'ionModalWillPresent'),
    )
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        if (!this.tour().length) return;
        this.tour.set([]);
        view.detectChanges(); // a page that is being left no longer repaints by itself
      });
  }

  protected selectTab(event: Event, tab: (typeof this.tabs)[number]) {
    event.stopPropagation(); // Ionic would look for a page with the button's name.
    this.track.click(tab.event);
    this.nav.open(tab.open);
  }

  protected endTour() {
    this.tour.set([]);
    this.store.set('tutorial_seen', true);
    // It has moved the home on a small phone, which begins with the greeting and the open claims.
    document.querySelector<HTMLIonContentElement>('app-tab1 ion-content')?.scrollToTop();
  }
}
