import { Component, computed, inject, input, signal } from '@angular/core';
import { callButton } from '../../claims/flow/call-button';
import { cancelClaim } from '../../claims/flow/cancel';
import { WITHOUT_POLICY } from '../../claims/flow/events';
import { PROVIDER } from '../../claims/flow/parties';
import { Waiting, WaitingComponent } from '../../claims/flow/waiting.component';
import { goOnAtTheEnd, refreshRoadside } from '../../claims/flow/watch';
import { ReporteService } from '../../claims/reporte.service';
import { Navigation } from '../../core/common/navigation';
import { poll } from '../../core/ui/timers';
import { minutesLeft } from './minutes-left';
import { trackingAnalytics } from './tracking-events';

/** Counts down to the arrival of a provider who sends no position. */
@Component({
  selector: 'app-sinmapa-grua',
  imports: [WaitingComponent],
  template: '<app-waiting header="SINMAPA_GRUA.TITLE" [view]="view()" />',
})
export default class SinmapaGruaPage {
  readonly report = input<string>();

  private readonly nav = inject(Navigation);
  private readonly record = inject(ReporteService).watch(this.report);
  private readonly now = signal(Date.now());
  private readonly track = trackingAnalytics('solicitud_grua', 'sin_seguimiento');
  private readonly call = callButton(() =>
    this.track.click('llamar_a_brevanta', { ...WITHOUT_POLICY, eventAction: 'call' }),
  );
  private readonly cancelReport = cancelClaim(this.report, {
    asked: () => this.track.click('cancelar', WITHOUT_POLICY),
  });

  protected readonly view = computed<Waiting | null | undefined>(() => {
    const record = this.record();
    if (!record) return record;
    const minutes = minutesLeft(record, this.now());
    const status = 'TAB1_MESSAGES.YOUR_PROVIDER_ON_WAY';
    return {
      ...PROVIDER.onTheWay,
      header: 'SINMAPA_GRUA.TITLE',
      back: () => this.nav.home(),
      ...(minutes === undefined
        ? { title: status }
        : { stepName: status, title: `${minutes} min.`, text: 'SINMAPA_GRUA.ESTIMATED_ARRIVAL' }),
      facts: [
        ['SINMAPA_GRUA.COMPANY', record.nombreAjustador],
        ['SINMAPA_GRUA.REPORT_NUMBER', this.report()],
        ['SINMAPA_GRUA.CRANE_NUMBER', record.placas || 'N/A'],
      ],
      buttons: [this.call, { text: 'COMMON.CANCEL', action: this.cancelReport }],
    };
  });

  constructor() {
    poll(300_000, Date.now, this.now.set, { atOnce: true, onReturn: true });
    refreshRoadside(this.report);
    goOnAtTheEnd(this.report);
  }
}
