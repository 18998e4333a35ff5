import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { GruaService } from '../../core/backend/grua.service';
import { ifRefused, Refusal } from '../../core/backend/refusal';
import { AlertsService } from '../../core/common/alerts.service';
import { dropped, isDropped } from '../../core/common/dropped';
import { Language } from '../../core/common/language';
import { Address, Navigation, Query } from '../../core/common/navigation';
import { text } from '../../core/common/shapes';
import { storedKey } from '../../core/stores/keys';
import { Dialler } from '../../core/platform/dialler';
import { settings } from '../../core/settings';
import { NoPolicyReports } from '../../policies/records/no-policy-reports';
import { ActiveReportRecord } from '../claim';
import { PLACE_LASTS_MS } from '../long-absence';
import { mapBefore } from '../map-before';
import { Report, ReportInProgress } from '../report-in-progress';
import { carName, reportTitle } from '../report-names';
import { ReporteService } from '../reporte.service';
import { isRoadside } from '../roadside';
import { EarlierTry } from './earlier-try';

/** The number of the collision that was last reported or opened. */
export const LAST_REPORT = storedKey('reportColition', text);

/** What the replies to the different reports say. */
interface Registration {
  reporte: string;
  ajusteExpress?: boolean | null;
  /** A provider brings the help. */
  wunt?: boolean;
}

/** Registers a report and opens its claim. It can be called again after a failure, also without the report's page. */
type Send = (sending: Sending) => Promise<void>;

export interface Registered {
  record: ActiveReportRecord & { numReport: string; fechaLevantamientoReporte: string };
  /** For a report without a policy: what the phone lists it as, such as "Colisión". */
  listedAs?: string;
}

/** What belongs to the report that is being sent: before its reply, the user may have begun another one. */
export interface Sending {
  /** Sends the body that registers the report, unless the insurer has it already and only the reply was lost. */
  register<Body extends object, Field extends keyof Registration>(
    request: (body: Body) => Promise<Pick<Registration, Field>>,
    body: Body,
  ): Promise<Pick<Registration, Field>>;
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
  private readonly dialler = inject(Dialler);
  private readonly earlierTry = inject(EarlierTry);
  private readonly inProgress = inject(ReportInProgress);
  private readonly language = inject(Language);
  private readonly nav = inject(Navigation);
  private readonly providers = inject(GruaService);
  private readonly reporte = inject(ReporteService);
  private readonly router = inject(Router);
  private readonly withoutPolicy = inject(NoPolicyReports);

  /**
   * A form can be left and opened again before the reply: its send then shares the outcome of the one under way. It fails
   * only for who is still on the page; anybody else is asked here whether to send the report again.
   */
  sendOnce(report: Report, send: Send): Promise<void> {
    this.inProgress.goOn(report);
    if (report.openClaim) return report.openClaim();
    report.lastPage = this.nav.path;
    const page = this.router.lastSuccessfulNavigation();
    const isOnPage = () => this.router.lastSuccessfulNavigation() === page;
    const sending = report.sending();
    if (sending) return sending;
    report.sentFrom = page;
    return this.start(report, send, isOnPage);
  }

  private start(
    report: Report,
    send: Send,
    isOnPage: () => boolean,
    sentAt = Date.now(),
  ): Promise<void> {
    const sending = send(this.sending(report))
      .finally(() => report.sending.set(undefined))
      .catch((error: unknown) => {
        report.hasFailed.set(true);
        if (isDropped(error) || isOnPage()) throw error;
        console.warn(error);
        this.offerAgain(report, send, error, sentAt).catch((failure: unknown) =>
          this.alerts.alertServiceError(failure),
        );
        throw dropped();
      });
    report.sending.set(sending);
    return sending;
  }

  private async offerAgain(
    report: Report,
    send: Send,
    error: unknown,
    sentAt: number,
  ): Promise<void> {
    const text = this.language.text('ALERTS.REPORT_NOT_SENT_MESSAGE', {
      type: this.language.text(reportTitle(report.type)),
      car: carName(report.car),
    });
    const reason = error instanceof Refusal ? error.mensaje.replace(/([^.])$/, '$1.') : '';
    const answer = await this.alerts.ask(
      'ALERTS.REPORT_NOT_SENT',
      [reason, text].filter(Boolean).join(' '),
      [
        { text: 'ALERTS.NOT_NOW' },
        { text: 'COMMON.CALL_BREVANTA' },
        { text: 'ALERTS.SEND_AGAIN', main: true },
      ],
      undefined,
      { mustAnswer: true },
    );
    if (answer === 'COMMON.CALL_BREVANTA') {
      this.dialler.call(settings.CLAIMS_LINE);
      return this.offerAgain(report, send, error, sentAt);
    }
    if (answer !== 'ALERTS.SEND_AGAIN') return;
    const map = report.lastPage && mapBefore(report.lastPage);
    if (map && Date.now() - sentAt > PLACE_LASTS_MS) {
      await this.nav.home(); // drops the pages of another report
      this.inProgress.goOn(report);
      report.returnToMap();
      return this.nav.open(map);
    }
    void this.alerts.toast('COMMON.SENDING');
    // Not by `sendOnce`: whoever works on another report by now goes on with that one.
    await this.start(report, send, () => false, sentAt);
  }

  private sending(report: Report): Sending {
    return {
      register: async (request, body) => {
        const claim = await this.earlierTry.claimOf(report, body);
        if (claim) {
          // The list does not say who brings the help. Of an adjuster, the dispatch of providers knows nothing.
          const status = isRoadside(claim)
            ? await this.providers.getGruaInfo(claim.reporte).catch(() => null)
            : null;
          return { ...claim, wunt: !!status?.status };
        }
        return request(body).catch(
          ifRefused((refusal) => {
            report.firstTry!.known = undefined;
            throw refusal;
          }),
        );
      },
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
          await this.providers.postImagesGrua(claim, cardPhoto).catch(console.warn);
      },
    };
  }
}
