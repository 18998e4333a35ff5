import { Injectable } from '@angular/core';
import { Capacitor, CapacitorHttp } from '@capacitor/core';
import { followLink } from './link';

@Injectable({ providedIn: 'root' })
export class StorePage {
  /** The app's page in the system's store. */
  async open(appId: string): Promise<void> {
    if (Capacitor.getPlatform() !== 'ios') {
      return followLink(`https://play.google.com/store/apps/details?id=${appId}`);
    }
    // The App Store knows an app by a number, which has to be looked up.
    const url = `https://itunes.apple.com/lookup?country=mx&bundleId=${appId}`;
    const reply = await CapacitorHttp.get({ url, responseType: 'json' }).catch(console.warn);
    const found = reply?.data as { results?: { trackId?: number }[] } | undefined;
    const id = Number(found?.results?.[0]?.trackId);
    followLink(`itms-apps://apps.apple.com${id ? `/app/id${id}` : ''}`);
  }
}
