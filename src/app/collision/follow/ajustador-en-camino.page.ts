import { Component, computed, inject, input } from '@angular/core';
import { Follow, FollowComponent } from '../../claims/flow/follow.component';
import { ADJUSTER } from '../../claims/flow/parties';
import { toPoint } from '../../claims/flow/points';
import { goOnWithState, refreshClaims, watchDispatch } from '../../claims/flow/watch';
import { Scenario } from '../../claims/codes';
import { callButton } from '../../claims/flow/call-button';
import { personName, vehicleName } from '../../claims/flow/names';
import { ColisionService } from '../../core/backend/colision.service';
import { Language } from '../../core/common/language';
import { Navigation } from '../../core/common/navigation';
import { settings } from '../../core/settings';
import { Fact } from '../../core/ui/facts.component';

const header = 'AJUSTADOR_EN_CAMINO.TITLE';

/** Roadside help that an adjuster brings, opened from the claim's card. */
@Component({
  selector: 'app-ajustador-en-camino',
  imports: [FollowComponent],
  template: '<app-follow header="AJUSTADOR_EN_CAMINO.TITLE" [view]="view()" />',
})
export default class AjustadorEnCaminoPage {
  readonly report = input<string>();

  private readonly nav = inject(Navigation);
  private readonly text = inject(Language).text;
  private readonly dispatch = watchDispatch(this.report, inject(ColisionService).getInfoXOLA);
  private readonly calls = [
    callButton(undefined, {
      text: 'AJUSTADOR_EN_CAMINO.CALL_ADJUSTER',
      line: settings.ADJUSTERS_LINE,
    }),
    callButton(),
  ];

  protected readonly view = computed<Follow | null>(() => {
    const report = this.report();
    if (!report) return null;
    const answer = this.dispatch.answer();
    const { ajustadorAB: adjuster, mapaTelefonia: place } = answer ?? {};
    const unknown = answer && this.text('AJUSTADOR_EN_CAMINO.NOT_AVAILABLE');
    const facts: Fact[] = [
      ['AJUSTADOR_EN_CAMINO.NAME', personName(adjuster?.nombre)],
      ['AJUSTADOR_EN_CAMINO.PLATES', adjuster?.placas || unknown],
      ['AJUSTADOR_EN_CAMINO.VEHICLE', vehicleName(adjuster?.vehiculo) || unknown],
    ];
    const close = () => this.nav.back();
    return {
      header,
      party: ADJUSTER,
      from: toPoint(adjuster?.latitudActual, adjuster?.longitudActual),
      to: this.dispatch.movedPlace() ?? toPoint(place?.latitud, place?.longitud),
      timeLabel: 'AJUSTADOR_EN_CAMINO.ESTIMATED_ARRIVAL',
      status: 'AJUSTADOR_EN_CAMINO.HEADING',
      facts,
      calls: this.calls,
      leave: close,
      edit: () => this.nav.open('/editar-ubicacion', { report }),
      withoutMap: {
        ...ADJUSTER.onTheWay,
        header,
        close,
        title: 'AJUSTADOR_EN_CAMINO.HEADING',
        facts,
        buttons: [{ text: 'AJUSTADOR_EN_CAMINO.OK_BUTTON', action: close }, ...this.calls],
      },
    };
  });

  constructor() {
    refreshClaims();
    goOnWithState(this.report, Scenario.providerTracked);
  }
}
