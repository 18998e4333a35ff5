import type { Help } from './claims.ts';
import type { Row } from './table.ts';

const HELP: [Help, who: string][] = [
  ['untracked', 'the provider of each request sends no position'],
  ['generic', 'the provider of each request has a generic key'],
  ['adjuster', 'an adjuster brings a tire, fuel or a jump start'],
  ['appointment', 'each request for roadside help gets an appointment'],
];

/** Customers whose requests for roadside help are not served by a provider on the map. */
export const providerCustomers: Row[] = HELP.map(([help, who], n) => ({
  phone: String(5530000050 + n),
  who,
  has(customer) {
    customer.policy();
    customer.help = help;
  },
}));
