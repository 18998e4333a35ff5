import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '../../core/common/navigation';
import { HeaderComponent } from '../../core/ui/header.component';
import { load } from '../../core/ui/load';
import { LoadComponent } from '../../core/ui/load.component';
import { LinkedPolicies } from '../records/linked-policies.service';
import { SegmentPolicyComponent } from './segment-policy.component';

/** A policy of the user, opened on its receipts. */
@Component({
  selector: 'app-recibos-segment',
  imports: [HeaderComponent, IonContent, LoadComponent, SegmentPolicyComponent, TranslatePipe],
  template: `
    <app-header
      [heading]="'RECIBOS_SEGMENT.TITLE' | translate"
      (back)="goBack()"
      (close)="goBack()"
    />
    @if (policy.isLoading() || policy.failed()) {
      <ion-content class="page"><app-load [of]="policy" /></ion-content>
    } @else {
      @for (row of [policy.value()]; track row) {
        <app-segment-policy initialView="downloads" [selected]="row" />
      }
    }
  `,
})
export default class RecibosSegmentPage {
  private readonly nav = inject(Navigation);
  private readonly policies = inject(LinkedPolicies);

  /** A message can name a policy before the list was loaded, or one that is not this user's. */
  protected readonly policy = load({
    params: this.policies.receiptsOf,
    loader: async ({ params }) => {
      // The list is fetched only when the policy is not in it yet. The second `find` can still
      // give undefined, which the policy view accepts as `selected`.
      if (!this.policies.find(params)) await this.policies.load();
      return this.policies.find(params);
    },
  });

  protected goBack() {
    return this.nav.back('/menu/tabs/tab3/0');
  }
}
