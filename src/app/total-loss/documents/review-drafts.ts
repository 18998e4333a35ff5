import { effect, inject, Injectable, signal } from '@angular/core';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { ChecklistItem } from '../../claims/total-loss/total-loss-record';
import { onPersonChange } from '../../core/stores/session';
import { Upload } from './review-request';

/** What the checklist hands to the page of the reviewers' note. */
export interface RejectedDocument {
  reporteCompleto: string;
  item: ChecklistItem;
  viewOnly: boolean;
}

export interface ReviewDraft {
  uploads: Upload[];
  /** Undefined until typed. */
  comment?: string;
  /** What was sent without a reply: nobody knows whether it has arrived. */
  unanswered?: ReviewDraft;
}

const EMPTY: ReviewDraft = { uploads: [] };

/** What the insured has picked and written for the reviewers, until it is sent. Each total-loss file has its own. */
@Injectable({ providedIn: 'root' })
export class ReviewDrafts {
  private readonly byFile = signal<Record<string, ReviewDraft | undefined>>({});
  private readonly store = inject(ReportsStore);

  constructor() {
    onPersonChange(() => this.byFile.set({}));
    // What the reviewers have judged had arrived, although its reply was lost. If it is rejected, it has to be picked anew.
    effect(() => {
      const { reporteCompleto = '', checkList = [] } = this.store.file() ?? {};
      const { unanswered, uploads } = this.of(reporteCompleto);
      const isJudged = ({ item }: Upload) =>
        checkList.some(
          ({ clave, status, comentarios }) =>
            clave === item.clave && (status !== item.status || comentarios !== item.comentarios),
        );
      const judged = uploads.filter((one) => unanswered?.uploads.includes(one) && isJudged(one));
      if (judged.length) this.remove(reporteCompleto, { ...unanswered, uploads: judged });
    });
  }

  of(reporteCompleto: string): ReviewDraft {
    return this.byFile()[reporteCompleto] ?? EMPTY;
  }

  add(reporteCompleto: string, upload: Upload): void {
    this.change(reporteCompleto, { uploads: [...this.of(reporteCompleto).uploads, upload] });
  }

  change(reporteCompleto: string, fields: Partial<ReviewDraft>): void {
    const draft = { ...this.of(reporteCompleto), ...fields };
    this.byFile.update((all) => ({ ...all, [reporteCompleto]: draft }));
  }

  /** Forgets what was sent or taken back, and nothing that came later. */
  remove(reporteCompleto: string, sent: ReviewDraft): void {
    const { uploads, comment } = this.of(reporteCompleto);
    this.change(reporteCompleto, {
      uploads: uploads.filter((upload) => !sent.uploads.includes(upload)),
      comment: comment === sent.comment ? undefined : comment,
    });
  }
}
