import { Component, inject, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { HeaderComponent } from '../../core/ui/header.component';
import { whenShown } from '../../core/ui/when-shown';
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
    @for (policy of [policy()]; track policy) {
      <app-segment-policy initialView="downloads" />
    }
  `,
})
export default class RecibosSegmentPage {
  private readonly nav = inject(NavController);
  private readonly shared = inject(DataBeahaviorService);

  private readonly chosen = () => {
    const policy = this.shared.selectedPolicy();
    return policy && `${policy.poliza} ${policy.inciso}`;
  };
  /** A message can open this page for another policy while Ionic still has it, and then shows it as it was. */
  protected readonly policy = signal(this.chosen());

  constructor() {
    whenShown(() => this.policy.set(this.chosen()));
  }

  protected async goBack() {
    if (!(await this.nav.pop())) await this.nav.navigateBack('/menu/tabs/tab3/0');
  }
}
