import { inject, Injectable } from '@angular/core';
import { ColisionService, OpenClaimEntry } from '../../core/backend/colision.service';
import { Session } from '../../core/stores/session';
import { Cause, causeName } from '../codes';
import { Report } from '../report-in-progress';
import { ReporteService } from '../reporte.service';
import { isRoadside } from '../roadside';
import { serviceOf } from '../roadside-services';

/** After this time the same report can be about the next breakdown. The list of open claims may be as old. */
const SAME_REPORT_MS = 900_000;

const CAUSES: Partial<Record<string, string>> = {
  colision: Cause.collision,
  cristales: Cause.glass,
  'robo-parcial': Cause.partialTheft,
  'robo-total': Cause.totalTheft,
};

/**
 * A report can reach the insurer while its reply is lost. When it is soon sent again, unchanged and from the same page,
 * a claim of its kind that is new for this car since the first try is its own. In any doubt it is sent.
 */
@Injectable({ providedIn: 'root' })
export class EarlierTry {
  private readonly colision = inject(ColisionService);
  private readonly reporte = inject(ReporteService);
  private readonly session = inject(Session);

  /** For a report that begins: its first try can only note claims that are known. */
  prepare(): void {
    if (!this.reporte.knownClaims(SAME_REPORT_MS))
      this.reporte.findActiveReports().catch(console.warn);
  }

  async claimOf(report: Report, content: object): Promise<OpenClaimEntry | undefined> {
    // The forms fill in the time by themselves.
    const body = JSON.stringify(content, (name, value: unknown) =>
      name.startsWith('fecha') ? String(value).slice(0, 'dd/MM/yyyy'.length) : value,
    );
    const at = Date.now();
    const { firstTry, sentFrom } = report;
    if (!firstTry) {
      const known = this.reporte.knownClaims(SAME_REPORT_MS);
      report.firstTry = { at, body, sentFrom, known };
      return undefined;
    }
    const isRepeated =
      firstTry.body === body && firstTry.sentFrom === sentFrom && at - firstTry.at < SAME_REPORT_MS;
    // From then on, a new claim could be about what was sent before.
    if (!isRepeated) firstTry.known = undefined;
    const { known } = firstTry;
    if (!known || !report.car?.hasPolicy) return undefined; // the insurer lists no others
    const open = await this.colision.getCommonBase(this.session.phone(), 5_000).catch(console.warn);
    return open?.find((claim) => !known.includes(claim.reporte) && isOf(claim, report));
  }
}

function isOf(claim: OpenClaimEntry, report: Report): boolean {
  const { causa, descripcionTipoAV, fechaTerminoAjuste, inciso, poliza, tipo } = claim;
  const isSameKind = isRoadside(claim)
    ? (serviceOf(descripcionTipoAV) ?? tipo) === report.type
    : causeName(causa) === CAUSES[report.type];
  return isSameKind && !fechaTerminoAjuste && report.isFor({ poliza, inciso, hasPolicy: true });
}
