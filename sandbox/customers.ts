import {
  causes,
  type Claim,
  type Help,
  type Kind,
  newClaim,
  reportNumber,
  type State,
  states,
} from './claims.ts';
import { type Person, person } from './invented.ts';
import { newPolicy, type Policy } from './policies.ts';
import type { TotalLossFile } from './ptcrm.ts';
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

export type ClaimFields = Partial<Omit<Claim, 'scene'>> & { scene?: Partial<Claim['scene']> };

export class Customer {
  phone: string;
  person: Person;
  policies: Policy[] = [];
  claims: Claim[] = [];
  /** A total loss gets its file when the app first asks for it. */
  files: TotalLossFile[] = [];
  /** Other promotions than everybody's. */
  banner?: unknown[] | null;
  /** The serial number on any circulation card that the customer sends; null cannot be read. */
  card: string | null = '3G1TA5AF4DL100011';
  /** How the customer's requests for roadside help are served. */
  help: Help = 'tracked';
  /** How far the customer's clock is put forward, in ms. */
  ahead = 0;
  /** Identifiers of the phones the customer signed in with. */
  devices = new Set<string>();
  pushToken = '';
  waiting: Record<string, string>[] = [];
  failures: Failure[] = [];
  log: { method: string; path: string; headers: object; body: unknown }[] = [];

  constructor(phone: string) {
    this.phone = phone;
    this.person = person(phone);
  }

  /** Adds a policy: an invented one, but for the fields given. */
  policy(changes: Partial<Policy> = {}): Policy {
    const policy = { ...newPolicy(this.phone, this.person, this.policies.length + 1), ...changes };
    this.policies.push(policy);
    return policy;
  }

  /** Adds a claim on the first policy, or on the one given. */
  claim(kind: Kind, state: State = 'searching', changes: ClaimFields = {}): Claim {
    const seed = `${this.phone} claim ${this.claims.length + 1}`;
    const { poliza = this.policies[0]?.poliza, reporte = reportNumber(seed) } = changes;
    const policy = this.policies.find((policy) => policy.poliza === poliza);
    const blank = newClaim(seed);
    const scene = { ...blank.scene, help: this.help, ...changes.scene };
    const stated: Partial<Claim> = states[state](scene.helper);
    const claim = {
      ...blank,
      reporte,
      numReporte: reporte,
      poliza: poliza ?? '',
      inciso: policy?.inciso ?? '',
      vehiculo: policy?.descripcionAuto ?? null,
      telefono: this.phone,
      causa: causes[kind],
      robo: kind.includes('theft'),
      escenarioRobo: kind === 'partial theft' ? '0' : '',
      ...(kind === 'roadside' && { claveTipoAV: '1', descripcionTipoAV: 'GRUA' }),
      ...stated,
      ...changes,
      av: { ...stated.av, ...changes.av },
      scene,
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

export const customers = new Map<string, Customer>();
/** Stands for requests that name nobody; failures set on it are everybody's. */
export const everybody = new Customer('');

/** The customer starts again as at first; a phone in use still gets the messages. */
export function reset(phone: string) {
  const { devices, pushToken } = customerOf(phone);
  customers.delete(phone);
  Object.assign(customerOf(phone), { devices, pushToken });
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

/** Whose request it is: by its phone, else its claim, else the browser's `last` customer, else its device, adjuster or policy. */
export function ownerOf(ids: Record<string, string>, last?: string): Customer {
  const phone = ids.telefono || ids.numeroTelefono || ids.tel;
  // The phone in a request to the CRM is whichever the vehicle's owner typed.
  if (phone && !ids.reporteCompleto) return customerOf(phone);
  const all = [...customers.values()].reverse();
  // The browser's own customer comes first: tests that run side by side may use one report number.
  const own = last ? [customerOf(last)] : [];
  return (
    [...own, ...all].find(({ claims }) => claims.some(({ reporte }) => reporte === ids.reporte)) ??
    own[0] ??
    all.find(
      ({ devices, claims, policies }) =>
        devices.has(ids.uuid) ||
        claims.some(({ claveAjustador }) => claveAjustador && claveAjustador === ids.clave) ||
        policies.some(({ poliza, linked }) => linked && same(poliza, ids.poliza)),
    ) ??
    everybody
  );
}

/** Numbers come with leading zeros and without. */
export const same = (a?: string, b?: string) => a?.replace(/^0+/, '') === b?.replace(/^0+/, '');

/** A policy by its number, also another customer's. */
export function findPolicy({ policies }: Customer, poliza: string, inciso?: string) {
  const fits = (policy: Policy) =>
    same(policy.poliza, poliza) && (inciso === undefined || same(policy.inciso, inciso));
  return policies.find(fits) ?? everyPolicy().find(fits);
}
export const findSerial = (vin: string) => everyPolicy().find((policy) => policy.vin === vin);

/** The number of vehicles in a policy. */
export const countIncisos = (poliza: string) =>
  new Set(
    everyPolicy()
      .filter((policy) => same(policy.poliza, poliza))
      .map(({ inciso }) => +inciso),
  ).size;

function everyPolicy(): Policy[] {
  for (const { phone } of table) customerOf(phone);
  return [...customers.values()].flatMap(({ policies }) => policies);
}

const listeners = new Map<string, Set<(message: Record<string, string>) => void>>();

/** A phone listens for its push messages, until the returned function is called. */
export function listen(token: string, heard: (message: Record<string, string>) => void) {
  const phones = listeners.get(token) ?? new Set();
  listeners.set(token, phones.add(heard));
  for (const customer of customers.values()) if (customer.pushToken === token) deliver(customer);
  return () => phones.delete(heard);
}

/** A phone's messages are for one customer only, the last who signed in there. */
export function bindToken(customer: Customer, token: string) {
  for (const other of customers.values()) if (other.pushToken === token) other.pushToken = '';
  customer.pushToken = token;
  deliver(customer);
}

/** Messages wait until the customer's phone listens. */
function deliver({ pushToken, waiting }: Customer) {
  const phones = listeners.get(pushToken);
  if (!phones?.size) return;
  for (const message of waiting.splice(0)) for (const heard of phones) heard(message);
}

export function push(customer: Customer, code: string, data: object = {}) {
  const texts = Object.entries(data).map(([name, value]) => [name, String(value)]);
  customer.waiting.push({ idNotificacion: code, ...Object.fromEntries(texts) });
  deliver(customer);
}
