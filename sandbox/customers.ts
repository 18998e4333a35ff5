import {
  causes,
  type Claim,
  type Kind,
  newClaim,
  reportNumber,
  type State,
  states,
} from './claims.ts';
import { type Person, person } from './invented.ts';
import { newPolicy, type Policy } from './policies.ts';
import { table } from './table.ts';

/** An answer on order, in place of the operation's own. */
export interface Failure {
  method?: string;
  /** A text in the request's address. */
  path?: string;
  status?: number;
  body?: unknown;
  /** In ms; with nothing else, the right answer comes late. */
  delay?: number;
  never?: boolean;
  always?: boolean;
}

export class Customer {
  phone: string;
  person: Person;
  policies: Policy[] = [];
  claims: Claim[] = [];
  banner: unknown[] | null = banners;
  /** Identifiers of the phones the customer signed in with. */
  devices = new Set<string>();
  pushToken?: string;
  waiting: Record<string, string>[] = [];
  failures: Failure[] = [];
  log: { method: string; path: string; headers: object; body: unknown }[] = [];

  constructor(phone: string) {
    this.phone = phone;
    this.person = person(phone);
  }

  signIn(device?: string) {
    if (device) this.devices.add(device);
  }

  /** Adds a policy: an invented one, but for the fields given. */
  policy(changes: Partial<Policy> = {}): Policy {
    const policy = { ...newPolicy(this.phone, this.person, this.policies.length + 1), ...changes };
    this.policies.push(policy);
    return policy;
  }

  /** Adds a claim on the first policy, or on the one given. */
  claim(kind: Kind, state: State, changes: Partial<Claim> = {}): Claim {
    const seed = `${this.phone} claim ${this.claims.length + 1}`;
    const policy =
      this.policies.find(({ poliza }) => poliza === changes.poliza) ?? this.policies[0];
    const reporte = changes.reporte ?? reportNumber(seed);
    const claim = {
      ...newClaim(seed),
      reporte,
      numReporte: reporte,
      poliza: policy?.poliza ?? '',
      inciso: policy?.inciso ?? '',
      vehiculo: policy?.descripcionAuto ?? null,
      telefono: this.phone,
      causa: causes[kind],
      robo: kind.includes('theft'),
      ...states[state](seed),
      ...changes,
    };
    this.claims.push(claim);
    return claim;
  }

  takeFailure(method: string, path: string): Failure | undefined {
    const fits = (failure: Failure) =>
      (failure.method ?? method) === method && path.includes(failure.path ?? '');
    for (const { failures } of [this, everybody]) {
      const at = failures.findIndex(fits);
      if (at >= 0) return failures[at].always ? failures[at] : failures.splice(at, 1)[0];
    }
    return undefined;
  }
}

const banners = ['Llantas al 3x2', 'Verifica tu auto', 'Cuida tu parabrisas'].map((title, n) => ({
  imagen: `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 370 188"><rect width="370" height="188" fill="${['#6f1c75', '#00776d', '#941b80'][n]}"/><circle cx="330" cy="30" r="90" fill="#fff" opacity=".12"/><text x="24" y="104" font-family="sans-serif" font-size="30" font-weight="700" fill="#fff">${title}</text></svg>`,
  )}`,
  tituloPromocion: title,
  descripcionPromocion: `${title}: conoce los beneficios de tu seguro`,
}));

let customers = new Map<string, Customer>();
/** Stands for requests that name nobody; failures set on it are everybody's. */
export let everybody = new Customer('');

export function reset(phone?: string) {
  if (phone) customers.delete(phone);
  else [customers, everybody] = [new Map(), new Customer('')];
}

/** A number seen for the first time gets its situation from the table, or signs up with nothing. */
export function customerOf(phone: string): Customer {
  let customer = customers.get(phone);
  if (!customer) {
    customer = new Customer(phone);
    customers.set(phone, customer);
    table.find((row) => row.phone === phone)?.has(customer);
  }
  return customer;
}

/** Whose request it is, from the numbers that it carries. */
export function ownerOf(ids: Record<string, string>, fallback?: string): Customer {
  const phone = ids.telefono || ids.numeroTelefono || ids.tel || fallback;
  if (phone) return customerOf(phone);
  const all = [...customers.values()].reverse();
  return (
    all.find(
      ({ devices, claims, policies }) =>
        devices.has(ids.uuid) ||
        claims.some(({ reporte }) => reporte === ids.reporte) ||
        policies.some(({ poliza, linked }) => linked && same(poliza, ids.poliza)),
    ) ?? everybody
  );
}

/** Numbers come with leading zeros and without. */
export const same = (a?: string, b?: string) => a?.replace(/^0+/, '') === b?.replace(/^0+/, '');

/** A policy by its number, of whomever. */
export function findPolicy(customer: Customer, poliza: string, inciso?: string) {
  for (const { phone } of table) customerOf(phone);
  return [customer, ...customers.values()]
    .flatMap(({ policies }) => policies)
    .find((policy) => same(policy.poliza, poliza) && (!inciso || same(policy.inciso, inciso)));
}

const listeners = new Map<string, Set<(message: Record<string, string>) => void>>();

/** A phone listens for its push messages; the answer stops it. */
export function listen(token: string, heard: (message: Record<string, string>) => void) {
  const phones = listeners.get(token) ?? new Set();
  listeners.set(token, phones.add(heard));
  for (const customer of customers.values()) if (customer.pushToken === token) deliver(customer);
  return () => phones.delete(heard);
}

/** Messages wait until the customer's phone listens. */
export function deliver({ pushToken, waiting }: Customer) {
  const phones = listeners.get(pushToken ?? '');
  if (!phones?.size) return;
  for (const message of waiting.splice(0)) for (const heard of phones) heard(message);
}

export function push(customer: Customer, code: string, data: Record<string, unknown> = {}) {
  const texts = Object.entries(data).map(([name, value]) => [name, String(value)]);
  customer.waiting.push({ idNotificacion: code, ...Object.fromEntries(texts) });
  deliver(customer);
}
