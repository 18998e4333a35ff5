import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { AlertsService } from '../core/common/alerts.service';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { ReportDraftService } from './report-draft.service';

const LOCATION = '/asistencia-ubicacion';

/** The question on a report's start page: go on with the unfinished one? */
@Injectable({ providedIn: 'root' })
export class ResumePrompt {
  private readonly drafts = inject(ReportDraftService);
  private readonly alerts = inject(AlertsService);
  private readonly state = inject(DataBeahaviorService);
  private readonly translate = inject(TranslateService);
  private readonly router = inject(Router);

  /** Resumes the unfinished report of this type, or forgets it; closing the question forgets it too. */
  async promptResume(type: string): Promise<'none' | 'discard' | 'continue'> {
    const draft = await this.drafts.get(type);
    if (!draft) return 'none';
    const { route, policyObject } = draft;
    const inList = ['colision', 'cristales'].includes(draft.type) || route === LOCATION;
    this.state.bindingFilterObject(inList ? [policyObject] : policyObject);

    const message = this.translate.instant('ALERTS.PENDING_REGISTRATION_MESSAGE', {
      type: draft.type || 'proceso',
    });
    const choice = await this.alerts.ask('ALERTS.CONTINUE_PENDING_REGISTRATION', message, [
      { text: 'ALERTS.DISCARD' },
      { text: 'ALERTS.CONTINUE', main: true },
    ]);
    if (choice !== 'ALERTS.CONTINUE') {
      await this.drafts.clear(type);
      return 'discard';
    }
    if (route === LOCATION) {
      await this.router.navigate([route], { queryParams: { product: policyObject?.poliza } });
    } else {
      await this.router.navigateByUrl(route);
    }
    return 'continue';
  }
}
