import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventsService } from '../../core/analytics/analytics-events.service';
import { HeaderComponent } from '../../core/ui/header.component';
import { ListReparationReportsComponent } from './list-reparation-reports.component';

/** Where all open claims stand. Many claim screens lead back here; from here it goes home. */
@Component({
  selector: 'app-active-reports',
  imports: [HeaderComponent, IonContent, ListReparationReportsComponent, TranslatePipe],
  template: `
    <app-header
      [heading]="'ACTIVE_REPORTS.TITLE' | translate"
      (back)="backNavigate()"
      (close)="backNavigate()"
    />
    <ion-content class="page">
      <app-list-reparation-reports />
    </ion-content>
  `,
})
export default class ActiveReportsPage {
  private readonly nav = inject(NavController);

  constructor() {
    inject(AnalyticsEventsService).trackScreenView({ screenName: 'seguimiento_de_reportes' });
  }

  protected backNavigate() {
    this.nav.navigateRoot('/menu/tabs');
  }
}
