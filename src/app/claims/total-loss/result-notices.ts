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
}

/** The code of the message whose notice the user has not acknowledged yet. */
export const PENDING_NOTICE = storedKey('idFromTap', text);
/** The claim that the last such message was about. */
export const NOTICE_REPORT = storedKey('reportFromTap', text);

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
 * `PENDING_NOTICE` and calls `open`; until the notice's button is tapped, the home shows it again at each start.
 */
@Injectable({ providedIn: 'root' })
export class ResultNotices {
  private readonly store = inject(SecureStorageService);
  private readonly windows = inject(Windows);

  async showAlertFromTap(): Promise<void> {
    await this.open(await this.pending());
  }

  /** Ends when the notice is closed. */
  async open(code: string): Promise<void> {
    const notice = NOTICES[code];
    if (!notice) return;
    const component = (await components())[notice.component];
    const options = { id: notice.id, backdropDismiss: false };
    const window = await this.windows.notice(component, notice.title, options);
    const { role } = await window.onDidDismiss();
    if (role === 'ok' && (await this.pending()) === code)
      await this.store.removeItem(PENDING_NOTICE);
  }

  private async pending(): Promise<string> {
    return (await this.store.getItem(PENDING_NOTICE)) ?? '';
  }
}
