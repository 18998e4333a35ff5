import { Component, computed, inject, input } from '@angular/core';
import { callButton } from '../../claims/flow/call-button';
import { goOnTo } from '../../claims/flow/claim-timers';
import { claimPolicyEvent } from '../../claims/flow/events';
import { PROVIDER } from '../../claims/flow/parties';
import { Waiting, WaitingComponent } from '../../claims/flow/waiting.component';
import { watchService } from '../../claims/flow/watch';
import { ReporteService } from '../../claims/reporte.service';
import { analytics } from '../../core/analytics/analytics';
import { Navigation } from '../../core/common/navigation';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { asSoonAs } from '../../core/ui/timers';

@Component({
  selector: 'app-llegada-grua',
  imports: [WaitingComponent],
  template: '<app-waiting header="LLEGADA_GRUA.TITLE" [view]="view()" />',
})
export default class LlegadaGruaPage {
  readonly report = input<string>();

  private readonly nav = inject(Navigation);
  private readonly state = inject(DataBeahaviorService);
  private readonly record = inject(ReporteService).watch(this.report);
  private readonly service = watchService(this.report);
  private readonly track = analytics(() => {
    const policy = this.state.selectedPolicy();
    return policy && claimPolicyEvent(policy, this.record());
  });
  private readonly call = callButton(() => this.track.click('llamar_a_brevanta'));

  private readonly navigateToDashboard = () => {
    this.track.click('ok');
    return this.nav.home();
  };

  protected readonly view = computed<Waiting | null>(() => {
    if (!this.report()) return null;
    const record = this.record();
    const isTow = (this.service()?.type ?? 'grua') === 'grua';
    return {
      ...PROVIDER.arrived,
      header: isTow ? 'LLEGADA_GRUA.TITLE' : 'GRUA_LLEGO.PROVIDER_TITLE',
      back: this.navigateToDashboard,
      close: this.navigateToDashboard,
      stepName: 'LLEGADA_GRUA.AT_DESTINATION',
      title: isTow ? 'LLEGADA_GRUA.HEADING' : 'GRUA_LLEGO.PROVIDER_HEADING',
      text: 'LLEGADA_GRUA.CONTACT_INFO',
      facts: [
        ['LLEGADA_GRUA.COMPANY', record?.nombreAjustador],
        ['LLEGADA_GRUA.REPORT_NUMBER', this.report()],
        ['LLEGADA_GRUA.TOW_NUMBER', record?.placas],
        ['LLEGADA_GRUA.TOW_COLOR', record?.vehiculoAjustador],
      ],
      buttons: [{ text: 'LLEGADA_GRUA.FINISH_BTN', action: this.navigateToDashboard }, this.call],
    };
  });

  constructor() {
    asSoonAs(this.record, () => this.track.view());
    // An old message can open this page after the request has ended.
    goOnTo(this.report, () => {
      const { cita, escenario, paso, urlPage } = this.record() ?? {};
      return (paso === null && escenario && !cita && urlPage) || undefined;
    });
  }
}
