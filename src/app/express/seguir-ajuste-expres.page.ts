import { Component, computed, inject, input } from '@angular/core';
import headsetDuotone from '@phosphor-icons/core/duotone/headset-duotone.svg';
import phoneIncomingDuotone from '@phosphor-icons/core/duotone/phone-incoming-duotone.svg';
import { callButton } from '../claims/flow/call-button';
import { ExpressTrack } from '../claims/flow/express-track';
import { Waiting, WaitingComponent } from '../claims/flow/waiting.component';
import { ReporteService } from '../claims/reporte.service';
import { ifRefused } from '../core/backend/refusal';
import { Navigation } from '../core/common/navigation';
import { load } from '../core/ui/load';
import { expressAnalytics } from './express-analytics';

/** The record's step once all photos were sent. */
const PHOTOS_SENT = 6;

/** The end of an express adjustment, of a collision or of glass: an adjuster will call. */
@Component({
  selector: 'app-seguir-ajuste-expres',
  imports: [WaitingComponent],
  template: '<app-waiting header="SEGUIR_AJUSTE_EXPRES.TITLE" [view]="view()" />',
})
export default class SeguirAjusteExpresPage {
  readonly report = input<string>();

  private readonly express = inject(ExpressTrack);
  private readonly nav = inject(Navigation);
  private readonly track = expressAnalytics('ajustador_llamada');
  private readonly call = callButton(() =>
    this.track.click('llamar_a_brevanta', { eventAction: 'call' }),
  );
  private readonly record = inject(ReporteService).watch(this.report);

  private readonly goToDashboard = () => {
    this.track.click('continuar');
    return this.nav.home();
  };

  protected readonly view = computed<Waiting | null | undefined>(() => {
    const record = this.record();
    if (!record) return record;
    const { nameCond, poliza } = record;
    return {
      header: 'SEGUIR_AJUSTE_EXPRES.TITLE',
      back: this.goToDashboard,
      close: this.goToDashboard,
      picture: { headsetDuotone, phoneIncomingDuotone },
      title: 'SEGUIR_AJUSTE_EXPRES.ADJUSTER_WILL_CALL_STATUS',
      text: nameCond
        ? 'SEGUIR_AJUSTE_EXPRES.REVIEWING_MSG'
        : 'SEGUIR_AJUSTE_EXPRES.REVIEWING_MSG_NO_NAME',
      params: { name: nameCond },
      facts: [['INIT_PROCEDURE.POLICY_NUM', poliza]],
      buttons: [{ text: 'COMMON.CONTINUE', action: this.goToDashboard }, this.call],
    };
  });

  constructor() {
    expressAnalytics('ajustador').view();
    // After a refusal or a failure the claim keeps its step, so the next opening tries again.
    load({
      params: () => (this.record()?.paso === PHOTOS_SENT ? this.report() : undefined),
      loader: ({ params }) => this.express.reach(params, 'closed').catch(ifRefused(console.warn)),
      alert: true,
    });
  }
}
