import { Component, computed, inject, input, OnInit } from '@angular/core';
import clipboardTextDuotone from '@phosphor-icons/core/duotone/clipboard-text-duotone.svg';
import headsetDuotone from '@phosphor-icons/core/duotone/headset-duotone.svg';
import phoneIncomingDuotone from '@phosphor-icons/core/duotone/phone-incoming-duotone.svg';
import { callButton } from '../claims/flow/call-button';
import { cancelClaim } from '../claims/flow/cancel';
import { ExpressTrack } from '../claims/flow/express-track';
import { greeting } from '../claims/flow/names';
import { Waiting, WaitingComponent } from '../claims/flow/waiting.component';
import { ReporteService } from '../claims/reporte.service';
import { Language } from '../core/common/language';
import { Navigation } from '../core/common/navigation';
import { load } from '../core/ui/load';
import { resetOn } from '../core/ui/reset-on';
import { glassClaimAnalytics } from './glass-analytics';

const REVIEWING =
  'estamos revisando tu información y un ajustador te llamará desde una lada 55 para continuar con tu proceso.';

/** The end of the express adjustment of glass: the report's number, then that an adjuster will call. */
@Component({
  selector: 'app-seguir-cristales',
  imports: [WaitingComponent],
  template: '<app-waiting header="SEGUIR_CRISTALES.TITLE" [view]="view()" />',
})
export default class SeguirCristalesPage implements OnInit {
  readonly report = input<string>();

  private readonly express = inject(ExpressTrack);
  private readonly language = inject(Language);
  private readonly nav = inject(Navigation);
  private readonly trackSent = glassClaimAnalytics('ajustador', this.report);
  private readonly trackCall = glassClaimAnalytics('ajustador_llamada', this.report);
  private readonly record = inject(ReporteService).watch(this.report);
  private readonly showsCall = resetOn(this.report, false);
  private readonly call = callButton(() => this.trackCall.click('llamar_a_brevanta'));
  private readonly cancel = cancelClaim(this.report, {
    confirmed: () => (this.showsCall() ? this.trackCall : this.trackSent).click('cancelar'),
  });

  protected readonly view = computed((): Waiting | null | undefined => {
    const record = this.record();
    if (!record) return record;
    const { text } = this.language;
    const cancel = { text: 'COMMON.CANCEL', action: this.cancel };
    const page = {
      header: 'SEGUIR_CRISTALES.TITLE',
      back: () => this.nav.home(),
      step: 4 as const,
      stepName: 'SEGUIR_CRISTALES.REPORT_SENT',
    };
    if (this.showsCall()) {
      return {
        ...page,
        picture: { headsetDuotone, phoneIncomingDuotone },
        title: 'SEGUIR_CRISTALES.ADJUSTER_WILL_CALL',
        text: greeting(record.nameCond, REVIEWING),
        buttons: [this.call, cancel],
      };
    }
    return {
      ...page,
      picture: { headsetDuotone, clipboardTextDuotone },
      title: 'SEGUIR_CRISTALES.ASSIGNING_ADJUSTER',
      text: `${text('SEGUIR_CRISTALES.SUCCESS_MSG_1')} ${text('SEGUIR_CRISTALES.SUCCESS_MSG_2')}`,
      facts: [['SEGUIR_CRISTALES.REPORT_NUMBER', this.report()]],
      buttons: [{ text: 'COMMON.OK', action: () => this.navigateToLastView() }, cancel],
    };
  });

  constructor() {
    // Once for each report: from here on the home opens the closing page of the express adjustment. A link can open this
    // page before its time.
    load({
      params: () => (this.record()?.urlPage === '/seguir-cristales' ? this.report() : undefined),
      loader: ({ params }) => this.express.reach(params, 'glassClosed'),
    });
  }

  ngOnInit(): void {
    this.trackSent.view();
  }

  private navigateToLastView(): void {
    this.trackCall.view();
    this.trackSent.click('ok');
    this.showsCall.set(true);
  }
}
