import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventsService } from '../../core/analytics/analytics-events.service';
import { HeaderComponent } from '../../core/ui/header.component';
import { SegmentPolicyComponent } from './segment-policy.component';

/** The chosen policy, opened on its data. */
@Component({
  selector: 'app-detalle-poliza',
  imports: [HeaderComponent, SegmentPolicyComponent, TranslatePipe],
  template: `
    <app-header
      [heading]="'POLICY_DETAIL.TITLE' | translate"
      (back)="navigateToPolicyPage()"
      (close)="navigateToPolicyPage()"
    />
    <app-segment-policy initialView="detail" />
  `,
})
export default class DetallePolizaPage {
  private readonly nav = inject(NavController);

  constructor() {
    inject(AnalyticsEventsService).trackScreenView({ screenName: 'mis_polizas_poliza' });
  }

  protected navigateToPolicyPage() {
    this.nav.navigateBack('/menu/tabs/tab3/2', { queryParams: { refresh: Date.now() } });
  }
}
