/*
 * Displays a claim's policy handed in by its parent and changes nothing. It works without
 * `PolicyDraft`, because the data comes from the claim and the user types nothing here.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FactsComponent } from '../../../core/ui/facts.component';
import { StepTitleDirective } from '../../../core/ui/step-title.directive';
import { ClaimPolicy } from '../policy-links.service';

/** A state that is not listed shows no status line. */
const STATUS_TEXTS: Partial<Record<string, string>> = {
  PENDIENTE: 'ADD_POLICY.STATUS_PENDING',
  CANCELADO: 'ADD_POLICY.STATUS_EXPIRED',
  PAGADO: 'ADD_POLICY.STATUS_VALID',
  PROCEDE: 'ADD_POLICY.STATUS_ACTIVE',
};

/** The policy of the user's open claim, ready to be linked. */
@Component({
  selector: 'app-offer-step',
  imports: [FactsComponent, StepTitleDirective, TranslatePipe],
  host: { class: 'stack' },
  template: `
    <hgroup>
      <h1 appStepTitle>{{ 'ADD_POLICY.LINKED_REPORT_TITLE' | translate }}</h1>
      <p>{{ 'ADD_POLICY.LINKED_REPORT_SUBTITLE' | translate }}</p>
    </hgroup>
    <article class="card">
      <h2>{{ 'ADD_POLICY.POLICY_LABEL' | translate }}{{ policy().poliza }}</h2>
      <app-facts
        [facts]="[
          ['ADD_POLICY.INCISO_LABEL', policy().inciso],
          ['ADD_POLICY.VALIDITY', policy().inicioVig],
          ['ADD_POLICY.STATUS', status() | translate],
          ['ADD_POLICY.VEHICLE_LABEL', policy().vehiculo],
        ]"
      />
    </article>
  `,
})
export class OfferStepComponent {
  /**
   * Being required, it throws if read before the parent has bound it; the template and `status`
   * read it with no fallback.
   */
  readonly policy = input.required<ClaimPolicy>();

  /**
   * `estado` is null when the claim came without a status, and the policy is then shown like
   * `PROCEDE`, with `ADD_POLICY.STATUS_ACTIVE`. The match is exact: `PAGADO` gives
   * `ADD_POLICY.STATUS_VALID`, but `Pagado` finds no entry.
   */
  protected readonly status = computed(() => STATUS_TEXTS[this.policy().estado ?? 'PROCEDE'] ?? '');
}
