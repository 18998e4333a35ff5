import { Injectable } from '@angular/core';
import { followLink } from './link';
import { onPhone } from './on-phone';

/** Pages of others; in a browser both open in a tab. */
@Injectable({ providedIn: 'root' })
export class WebPages {
  /** Over the app, with its address and a button that leads back. */
  async openInside(address: string): Promise<void> {
    if (!onPhone) return followLink(address);
    const { Browser } = await import('@capacitor/browser');
    await Browser.open({ url: address }).catch(console.error);
  }

  /** In the phone's own browser, or in the app that the address belongs to. */
  openOutside(address: string): void {
    followLink(address);
  }
}
