import { Component, computed, inject, input } from '@angular/core';
import { PROVIDER } from '../../claims/flow/parties';
import { Scenario } from '../../claims/codes';
import { Waiting, WaitingComponent } from '../../claims/flow/waiting.component';
import { goOnWithState, refreshRoadside, watchService } from '../../claims/flow/watch';
import { Language } from '../../core/common/language';
import { Navigation } from '../../core/common/navigation';

/** A roadside claim waits for its provider; opened from the claim's card. */
@Component({
  selector: 'app-buscando-proveedor',
  imports: [WaitingComponent],
  template: '<app-waiting header="ROADSIDE_ASSISTANCE.TITLE" [view]="view()" />',
})
export default class BuscandoProveedorPage {
  readonly report = input<string>();

  private readonly nav = inject(Navigation);
  private readonly text = inject(Language).text;
  private readonly service = watchService(this.report);

  protected readonly view = computed<Waiting | null>(() => {
    if (!this.report()) return null;
    const close = () => this.nav.back();
    return {
      ...PROVIDER.assigning,
      header: this.service()?.waitingHeader ?? 'ROADSIDE_ASSISTANCE.TITLE',
      close,
      title: 'ROADSIDE_ASSISTANCE.ASSIGNING_PROVIDER',
      text: `${this.text('ROADSIDE_ASSISTANCE.SUCCESS_MESSAGE')} ${this.text('ROADSIDE_ASSISTANCE.VIEW_ANYTIME')}`,
      facts: [['ROADSIDE_ASSISTANCE.REPORT_NUMBER', this.report()]],
      buttons: [{ text: 'ROADSIDE_ASSISTANCE.OK', action: close }],
    };
  });

  constructor() {
    refreshRoadside(this.report);
    goOnWithState(this.report, Scenario.searchingProvider);
  }
}
