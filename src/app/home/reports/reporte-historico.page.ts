import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { analytics } from '../../core/analytics/analytics';
import { Navigation } from '../../core/common/navigation';
import { HeaderComponent } from '../../core/ui/header.component';
import { ListReparationReportsComponent } from './list-reparation-reports.component';

/** "Mis reportes" of the side menu: the same claims, by report type. */
@Component({
  selector: 'app-reporte-historico',
  imports: [HeaderComponent, IonContent, ListReparationReportsComponent, TranslatePipe],
  template: `
    <app-header [heading]="'HISTORIC_REPORTS.TITLE' | translate" (back)="nav.home()" />
    <ion-content class="page">
      <h1>{{ 'HISTORIC_REPORTS.HISTORY' | translate }}</h1>
      <app-list-reparation-reports isHistoricReport />
    </ion-content>
  `,
})
export default class ReporteHistoricoPage {
  protected readonly nav = inject(Navigation);

  constructor() {
    analytics({ screenName: 'mis_reportes_historial' }).view();
  }
}
