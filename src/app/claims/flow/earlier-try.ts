import { inject, Injectable } from '@angular/core';
import { ColisionService, OpenClaimEntry } from '../../core/backend/colision.service';
import { GruaService } from '../../core/backend/grua.service';
import { Refusal } from '../../core/backend/refusal';
import { Session } from '../../core/stores/session';
import { Cause, causeName, Scenario } from '../codes';
import { ReportDraftService } from '../report-draft.service';
import { Report } from '../report-in-progress';
import { ReporteService } from '../reporte.service';
import { isRoadside, roadsideState } from '../roadside';
import { serviceOf } from '../roadside-services';

/** How long a repeated report waits for the open claims. */
const LIST_WAIT_MS = 10_000;
/** After this time a claim can be about another accident. */
const SAME_REPORT_MS = 3_600_000;
/** How long the insurer can still be at work on a report whose reply was lost. */
const REGISTERED_AFTER_MS = 60_000;

const CAUSES: Partial<Record<string, string>> = {
  colision: Cause.collision,
  cristales: Cause.glass,
  'robo-parcial': Cause.partialTheft,
  'robo-total': Cause.totalTheft,
};

const ENDS: unknown[] = [Scenario.finished, Scenario.notAttended, Scenario.cancelled];

/**
 * A report can reach the insurer while its reply is lost. So each try notes which claims are open, and one that repeats
 * it unchanged asks whether there is one more by now. The insurer does not list claims without a policy.
 */
@Injectable({ providedIn: 'root' })
export class EarlierTry {
  private readonly colision = inject(ColisionService);
  private readonly drafts = inject(ReportDraftService);
  private readonly providers = inject(GruaService);
  private readonly reporte = inject(ReporteService);
  private readonly session = inject(Session);

  /** When a reply was last lost. A list from before lacks the claim that the report may have become. */
  private lostAt = 0;

  /** For a report that begins: its first try can only note claims that are known. */
  prepare(): void {
    if (!this.known()) this.reporte.findActiveReports().catch(console.warn);
  }

  /** The claim that an earlier try with this content has made. Whenever that is not certain, there is none. */
  async claimOf(report: Report, content: object): Promise<OpenClaimEntry | undefined> {
    if (!report.car?.hasPolicy) return undefined;
    const { lastTry } = report;
    // The forms fill in the time by themselves.
    const body = JSON.stringify(content, (name, value: unknown) =>
      name.startsWith('fecha') ? String(value).slice(0, 'dd/MM/yyyy'.length) : value,
    );
    if (lastTry?.body !== body || Date.now() - lastTry.at > SAME_REPORT_MS) {
      const claims = this.known();
      this.note(report, claims && { at: Date.now(), body, claims });
      return undefined;
    }
    this.note(report, { ...lastTry, at: Date.now() });
    const open = await this.colision
      .getCommonBase(this.session.phone(), LIST_WAIT_MS)
      .catch(console.warn);
    const made = open?.filter(
      (claim) => !lastTry.claims.includes(claim.reporte) && isOf(claim, report),
    );
    if (made?.length !== 1) return undefined;
    const [claim] = made;
    // Help that did not come, or is over, is asked for anew.
    const record = await this.reporte.read(claim.reporte);
    const status =
      isRoadside(claim) && (await this.providers.getGruaInfo(claim.reporte).catch(console.warn));
    const states = [record?.escenario, roadsideState(claim, status || null)?.escenario];
    const isOver = claim.fechaTerminoAjuste || states.some((state) => ENDS.includes(state));
    return isOver ? undefined : claim;
  }

  /** After a refusal there is no claim to look for. Any other failure can have made one. */
  fail(report: Report, error: unknown): void {
    if (error instanceof Refusal) return this.note(report, undefined);
    this.lostAt = Date.now();
  }

  private known(): string[] | undefined {
    const registered = this.lostAt + REGISTERED_AFTER_MS;
    return this.reporte.knownClaims(Math.max(registered, Date.now() - SAME_REPORT_MS));
  }

  private note(report: Report, lastTry: Report['lastTry']): void {
    report.lastTry = lastTry;
    void this.drafts.change(report.draftType, report.id, { lastTry });
  }
}

function isOf(claim: OpenClaimEntry, report: Report): boolean {
  const { poliza, inciso, descripcionTipoAV, tipo } = claim;
  const isSameKind = isRoadside(claim)
    ? (serviceOf(descripcionTipoAV) ?? tipo) === report.type
    : causeName(claim.causa) === CAUSES[report.type];
  return isSameKind && report.isFor({ poliza, inciso, hasPolicy: true });
}
