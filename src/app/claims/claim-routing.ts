import { inject, Injectable, Injector } from '@angular/core';
import { ActiveReportCard } from '../core/backend/colision.service';
import { GruaService } from '../core/backend/grua.service';
import { Address, Navigation } from '../core/common/navigation';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { Cause, Scenario, TheftScenario } from './codes';
import { withPolicy } from './report-list';
import { ReporteService } from './reporte.service';
import { ROADSIDE_SCREENS, roadsideState } from './roadside';
import { TotalLossEntry } from './total-loss/total-loss-entry';
import { homeDestination, Destination, destinationByFlags } from './destinations';

/** Opens the screen where a claim goes on. Start it with `task`: it fails when a back end does. */
@Injectable({ providedIn: 'root' })
export class ClaimRouting {
  private readonly reporte = inject(ReporteService);
  private readonly providers = inject(GruaService);
  private readonly state = inject(DataBeahaviorService);
  private readonly totalLoss = inject(TotalLossEntry);
  private readonly nav = inject(Navigation);
  private readonly injector = inject(Injector);

  /** What the home's card does: the state of the claim picks the screen. */
  async tapActiveReport(card: ActiveReportCard): Promise<void> {
    await this.go(homeDestination(card, await this.reporte.read(card.reporte)), card);
  }

  /** What a link of the report list does. */
  async go(destination: Destination, card: ActiveReportCard): Promise<void> {
    const openers: Record<Destination, () => Promise<unknown>> = {
      resume: () => this.resume(card),
      roadside: () => this.handleAV(card),
      totalLoss: () => this.totalLoss.goTotalLostPage(card),
      repair: async () => {
        await this.setActiveClaim(card);
        this.state.bindSingleReport(withPolicy(card, this.state.$getArrayPolicy.value));
        await this.nav.open('/reparacion-ingreso');
      },
      transfer: async () => {
        await this.setActiveClaim(card);
        await this.nav.open('/located-car');
      },
      legal: async () => {
        await this.setActiveClaim(card);
        await this.open('/juridico', card);
      },
      detail: () => this.goToDetail(card),
    };
    await openers[destination]();
  }

  /** Opens the screen that the record names; without one, the claim's flags decide. */
  private async resume(card: ActiveReportCard): Promise<void> {
    if (
      card.causa === Cause.totalTheft &&
      card.escenarioRobo === TheftScenario.waitingForAdjuster
    ) {
      return this.open('/buscando-ajustador', card);
    }
    const record = await this.reporte.read(card.reporte);
    const destination = record?.urlPage ? undefined : destinationByFlags(card);
    return destination
      ? this.go(destination, card)
      : this.open(record?.urlPage || '/seguir-ajustador', card);
  }

  /** Asks where the help is now: the card may be older. Without an answer, what the card knows counts. */
  private async handleAV(card: ActiveReportCard): Promise<void> {
    const { reporte } = card;
    const from = this.nav.path;
    const known = roadsideState(card, card.gruaInfo);
    const before = await this.reporte.read(reporte);
    const reply = await this.providers.getGruaInfo(reporte).catch((error: unknown) => {
      if (!known) throw error;
    });
    const now = await this.reporte.read(reporte);
    // A message that came meanwhile knows more than the reply, and opens its own screen.
    if (now?.idNotificacion !== before?.idNotificacion) return;
    if (this.nav.path !== from) return; // the user has gone on meanwhile
    const provider = reply ?? card.gruaInfo;
    const escenario = roadsideState(card, provider)?.escenario;
    // The record can know more than the card.
    if (escenario && provider === reply) await this.reporte.takeStatus(reporte, provider);
    // Of help that did its work, the papers are what is left.
    const screen = escenario && escenario !== Scenario.finished && ROADSIDE_SCREENS[escenario];
    return screen ? this.open(screen, card) : this.goToDetail(card);
  }

  private async goToDetail(card: ActiveReportCard): Promise<void> {
    if (card.ajuste) return this.open('/seguir-ajustador', card);
    const { reporte, poliza, inciso, alias, conductorNombre } = withPolicy(
      card,
      this.state.$getArrayPolicy.value,
    );
    const query = { report: reporte, alias, nombre: conductorNombre, poliza, inciso };
    await this.nav.open('/detalle-historial', query);
  }

  private async open(screen: Address, { reporte }: ActiveReportCard): Promise<void> {
    await this.nav.open(screen, { report: reporte });
  }

  private async setActiveClaim(card: ActiveReportCard): Promise<void> {
    const { ReportsStore } = await import('./total-loss/reports.store');
    this.injector.get(ReportsStore).setActive(card);
  }
}
