import type { Kind, State } from './claims.ts';
import { begin } from './clock.ts';
import type { Customer } from './customers.ts';
import { day } from './invented.ts';
import { legalCustomers } from './legal.ts';
import { receipts } from './policies.ts';
import { repairCustomers } from './repair.ts';
import { providerCustomers } from './providers.ts';
import { trackingCustomers } from './tracking.ts';
import { totalLossCustomers } from './total-loss.ts';

export interface Row {
  phone: string;
  who: string;
  has(customer: Customer): void;
}

/** Who can sign in, and why; docs/sandbox.md shows this table. */
export const table: Row[] = [
  {
    phone: '5510000000',
    who: 'no policy; a photo of the circulation card finds one',
    has(c) {
      c.card = c.policy({ linked: false }).vin;
    },
  },
  {
    phone: '5510000001',
    who: 'one policy',
    has: (c) => c.policy({ recibos: receipts('PENDIENTE', 0) }),
  },
  {
    phone: '5510000002',
    who: 'a policy in each state: valid, expired, about to start, with conditional coverage, cancelled on request',
    has(c) {
      const expired = { contratacion: day(-400), vencimiento: day(-35) };
      const paid = 'PAGADO PAGADO';
      c.policy({ estatus: 'REVISAR', recibos: receipts(paid, -100) });
      c.policy({ estatus: 'REVISAR', ...expired, recibos: receipts(paid, -380) });
      c.policy({ estatus: 'NO PROCEDE', contratacion: day(12), vencimiento: day(377) });
      c.policy({ estatus: 'NO PROCEDE', recibos: receipts('PAGADO VENCIDO', -130) });
      c.policy({ estatus: 'REVISAR', tipoEndoso: '33 CAN SOL' });
    },
  },
  {
    phone: '5510000003',
    who: 'a policy that the insurer has renewed under a new number',
    has(c) {
      const old = c.policy({ contratacion: day(-355), vencimiento: day(10) });
      const next = c.policy({ ...old, poliza: `${+old.poliza + 1}`, linked: false });
      Object.assign(next, { contratacion: day(10), vencimiento: day(375) });
      old.renuevaPor = next.poliza;
    },
  },
  {
    phone: '5510000004',
    who: 'two vehicles in one policy, listed without leading zeros',
    has(c) {
      const { poliza } = c.policy({ poliza: `7${c.phone.slice(-4)}`, inciso: '1' });
      c.policy({ poliza, inciso: '2', estatus: 'NO PROCEDE', recibos: receipts('VENCIDO', -40) });
    },
  },
  {
    phone: '5510000005',
    who: 'an agent who hands out no documents, and a special business',
    has(c) {
      c.policy({ claveAgente: '0089820', conditions: 'agent' });
      const poliza = `417${c.phone.slice(-7)}`;
      c.policy({ poliza, conditions: 'web', recibos: receipts('PENDIENTE', 5) });
    },
  },
  {
    phone: '5510000006',
    who: 'cars with a tracking device, and one without',
    has(c) {
      c.policy({ conCendrix: 'SI', proveedorSatelital: '100-CENDRIX' });
      c.policy({ conCendrix: 'SI', proveedorSatelital: '700-HXW' });
      c.policy();
    },
  },
  {
    phone: '5510000007',
    who: 'receipts in every state, in several endorsements',
    has(c) {
      c.policy({
        recibos: [
          ...receipts('PAGADO VENCIDO PENDIENTE PENDIENTE', -130),
          ...receipts('PAGADO CANCELADO', -60, 60, '000001'),
          ...receipts('CANCELADO', -50, 0, '000002'),
          ...receipts('VENCIDO', -9, 0, '000003'),
        ],
      });
    },
  },
  {
    phone: '5510000008',
    who: 'sixty policies',
    has(c) {
      for (let n = 0; n < 60; n++) c.policy({ estatus: n % 7 ? 'PROCEDE' : 'NO PROCEDE' });
    },
  },
  {
    phone: '5510000009',
    who: 'an open claim on a policy that is not linked yet',
    has(c) {
      c.policy({ linked: false });
      c.claim('collision', 'searching');
    },
  },
  {
    phone: '5510000010',
    who: 'no policy; the circulation card cannot be read',
    has(c) {
      c.card = null;
    },
  },
  {
    phone: '5510000011',
    who: 'no policy; the car on the circulation card is not insured',
    has(c) {
      c.card = '3G1TA5AF4DL100011';
    },
  },

  {
    phone: '5520000000',
    who: 'a collision and a tow truck that move while you watch',
    has(c) {
      c.policy();
      c.policy();
      begin(c, c.claim('collision'));
      const { poliza } = c.policies[1];
      begin(c, c.claim('roadside', 'PENDIENDE ASIGNAR', { poliza }));
    },
  },
  ...claims('5520000001', 'collision', {
    searching: 'a collision, the adjuster being looked for',
    'on the way': 'a collision, the adjuster on the way',
    arrived: 'a collision, the adjuster there',
    attended: 'a collision, attended',
    express: 'a collision in express adjustment',
    appointment: 'a collision with an appointment',
    'total loss': 'a total loss',
    repair: 'a car in repair',
    legal: 'a collision with a legal case',
  }),
  {
    phone: '5520000010',
    who: 'fifty open claims',
    has(c) {
      const kinds = ['collision', 'roadside', 'glass', 'theft', 'partial theft'] as const;
      const states = ['searching', 'on the way', 'arrived', 'total loss', 'repair'] as const;
      for (let n = 0; n < 5; n++) c.policy();
      for (let n = 0; n < 50; n++) {
        const { poliza } = c.policies[n % 5];
        c.claim(kinds[n % 5], n % 5 === 1 ? 'ASIGNADO' : states[Math.floor(n / 5) % 5], { poliza });
      }
    },
  },
  ...claims('5520000011', 'glass', {
    searching: 'broken glass, the adjuster being looked for',
    'on the way': 'broken glass, the adjuster on the way',
  }),
  {
    phone: '5520000040',
    who: 'a collision that is reported with three times no is offered the express adjustment',
    has: (c) => c.policy(),
  },
  {
    phone: '5520000050',
    who: 'up to three broken panes are offered the express adjustment and then a shop; more get an adjuster',
    has: (c) => c.policy(),
  },
  {
    phone: '5520000051',
    who: 'broken glass, adjusted by telephone; half a minute after the start, a message asks to choose a shop',
    has(c) {
      c.policy();
      const adjuster = { ajuste: true, claveAjustador: '20051', asignado: 'EVA MORA RUIZ' };
      c.claim('glass', 'express', { ...adjuster, scene: { needsShop: true } });
    },
  },
  ...claims('5530000001', 'roadside', {
    'PENDIENDE ASIGNAR': 'a tow truck being looked for',
    PENDIENTE: 'the same, in the words PENDIENTE',
    'PENDIENDE CONFIRMAR': 'the same, in the words PENDIENDE CONFIRMAR',
    ASIGNADO: 'a tow truck on the way',
    'PENDIENTE ARRIBO': 'the same, in the words PENDIENTE ARRIBO',
    ARRIBO: 'a tow truck there',
    'PENDIENTE TERMINO': 'the same, in the words PENDIENTE TERMINO',
    CITA: 'a tow truck with an appointment',
    CERRADO: 'a tow truck that has done its work',
    'NO ATENCION': 'a tow truck that never came',
    CANCELADO: 'a tow truck that was cancelled',
    searching: 'roadside help of which the provider knows nothing, being looked for',
    'on the way': 'roadside help by an adjuster, on the way',
    arrived: 'roadside help by an adjuster, there',
  }),
  ...totalLossCustomers,
  ...providerCustomers,
  ...claims('5540000001', 'theft', {
    searching: 'a stolen car, the adjuster being looked for',
    'on the way': 'a stolen car, the adjuster on the way',
    'car not found': 'a stolen car that was not found',
    'car lost': 'a stolen car, now a total loss',
    'car found': 'a stolen car that was found',
    'car brought back': 'a stolen car being brought back',
  }),
  ...claims('5540000007', 'partial theft', {
    'on the way': 'stolen parts, the adjuster on the way',
  }),
  ...trackingCustomers,
  ...legalCustomers,
  ...repairCustomers(),
];

/** A row for each state of a claim, the phone numbers counting up. */
function claims(first: string, kind: Kind, rows: Partial<Record<State, string>>): Row[] {
  return Object.entries(rows).map(([state, who], n) => ({
    phone: String(+first + n),
    who,
    has(c) {
      c.policy();
      c.claim(kind, state as State);
    },
  }));
}
