import { inject, Injectable } from '@angular/core';
import { Entrance } from '../../core/common/entrance';
import { Address, Navigation, uncheckedAddress } from '../../core/common/navigation';

/** For somebody who is not signed in. They would cover the home of everybody else, and an iPhone has no way back. */
const publicAddresses: Address[] = ['/login', '/onboarding', '/account', '/version'];

/** Addresses that come from outside the app: links, and in a browser the one it was started with. */
@Injectable({ providedIn: 'root' })
export class Links {
  private readonly entrance = inject(Entrance);
  private readonly nav = inject(Navigation);

  /** Opens an address over the first screen, once that is there, if it is for this user. */
  async open(address: string): Promise<void> {
    const opened = await this.entrance.opened();
    const [path] = /^\/[\w-]*/.exec(address)!;
    const screen = publicAddresses.includes(uncheckedAddress(path)) ? 'welcome' : 'home';
    if (opened === screen) await this.nav.open(uncheckedAddress(address));
  }
}

/** `zintra://open?view=seguir-ajustador%3Freport%3D1` asks for `/seguir-ajustador?report=1`. */
export function linkedAddress(link: string): string | undefined {
  if (!link.startsWith('zintra://open')) return undefined;
  const view = new URLSearchParams(link.replace('zintra://open?', '')).get('view') ?? '';
  // An empty path would open the blank start page, and the user would be stuck there.
  return /^\w/.test(view) ? `/${view}` : undefined;
}
