import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Policy } from '../../core/backend/poliza.service';
import { policyStatus } from '../records/policy-status';
import { StatusValueComponent } from '../status-value/status-value.component';

/** Dictionary keys; others are shown as they are. */
export interface CardLabels {
  inciso: string;
  validity: string;
  vehicle: string;
  /** The status of a policy that the insured has cancelled; without it such a policy has the badge of all others. */
  cancelled?: string;
}

/**
 * A policy in a list, with its buttons inside: `<app-policy-card [policy]="row"><ion-button /></app-policy-card>`
 * What has the attribute `header` stands beside its name, a `div` among its data.
 */
@Component({
  selector: 'app-policy-card',
  imports: [StatusValueComponent, TranslatePipe],
  styles: `
    :host {
      display: contents;
    }
    .card {
      position: relative;
    }
    .bar {
      flex-wrap: nowrap;
    }
  `,
  template: `
    @let row = policy();
    @let gap = waiting() ? '…' : '—';
    <article class="card">
      <div class="bar">
        <hgroup>
          @if (row.alias) {
            <h2>{{ row.alias }}</h2>
          }
          <p>{{ row.poliza }}</p>
        </hgroup>
        <ng-content select="[header]" />
      </div>
      <dl class="data">
        <div>
          <dt>{{ labels().inciso | translate }}</dt>
          <dd>{{ row.inciso }}</dd>
        </div>
        <div>
          <dt>{{ labels().validity | translate }}</dt>
          <dd>{{ row.vigencia || gap }}</dd>
        </div>
        <ng-content select="div" />
        <div class="wide">
          <dt>{{ labels().vehicle | translate }}</dt>
          <dd>{{ row.descripcionAuto || row.vehiculo || gap }}</dd>
        </div>
      </dl>
      @if (cancelled() || row.estatus || waiting()) {
        <app-status-value [value]="row" [status]="cancelled()" />
      }
      <ng-content />
    </article>
  `,
})
export class PolicyCardComponent {
  readonly policy = input.required<Policy>();
  /** Details are still to come. */
  readonly waiting = input(false);
  readonly labels = input<CardLabels>({
    inciso: 'TAB3.INCISO',
    validity: 'TAB3.VALIDITY',
    vehicle: 'TAB3.VEHICLE',
    cancelled: 'TAB3.STATUS_CANCELED_REQUEST',
  });

  protected readonly cancelled = computed(() =>
    policyStatus(this.policy()) === 'cancelled' ? this.labels().cancelled : undefined,
  );
}
