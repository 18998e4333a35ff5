import { Component, ContentChild, QueryList, ViewChild } from '@angular/core';
import { IonTabs } from '@ionic/angular/common';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';

/**
 * Ionic's tabs, without its import of the list of all its components: by that list, each component that any screen
 * uses would be in the first load.
 */
@Component({
  selector: 'ion-tabs',
  imports: [IonRouterOutlet],
  styles: `
    :host {
      position: absolute;
      inset: 0;
      display: flex;
      flex-direction: column;
      contain: layout size style;
    }
    div {
      position: relative;
      flex: 1;
      contain: layout size style;
    }
  `,
  template: `
    <div #tabsInner>
      <ion-router-outlet tabs="true" (stackDidChange)="onStackDidChange($event)" />
    </div>
    <ng-content />
  `,
})
export class TabsComponent extends IonTabs {
  @ViewChild(IonRouterOutlet) outlet!: IonRouterOutlet;
  @ContentChild(IonTabBar) tabBar!: IonTabBar;
  readonly tabBars = new QueryList<IonTabBar>();
  readonly tabs = new QueryList<never>();
}
