import { Component, computed, inject, input } from '@angular/core';
import { callButton } from '../../claims/flow/call-button';
import { Follow, FollowComponent } from '../../claims/flow/follow.component';
import { PROVIDER } from '../../claims/flow/parties';
import { toPoint } from '../../claims/flow/points';
import { goOnAtTheEnd } from '../../claims/flow/watch';
import { ReporteService } from '../../claims/reporte.service';
import { GruaService } from '../../core/backend/grua.service';
import { Navigation } from '../../core/common/navigation';
import { resetOn } from '../../core/ui/reset-on';
import { poll } from '../../core/ui/timers';
import { trackingAnalytics } from './tracking-events';

/** Follows any roadside provider who sends a position. */
@Component({
  selector: 'app-mapa-grua',
  imports: [FollowComponent],
  template: '<app-follow header="SINMAPA_GRUA.TITLE" [view]="view()" />',
})
export default class MapaGruaPage {
  readonly report = input<string>();

  private readonly reporte = inject(ReporteService);
  private readonly providers = inject(GruaService);
  private readonly nav = inject(Navigation);
  private readonly record = this.reporte.watch(this.report);
  private readonly track = trackingAnalytics('seguimiento_ajustador', 'con_seguimiento');
  private readonly call = callButton(() =>
    this.track.click('llamar_a_brevanta', { eventAction: 'call' }),
  );
  private readonly tiempo = resetOn<string | null | undefined>(this.report, undefined);

  protected readonly view = computed<Follow | null | undefined>(() => {
    const record = this.record();
    const report = this.report();
    return (
      record && {
        header: record.tituloMapa || 'SINMAPA_GRUA.TITLE',
        party: PROVIDER,
        from: toPoint(record.latAjustador, record.lngAjustador),
        to: toPoint(record.latitud, record.longitud),
        time: this.tiempo(),
        timeLabel: 'MAPA_GRUA.ESTIMATED_ARRIVAL',
        status: 'TAB1_MESSAGES.YOUR_PROVIDER_ON_WAY',
        facts: [
          ['MAPA_GRUA.PROVIDER', record.nombreAjustador],
          ['Núm. de reporte:', report],
          ['Núm. de grúa:', record.placas],
          ['Color de grúa:', record.vehiculoAjustador],
        ],
        calls: [this.call],
        leave: () => this.nav.home(),
        edit: () => this.nav.open('/cambiar-ubicacion', { report }),
      }
    );
  });

  constructor() {
    const hasRecord = computed(() => !!this.record());
    poll(
      () => (hasRecord() ? 9_000 : undefined),
      () => this.followGrua(this.report()!),
      (status) => status && this.tiempo.set(status.tiempo),
    );
    goOnAtTheEnd(this.report);
  }

  private async followGrua(report: string) {
    const status = await this.providers.getGruaInfo(report);
    if (status) await this.reporte.takeStatus(report, status);
    return status;
  }
}
