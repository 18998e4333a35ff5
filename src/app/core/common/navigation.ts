import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import type { routes } from '../../app.routes';

type WithParameters<Path> = Path extends `${infer Start}:${string}/${infer Rest}`
  ? `${Start}${string}/${WithParameters<Rest>}`
  : Path extends `${infer Start}:${string}`
    ? `${Start}${string}`
    : Path;

type Paths<Route> = Route extends { path: infer Path extends string }
  ? Route extends { children: (infer Child)[] }
    ? `/${Path}${Paths<Child>}`
    : Route extends { redirectTo: string }
      ? ''
      : `/${Path}`
  : never;

/** A path of app.routes.ts, such as '/seguir-grua' or '/menu/tabs/tab3/1'. Tables and records use this type too. */
export type Address = WithParameters<Paths<(typeof routes)[number]>>;

/** Values that are null or undefined are left out of the address. */
export type Query = Record<string, string | string[] | number | boolean | null | undefined>;

/** For an address that was stored or came in a link, never for one in the code. An unknown one opens nothing. */
export const uncheckedAddress = (text: string) => text as Address;

const HOME: Address = '/menu/tabs/tab1';
const isTab = (path: string) => path.startsWith('/menu/tabs');

/**
 * The one way from page to page: `nav.open('/seguir-grua', { report })`. No method rejects; each resolves
 * when the router is done.
 */
@Injectable({ providedIn: 'root' })
export class Navigation {
  private readonly pages = inject(NavController);
  private readonly router = inject(Router);

  /** The address that is shown, without its query. */
  get path(): Address {
    return uncheckedAddress(this.router.url.split(/[?#]/)[0]);
  }

  /** Opens a page over this one. A tab is the bottom of the stack: opening one drops all other pages. */
  async open(address: Address, query?: Query): Promise<void> {
    if (!isTab(address)) await this.pages.navigateForward(address, withQuery(query));
    else {
      const animationDirection = isTab(this.path) ? undefined : 'back';
      await this.pages.navigateRoot(address, { ...withQuery(query), animationDirection });
    }
  }

  /** Opens a page in the place of this one: back then skips this one. */
  async replace(address: Address, query?: Query): Promise<void> {
    if (isTab(this.path) || isTab(address)) await this.open(address, query);
    else await this.pages.navigateForward(address, { ...withQuery(query), replaceUrl: true });
  }

  /** Opens a page in the place of all others, such as a sent report's wizard: back then leads home. */
  async replaceAll(address: Address, query?: Query): Promise<void> {
    await this.pages.navigateRoot(address, { ...withQuery(query), replaceUrl: true });
  }

  /** Returns to the page below, or to `otherwise` when there is none. */
  async back(otherwise: Address = HOME): Promise<void> {
    if (!(await this.pages.pop())) await this.backTo(otherwise);
  }

  /** Returns to a page further below. If it is not there, it takes the place of all others. */
  async backTo(address: Address, query?: Query): Promise<void> {
    if (isTab(address)) await this.open(address, query);
    else await this.pages.navigateBack(address, withQuery(query));
  }

  home(): Promise<void> {
    return this.open(HOME);
  }
}

function withQuery(query?: Query) {
  const given = query && Object.entries(query).filter(([, value]) => value != null);
  // Ionic hands the values to the page as they are, and a page's inputs expect texts.
  const texts = given?.map(([name, value]) => [name, String(value)] as const);
  return { queryParams: texts && Object.fromEntries(texts) };
}

/** An address and its query as one text, to be stored. */
export const addressWithQuery = (address: Address, query: Query) =>
  `${address}?${new URLSearchParams(withQuery(query).queryParams).toString()}` as const;
