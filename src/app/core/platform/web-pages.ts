import { Injectable } from '@angular/core';
import { followLink } from './link';
import { onPhone } from './on-phone';

/**
 * Opens web pages; in a browser both ways open a tab. Addresses come from servers, so one that is not HTTPS fails, which
 * in a `task` shows the common alert.
 */
@Injectable({ providedIn: 'root' })
export class WebPages {
  /** Over the app, with its address and a button that leads back. */
  async openInside(address: string): Promise<void> {
    const url = webAddress(address);
    if (!onPhone) return followLink(url);
    const { Browser } = await import('@capacitor/browser');
    await Browser.open({ url });
  }

  /** In the phone's own browser, or in the app that the address belongs to. */
  openOutside(address: string): void {
    followLink(webAddress(address));
  }
}

/** The address, if it may be opened: HTTPS, or the sandbox on this machine. */
export function webAddress(address: string): string {
  const { href, hostname, protocol } = new URL(address);
  // "https://localhost" is the Android app itself: a page there would have the app's rights.
  const allowed = ['localhost', '127.0.0.1'].includes(hostname) ? 'http:' : 'https:';
  if (protocol !== allowed) throw new Error(`Refused to open ${protocol}//${hostname}`);
  return href;
}
