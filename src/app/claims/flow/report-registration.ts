import { inject, Injectable } from '@angular/core';
import { GruaService } from '../../core/backend/grua.service';
import { AlertsService } from '../../core/common/alerts.service';
import { Language } from '../../core/common/language';
import { Address, Navigation, Query } from '../../core/common/navigation';
import { text } from '../../core/common/shapes';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { storedKey } from '../../core/stores/keys';
import { onPersonChange } from '../../core/stores/session';
import { NoPolicyReports } from '../../policies/records/no-policy-reports';
import { ReportInProgress } from '../chosen-place';
import { ActiveReportRecord } from '../claim';
import { ReportDraftService } from '../report-draft.service';
import { ReporteService } from '../reporte.service';

/** The number of the collision that was last reported or opened. */
export const LAST_REPORT = storedKey('reportColition', text);

export interface Registered {
  record: ActiveReportRecord & { numReport: string; fechaLevantamientoReporte: string };
  /** The type of the draft that is finished now. */
  draft?: string;
  /** For a report without a policy: what the phone lists it as, such as "Colisión". */
  listedAs?: string;
}

/** What belongs to the report that is being sent: before its reply, the user may have begun another one. */
export interface Sending {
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
  private readonly drafts = inject(ReportDraftService);
  private readonly inProgress = inject(ReportInProgress);
  private readonly language = inject(Language);
  private readonly nav = inject(Navigation);
  private readonly photos = inject(GruaService);
  private readonly reporte = inject(ReporteService);
  private readonly state = inject(DataBeahaviorService);
  private readonly withoutPolicy = inject(NoPolicyReports);
  private readonly underWay = new Map<string, Promise<void>>();

  constructor() {
    onPersonChange(() => this.underWay.clear());
  }

  /** A form can be left and opened again before the reply: for the same car, its send then shares the outcome of the one under way. */
  sendOnce(send: (sending: Sending) => Promise<void>): Promise<void> {
    const { subject } = this.inProgress;
    const outcome =
      this.underWay.get(subject) ??
      send(this.sending(subject)).finally(() => this.underWay.delete(subject));
    this.underWay.set(subject, outcome);
    return outcome;
  }

  /** Keeps the claim on the phone and gives it a card on the home. Never fails. */
  async keep({ record, draft, listedAs }: Registered): Promise<void> {
    const { numReport, fechaLevantamientoReporte } = record;
    await Promise.all([
      this.reporte.updatePartialReport(record, numReport),
      draft && this.drafts.clear(draft),
      listedAs &&
        this.withoutPolicy.add({
          reporte: numReport,
          poliza: 'SIN POLIZA',
          tipoReporte: listedAs,
          fechaLevantamientoReporte,
        }),
    ]);
    void this.reporte.addActiveReportBind(record.poliza ?? '', record.inciso ?? '');
  }

  private sending(subject: string): Sending {
    const card = this.state.$getCirculationImage.value;
    return {
      follow: async (screen, query) => {
        if (this.inProgress.subject !== subject) {
          const text = this.language.text('TRACK_ADJUSTER.EARLIER_REPORT_REGISTERED', query);
          return this.alerts.toast(text, { ms: 10_000, done: true });
        }
        await this.nav.replaceAll(screen, query);
        this.inProgress.end();
      },
      sendCardPhoto: async (report) => {
        if (this.state.$getCirculationImage.value === card) this.state.bindingCirculationImage([]);
        if (card.length) await this.photos.postImagesGrua(report, card).catch(console.warn);
      },
    };
  }
}
