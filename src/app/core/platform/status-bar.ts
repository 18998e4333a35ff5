import { Injectable } from '@angular/core';
import { SystemBars, SystemBarsStyle, SystemBarType } from '@capacitor/core';
import { onPhone } from './on-phone';

@Injectable({ providedIn: 'root' })
export class StatusBar {
  /** Makes the clock and icons light, since the theme draws a dark strip behind them. */
  useLightIcons(): void {
    if (!onPhone) return;
    const bar = SystemBarType.StatusBar;
    const style = SystemBarsStyle.Dark;
    SystemBars.setStyle({ bar, style }).catch(console.warn);
  }
}
