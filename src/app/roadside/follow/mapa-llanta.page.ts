import { Component, computed, inject, input } from '@angular/core';
import { callButton } from '../../claims/flow/call-button';
import { Follow, FollowComponent } from '../../claims/flow/follow.component';
import { PROVIDER } from '../../claims/flow/parties';
import { Navigation } from '../../core/common/navigation';

/** A tire change on its way, as far as a link tells of it. Only a link opens it. */
@Component({
  selector: 'app-mapa-llanta',
  imports: [FollowComponent],
  template: '<app-follow header="MAPA_LLANTA.TITLE" [view]="view()" />',
})
export default class MapaLlantaPage {
  readonly reportG = input<string>();
  readonly provider = input<string>();
  readonly numGrua = input<string>();
  readonly colorGrua = input<string>();

  private readonly nav = inject(Navigation);
  private readonly call = callButton();

  protected readonly view = computed<Follow>(() => ({
    header: 'MAPA_LLANTA.TITLE',
    party: PROVIDER,
    timeLabel: 'MAPA_LLANTA.ESTIMATED_ARRIVAL',
    status: 'MAPA_LLANTA.ON_THE_WAY',
    facts: [
      ['Núm. de reporte:', this.reportG()],
      ['MAPA_LLANTA.PROVIDER', this.provider()?.slice(0, 9)],
      ['Núm. de grúa:', this.numGrua()],
      ['Color de grúa:', this.colorGrua()],
    ],
    calls: [this.call],
    leave: () => this.nav.home(),
  }));
}
