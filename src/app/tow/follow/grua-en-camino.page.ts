import { Component, computed, inject, input } from '@angular/core';
import { Follow, FollowComponent } from '../../claims/flow/follow.component';
import { PROVIDER } from '../../claims/flow/parties';
import { toPoint } from '../../claims/flow/points';
import { goOnWithState, watchDispatch, watchService } from '../../claims/flow/watch';
import { Scenario } from '../../claims/codes';
import { callButton } from '../../claims/flow/call-button';
import { personName } from '../../claims/flow/names';
import { ReporteService } from '../../claims/reporte.service';
import { GruaService } from '../../core/backend/grua.service';
import { Navigation } from '../../core/common/navigation';
import { Fact } from '../../core/ui/facts.component';

/** The provider of any roadside service is on the way; opened from the claim's card. */
@Component({
  selector: 'app-grua-en-camino',
  imports: [FollowComponent],
  template: '<app-follow header="GRUA_EN_CAMINO.TITLE" [view]="view()" />',
})
export default class GruaEnCaminoPage {
  readonly report = input<string>();

  private readonly nav = inject(Navigation);
  private readonly reporte = inject(ReporteService);
  private readonly providers = inject(GruaService);
  private readonly dispatch = watchDispatch(this.report, async (report) => {
    const status = await this.providers.getGruaInfo(report);
    // A failure leaves the last answer in place.
    if (!status) throw new Error('The dispatch gives no status.');
    await this.reporte.takeStatus(report, status);
    return status;
  });
  private readonly service = watchService(this.report);
  private readonly call = callButton();

  protected readonly view = computed<Follow | null>(() => {
    const report = this.report();
    if (!report) return null;
    const status = this.dispatch.answer();
    const facts = (colourLabel: string): Fact[] => [
      ['GRUA_EN_CAMINO.NAME', personName(status?.nombreProveedor)],
      ['GRUA_EN_CAMINO.REPORT_NUMBER', report],
      ['GRUA_EN_CAMINO.PLATES', status && (status.placasGrua || 'N/D')],
      [colourLabel, status && (status.colorGrua || 'N/D')],
    ];
    const isTow = this.service()?.type === 'grua';
    const header = isTow ? 'GRUA_EN_CAMINO.TITLE' : 'GRUA_EN_CAMINO.PROVIDER_TITLE';
    const close = () => this.nav.back();
    return {
      header,
      party: PROVIDER,
      from: toPoint(status?.latAjus, status?.longAjus),
      to: this.dispatch.movedPlace() ?? toPoint(status?.latSin, status?.longSin),
      timeLabel: 'GRUA_EN_CAMINO.ESTIMATED_ARRIVAL',
      status: 'TAB1_MESSAGES.YOUR_PROVIDER_ON_WAY',
      facts: facts('GRUA_EN_CAMINO.VEHICLE'),
      calls: [this.call],
      leave: close,
      edit: () => this.nav.open('/editar-ubicacion', { report, grua: true }),
      withoutMap: {
        ...PROVIDER.onTheWay,
        header,
        close,
        title: 'GRUA_EN_CAMINO.HEADING',
        facts: facts('GRUA_EN_CAMINO.COLOR'),
        buttons: [{ text: 'GRUA_EN_CAMINO.OK_BUTTON', action: close }, this.call],
      },
    };
  });

  constructor() {
    goOnWithState(this.report, Scenario.providerOnTheWay);
  }
}
