import { Component, computed, inject, input } from '@angular/core';
import { Scenario } from '../../claims/codes';
import { ADJUSTER } from '../../claims/flow/parties';
import { Waiting, WaitingComponent } from '../../claims/flow/waiting.component';
import { goOnTo } from '../../claims/flow/claim-timers';
import { refreshClaims } from '../../claims/flow/watch';
import { ReporteService } from '../../claims/reporte.service';
import { Language } from '../../core/common/language';
import { Navigation } from '../../core/common/navigation';

/** A stolen car's claim waits for its adjuster; opened from the report list. */
@Component({
  selector: 'app-buscando-ajustador',
  imports: [WaitingComponent],
  template: '<app-waiting header="BUSCANDO_AJUSTADOR.TITLE" [view]="view()" />',
})
export default class BuscandoAjustadorPage {
  readonly report = input<string>();

  private readonly nav = inject(Navigation);
  private readonly text = inject(Language).text;
  private readonly record = inject(ReporteService).watch(this.report);

  protected readonly view = computed<Waiting | null>(() => {
    if (!this.report()) return null;
    const close = () => this.nav.back();
    return {
      ...ADJUSTER.assigning,
      header: 'BUSCANDO_AJUSTADOR.TITLE',
      close,
      title: 'BUSCANDO_AJUSTADOR.HEADING',
      text: `${this.text('BUSCANDO_AJUSTADOR.SUCCESS_1')} ${this.text('BUSCANDO_AJUSTADOR.SUCCESS_2')}`,
      facts: [['BUSCANDO_AJUSTADOR.REPORT_NUMBER', this.report()]],
      buttons: [{ text: 'BUSCANDO_AJUSTADOR.OK_BUTTON', action: close }],
    };
  });

  constructor() {
    refreshClaims();
    goOnTo(this.report, () => {
      const { claveAjustador, escenario, urlPage } = this.record() ?? {};
      return claveAjustador || escenario === Scenario.finished ? urlPage || undefined : undefined;
    });
  }
}
