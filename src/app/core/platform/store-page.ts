import { Injectable } from '@angular/core';
import { followLink } from './link';

@Injectable({ providedIn: 'root' })
export class StorePage {
  /** The app's page in the system's store. */
  async open(appId: string): Promise<void> {
    followLink(`https://play.google.com/store/apps/details?id=${appId}`);
  }
}
