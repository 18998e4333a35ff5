import { Component, inject } from '@angular/core';
import { FactsComponent } from '../../core/ui/facts.component';
import { CurrentRepair } from '../current-repair';

/** Who tows the car to the workshop. No scenario shows it yet. */
@Component({
  selector: 'app-grua-deliver',
  imports: [FactsComponent],
  template: `<app-facts
    class="card"
    [facts]="[['GRUA_DELIVER.ASSIGNED_TOW_PROVIDER', record()?.nombre]]"
  />`,
})
export class GruaDeliverComponent {
  protected readonly record = inject(CurrentRepair).record;
}
