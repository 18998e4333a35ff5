import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { analytics } from '../../core/analytics/analytics';
import { Navigation } from '../../core/common/navigation';
import { HeaderComponent } from '../../core/ui/header.component';
import { ListReparationReportsComponent } from './list-reparation-reports.component';

/** Where all open claims stand. Many claim screens lead back here; from here it goes home. */
@Component({
  selector: 'app-active-reports',
  imports: [HeaderComponent, IonContent, ListReparationReportsComponent, TranslatePipe],
  template: `
    <app-header [heading]="'ACTIVE_REPORTS.TITLE' | translate" (back)="nav.home()" />
    <ion-content class="page">
      <app-list-reparation-reports />
    </ion-content>
  `,
})
export default class ActiveReportsPage {
  protected readonly nav = inject(Navigation);

  constructor() {
    analytics({ screenName: 'seguimiento_de_reportes' }).view();
  }
}
