import { inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { ActiveReportCard } from '../core/backend/colision.service';
import { GruaService } from '../core/backend/grua.service';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { withPolicy } from './report-list';
import { ReporteService } from './reporte.service';
import { roadsideState } from './roadside';
import { TotalLossEntry } from './total-loss/total-loss-entry';
import { homeWay, Way, wayByFlags } from './ways';

/** The screen for each state of a roadside claim; a claim that is over has its detail. */
const ROADSIDE_SCREENS: Record<string, string> = {
  13: '/buscando-proveedor',
  14: '/grua-en-camino',
  17: '/ajustador-en-camino',
  22: '/ajustador-llego',
  23: '/grua-llego',
  25: '/seguir-asistencia',
};

/** Opens the screen where a claim goes on. Start it with `task`: it fails when a back end does. */
@Injectable({ providedIn: 'root' })
export class ClaimRouting {
  private readonly reporte = inject(ReporteService);
  private readonly providers = inject(GruaService);
  private readonly state = inject(DataBeahaviorService);
  private readonly totalLoss = inject(TotalLossEntry);
  private readonly translate = inject(TranslateService);
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);

  /** What the home's card does: the claim itself tells the way. */
  async tapActiveReport(card: ActiveReportCard): Promise<void> {
    await this.go(homeWay(card, await this.reporte.read(card.reporte)), card);
  }

  /** What a link of the report list does. */
  async go(way: Way, card: ActiveReportCard): Promise<void> {
    const ways: Record<Way, () => Promise<unknown>> = {
      resume: () => this.resume(card),
      roadside: () => this.roadside(card),
      totalLoss: () => this.totalLoss.goTotalLostPage(card),
      repair: async () => {
        await this.workOn(card);
        this.state.bindSingleReport(withPolicy(card, this.state.$getArrayPolicy.value));
        await this.router.navigateByUrl('/reparacion-ingreso');
      },
      transfer: async () => {
        await this.workOn(card);
        await this.router.navigateByUrl('/no-info-report');
      },
      legal: async () => {
        await this.workOn(card);
        await this.open('/juridico', card);
      },
      detail: () => this.detail(card),
    };
    await ways[way]();
  }

  /** Where the claim's own record stands. Some claims have no screen there; then their flags tell. */
  private async resume(card: ActiveReportCard): Promise<void> {
    if (card.causa === ' ROBO TOTAL' && card.escenarioRobo === '9') {
      return this.open('/buscando-ajustador', card);
    }
    const record = await this.reporte.read(card.reporte);
    const way = record?.urlPage ? undefined : wayByFlags(card);
    return way ? this.go(way, card) : this.open(record?.urlPage || '/seguir-ajustador', card);
  }

  /** Asks where the help is now: the card may be older. Without an answer, what the card knows counts. */
  private async roadside(card: ActiveReportCard): Promise<void> {
    const { reporte } = card;
    const from = this.router.url;
    let failure: unknown;
    const reply = await this.providers.getGruaInfo(reporte).catch((error: unknown) => {
      failure = error;
    });
    if (this.router.url !== from) return; // the user has gone on meanwhile
    const say = (key: string): string => this.translate.instant(key);
    const state = roadsideState(card, reply?.respuesta ?? card.gruaInfo, 'card', say);
    if (!state) {
      if (failure) throw failure;
      return this.detail(card);
    }
    const { escenario, mensaje } = state;
    await this.reporte.change(reporte, { escenario, mensaje, cita: escenario === 25 });
    const screen = ROADSIDE_SCREENS[escenario];
    return screen ? this.open(screen, card) : this.detail(card);
  }

  private async detail(card: ActiveReportCard): Promise<void> {
    if (card.ajuste) return this.open('/seguir-ajustador', card);
    const { reporte, poliza, inciso, alias, conductorNombre } = withPolicy(
      card,
      this.state.$getArrayPolicy.value,
    );
    const queryParams = { report: reporte, alias, nombre: conductorNombre, poliza, inciso };
    await this.router.navigate(['/detalle-historial'], { queryParams });
  }

  private async open(screen: string, { reporte }: ActiveReportCard): Promise<void> {
    await this.router.navigate([screen], { queryParams: { report: reporte } });
  }

  private async workOn(card: ActiveReportCard): Promise<void> {
    const { ReportsStore } = await import('./total-loss/reports.store');
    this.injector.get(ReportsStore).setActive(card);
  }
}
