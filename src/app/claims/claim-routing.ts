import { inject, Injectable, Injector } from '@angular/core';
import { ActiveReportCard } from '../core/backend/colision.service';
import { GruaService } from '../core/backend/grua.service';
import { Language } from '../core/common/language';
import { Address, Navigation } from '../core/common/navigation';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { Cause, Scenario, TheftScenario } from './codes';
import { withPolicy } from './report-list';
import { ReporteService } from './reporte.service';
import { roadsideState } from './roadside';
import { TotalLossEntry } from './total-loss/total-loss-entry';
import { homeDestination, Destination, destinationByFlags } from './destinations';

/** The screen for each state of a roadside claim; a claim that is over has its detail. */
const ROADSIDE_SCREENS: Partial<Record<Scenario, Address>> = {
  [Scenario.searchingProvider]: '/buscando-proveedor',
  [Scenario.providerOnTheWay]: '/grua-en-camino',
  [Scenario.providerTracked]: '/ajustador-en-camino',
  [Scenario.adjusterArrived]: '/ajustador-llego',
  [Scenario.providerArrived]: '/grua-llego',
  [Scenario.appointment]: '/seguir-asistencia',
};

/** Opens the screen where a claim goes on. Start it with `task`: it fails when a back end does. */
@Injectable({ providedIn: 'root' })
export class ClaimRouting {
  private readonly reporte = inject(ReporteService);
  private readonly providers = inject(GruaService);
  private readonly state = inject(DataBeahaviorService);
  private readonly totalLoss = inject(TotalLossEntry);
  private readonly language = inject(Language);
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
        await this.nav.open('/no-info-report');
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
    const known = roadsideState(card, card.gruaInfo, 'card');
    const before = await this.reporte.read(reporte);
    const reply = await this.providers.getGruaInfo(reporte).catch((error: unknown) => {
      if (!known) throw error;
    });
    const now = await this.reporte.read(reporte);
    // A message that came meanwhile knows more than the reply, and opens its own screen.
    if (now?.idNotificacion !== before?.idNotificacion) return;
    if (this.nav.path !== from) return; // the user has gone on meanwhile
    const state = roadsideState(card, reply ?? card.gruaInfo, 'card');
    if (!state) return this.goToDetail(card);
    const { escenario } = state;
    const mensaje = this.language.text(state.text);
    await this.reporte.change(reporte, {
      escenario,
      mensaje,
      cita: escenario === Scenario.appointment,
    });
    const screen = ROADSIDE_SCREENS[escenario];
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
