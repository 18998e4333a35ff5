import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { cancelClaim } from '../../claims/flow/cancel';
import { greeting } from '../../claims/flow/names';
import { GENERATING, PROVIDER } from '../../claims/flow/parties';
import { providerScreen } from '../../claims/flow/provider-status';
import { Waiting, WaitingComponent } from '../../claims/flow/waiting.component';
import { goOnAtTheEnd } from '../../claims/flow/watch';
import { ReporteService } from '../../claims/reporte.service';
import { GruaInfo, GruaService } from '../../core/backend/grua.service';
import { Language } from '../../core/common/language';
import { Navigation } from '../../core/common/navigation';
import { after, poll } from '../../core/ui/timers';

type Stage = 'generating' | 'assigning' | 'connecting';

/** An older wait for a tow truck, which asks the dispatch instead of waiting for its message. Only a link opens it. */
@Component({
  selector: 'app-seguir-grua',
  imports: [WaitingComponent],
  template: '<app-waiting header="SINMAPA_GRUA.TITLE" [view]="view()" />',
})
export default class SeguirGruaPage {
  readonly report = input<string>();
  readonly name = input<string>();
  readonly tituloSeguir = input<string>();

  private readonly reporte = inject(ReporteService);
  private readonly providers = inject(GruaService);
  private readonly nav = inject(Navigation);
  private readonly text = inject(Language).text;
  private readonly cancel = { text: 'COMMON.CANCEL', action: cancelClaim(this.report) };
  private readonly stage = linkedSignal<Stage | undefined>(() =>
    this.report() ? 'generating' : undefined,
  );

  protected readonly view = computed<Waiting | null>(() => {
    const stage = this.stage();
    if (!stage) return null;
    const page = {
      header: this.tituloSeguir() || 'SINMAPA_GRUA.TITLE',
      back: () => this.nav.home(),
      text: greeting(this.name(), this.text('SEGUIR_GRUA.WAIT_MINUTES', { name: '' })),
    };
    const waiting = (title: string, text: string, action: () => unknown): Waiting => ({
      ...page,
      ...PROVIDER.assigning,
      stepName: 'SEGUIR_GRUA.REQUESTED_CRANE',
      title,
      facts: [['SEGUIR_GRUA.REPORT_NUMBER', this.report()]],
      buttons: [{ text, action }, this.cancel],
    });
    return {
      generating: {
        ...page,
        ...GENERATING,
        stepName: 'SEGUIR_GRUA.REPORT_SENT',
        title: 'SEGUIR_GRUA.GENERATING_REPORT',
      },
      assigning: waiting('SEGUIR_GRUA.ASSIGNING_PROVIDER', 'COMMON.OK', () =>
        this.stage.set('connecting'),
      ),
      // The dispatch's message tells the user wherever they are.
      connecting: waiting('SEGUIR_GRUA.CONNECTING_PROVIDER', 'SEGUIR_GRUA.NOTIFY_ME', page.back),
    }[stage];
  });

  constructor() {
    after(
      () => (this.stage() === 'generating' ? 9_000 : undefined),
      () => this.stage.set('assigning'),
    );
    const isAsking = computed(() => !!this.stage() && this.stage() !== 'generating');
    goOnAtTheEnd(this.report, { isSearching: true });
    poll(
      () => (isAsking() ? 15_000 : undefined),
      () => this.providers.getGruaInfo(this.report()!),
      (status) => status && this.handOver(this.report()!, status),
    );
  }

  private async handOver(report: string, status: GruaInfo): Promise<void> {
    this.stage.set('connecting');
    await this.reporte.takeStatus(report, status);
    if (!status.asignado) return;
    // Despite its name, `nombreAjus` is the provider's key.
    await this.nav.replace(providerScreen(status, status.nombreAjus), { report });
  }
}
