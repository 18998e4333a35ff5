import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { analytics } from '../../core/analytics/analytics';
import { Navigation } from '../../core/common/navigation';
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
  private readonly nav = inject(Navigation);

  constructor() {
    analytics({ screenName: 'mis_polizas_poliza' }).view();
  }

  protected navigateToPolicyPage() {
    return this.nav.backTo('/menu/tabs/tab3/2', { refresh: Date.now() });
  }
}
