import { Component, inject } from '@angular/core';
import { callButton } from '../../claims/flow/call-button';
import { PROVIDER } from '../../claims/flow/parties';
import { Waiting, WaitingComponent } from '../../claims/flow/waiting.component';
import { Navigation } from '../../core/common/navigation';

/** The arrival for a tire change, with sample values. Only a link opens it. */
@Component({
  selector: 'app-llegada-llanta',
  imports: [WaitingComponent],
  template: '<app-waiting [view]="view" />',
})
export default class LlegadaLlantaPage {
  private readonly nav = inject(Navigation);

  protected readonly view: Waiting = {
    ...PROVIDER.arrived,
    header: 'LLEGADA_LLANTA.TITLE',
    back: () => this.nav.home(),
    stepName: 'LLEGADA_LLANTA.AT_DESTINATION',
    title: 'LLEGADA_LLANTA.HEADING',
    text: 'LLEGADA_LLANTA.CONTACT_INFO',
    facts: [
      ['LLEGADA_LLANTA.REPORT_NUMBER', '000000000000'],
      ['LLEGADA_LLANTA.COMPANY', 'Grúas Centro'],
      ['LLEGADA_LLANTA.TOW_NUMBER', '585'],
      ['LLEGADA_LLANTA.TOW_COLOR', 'Amarilla'],
    ],
    buttons: [{ text: 'LLEGADA_LLANTA.FINISH_BTN', action: () => this.nav.home() }, callButton()],
  };
}
