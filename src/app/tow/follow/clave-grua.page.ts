import { Component, computed, inject, input } from '@angular/core';
import headsetDuotone from '@phosphor-icons/core/duotone/headset-duotone.svg';
import truckDuotone from '@phosphor-icons/core/duotone/truck-duotone.svg';
import { callButton } from '../../claims/flow/call-button';
import { cancelClaim } from '../../claims/flow/cancel';
import { WITHOUT_POLICY } from '../../claims/flow/events';
import { Step, Waiting, WaitingComponent } from '../../claims/flow/waiting.component';
import { goOnAtTheEnd, refreshRoadside, watchService } from '../../claims/flow/watch';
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

  private readonly service = watchService(this.report);

  protected readonly view = computed<Waiting>(() => ({
    ...this.titles(),
    back: () => this.nav.home(),
    step: Step.arrived,
    picture: { truckDuotone, headsetDuotone },
    text: 'CLAVE_GRUA.NOTICE',
    buttons: this.report() ? [this.call, this.cancel] : [this.call],
  }));

  constructor() {
    refreshRoadside(this.report);
    goOnAtTheEnd(this.report);
  }

  private titles() {
    const service = this.service();
    return service && service.type !== 'grua'
      ? { header: service.waitingHeader, title: 'TAB1_MESSAGES.YOUR_PROVIDER_ON_WAY' }
      : { header: 'CLAVE_GRUA.TITLE', title: 'CLAVE_GRUA.SUBTITLE' };
  }
}
