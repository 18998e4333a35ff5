import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import filesDuotone from '@phosphor-icons/core/duotone/files-duotone.svg';
import handCoinsDuotone from '@phosphor-icons/core/duotone/hand-coins-duotone.svg';
import hourglassDuotone from '@phosphor-icons/core/duotone/hourglass-duotone.svg';
import { callButton } from '../../claims/flow/call-button';
import { ReporteService } from '../../claims/reporte.service';
import { PerdidaTotalService } from '../../claims/total-loss/perdida-total.service';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { TotalLossEntry } from '../../claims/total-loss/total-loss-entry';
import { getProgress } from '../../claims/total-loss/total-loss-progress';
import { CrmStatus } from '../../claims/total-loss/total-loss-record';
import { AlertsService } from '../../core/common/alerts.service';
import { Language } from '../../core/common/language';
import { Navigation } from '../../core/common/navigation';
import { ShippedDocuments } from '../../core/common/shipped-documents';
import { CarLoaderComponent } from '../../core/ui/car-loader.component';
import { HeaderComponent } from '../../core/ui/header.component';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';
import { task } from '../../core/ui/task';
import { after } from '../../core/ui/timers';
import { cardTextOf } from './card-text';
import { IndexGridTotalLostComponent } from './index-grid-total-lost.component';

/** The way into a total loss: its welcome, and from the start on its steps. A message can put another claim here. */
@Component({
  selector: 'app-total-lost-advice',
  imports: [
    CarLoaderComponent,
    HeaderComponent,
    IndexGridTotalLostComponent,
    IonContent,
    NoticePageComponent,
    TranslatePipe,
  ],
  template: `
    @let file = store.file();
    @if (isPending()) {
      <app-notice-page [notice]="pending" />
    } @else if (isStarted() || goToIndexGrid.busy()) {
      <app-header [heading]="header() | translate" (back)="toReports()" />
      <ion-content class="page">
        @if (file && !goToIndexGrid.busy()) {
          <app-index-grid-total-lost [file]="file" />
        } @else {
          <app-car-loader />
        }
      </ion-content>
    } @else {
      <app-notice-page [notice]="welcome()">
        @if (file && greeted.includes(file.tipoPoliza)) {
          <p>
            <strong>{{ file.nombreAsegurado || ('TOTAL_LOST_ADVICE.HELLO' | translate) }},</strong>
            @let text = 'TOTAL_LOST_ADVICE.TOTAL_LOSS_MESSAGE' | translate;
            {{ text.charAt(0).toLowerCase() + text.slice(1) }}
          </p>
        }
      </app-notice-page>
    }
  `,
})
export default class TotalLostAdvicePage {
  private readonly alerts = inject(AlertsService);
  private readonly crm = inject(PerdidaTotalService);
  private readonly documents = inject(ShippedDocuments);
  private readonly entry = inject(TotalLossEntry);
  private readonly language = inject(Language);
  private readonly nav = inject(Navigation);
  private readonly reporte = inject(ReporteService);
  protected readonly store = inject(ReportsStore);

  private readonly report = computed(() => this.store.active()?.reporte);
  private readonly requirements = signal<'unread' | 'opening' | 'read'>('unread');

  /** The kinds of policy whose holder is greeted. */
  protected readonly greeted = ['I', 'F', 'E'];
  protected readonly toReports = () => this.nav.backTo('/active-reports');
  /** On this phone, or at the insurer's: a claim may have come here from another phone. */
  protected readonly isStarted = computed(() => {
    const { statusCrm = CrmStatus.open } = this.store.file() ?? {};
    return statusCrm !== CrmStatus.open || !!getProgress('proccesStatus');
  });
  protected readonly isPending = computed(
    () => !this.report() || this.store.file()?.statusCrm === CrmStatus.cancelled,
  );
  protected readonly header = computed(() =>
    this.store.file()?.isRobo && !this.store.file()?.isRoboLocalizado
      ? 'TOTAL_LOST_ADVICE.HEADER_THEFT'
      : 'TOTAL_LOST_ADVICE.HEADER_TOTAL_LOSS',
  );

  protected readonly goToIndexGrid = task(
    () => this.start(this.report()!),
    async (hasFile) => {
      if (hasFile) return;
      await this.toReports();
      await this.alerts.tell('ALERTS.COMMUNICATION_ERROR', 'ALERTS.TRY_LATER', 'COMMON.ACCEPT');
    },
  );

  private readonly downloadPdfViewNext = task(async () => {
    await this.documents.open('base64-checklist.json');
    if (this.requirements() === 'unread') this.requirements.set('opening');
  });

  protected readonly pending: Notice = {
    header: 'TOTAL_LOST_ADVICE.HEADER_TOTAL_LOSS',
    picture: { hourglassDuotone, filesDuotone },
    title: 'TOTAL_LOST_ADVICE.GENERATING_FILE',
    text: 'TOTAL_LOST_ADVICE.NO_INFO_MESSAGE',
    buttons: [callButton(undefined, { text: 'TOTAL_LOST_ADVICE.CALL_BREVANTA' })],
  };

  protected readonly welcome = computed<Notice>(() => {
    const busy = () => this.downloadPdfViewNext.busy() || this.requirements() === 'opening';
    const action = Object.assign(() => this.downloadPdfViewNext(), { busy });
    const download = { text: 'TOTAL_LOST_ADVICE.DOWNLOAD_REQUIREMENTS', action };
    const start = { text: 'TOTAL_LOST_ADVICE.START_PROCEDURE', action: this.goToIndexGrid };
    return {
      header: this.header(),
      back: this.toReports,
      picture: { carProfileDuotone, handCoinsDuotone },
      title: 'TOTAL_LOST_ADVICE.TOTAL_LOSS_TITLE',
      buttons: this.requirements() === 'read' ? [download, start] : [download],
    };
  });

  constructor() {
    after(
      () => (this.requirements() === 'opening' ? 2000 : undefined),
      () => this.requirements.set('read'),
    );
    effect(() => this.report() && untracked(() => this.open()));
    effect(() => {
      const file = this.store.file();
      const text = file && cardTextOf(file, getProgress('doctosForm') === 'submited');
      if (text)
        untracked(() => void this.reporte.setTotalLossText(file.reporte, this.language.text(text)));
    });
  }

  /** A theft has had its own welcome; a claim's card stands here only until its file has come. */
  private open(): void {
    const { isRobo, robo } = this.store.active() ?? {};
    this.goToIndexGrid.cancel();
    if (isRobo || robo || !this.store.file()) this.goToIndexGrid();
  }

  private async start(report: string): Promise<boolean> {
    await this.entry.setProgressOf(report, { proccesStatus: 'started' });
    const file = await this.crm.getStatusReport(report).catch((error: unknown) => {
      console.warn(error);
      const known = this.store.file();
      return known?.isRobo ? known : undefined; // nobody has tapped anything, so its page stays
    });
    if (file && this.report() === report) {
      this.store.setActive(file);
      await this.entry.resume(report, file);
    }
    return !!file;
  }
}
