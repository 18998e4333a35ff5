import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '@ngx-translate/core';
import { callButton } from '../../claims/flow/waiting.component';
import { PerdidaTotalService } from '../../claims/total-loss/perdida-total.service';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { TotalLossEntry } from '../../claims/total-loss/total-loss-entry';
import { getProgress, setProgress } from '../../claims/total-loss/total-loss-progress';
import {
  ChecklistItem,
  CrmStatus,
  TotalLossRecord,
} from '../../claims/total-loss/total-loss-record';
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
import { showRefusal } from '../forms/requests';
import { cardsFor } from './cards';
import { CardView, ReviewState, View } from './checklist-views';
import { DocumentRowComponent } from './document-row.component';
import { RejectedDocument, Reuploads } from './reuploads';
import { reviewRequest, sortDocuments, Upload } from './review-request';
import { PhotoName, uploadChoice } from './upload-choice';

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
  private readonly crm = inject(PerdidaTotalService);
  private readonly entry = inject(TotalLossEntry);
  private readonly reuploads = inject(Reuploads);
  private readonly handOver = inject(DataBeahaviorService);
  protected readonly callBtnAction = callButton().action;
  private readonly choose = uploadChoice();

  protected readonly file = inject(ReportsStore).file;
  private readonly report = computed(() => this.file()?.reporteCompleto ?? '');
  private readonly firstUploads = resetOn<Upload[]>(this.report, []);
  protected readonly comment = resetOn<string | undefined>(this.report, undefined);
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
  protected readonly uploads = computed(() =>
    this.again() ? this.reuploads.of(this.report()) : this.firstUploads(),
  );
  protected readonly documents = computed(() => sortDocuments(this.file(), this.uploads()));
  protected readonly individual = computed(() => this.file()?.tipoPoliza === 'I');
  protected readonly takesComment = computed(() =>
    this.again() ? this.individual() : this.file()?.statusCrm === CrmStatus.open,
  );
  private readonly cards = computed(() => cardsFor(this.file()?.tipoPoliza));

  protected readonly send = task(
    async (file: TotalLossRecord) => {
      const again = this.again();
      await this.crm.postCheckRequestDoctos(
        await reviewRequest(file, this.uploads(), this.comment(), again),
      );
      this.reuploads.clear(file.reporteCompleto);
      await this.entry.setProgressOf(
        file.reporte,
        again
          ? { indexStep: 'deliverDocs' }
          : { indexStep: 'checkDigital', doctosForm: 'submited' },
      );
    },
    () => this.nav.backTo('/active-reports'),
    showRefusal(),
  );

  protected card(view: CardView) {
    return toView(this.cards()[view]);
  }

  protected openOptionsUpload(item: ChecklistItem): void {
    const [report, again] = [this.report(), this.again()];
    this.choose(item, this.photoName(), (upload) => {
      if (again) this.reuploads.add(report, upload);
      else if (report === this.report()) this.firstUploads.update((all) => [...all, upload]);
    });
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
