import { Component, computed, inject, input } from '@angular/core';
import { Scenario } from '../../claims/codes';
import { callButton } from '../../claims/flow/call-button';
import { goOnTo } from '../../claims/flow/claim-timers';
import { Follow, FollowComponent } from '../../claims/flow/follow.component';
import { PROVIDER } from '../../claims/flow/parties';
import { toPoint } from '../../claims/flow/points';
import { goOnAtTheEnd } from '../../claims/flow/watch';
import { ReporteService } from '../../claims/reporte.service';
import { roadsideState } from '../../claims/roadside';
import { GruaInfo, GruaService } from '../../core/backend/grua.service';
import { Navigation } from '../../core/common/navigation';
import { resetOn } from '../../core/ui/reset-on';
import { asSoonAs, poll } from '../../core/ui/timers';
import { whenShown } from '../../core/ui/when-shown';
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
  /** Where the help was when the dispatch last told it. */
  private readonly state = resetOn<Scenario | undefined>(this.report, undefined);
  private readonly wasOnTheWay = resetOn(this.report, false);
  /** This truck does not come any more, and the dispatch looks for another one. */
  private readonly hasGivenUp = computed(
    () => this.wasOnTheWay() && this.state() === Scenario.searchingProvider,
  );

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
      (status) => status && this.show(status),
    );
    goOnAtTheEnd(this.report);
    // Another truck can have been found while another page covered this one.
    whenShown(() => this.state.set(undefined));
    goOnTo(this.report, () => (this.hasGivenUp() ? '/buscando-proveedor' : undefined));
    // The next status names the next truck only if the record names none.
    const nobody = { nombreAjustador: undefined, placas: undefined, vehiculoAjustador: undefined };
    asSoonAs(this.hasGivenUp, () => void this.reporte.change(this.report()!, nobody));
  }

  private show(status: GruaInfo): void {
    this.tiempo.set(status.tiempo);
    this.state.set(roadsideState({}, status)?.escenario);
    if (this.state() === Scenario.providerOnTheWay) this.wasOnTheWay.set(true);
  }

  private async followGrua(report: string) {
    const status = await this.providers.getGruaInfo(report);
    if (status) await this.reporte.takeStatus(report, status);
    return status;
  }
}
