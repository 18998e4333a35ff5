import { Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { TranslatePipe } from '@ngx-translate/core';
import fileTextBold from '@phosphor-icons/core/bold/file-text-bold.svg';
import houseBold from '@phosphor-icons/core/bold/house-bold.svg';
import mapPinBold from '@phosphor-icons/core/bold/map-pin-bold.svg';
import shieldCheckBold from '@phosphor-icons/core/bold/shield-check-bold.svg';
import { analytics } from '../../core/analytics/analytics';
import { Navigation } from '../../core/common/navigation';
import { useIcons } from '../../core/ui/icons';
import { TabsComponent } from './tabs.component';

useIcons({ fileTextBold, houseBold, mapPinBold, shieldCheckBold });

/** The tab bar with its pages. Offices is no tab: it opens over the whole frame. */
@Component({
  selector: 'app-tabs',
  imports: [IonIcon, IonLabel, IonTabBar, IonTabButton, TabsComponent, TranslatePipe],
  templateUrl: './tabs.page.html',
  styleUrl: './tabs.page.scss',
})
export class TabsPage {
  private readonly nav = inject(Navigation);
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

  protected selectTab(event: Event, tab: (typeof this.tabs)[number]) {
    event.stopPropagation(); // Ionic would look for a page with the button's name.
    this.track.click(tab.event);
    void this.nav.open(tab.open);
  }
}
