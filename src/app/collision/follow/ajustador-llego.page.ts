import { Component, computed, inject, input } from '@angular/core';
import { callButton } from '../../claims/flow/call-button';
import { personName, vehicleName } from '../../claims/flow/names';
import { ADJUSTER } from '../../claims/flow/parties';
import { Waiting, WaitingComponent } from '../../claims/flow/waiting.component';
import { watchCard } from '../../claims/flow/watch';
import { ColisionService } from '../../core/backend/colision.service';
import { Navigation } from '../../core/common/navigation';
import { load } from '../../core/ui/load';

/** The adjuster who brings roadside help is there; opened from the claim's card. */
@Component({
  selector: 'app-ajustador-llego',
  imports: [WaitingComponent],
  template: '<app-waiting header="AJUSTADOR_LLEGO.TITLE" [view]="view()" />',
})
export default class AjustadorLlegoPage {
  readonly report = input<string>();

  private readonly client = inject(ColisionService);
  private readonly nav = inject(Navigation);
  private readonly card = watchCard(this.report);
  private readonly infoXola = load({
    params: () => this.report() || undefined,
    loader: ({ params }) => this.client.getInfoXOLA(params),
  });
  private readonly call = callButton();

  protected readonly view = computed<Waiting | null>(() => {
    if (!this.report()) return null;
    const adjuster = this.infoXola.value()?.ajustadorAB;
    const close = () => this.nav.back();
    return {
      ...ADJUSTER.arrived,
      header: 'AJUSTADOR_LLEGO.TITLE',
      close,
      stepName: 'AJUSTADOR_LLEGO.AT_SCENE',
      title: 'AJUSTADOR_LLEGO.HEADING',
      text: 'AJUSTADOR_LLEGO.CONTACT_INFO',
      facts: [
        ['AJUSTADOR_LLEGO.REPORT_NUMBER', this.report()],
        ['AJUSTADOR_LLEGO.NAME', personName(this.card()?.asignado)],
        ['AJUSTADOR_LLEGO.VEHICLE', vehicleName(adjuster?.vehiculo) || 'N/D'],
        ['AJUSTADOR_LLEGO.PLATES', adjuster?.placas || 'N/D'],
      ],
      buttons: [{ text: 'AJUSTADOR_LLEGO.OK_BUTTON', action: close }, this.call],
    };
  });
}
