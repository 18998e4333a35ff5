import { type Claim, type Kind, type State, states } from './claims.ts';
import { begin, move } from './clock.ts';
import {
  type ClaimFields,
  type Customer,
  customerOf,
  customers,
  everybody,
  type Failure,
  push,
  reset,
} from './customers.ts';
import type { Policy } from './policies.ts';
import { newFile, type TotalLossFile } from './ptcrm.ts';
import { table } from './table.ts';

/** A claim by what it is about and where it stands, then its fields that differ from that. */
export type ClaimOrder = ClaimFields & { kind?: Kind; state?: State; moves?: boolean };

/** What one POST to the control address can do; done in this order. */
export interface Order {
  /** Whose; when absent a new customer's, or without `customer` everybody's. */
  phone?: string;
  /** Back to the start: the customer, or with `phone` absent everything. */
  reset?: true;
  /** Gives the customer exactly this; what is absent stays. */
  customer?: {
    /** Starts with all that this customer of the table has. */
    like?: string;
    /** As many invented policies, or their fields that matter. */
    policies?: number | Partial<Policy>[];
    claims?: ClaimOrder[];
    banner?: unknown[] | null;
    /** The serial number that a photo of the circulation card gives; null: it can't be read. */
    card?: string | null;
  };
  /** Adds a claim, or changes the one with the same `reporte`. */
  claim?: ClaimOrder;
  /** The total-loss file of the claim with this `reporte`, or of the last claim. */
  file?: Partial<TotalLossFile>;
  /** The next request that fits gets this answer; a list replaces all earlier ones. */
  fail?: Failure | Failure[];
  push?: { phone?: string; code: string; [field: string]: unknown };
  /** Puts the customer's clock forward, in ms. */
  advance?: number;
  /** Answers the requests received since the last time. */
  log?: true;
}

export interface Result {
  phone: string;
  policies: Policy[];
  claims: Claim[];
  log?: { method: string; path: string; headers: Record<string, string>; body: any }[];
}

const newPhone = () => `559${String(Math.random()).slice(2, 9).padEnd(7, '0')}`;

export function control(order: Order): Result {
  const { fail, claim, file, advance } = order;
  if (order.reset) {
    for (const phone of order.phone ? [order.phone] : [...customers.keys()]) reset(phone);
    if (!order.phone) everybody.failures = [];
  }
  const phone = order.phone ?? order.push?.phone ?? (order.customer ? newPhone() : '');
  if (!phone && (claim || file || order.push || advance)) throw new Error('Say whose: phone');
  const customer = phone ? customerOf(phone) : everybody;

  if (order.customer) setCustomer(customer, order.customer);
  if (claim) setClaim(customer, claim);
  if (file) setFile(customer, file);
  if (Array.isArray(fail)) customer.failures = fail;
  else if (fail) customer.failures.push(fail);
  if (order.push) {
    const { phone: to = phone, code, ...data } = order.push;
    push(customerOf(to), code, data);
  }
  if (advance) {
    customer.ahead += advance;
    move(customer);
  }
  const { policies, claims, log } = customer;
  return { phone, policies, claims, ...(order.log && { log: log.splice(0) as Result['log'] }) };
}

function setCustomer(customer: Customer, order: NonNullable<Order['customer']>) {
  const { like, policies, claims, banner, card } = order;
  const row = table.find(({ phone }) => phone === like);
  if (like && !row) throw new Error(`No customer of the table has the phone ${like}`);
  if (like || policies !== undefined) customer.policies = [];
  if (like || claims) customer.claims = [];
  row?.has(customer);
  if (typeof policies === 'number') for (let n = 0; n < policies; n++) customer.policy();
  else policies?.forEach((changes) => customer.policy(changes));
  claims?.forEach((changes) => setClaim(customer, changes));
  if (banner !== undefined) customer.banner = banner;
  if (card !== undefined) customer.card = card;
}

function setClaim(customer: Customer, { kind, state, moves, ...changes }: ClaimOrder) {
  let claim = customer.claims.find(({ reporte }) => reporte === changes.reporte);
  if (claim) {
    const scene = { ...claim.scene, ...changes.scene };
    Object.assign(claim, state && states[state](scene.helper), changes, { scene });
  } else claim = customer.claim(kind ?? 'collision', state, changes);
  if (moves) begin(customer, claim);
}

function setFile(customer: Customer, file: Partial<TotalLossFile>) {
  const reporte = file.reporte ?? customer.claims.at(-1)?.reporte;
  const claim = customer.claims.find((claim) => claim.reporte === reporte);
  if (!claim) throw new Error(`The customer has no claim ${reporte}`);
  const others = customer.files.filter((file) => file.reporte !== reporte);
  customer.files = [...others, newFile(customer, claim, file)];
}
