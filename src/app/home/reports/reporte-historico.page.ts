import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventsService } from '../../core/analytics/analytics-events.service';
import { HeaderComponent } from '../../core/ui/header.component';
import { ListReparationReportsComponent } from './list-reparation-reports.component';

/** "Mis reportes" of the side menu: the same claims, by report type. */
@Component({
  selector: 'app-reporte-historico',
  imports: [HeaderComponent, IonContent, ListReparationReportsComponent, TranslatePipe],
  template: `
    <app-header
      [heading]="'HISTORIC_REPORTS.TITLE' | translate"
      (back)="navigateToDashboard()"
      (close)="navigateToDashboard()"
    />
    <ion-content class="page">
      <h1>{{ 'HISTORIC_REPORTS.HISTORY' | translate }}</h1>
      <app-list-reparation-reports isHistoricReport />
    </ion-content>
  `,
})
export default class ReporteHistoricoPage {
  private readonly nav = inject(NavController);

  constructor() {
    inject(AnalyticsEventsService).trackScreenView({ screenName: 'mis_reportes_historial' });
  }

  protected navigateToDashboard() {
    this.nav.navigateRoot('/menu/tabs');
  }
}
