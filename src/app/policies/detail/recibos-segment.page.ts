import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { HeaderComponent } from '../../core/ui/header.component';
import { SegmentPolicyComponent } from './segment-policy.component';

/** The chosen policy, opened on its receipts. */
@Component({
  selector: 'app-recibos-segment',
  imports: [HeaderComponent, SegmentPolicyComponent, TranslatePipe],
  template: `
    <app-header
      [heading]="'RECIBOS_SEGMENT.TITLE' | translate"
      (back)="goBack()"
      (close)="goBack()"
    />
    <app-segment-policy initialView="downloads" />
  `,
})
export class RecibosSegmentPage {
  private readonly nav = inject(NavController);

  protected async goBack() {
    if (!(await this.nav.pop())) await this.nav.navigateBack('/menu/tabs/tab3/0');
  }
}
