import { Injectable } from '@angular/core';
import { onPhone } from './on-phone';

@Injectable({ providedIn: 'root' })
export class StatusBar {
  /** The bar stands above the app in this colour. */
  async colour(hex: string): Promise<void> {
    if (!onPhone) {
      const meta =
        document.querySelector<HTMLMetaElement>('meta[name=theme-color]') ??
        document.head.appendChild(
          Object.assign(document.createElement('meta'), { name: 'theme-color' }),
        );
      meta.content = hex;
      return;
    }
    const { StatusBar, Style } = await import('@capacitor/status-bar');
    await Promise.all([
      StatusBar.setStyle({ style: Style.Default }),
      StatusBar.setOverlaysWebView({ overlay: false }),
      StatusBar.setBackgroundColor({ color: hex }),
    ]).catch(console.error);
  }
}
