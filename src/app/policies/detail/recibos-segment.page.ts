import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '../../core/common/navigation';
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
  private readonly nav = inject(Navigation);
  private readonly state = inject(DataBeahaviorService);

  private readonly chosen = () => {
    const policy = this.state.selectedPolicy();
    return policy && `${policy.poliza} ${policy.inciso}`;
  };
  /** Ionic reuses this page when a message opens it for another policy, so the content is made anew for each. */
  protected readonly policy = signal(this.chosen());

  constructor() {
    whenShown(() => this.policy.set(this.chosen()));
  }

  protected goBack() {
    return this.nav.back('/menu/tabs/tab3/0');
  }
}
