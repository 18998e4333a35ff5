import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Policy } from '../../core/backend/poliza.service';
import { load } from '../../core/ui/load';
import { PolicyRecords } from '../records/policy-records.service';
import { badgeStatus, STATUS_TEXTS } from '../records/policy-status';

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

  /** The detail kept on the phone, shown until the new one comes if it is of the same vehicle. */
  private readonly kept = load({
    params: () => (this.value().estatus ? undefined : this.value()),
    loader: ({ params }) => this.records.detail(params.poliza),
  });

  protected readonly expired = STATUS_TEXTS.expired;
  protected readonly text = computed(() => {
    const policy = this.value();
    if (this.status()) return this.status();
    const detail = policy.estatus ? policy : this.kept.value();
    if (!detail) return 'COMMON.PROCESSING';
    const status = this.records.same(detail, policy) ? badgeStatus(detail) : undefined;
    return status && STATUS_TEXTS[status];
  });
}
