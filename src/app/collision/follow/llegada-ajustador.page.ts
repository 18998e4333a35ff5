import { Component, computed, inject, input } from '@angular/core';
import { callButton } from '../../claims/flow/call-button';
import { ADJUSTER } from '../../claims/flow/parties';
import { Waiting, WaitingComponent } from '../../claims/flow/waiting.component';
import { ReporteService } from '../../claims/reporte.service';
import { Navigation } from '../../core/common/navigation';
import { adjusterAnalytics } from './adjuster-events';

@Component({
  selector: 'app-llegada-ajustador',
  imports: [WaitingComponent],
  template: '<app-waiting header="LLEGADA_AJUSTADOR.TITLE" [view]="view()" />',
})
export default class LlegadaAjustadorPage {
  readonly report = input<string>();

  private readonly nav = inject(Navigation);
  private readonly record = inject(ReporteService).watch(this.report);
  private readonly track = adjusterAnalytics(this.record, (category) =>
    category === 'reporte_de_colision' ? 'exito' : undefined,
  );
  private readonly call = callButton(() => this.track.click('llamar_a_brevanta'));

  private readonly goToDashboard = () => {
    this.track.click('ok');
    return this.nav.home();
  };

  protected readonly view = computed<Waiting | null | undefined>(() => {
    const record = this.record();
    return (
      record && {
        ...ADJUSTER.arrived,
        header: 'LLEGADA_AJUSTADOR.TITLE',
        back: this.goToDashboard,
        close: this.goToDashboard,
        stepName: 'LLEGADA_AJUSTADOR.AT_SCENE',
        title: 'LLEGADA_AJUSTADOR.HEADING',
        text: 'LLEGADA_AJUSTADOR.CONTACT_INFO',
        facts: [
          ['LLEGADA_AJUSTADOR.NAME', record.nombreAjustador],
          ['LLEGADA_AJUSTADOR.PLATES', record.placas],
          ['LLEGADA_AJUSTADOR.VEHICLE', record.vehiculoAjustador],
        ],
        buttons: [{ text: 'LLEGADA_AJUSTADOR.OK_BUTTON', action: this.goToDashboard }, this.call],
      }
    );
  });
}
