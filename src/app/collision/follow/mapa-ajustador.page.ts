import { Component, computed, inject, input } from '@angular/core';
import { AdjusterLookup } from '../../claims/flow/adjuster-lookup';
import { callButton } from '../../claims/flow/call-button';
import { Follow, FollowComponent } from '../../claims/flow/follow.component';
import { ADJUSTER } from '../../claims/flow/parties';
import { toPoint } from '../../claims/flow/points';
import { goOnAtTheEnd, refreshClaims } from '../../claims/flow/watch';
import { ReporteService } from '../../claims/reporte.service';
import { Navigation } from '../../core/common/navigation';
import { settings } from '../../core/settings';
import { asSoonAs, poll } from '../../core/ui/timers';
import { adjusterAnalytics } from './adjuster-events';

@Component({
  selector: 'app-mapa-ajustador',
  imports: [FollowComponent],
  template: '<app-follow header="MAPA_AJUSTADOR.TITLE" [view]="view()" />',
})
export default class MapaAjustadorPage {
  readonly report = input<string>();

  private readonly lookup = inject(AdjusterLookup);
  private readonly nav = inject(Navigation);
  private readonly record = inject(ReporteService).watch(this.report);
  private readonly track = adjusterAnalytics(this.record, () => 'seguimiento_ajustador');
  private readonly calls = [
    callButton(() => this.track.click('llamar_a_ajustador'), {
      text: 'MAPA_AJUSTADOR.CALL_ADJUSTER',
      line: settings.ADJUSTERS_LINE,
    }),
    callButton(() => this.track.click('llamar_a_brevanta')),
  ];

  protected readonly view = computed<Follow | null | undefined>(() => {
    const record = this.record();
    const report = this.report();
    return (
      record && {
        header: 'MAPA_AJUSTADOR.TITLE',
        party: ADJUSTER,
        from: toPoint(record.latAjustador, record.lngAjustador),
        to: toPoint(record.latitud, record.longitud),
        timeLabel: 'Llegada estimada',
        status: 'MAPA_AJUSTADOR.ON_THE_WAY',
        facts: [
          ['MAPA_AJUSTADOR.NAME', record.nombreAjustador],
          ['MAPA_AJUSTADOR.PLATES', record.placas],
          ['TRACK_ADJUSTER.REPORT_NUMBER', report],
        ],
        calls: this.calls,
        leave: () => this.nav.home(),
        edit: () => this.nav.open('/cambiar-ubicacion', { report }),
      }
    );
  });

  constructor() {
    const isTracked = computed(() => {
      const record = this.record();
      return !!record && !(record.latAjustador === '0' && record.lngAjustador === '0');
    });
    const locate = () => this.lookup.getFollowAdjuster(this.report()!);
    poll(() => (isTracked() ? 30_000 : undefined), locate);
    asSoonAs(this.record, () => this.track.view());
    // A message can open the map before anybody has asked for the positions.
    const lacksPosition = () => isTracked() && !(this.view()?.from && this.view()?.to);
    asSoonAs(lacksPosition, () => locate().catch(console.warn));
    refreshClaims();
    goOnAtTheEnd(this.report);
  }
}
