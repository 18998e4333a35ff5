import type { Customer } from './customers.ts';
import { day } from './invented.ts';
import { receipts } from './policies.ts';

/** Who can sign in, and why; docs/sandbox.md shows this table. */
export const table: { phone: string; who: string; has(customer: Customer): void }[] = [
  { phone: '5510000000', who: 'no policy yet', has: () => {} },
  { phone: '5510000001', who: 'one policy', has: (c) => c.policy() },
  {
    phone: '5510000002',
    who: 'three policies: valid, expired, with conditional coverage',
    has(c) {
      c.policy();
      c.policy({ estatus: 'REVISAR', contratacion: day(-400), vencimiento: day(-35) });
      c.policy({ estatus: 'NO PROCEDE', recibos: receipts(['PAGADO', 'VENCIDO'], -100) });
    },
  },
  {
    phone: '5520000001',
    who: 'a collision, the adjuster being looked for',
    has(c) {
      c.policy();
      c.claim('collision', 'searching');
    },
  },
  {
    phone: '5520000002',
    who: 'a collision, the adjuster on the way',
    has(c) {
      c.policy();
      c.claim('collision', 'on the way');
    },
  },
  {
    phone: '5520000003',
    who: 'a collision, the adjuster there',
    has(c) {
      c.policy();
      c.claim('collision', 'arrived');
    },
  },
  {
    phone: '5520000004',
    who: 'a total loss and a legal case',
    has(c) {
      c.policy();
      c.policy();
      c.claim('collision', 'total loss');
      c.claim('collision', 'legal', { poliza: c.policies[1].poliza });
    },
  },
];
