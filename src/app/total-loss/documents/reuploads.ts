import { Injectable, signal } from '@angular/core';
import { ChecklistItem } from '../../claims/total-loss/total-loss-record';
import { onPersonChange } from '../../core/stores/session';
import { Upload } from './review-request';

/** What the checklist hands to the page of the reviewers' note. */
export interface RejectedDocument {
  reporteCompleto: string;
  item: ChecklistItem;
  viewOnly: boolean;
}

/** The replacements for rejected documents, until they are sent. Each total-loss file has its own. */
@Injectable({ providedIn: 'root' })
export class Reuploads {
  private readonly byFile = signal<Record<string, Upload[] | undefined>>({});

  constructor() {
    onPersonChange(() => this.byFile.set({}));
  }

  of(reporteCompleto: string): Upload[] {
    return this.byFile()[reporteCompleto] ?? [];
  }

  add(reporteCompleto: string, upload: Upload): void {
    const uploads = [...this.of(reporteCompleto), upload];
    this.byFile.update((all) => ({ ...all, [reporteCompleto]: uploads }));
  }

  clear(reporteCompleto: string): void {
    this.byFile.update((all) => ({ ...all, [reporteCompleto]: undefined }));
  }
}
