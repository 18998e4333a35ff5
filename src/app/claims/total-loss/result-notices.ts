import { inject, Injectable } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslateService } from '@ngx-translate/core';
import { SecureStorageService } from '../../core/stores/secure-storage.service';

const windows = () => import('../../total-loss/notices/notices.component');

interface Notice {
  id: string;
  component: keyof Awaited<ReturnType<typeof windows>>;
  title: string;
}

/** By the code of the push message that brings the news. */
const NOTICES: Record<string, Notice> = {
  ABACKORIG: {
    id: 'originalsReceivedAlrt',
    component: 'OriginalsReceivedComponent',
    title: 'ORIGINALS_RECEIVED.TITLE',
  },
  PAGOTRANS: {
    id: 'transferPayAlert',
    component: 'SuccesPayTransferComponent',
    title: 'SUCCESS_PAY_TRANSFER.TITLE',
  },
  PAGOCHEQM: {
    id: 'cheqPayAlert',
    component: 'SuccesPayCheqComponent',
    title: 'SUCCESS_PAY_CHEQUE.TITLE',
  },
};

/**
 * How a total loss ends: the insurer has the documents, or has paid. Whoever handles the message keeps its code under
 * `idFromTap` and calls `open`; until the notice's button is tapped, the home shows it again at each start.
 */
@Injectable({ providedIn: 'root' })
export class ResultNotices {
  private readonly modals = inject(ModalController);
  private readonly store = inject(SecureStorageService);
  private readonly translate = inject(TranslateService);
  private readonly opened = new Set<string>();

  async showAlertFromTap(): Promise<void> {
    await this.open(await this.pending());
  }

  /** Ends when the notice is closed. One that is open already is not opened again. */
  async open(code: string): Promise<void> {
    const notice = NOTICES[code];
    if (!notice || this.opened.has(code)) return;
    this.opened.add(code);
    const window = await this.modals.create({
      id: notice.id,
      component: (await windows())[notice.component],
      cssClass: 'notice',
      backdropDismiss: false,
      htmlAttributes: { 'aria-label': this.translate.instant(notice.title) },
    });
    await window.present();
    const { role } = await window.onDidDismiss();
    this.opened.delete(code);
    if (role === 'ok' && (await this.pending()) === code) await this.store.removeItem('idFromTap');
  }

  private async pending(): Promise<string> {
    return (await this.store.getItem<string>('idFromTap')) ?? '';
  }
}
