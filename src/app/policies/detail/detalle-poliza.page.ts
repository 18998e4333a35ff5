import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { analytics } from '../../core/analytics/analytics';
import { Navigation } from '../../core/common/navigation';
import { HeaderComponent } from '../../core/ui/header.component';
import { chosenPolicy } from './chosen-policy';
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
    <app-segment-policy initialView="detail" [selected]="selected" />
  `,
})
export default class DetallePolizaPage {
  private readonly nav = inject(Navigation);
  protected readonly selected = chosenPolicy();

  constructor() {
    analytics({ screenName: 'mis_polizas_poliza' }).view();
  }

  protected navigateToPolicyPage() {
    return this.nav.backTo('/menu/tabs/tab3/2', { refresh: Date.now() });
  }
}
