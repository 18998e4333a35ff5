import { inject, Injectable } from '@angular/core';
import { AlertsService } from '../core/common/alerts.service';
import { Language } from '../core/common/language';
import { Address, Navigation, uncheckedAddress } from '../core/common/navigation';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { ReportDraftService } from './report-draft.service';
import { ReportInProgress } from './report-in-progress';

const LOCATION: Address = '/asistencia-ubicacion';

/** The map that comes before each form. A draft without its place resumes there. */
const MAP_BEFORE: Record<string, Address | undefined> = {
  '/colision-confirmar': '/colision-ubicacion',
  '/cristales-confirmar': '/cristales-ubicacion',
  '/grua-confirmar': '/grua-ubicacion',
  '/asistencia-confirmar': LOCATION,
};

/** The question on a report's start page: go on with the unfinished one? */
@Injectable({ providedIn: 'root' })
export class ResumePrompt {
  private readonly drafts = inject(ReportDraftService);
  private readonly alerts = inject(AlertsService);
  private readonly language = inject(Language);
  private readonly inProgress = inject(ReportInProgress);
  private readonly nav = inject(Navigation);
  private readonly state = inject(DataBeahaviorService);

  /** Resumes the unfinished report of this type, or forgets it; closing the question forgets it too. The question is withdrawn when `left` aborts. */
  async promptResume(type: string, left?: AbortSignal): Promise<'none' | 'discard' | 'continue'> {
    const draft = await this.drafts.get(type);
    if (!draft) return 'none';
    const message = this.language.text('ALERTS.PENDING_REGISTRATION_MESSAGE', {
      type: draft.type,
    });
    const choice = await this.alerts.ask(
      'ALERTS.CONTINUE_PENDING_REGISTRATION',
      message,
      [{ text: 'ALERTS.DISCARD' }, { text: 'ALERTS.CONTINUE', main: true }],
      left,
    );
    if (choice !== 'ALERTS.CONTINUE') {
      await this.drafts.clear(type);
      return 'discard';
    }
    const report = await this.inProgress.resume(draft);
    this.state.bindingFilterObject(report.request ?? (report.car ? [report.car] : {}));
    const isPlaced = report.origin() && (report.destination() || draft.type !== 'grua');
    const route = (!isPlaced && MAP_BEFORE[draft.route.split('?')[0]]) || draft.route;
    await this.nav.open(
      uncheckedAddress(route),
      route === LOCATION ? { product: report.car?.poliza } : undefined,
    );
    return 'continue';
  }
}
