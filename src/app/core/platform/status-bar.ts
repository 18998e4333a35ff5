import { Injectable } from '@angular/core';
import { onPhone } from './on-phone';

@Injectable({ providedIn: 'root' })
export class StatusBar {
  /** Light signs on a dark colour. New Androids have no colour there: the theme draws it. */
  async colour(hex: string): Promise<void> {
    if (!onPhone) return;
    try {
      const { StatusBar, Style } = await import('@capacitor/status-bar');
      await StatusBar.setStyle({ style: Style.Dark });
      await StatusBar.setOverlaysWebView({ overlay: false });
      await StatusBar.setBackgroundColor({ color: hex });
    } catch (error) {
      console.warn(error);
    }
  }
}
