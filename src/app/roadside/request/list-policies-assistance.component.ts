import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { FilterPoliciesPipe } from '../../core/common/pipes';
import { FactsComponent } from '../../core/ui/facts.component';
import { load } from '../../core/ui/load';
import { LoadComponent } from '../../core/ui/load.component';
import { LinkedPolicies } from '../../policies/records/linked-policies.service';

/** A plain list of the policies, which only hands over the chosen one. No screen places it. */
@Component({
  selector: 'app-list-policies-assistance',
  imports: [FactsComponent, FilterPoliciesPipe, IonButton, IonInput, LoadComponent, TranslatePipe],
  host: { class: 'stack' },
  template: `
    @if (list.value() === undefined) {
      <app-load [of]="list" />
    } @else {
      @let searchLabel = 'LIST_POLICIES_ASSISTANCE.SEARCH_PLACEHOLDER' | translate;
      <ion-input
        type="search"
        [placeholder]="searchLabel"
        [aria-label]="searchLabel"
        (ionInput)="search.set($event.detail.value ?? '')"
      />
      @for (row of policies.all() | filterPolicies: search(); track row.poliza + row.inciso) {
        <article class="card">
          <app-facts
            [facts]="[
              ['LIST_POLICIES_ASSISTANCE.ALIAS', row.alias],
              ['LIST_POLICIES_ASSISTANCE.POLICY_NUMBER', '#' + row.poliza],
              ['LIST_POLICIES_ASSISTANCE.CLAUSE', row.inciso],
              ['LIST_POLICIES_ASSISTANCE.VALIDITY', row.vigencia],
              ['COMMON.STATUS', statusTexts[row.estado ?? ''] ?? '' | translate],
              ['COMMON.VEHICLE', row.descripcionAuto],
            ]"
          />
          <ion-button size="small" fill="outline" (click)="policies.select(row)">
            {{ 'POLICIES.CHOOSE' | translate }}
          </ion-button>
        </article>
      }
    }
  `,
})
export class ListPoliciesAssistanceComponent {
  protected readonly policies = inject(LinkedPolicies);

  protected readonly search = signal('');
  protected readonly list = load({
    loader: () => this.policies.load().then(() => this.policies.loadDetails()),
    alert: true,
  });
  protected readonly statusTexts: Record<string, string | undefined> = {
    CANCELADO: 'LIST_POLICIES_ASSISTANCE.PENDING_PAYMENT',
    PENDIENTE: 'LIST_POLICIES_ASSISTANCE.PENDING_PAYMENT',
    PAGADO: 'LIST_POLICIES_ASSISTANCE.ACTIVE_POLICY',
  };
}
