import type { Claim, Kind, State } from './claims.ts';
import { customerOf, everybody, type Failure, push, reset } from './customers.ts';
import type { Policy } from './policies.ts';
import { table } from './table.ts';

export type ClaimOrder = Partial<Claim> & { kind?: Kind; state?: State };

/** What one POST to the control address can do; done in this order. */
export interface Order {
  /** Whose; a new customer's when absent. */
  phone?: string;
  /** Forgets the customer, or with `phone` absent everything. */
  reset?: true;
  /** Gives the customer exactly this; what is absent stays. */
  customer?: {
    /** Starts with all that this customer of the table has. */
    like?: string;
    /** As many invented policies, or their fields that matter. */
    policies?: number | Partial<Policy>[];
    claims?: ClaimOrder[];
    banner?: unknown[] | null;
  };
  /** Adds a claim, or changes the one with the same `reporte`. */
  claim?: ClaimOrder;
  /** The next request that fits gets this answer; a list replaces all earlier ones. */
  fail?: (Failure & { phone?: string }) | Failure[];
  push?: { phone?: string; code: string; [field: string]: unknown };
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

export function control(order: Order): Result | object {
  const { fail, claim } = order;
  let phone = order.phone ?? order.push?.phone;
  if (order.reset) reset(phone);
  if (order.customer) phone ??= newPhone();
  const customer = phone ? customerOf(phone) : everybody;

  if (order.customer) {
    const { like, policies, claims, banner } = order.customer;
    const row = table.find(({ phone }) => phone === like);
    if (like && !row) throw new Error(`No customer of the table has the phone ${like}`);
    if (like || policies) customer.policies = [];
    if (like || claims) customer.claims = [];
    row?.has(customer);
    if (typeof policies === 'number') for (let n = 0; n < policies; n++) customer.policy();
    else policies?.forEach((changes) => customer.policy(changes));
    claims?.forEach((changes) => setClaim(changes));
    if (banner !== undefined) customer.banner = banner;
  }
  if (claim) setClaim(claim);
  if (fail) {
    if (Array.isArray(fail)) customer.failures = fail;
    else (fail.phone ? customerOf(fail.phone) : customer).failures.push(fail);
  }
  if (order.push) {
    const { phone = customer.phone, code, ...data } = order.push;
    push(customerOf(phone), code, data);
  }

  function setClaim({ kind = 'collision', state = 'searching', ...changes }: ClaimOrder) {
    const known = customer.claims.find(({ reporte }) => reporte === changes.reporte);
    if (known) Object.assign(known, changes);
    else customer.claim(kind, state, changes);
  }
  const { policies, claims, log } = customer;
  return { phone, policies, claims, ...(order.log && { log: log.splice(0) }) };
}
