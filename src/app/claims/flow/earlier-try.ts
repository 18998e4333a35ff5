import { inject, Injectable } from '@angular/core';
import { ColisionService, OpenClaimEntry } from '../../core/backend/colision.service';
import { Session } from '../../core/stores/session';
import { Cause, causeName } from '../codes';
import { ReportDraftService } from '../report-draft.service';
import { Report } from '../report-in-progress';
import { ReporteService } from '../reporte.service';
import { isRoadside } from '../roadside';
import { serviceOf } from '../roadside-services';

/** A claim that is new after so long can be about another accident. */
const TRY_LASTS_MS = 60 * 60_000;

/** How long a repeated report waits for the open claims. */
const LIST_WAIT_MS = 10_000;

const CAUSES: Partial<Record<string, string>> = {
  colision: Cause.collision,
  cristales: Cause.glass,
  'robo-parcial': Cause.partialTheft,
  'robo-total': Cause.totalTheft,
};

/**
 * A report can reach the insurer while its reply is lost. So the first try notes which claims are open, and a repeated
 * one asks whether there is one more by now. The insurer does not list claims without a policy.
 */
@Injectable({ providedIn: 'root' })
export class EarlierTry {
  private readonly colision = inject(ColisionService);
  private readonly drafts = inject(ReportDraftService);
  private readonly reporte = inject(ReporteService);
  private readonly session = inject(Session);

  /** The claim that an earlier try has made of this report. Whenever that is not certain, there is none. */
  async claimOf(report: Report): Promise<OpenClaimEntry | undefined> {
    if (!report.car?.hasPolicy) return undefined;
    const { firstTry } = report;
    if (!firstTry || Date.now() - firstTry.at > TRY_LASTS_MS) {
      const claims = this.reporte.knownClaims();
      this.note(report, claims && { at: Date.now(), claims });
      return undefined;
    }
    const open = await this.colision
      .getCommonBase(this.session.phone(), LIST_WAIT_MS)
      .catch(console.warn);
    const made = open?.filter(
      (claim) => !firstTry.claims.includes(claim.reporte) && isOf(claim, report),
    );
    return made?.length === 1 ? made[0] : undefined;
  }

  /** After a refusal there is no claim to look for. */
  forget(report: Report): void {
    this.note(report, undefined);
  }

  private note(report: Report, firstTry: Report['firstTry']): void {
    report.firstTry = firstTry;
    void this.drafts.change(report.draftType, report.id, { firstTry });
  }
}

function isOf(claim: OpenClaimEntry, report: Report): boolean {
  const { poliza, inciso, descripcionTipoAV, tipo } = claim;
  const isSameKind = isRoadside(claim)
    ? (serviceOf(descripcionTipoAV) ?? tipo) === report.type
    : causeName(claim.causa) === CAUSES[report.type];
  return isSameKind && report.isFor({ poliza, inciso, hasPolicy: true });
}
