import { booleanAttribute, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

export type Fact = [label: string, value: string | number | null | undefined];

/**
 * Labelled values; one without a value is left out, and a long one takes a whole row.
 * `<app-facts class="card" [facts]="[['COMMON.VEHICLE', claim.vehiculo]]" />`
 */
@Component({
  selector: 'app-facts',
  imports: [TranslatePipe],
  host: { '[style.display]': 'rows().length ? "block" : "none"' },
  styles: 'dl { grid-auto-flow: dense; text-align: start }',
  template: `
    <dl class="data">
      @for (row of rows(); track $index) {
        <div [class.wide]="!narrow() && row.value.length > 12">
          <dt>{{ row.label | translate }}</dt>
          <dd>{{ row.value }}</dd>
        </div>
      }
    </dl>
  `,
})
export class FactsComponent {
  readonly facts = input.required<Fact[]>();
  /** A long value stays in its column. */
  readonly narrow = input(false, { transform: booleanAttribute });

  protected readonly rows = computed(() =>
    this.facts()
      .map(([label, value]) => ({ label, value: String(value ?? '').trim() }))
      .filter(({ value }) => value),
  );
}
