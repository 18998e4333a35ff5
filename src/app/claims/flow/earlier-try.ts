import { inject, Injectable } from '@angular/core';
import { ColisionService, OpenClaimEntry } from '../../core/backend/colision.service';
import { GruaService } from '../../core/backend/grua.service';
import { SelectedPolicy } from '../../core/backend/poliza.service';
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

  /** What the insurer has not answered. Each can become a claim, even after the next list was asked for. */
  private unanswered: { type: string; car: SelectedPolicy; body: string }[] = [];

  /** For a report that begins: its first try can only note claims that are known. */
  prepare(): void {
    if (!this.reporte.knownClaims(SAME_REPORT_MS))
      this.reporte.findActiveReports().catch(console.warn);
  }

  /** The claim that an earlier try with this content has made. Whenever that is not certain, there is none. */
  async claimOf(report: Report, content: object): Promise<OpenClaimEntry | undefined> {
    const { car, lastTry, type } = report;
    if (!car?.hasPolicy) return undefined;
    // The forms fill in the time by themselves.
    const body = JSON.stringify(content, (name, value: unknown) =>
      name.startsWith('fecha') ? String(value).slice(0, 'dd/MM/yyyy'.length) : value,
    );
    const known = lastTry?.body === body && isRecent(lastTry) ? lastTry.claims : undefined;
    const claims = known ?? this.reporte.knownClaims(SAME_REPORT_MS);
    this.note(report, { at: Date.now(), body, claims });
    const hasOther = this.unanswered.some(
      (other) => other.body !== body && other.type === type && report.isFor(other.car),
    );
    this.unanswered.push({ type, car, body });
    if (!known || hasOther) return undefined;

    const open = await this.colision
      .getCommonBase(this.session.phone(), LIST_WAIT_MS)
      .catch(console.warn);
    const made = open?.filter((claim) => !known.includes(claim.reporte) && isOf(claim, report));
    if (made?.length !== 1) return undefined;
    const [claim] = made;
    // Help that did not come, or is over, is asked for anew.
    const record = await this.reporte.read(claim.reporte);
    const status =
      isRoadside(claim) && (await this.providers.getGruaInfo(claim.reporte).catch(console.warn));
    const states = [record?.escenario, roadsideState(claim, status || null)?.escenario];
    const isOver = claim.fechaTerminoAjuste || states.some((state) => ENDS.includes(state));
    if (isOver) return undefined;
    this.end(report); // this try is not sent, and the one before has its answer
    return claim;
  }

  /** The insurer has answered the last try. An earlier one with the same content can still become a claim of its own. */
  end({ lastTry }: Report): void {
    const answered = this.unanswered.find(({ body }) => body === lastTry?.body);
    this.unanswered = this.unanswered.filter((one) => one !== answered);
  }

  /** After a refusal there is no claim to look for. */
  forget(report: Report): void {
    this.end(report);
    this.note(report, undefined);
  }

  private note(report: Report, lastTry: Report['lastTry']): void {
    report.lastTry = lastTry;
    void this.drafts.change(report.draftType, report.id, { lastTry });
  }
}

const isRecent = ({ at }: { at: number }) => Date.now() - at < SAME_REPORT_MS;

function isOf(claim: OpenClaimEntry, report: Report): boolean {
  const { poliza, inciso, descripcionTipoAV, tipo } = claim;
  const isSameKind = isRoadside(claim)
    ? (serviceOf(descripcionTipoAV) ?? tipo) === report.type
    : causeName(claim.causa) === CAUSES[report.type];
  return isSameKind && report.isFor({ poliza, inciso, hasPolicy: true });
}
