import { inject, Injectable } from '@angular/core';
import { GruaService } from '../../core/backend/grua.service';
import { AlertsService } from '../../core/common/alerts.service';
import { Language } from '../../core/common/language';
import { Address, Navigation, Query } from '../../core/common/navigation';
import { text } from '../../core/common/shapes';
import { storedKey } from '../../core/stores/keys';
import { NoPolicyReports } from '../../policies/records/no-policy-reports';
import { ActiveReportRecord } from '../claim';
import { Report, ReportInProgress } from '../report-in-progress';
import { ReporteService } from '../reporte.service';

/** The number of the collision that was last reported or opened. */
export const LAST_REPORT = storedKey('reportColition', text);

export interface Registered {
  record: ActiveReportRecord & { numReport: string; fechaLevantamientoReporte: string };
  /** For a report without a policy: what the phone lists it as, such as "Colisión". */
  listedAs?: string;
}

/** What belongs to the report that is being sent: before its reply, the user may have begun another one. */
export interface Sending {
  /** The claim has its number: keeps it on the phone and gives it a card on the home. Never fails. */
  keep(claim: Registered): Promise<void>;
  /**
   * Opens the claim's screen in the place of the report's pages, so that back never leads to the filled form. Who has
   * begun another report is only told, and keeps that one.
   */
  follow(screen: Address, query: Query & { report: string }): Promise<void>;
  /** Sends the photo of the circulation card, if this report began with one. The claim stands without it. */
  sendCardPhoto(report: string): Promise<void>;
}

/** The sending of a report. A task's `work` is `sendOnce`, and within it the request, `keep`, then `follow`. */
@Injectable({ providedIn: 'root' })
export class ReportRegistration {
  private readonly alerts = inject(AlertsService);
  private readonly inProgress = inject(ReportInProgress);
  private readonly language = inject(Language);
  private readonly nav = inject(Navigation);
  private readonly photos = inject(GruaService);
  private readonly reporte = inject(ReporteService);
  private readonly withoutPolicy = inject(NoPolicyReports);

  /** A form can be left and opened again before the reply: its send then shares the outcome of the one under way. */
  sendOnce(report: Report, send: (sending: Sending) => Promise<void>): Promise<void> {
    this.inProgress.goOn(report);
    if (report.openClaim) return report.openClaim();
    report.sending ??= send(this.sending(report)).finally(() => (report.sending = undefined));
    return report.sending;
  }

  private sending(report: Report): Sending {
    return {
      keep: async ({ record, listedAs }) => {
        const { numReport, fechaLevantamientoReporte } = record;
        await Promise.all([
          this.reporte.updatePartialReport(record, numReport),
          this.inProgress.end(report),
          listedAs &&
            this.withoutPolicy.add({
              reporte: numReport,
              poliza: 'SIN POLIZA',
              tipoReporte: listedAs,
              fechaLevantamientoReporte,
            }),
        ]);
        void this.reporte.addActiveReportBind(record.poliza ?? '', record.inciso ?? '');
      },
      follow: async (screen, query) => {
        report.openClaim = () => this.nav.replaceAll(screen, query);
        if (this.inProgress.current !== report) {
          const text = this.language.text('TRACK_ADJUSTER.EARLIER_REPORT_REGISTERED', query);
          return this.alerts.toast(text, { ms: 10_000, done: true });
        }
        await report.openClaim();
        this.inProgress.leave();
      },
      sendCardPhoto: async (claim) => {
        const { cardPhoto } = report;
        if (cardPhoto.length)
          await this.photos.postImagesGrua(claim, cardPhoto).catch(console.warn);
      },
    };
  }
}
