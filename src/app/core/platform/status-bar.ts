import { Injectable } from '@angular/core';
import { SystemBars, SystemBarsStyle, SystemBarType } from '@capacitor/core';
import { onPhone } from './on-phone';

@Injectable({ providedIn: 'root' })
export class StatusBar {
  /** Light signs, for the dark strip that the theme draws behind them. */
  lightSigns(): void {
    if (!onPhone) return;
    const [bar, style] = [SystemBarType.StatusBar, SystemBarsStyle.Dark];
    SystemBars.setStyle({ bar, style }).catch(console.warn);
  }
}
