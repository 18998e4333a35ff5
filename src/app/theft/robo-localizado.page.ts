import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { TranslatePipe } from '@ngx-translate/core';
import checkCircleDuotone from '@phosphor-icons/core/duotone/check-circle-duotone.svg';
import clockDuotone from '@phosphor-icons/core/duotone/clock-duotone.svg';
import fileArrowUpDuotone from '@phosphor-icons/core/duotone/file-arrow-up-duotone.svg';
import folderOpenDuotone from '@phosphor-icons/core/duotone/folder-open-duotone.svg';
import { callButton } from '../claims/flow/call-button';
import { AlertsService } from '../core/common/alerts.service';
import { FilePicker, isReadable } from '../core/common/file-picker';
import { Navigation } from '../core/common/navigation';
import { anything } from '../core/common/shapes';
import { Mail } from '../core/platform/mail';
import { settings } from '../core/settings';
import { storedKey } from '../core/stores/keys';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { CallButtonComponent } from '../core/ui/call-button.component';
import { choiceSheet } from '../core/ui/choice-sheet.component';
import { FactsComponent } from '../core/ui/facts.component';
import { HeaderComponent } from '../core/ui/header.component';
import { useIcons } from '../core/ui/icons';
import { load } from '../core/ui/load';
import { MainButtonComponent } from '../core/ui/main-button.component';
import { MissingDataComponent } from '../core/ui/missing-data.component';
import { Notice, NoticePageComponent } from '../core/ui/notice-page.component';
import { resetOn } from '../core/ui/reset-on';
import { task } from '../core/ui/task';

useIcons({ checkCircleDuotone, fileArrowUpDuotone });

const folderKey = (report: string) => storedKey(`repActivo-${report}-carpeta`, anything);

/** The insured mails the authority's investigation folder to the insurer, from the phone's own mail app. */
@Component({
  selector: 'app-robo-localizado',
  imports: [
    CallButtonComponent,
    FactsComponent,
    HeaderComponent,
    IonContent,
    IonFooter,
    IonIcon,
    IonItem,
    IonLabel,
    MainButtonComponent,
    MissingDataComponent,
    NoticePageComponent,
    TranslatePipe,
  ],
  styles: 'ion-item.card { display: block; padding-block: 4px }',
  templateUrl: './robo-localizado.page.html',
})
export default class RoboLocalizadoPage {
  readonly report = input<string>();

  protected readonly nav = inject(Navigation);
  private readonly alerts = inject(AlertsService);
  private readonly mail = inject(Mail);
  private readonly picker = inject(FilePicker);
  private readonly offer = choiceSheet();
  private readonly store = inject(SecureStorageService);

  protected readonly email = settings.THEFT_MAILBOX;
  protected readonly call = callButton(undefined, {
    text: 'ROBO.CALL_BREVANTA',
    line: settings.CALL_CENTRE,
  });
  protected readonly pdfFile = resetOn<File | undefined>(this.report, undefined);
  protected readonly sent = load({
    params: this.report,
    loader: ({ params }) => this.store.getItem(folderKey(params)),
  });

  protected readonly sentNotice: Notice = {
    header: 'ROBO.TOTAL_ROBO',
    back: () => this.nav.home(),
    picture: { folderOpenDuotone, clockDuotone },
    title: 'ROBO.FOLDER_SENT_TITLE',
    text: 'ROBO.FOLDER_SENT_DESC',
    buttons: [this.call],
  };

  protected loadFile(): void {
    this.offer({
      title: 'ROBO.INVESTIGATION_FOLDER',
      choices: [
        {
          text: 'FORM_CHECK_DIGITAL.UPLOAD_FILE',
          icon: 'file-arrow-up-duotone',
          action: () => this.pickerFile(),
        },
      ],
      cancel: 'COMMON.CANCEL',
    });
  }

  protected readonly openEmail = task(async (report: string) => {
    const file = this.pdfFile();
    if (!file) return this.alerts.tell('ROBO.INVESTIGATION_FOLDER', 'ROBO.CHOOSE_PDF');
    if (!(await isReadable(file))) {
      this.pdfFile.set(undefined);
      return this.alerts.tell('FILES.UNREADABLE', 'ROBO.CHOOSE_PDF');
    }
    if (!(await this.mail.available()))
      return this.alerts.tell('ROBO.NO_MAIL_ACCOUNT', 'ROBO.NO_MAIL_ACCOUNT_HELP');
    await this.mail.compose({
      to: this.email,
      subject: `ZINTRA AVP REPORTE ${report}`,
      body: `Se adjunta carpeta de investigación, del reporte ${report}.`,
      attachment: { name: 'archivo.pdf', content: file },
    });
    // The mail app does not tell whether the message was sent or thrown away.
    const answer = await this.alerts.ask('ROBO.WAS_MAIL_SENT', '', [
      { text: 'ROBO.MAIL_SENT', main: true },
      { text: 'ROBO.MAIL_NOT_SENT' },
    ]);
    if (answer !== 'ROBO.MAIL_SENT') return;
    await this.store.setItem(folderKey(report), 'enviada');
    this.sent.reload();
  });

  private async pickerFile(): Promise<void> {
    const report = this.report();
    const file = await this.picker.file('application/pdf');
    if (!file) return;
    // A name or a type can be wrong; every PDF says what it is within its first kilobyte.
    const isPdf = (await file.slice(0, 1024).text()).includes('%PDF-');
    if (!isPdf) await this.alerts.tell('ROBO.NOT_A_PDF', 'ROBO.CHOOSE_PDF');
    else if (report === this.report()) this.pdfFile.set(file);
  }
}
