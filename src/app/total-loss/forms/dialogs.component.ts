import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import infoDuotone from '@phosphor-icons/core/duotone/info-duotone.svg';
import warningDuotone from '@phosphor-icons/core/duotone/warning-duotone.svg';
import { Language } from '../../core/common/language';
import { ShippedDocuments } from '../../core/common/shipped-documents';
import { NoticeBody } from '../../core/ui/notice-body';
import { NoticeWindowComponent } from '../../core/ui/notice-window.component';
import { task } from '../../core/ui/task';
import { Windows } from '../../core/ui/windows.service';

/** The dictionaries hold these sentences in pieces. */
function sentence(title: string, ...pieces: string[]): NoticeBody {
  const language = inject(Language);
  const text = pieces.map((key) => language.text(key)).join(' ');
  return { picture: { infoDuotone }, title, text: text.replace(/\.?$/, '.') };
}

@Component({
  selector: 'app-modal-document-alert',
  imports: [NoticeWindowComponent],
  template: '<app-notice-window [notice]="notice" button="MODAL_DOCUMENT_ALERT.UNDERSTOOD" />',
})
class ModalDocumentAlertComponent {
  protected readonly notice = sentence(
    DIALOGS.authorization.title,
    'MODAL_DOCUMENT_ALERT.CONTINUE_MESSAGE',
    'MODAL_DOCUMENT_ALERT.DOWNLOAD_AUTHORIZATION_DOCUMENT',
    'MODAL_DOCUMENT_ALERT.TO_ADD_LATER',
    'MODAL_DOCUMENT_ALERT.CONTINUE_PROCESS',
  );
}

@Component({
  selector: 'app-modal-download-alert',
  imports: [NoticeWindowComponent],
  template: '<app-notice-window [notice]="notice" button="MODAL_DOWNLOAD_ALERT.UNDERSTOOD" />',
})
class ModalDownloadAlertComponent {
  protected readonly notice = sentence(
    DIALOGS.consent.title,
    'MODAL_DOWNLOAD_ALERT.CONTINUE_MESSAGE',
    'MODAL_DOWNLOAD_ALERT.DOWNLOAD_CONSENT_LETTER',
    'MODAL_DOWNLOAD_ALERT.TO_ADD_LATER_WITH_SIGNATURE',
    'MODAL_DOWNLOAD_ALERT.AND_CONTINUE_PROCESS',
    'MODAL_DOWNLOAD_ALERT.PROCESS',
  );
}

@Component({
  selector: 'app-modal-exceeded-alert',
  imports: [NoticeWindowComponent],
  template: '<app-notice-window [notice]="notice" button="MODAL_EXCEEDED_ALERT.UNDERSTOOD" />',
})
class ModalExceededAlertComponent {
  protected readonly notice = sentence(
    DIALOGS.exceeded.title,
    'MODAL_EXCEEDED_ALERT.DOWNLOAD_LIMIT_EXCEEDED',
  );
}

@Component({
  selector: 'app-modal-form-alert',
  imports: [NoticeWindowComponent],
  template: '<app-notice-window [notice]="notice" button="MODAL_FORM_ALERT.UNDERSTOOD" />',
})
class ModalFormAlertComponent {
  protected readonly notice = sentence(
    DIALOGS.incomplete.title,
    'MODAL_FORM_ALERT.TO_CONTINUE',
    'MODAL_FORM_ALERT.FILL_ALL_FIELDS',
  );
}

@Component({
  selector: 'app-modal-tax-info',
  imports: [IonButton, NoticeWindowComponent, TranslatePipe],
  template: `
    <app-notice-window [notice]="notice" button="MODAL_TAX_INFO.UNDERSTOOD">
      <ion-button fill="outline" (click)="downloadGuidePDF()">
        {{ 'MODAL_TAX_INFO.DOWNLOAD_GUIDE' | translate }}
      </ion-button>
    </app-notice-window>
  `,
})
class ModalTaxInfoComponent {
  private readonly documents = inject(ShippedDocuments);
  private readonly modals = inject(ModalController);

  protected readonly notice: NoticeBody = {
    picture: { warningDuotone },
    title: DIALOGS.taxInfo.title,
    text: 'MODAL_TAX_INFO.DESCRIPTION',
  };
  protected readonly downloadGuidePDF = task(async () => {
    await this.modals.dismiss();
    await this.documents.open('base64.json');
  });
}

// prettier-ignore
const DIALOGS = {
  authorization: { id: 'taxInfoAlert', title: 'MODAL_DOCUMENT_ALERT.AUTHORIZATION_DOCUMENT', component: ModalDocumentAlertComponent },
  consent: { id: 'downloadAlert', title: 'MODAL_DOWNLOAD_ALERT.CONSENT_LETTER', component: ModalDownloadAlertComponent },
  exceeded: { id: 'bajaPlacas', title: 'MODAL_FORM_ALERT.IMPORTANT', component: ModalExceededAlertComponent },
  incomplete: { id: 'formAlert', title: 'MODAL_FORM_ALERT.IMPORTANT', component: ModalFormAlertComponent },
  taxInfo: { id: 'taxInfoAlert', title: 'MODAL_TAX_INFO.IMPORTANT', component: ModalTaxInfoComponent },
};
export type Dialog = keyof typeof DIALOGS;

/** Opens a dialog that only its own buttons close, and ends when one has: `readonly showDialog = dialogs();` */
export function dialogs(): (dialog: Dialog) => Promise<void> {
  const windows = inject(Windows);
  return async (dialog) => {
    const { id, title, component } = DIALOGS[dialog];
    const window = await windows.notice(component, title, { id, backdropDismiss: false });
    await window.onDidDismiss();
  };
}
