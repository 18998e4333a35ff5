import { inject, Injectable } from '@angular/core';
import { Entrance } from '../../core/common/entrance';
import { Address, Navigation, uncheckedAddress } from '../../core/common/navigation';

/** What can be opened from outside without being signed in. */
const publicAddresses: Address[] = ['/login', '/onboarding', '/account', '/version'];

/** Addresses that come from outside the app: links, and in a browser the one it was started with. */
@Injectable({ providedIn: 'root' })
export class Links {
  private readonly entrance = inject(Entrance);
  private readonly nav = inject(Navigation);

  /** Opens an address over the first screen, once that is there. */
  async open(address: string): Promise<void> {
    const opened = await this.entrance.opened();
    const allowed =
      opened === 'welcome' && publicAddresses.includes(uncheckedAddress(address.split('?')[0]));
    if (opened === 'home' || allowed) await this.nav.open(uncheckedAddress(address));
  }
}

/** `zintra://open?view=seguir-ajustador%3Freport%3D1` asks for `/seguir-ajustador?report=1`. */
export function linkedAddress(link: string): string | undefined {
  if (!link.startsWith('zintra://open')) return undefined;
  const view = new URLSearchParams(link.replace('zintra://open?', '')).get('view') ?? '';
  // An empty path would open the blank start page, and the user would be stuck there.
  return /^\w/.test(view) ? `/${view}` : undefined;
}
