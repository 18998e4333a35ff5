import { Component, computed, inject, input } from '@angular/core';
import headsetDuotone from '@phosphor-icons/core/duotone/headset-duotone.svg';
import truckDuotone from '@phosphor-icons/core/duotone/truck-duotone.svg';
import { callButton } from '../../claims/flow/call-button';
import { cancelClaim } from '../../claims/flow/cancel';
import { WITHOUT_POLICY } from '../../claims/flow/events';
import { Step, Waiting, WaitingComponent } from '../../claims/flow/waiting.component';
import { goOnAtTheEnd, refreshClaims } from '../../claims/flow/watch';
import { Navigation } from '../../core/common/navigation';
import { trackingAnalytics } from './tracking-events';

/** A provider with a generic key cannot be followed: somebody will call instead. */
@Component({
  selector: 'app-clave-grua',
  imports: [WaitingComponent],
  template: '<app-waiting [view]="view()" />',
})
export default class ClaveGruaPage {
  readonly report = input<string>();

  private readonly nav = inject(Navigation);
  private readonly track = trackingAnalytics('generico');
  private readonly call = callButton(() =>
    this.track.click('llamar_a_brevanta', { ...WITHOUT_POLICY, eventAction: 'call' }),
  );
  private readonly cancel = {
    text: 'COMMON.CANCEL',
    action: cancelClaim(this.report, { asked: () => this.track.click('cancelar', WITHOUT_POLICY) }),
  };

  protected readonly view = computed<Waiting>(() => ({
    header: 'CLAVE_GRUA.TITLE',
    back: () => this.nav.home(),
    step: Step.arrived,
    picture: { truckDuotone, headsetDuotone },
    title: 'CLAVE_GRUA.SUBTITLE',
    text: 'CLAVE_GRUA.NOTICE',
    buttons: this.report() ? [this.call, this.cancel] : [this.call],
  }));

  constructor() {
    refreshClaims();
    goOnAtTheEnd(this.report);
  }
}
