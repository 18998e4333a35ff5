import { Component, computed, inject, input, resource } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Policy } from '../../core/backend/poliza.service';
import { PolicyRecords } from '../records/policy-records.service';
import { badgeStatus, EXPIRED } from './policy-status';

/** The status on a policy's card: `<app-status-value [value]="policy" />` */
@Component({
  selector: 'app-status-value',
  imports: [TranslatePipe],
  styles: `
    dl {
      display: flex;
      flex-wrap: wrap;
      gap: 4px 8px;
      align-items: center;
    }
    dt {
      font: var(--font-small);
      color: var(--ink-soft);
    }
  `,
  template: `
    @if (text(); as text) {
      <dl>
        <dt>{{ 'TAB3.STATUS' | translate }}:</dt>
        <dd class="status" [class]="status() || text === expired ? 'bad' : 'good'">
          {{ text | translate }}
        </dd>
      </dl>
    }
  `,
})
export class StatusValueComponent {
  private readonly records = inject(PolicyRecords);

  readonly value = input.required<Policy>();
  /** Takes the place of what the badge would say, in red. */
  readonly status = input<string>();

  /** Until the card has its policy's detail, the last one kept on the phone speaks, if it is about the same vehicle. */
  private readonly kept = resource({
    params: () => (this.value().estatus ? undefined : this.value()),
    loader: ({ params }) => this.records.detail(params.poliza),
  });

  protected readonly expired = EXPIRED;
  protected readonly text = computed(() => {
    const policy = this.value();
    if (this.status()) return this.status();
    if (policy.estatus) return badgeStatus(policy);
    const detail = this.kept.value();
    if (!detail) return 'COMMON.PROCESSING';
    return this.records.same(detail, policy) ? badgeStatus(detail) : undefined;
  });
}
