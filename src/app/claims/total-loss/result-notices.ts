import { inject, Injectable } from '@angular/core';
import { text } from '../../core/common/shapes';
import { storedKey } from '../../core/stores/keys';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { Windows } from '../../core/ui/windows.service';

const components = () => import('./notices.component');

interface Notice {
  id: string;
  component: keyof Awaited<ReturnType<typeof components>>;
  title: string;
  /** The component asks for the claim's number. */
  hasReport?: true;
}

const PENDING = 'idFromTap';
/** The code of the claim's last message whose notice the user has not acknowledged yet. */
export const pendingNotice = (report: string) => storedKey(`${PENDING}${report}`, text);

/** By the code of the push message that brings the news. */
const NOTICES: Record<string, Notice> = {
  ABACKORIG: {
    id: 'originalsReceivedAlrt',
    component: 'OriginalsReceivedComponent',
    title: 'ORIGINALS_RECEIVED.TITLE',
    hasReport: true,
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
 * `pendingNotice(report)` and calls `open`; until the notice's button is tapped, the home shows it again at each start.
 */
@Injectable({ providedIn: 'root' })
export class ResultNotices {
  private readonly store = inject(SecureStorageService);
  private readonly windows = inject(Windows);

  async showAlertFromTap(): Promise<void> {
    const pending = (await this.store.keys()).filter((key) => key.startsWith(PENDING));
    for (const key of pending) {
      const report = key.slice(PENDING.length);
      await this.open((await this.store.getItem(pendingNotice(report))) ?? '', report);
    }
  }

  /** Ends when the notice is closed. */
  async open(code: string, report: string): Promise<void> {
    const notice = NOTICES[code];
    if (!notice) return;
    const component = (await components())[notice.component];
    const window = await this.windows.notice(component, notice.title, {
      // Ionic uses the id in a selector, and a message can bring any text as the number.
      id: `${notice.id}${report.replace(/\D/g, '')}`,
      backdropDismiss: false,
      componentProps: notice.hasReport && { report },
    });
    const { role } = await window.onDidDismiss();
    const pending = pendingNotice(report);
    if (role === 'ok' && (await this.store.getItem(pending)) === code)
      await this.store.removeItem(pending);
  }
}
