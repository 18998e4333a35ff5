import type { Page } from '@playwright/test';
import { readdirSync } from 'node:fs';
import type { Order } from '../../sandbox/control.ts';
import type { Start } from '../fixtures.ts';

/** A screen, or a state of it, that the sweep checks and `npm run shots` takes pictures of. */
export interface Screen extends Start {
  /** Its address; also its name, unless there are several of one address. */
  path: string;
  name?: string;
  /** What its customer has. */
  order?: Order;
  /** Taps that lead to the state to look at. */
  act?(page: Page): Promise<unknown>;
  /** The address at which these taps end. An address that no row has as its `path` needs a row that reaches it. */
  reaches?: string;
}

/** Every feature lists its screens in a file of its own beside this one. */
const files = readdirSync(import.meta.dirname).filter((file) => file !== 'index.ts');
export const screens: Screen[] = (
  await Promise.all(files.map((file) => import(`./${file}`)))
).flatMap((module) => module.default);
