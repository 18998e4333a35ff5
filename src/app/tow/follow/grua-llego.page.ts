import { Component, computed, inject, input, OnInit } from '@angular/core';
import { callButton } from '../../claims/flow/call-button';
import { roadsideEvents } from '../../claims/flow/events';
import { PROVIDER } from '../../claims/flow/parties';
import { watchService } from '../../claims/flow/watch';
import { Waiting, WaitingComponent } from '../../claims/flow/waiting.component';
import { analytics } from '../../core/analytics/analytics';
import { Navigation } from '../../core/common/navigation';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { EVENT_ENDPOINT } from './tracking-events';

/** The provider of any roadside service is there; opened from the claim's card. */
@Component({
  selector: 'app-grua-llego',
  imports: [WaitingComponent],
  template: '<app-waiting header="GRUA_LLEGO.TITLE" [view]="view()" />',
})
export default class GruaLlegoPage implements OnInit {
  readonly report = input<string>();

  private readonly nav = inject(Navigation);
  private readonly store = inject(SecureStorageService);
  private readonly service = watchService(this.report);
  private readonly events = roadsideEvents('exito');
  private readonly track = analytics(async () => {
    const values = await this.events();
    return values && { ...values, eventEndpoint: await this.store.getItem(EVENT_ENDPOINT) };
  });
  private readonly call = callButton(() =>
    this.track.click('llamar_a_brevanta', { eventAction: 'call' }),
  );

  private readonly close = () => {
    this.track.click('ok');
    return this.nav.back();
  };

  protected readonly view = computed<Waiting | null>(() => {
    if (!this.report()) return null;
    const isTow = this.service()?.type === 'grua';
    return {
      ...PROVIDER.arrived,
      header: isTow ? 'GRUA_LLEGO.TITLE' : 'GRUA_LLEGO.PROVIDER_TITLE',
      back: this.close,
      close: this.close,
      stepName: 'GRUA_LLEGO.AT_SCENE',
      title: isTow ? 'GRUA_LLEGO.HEADING' : 'GRUA_LLEGO.PROVIDER_HEADING',
      text: 'GRUA_LLEGO.CONTACT_INFO',
      facts: [['GRUA_LLEGO.REPORT_NUMBER', this.report()]],
      buttons: [{ text: 'GRUA_LLEGO.OK_BUTTON', action: this.close }, this.call],
    };
  });

  ngOnInit(): void {
    if (this.report()) this.track.view();
  }
}
