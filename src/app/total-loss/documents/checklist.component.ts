import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '@ngx-translate/core';
import { callButton } from '../../claims/flow/call-button';
import { ReporteService } from '../../claims/reporte.service';
import { PerdidaTotalService } from '../../claims/total-loss/perdida-total.service';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { TotalLossEntry } from '../../claims/total-loss/total-loss-entry';
import { getProgress, setProgress } from '../../claims/total-loss/total-loss-progress';
import {
  ChecklistItem,
  CrmStatus,
  TotalLossRecord,
} from '../../claims/total-loss/total-loss-record';
import { Refusal } from '../../core/backend/refusal';
import { AlertsService } from '../../core/common/alerts.service';
import { dropped } from '../../core/common/dropped';
import { FilePicker, isReadable } from '../../core/common/file-picker';
import { Language } from '../../core/common/language';
import { Navigation } from '../../core/common/navigation';
import { OneLinePipe } from '../../core/common/pipes';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { CallButtonComponent } from '../../core/ui/call-button.component';
import { CarLoaderComponent } from '../../core/ui/car-loader.component';
import { MainButtonComponent } from '../../core/ui/main-button.component';
import { toView } from '../../core/ui/notice-body';
import { PictureComponent } from '../../core/ui/picture.component';
import { resetOn } from '../../core/ui/reset-on';
import { task } from '../../core/ui/task';
import { poll } from '../../core/ui/timers';
import { whenShown } from '../../core/ui/when-shown';
import { claimTask } from '../forms/claim-task';
import { cardsFor } from './cards';
import { CardView, ReviewState, View } from './checklist-views';
import { DocumentRowComponent } from './document-row.component';
import { RejectedDocument, ReviewDraft, ReviewDrafts } from './review-drafts';
import { reviewRequest, sortDocuments, Upload } from './review-request';
import { PhotoName, uploadChoice } from './upload-choice';

/** What the reviewers answer with. */
const ANSWERS: string[] = [CrmStatus.documentsApproved, CrmStatus.documentsRejected];

/** The digital review of the active file's documents: everything below a page's header. */
@Component({
  selector: 'app-checklist',
  imports: [
    CallButtonComponent,
    CarLoaderComponent,
    DocumentRowComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonTextarea,
    MainButtonComponent,
    OneLinePipe,
    PictureComponent,
    TranslatePipe,
  ],
  styles: `
    :host {
      display: contents;
    }
    .stack {
      gap: 12px;
    }
  `,
  templateUrl: './checklist.component.html',
})
export class ChecklistComponent {
  /** Chooses the views. */
  readonly rules = input.required<(state: ReviewState) => View[]>();
  readonly photoName = input.required<PhotoName>();

  protected readonly nav = inject(Navigation);
  private readonly alerts = inject(AlertsService);
  private readonly crm = inject(PerdidaTotalService);
  private readonly drafts = inject(ReviewDrafts);
  private readonly entry = inject(TotalLossEntry);
  private readonly handOver = inject(DataBeahaviorService);
  private readonly language = inject(Language);
  private readonly reporte = inject(ReporteService);
  protected readonly callBtnAction = callButton().action;
  private readonly choose = uploadChoice();
  protected readonly picker = inject(FilePicker);

  private readonly store = inject(ReportsStore);
  protected readonly file = this.store.file;
  private readonly report = computed(() => this.file()?.reporteCompleto ?? '');
  protected readonly draft = computed(() => this.drafts.of(this.report()));
  protected readonly continued = resetOn(this.report, false);

  protected readonly views = computed(() =>
    this.rules()({
      ...this.file(),
      sent: getProgress('doctosForm') === 'submited',
      atReview: getProgress('indexStep') === 'checkDigital',
      continued: this.continued(),
    }),
  );
  private readonly again = computed(() => this.views().includes('resend'));
  protected readonly canSend = computed(() => this.again() || this.views().includes('upload'));
  protected readonly documents = computed(() => sortDocuments(this.file(), this.draft().uploads));
  protected readonly individual = computed(() => this.file()?.tipoPoliza === 'I');
  protected readonly takesComment = computed(() =>
    this.again() ? this.individual() : this.file()?.statusCrm === CrmStatus.open,
  );
  /** Aborts when the page is left. */
  private left?: AbortSignal;
  private readonly cards = computed(() => cardsFor(this.file()?.tipoPoliza, this.language.text));

  protected readonly send = claimTask(
    'documents',
    async (file) => {
      const again = this.again();
      // It can have gone to the reviewers without a reply, from another phone or through an agent.
      const now = await this.crm.getStatusReport(file.reporte);
      if (now && now.statusCrm !== file.statusCrm) {
        this.store.update(now);
        if (now.statusCrm === CrmStatus.backOffice)
          await this.noteReview(file, again, this.drafts.of(file.reporteCompleto).unanswered);
        await this.alerts.tell('CHECK_DIGITAL.MOVED_ON', 'CHECK_DIGITAL.NOTHING_MORE_SENT');
        throw dropped();
      }
      const sent = await this.deliver(file, again);
      // No page may ask again for what was sent. The next file that the CRM sends takes the place of this one.
      this.store.update({ ...file, statusCrm: CrmStatus.backOffice, statusDescripcion: '' });
      await this.noteReview(file, again, sent);
    },
    () => this.nav.backTo('/active-reports'),
  );

  /** Nothing can be added until the review has ended, so the user is told of what is missing first. */
  protected readonly submit = task(async (file: TotalLossRecord) => {
    if (await this.removeUnreadable(file.reporteCompleto)) return;
    const { missing, rebilling, rejected } = this.documents();
    const absent = this.again() ? [...rebilling, ...rejected] : missing;
    const names = absent.map(({ descripcion }) => descripcion).join(', ');
    const { uploads, comment } = this.draft();
    const hasContent = uploads.length || (this.again() && comment?.trim());
    if (!hasContent) {
      const text = names && this.language.text('CHECK_DIGITAL.MISSING', { names });
      return this.alerts.tell('CHECK_DIGITAL.NOTHING_TO_SEND', text);
    }
    if (names) {
      const text = this.language.text('CHECK_DIGITAL.MISSING_FOR_NOW', { names });
      const answers = [
        { text: 'CHECK_DIGITAL.ADD_MORE', main: true },
        { text: 'CHECK_DIGITAL.SEND_INCOMPLETE' },
      ];
      const choice = await this.alerts.ask('CHECK_DIGITAL.INCOMPLETE', text, answers, this.left);
      if (choice !== 'CHECK_DIGITAL.SEND_INCOMPLETE') return;
    }
    await this.send(file);
  });

  constructor() {
    whenShown((left) => {
      this.left = left;
    });
    // The reviewers' answer shows without a message too.
    poll(
      () => (this.file()?.statusCrm === CrmStatus.backOffice ? 60_000 : undefined),
      () => this.crm.getStatusReport(this.file()!.reporte),
      (now) => now && ANSWERS.includes(now.statusCrm) && this.store.update(now),
      { onReturn: true, quiet: true },
    );
  }

  /** The reviewers have the file, with what this phone has `sent`. */
  private async noteReview(file: TotalLossRecord, again: boolean, sent?: ReviewDraft) {
    if (sent) this.drafts.remove(file.reporteCompleto, sent);
    this.drafts.change(file.reporteCompleto, { unanswered: undefined });
    const text = this.language.text('TOTAL_LOST_ADVICE.DOCUMENT_PROCESSING');
    await this.reporte.setTotalLossText(file.reporte, text);
    await this.entry.setProgressOf(
      file.reporte,
      again ? { indexStep: 'deliverDocs' } : { indexStep: 'checkDigital', doctosForm: 'submited' },
    );
  }

  /** Takes out the picked files that can no longer be read, and names their documents. */
  private async removeUnreadable(reporteCompleto: string): Promise<boolean> {
    const uploads: Upload[] = [];
    for (const upload of this.drafts.of(reporteCompleto).uploads)
      if (!(await isReadable(upload.file))) uploads.push(upload);
    if (!uploads.length) return false;
    this.drafts.remove(reporteCompleto, { uploads });
    const names = uploads.map(({ item, file }) => `${item.descripcion} (${file.name})`).join(', ');
    await this.alerts.tell(
      'FILES.UNREADABLE',
      this.language.text('CHECK_DIGITAL.PICK_AGAIN', { names }),
    );
    return true;
  }

  /** Sends the draft, and gives it. The reply can be lost: then the file's status tells whether it has arrived. */
  private async deliver(file: TotalLossRecord, again: boolean): Promise<ReviewDraft> {
    const { uploads, comment } = this.drafts.of(file.reporteCompleto);
    const draft = { uploads, comment };
    const body = await reviewRequest(file, uploads, comment, again);
    try {
      await this.crm.postCheckRequestDoctos(body);
    } catch (error) {
      if (error instanceof Refusal) throw error;
      this.drafts.change(file.reporteCompleto, { unanswered: draft });
      const now = await this.crm.getStatusReport(file.reporte).catch(console.warn);
      if (now?.statusCrm !== CrmStatus.backOffice) throw error;
    }
    return draft;
  }

  protected card(view: CardView) {
    return toView(this.cards()[view]);
  }

  protected openOptionsUpload(item: ChecklistItem, before?: Upload): void {
    const report = this.report();
    const add = (upload: Upload) => this.drafts.add(report, upload);
    const remove = before && (() => this.drafts.remove(report, { uploads: [before] }));
    this.choose(item, this.photoName(), add, remove);
  }

  protected write(comment: string | null | undefined): void {
    this.drafts.change(this.report(), { comment: comment ?? '' });
  }

  protected openSingleDetailComments(item: ChecklistItem): void {
    const opened: RejectedDocument = {
      reporteCompleto: this.report(),
      item,
      viewOnly: !this.again(),
    };
    this.handOver.setKeyCheck(opened);
    this.nav.open('/comments-pending');
  }

  protected finishViewDoctos(): void {
    setProgress('indexStep', 'deliverDocs');
    this.nav.open('/buscar-oficina');
  }
}
