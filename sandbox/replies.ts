import * as v from 'valibot';
import type { Claim } from './claims.ts';
import type { Customer } from './customers.ts';

/** What an operation gets. */
export interface Ask {
  /** All texts and numbers of the request by name: from the path, the query and the body. */
  ids: Record<string, string>;
  body: any;
  customer: Customer;
  /** The customer's claim that the request names. */
  claim?: Claim;
  /** Where the sandbox is, for addresses in a reply. */
  origin: string;
}
/** The operations of a back end by method and path, as in `GET polizas/telefono/:telefono`. */
export type Operations = Record<string, (ask: Ask) => unknown>;

/** An answer as it is sent; an operation gives one when it is not the usual JSON. */
export class Answer {
  status: number;
  type: string;
  body: string | Buffer;
  constructor(body: string | Buffer, type = 'text/plain; charset=utf-8', status = 200) {
    [this.status, this.type, this.body] = [status, type, body];
  }
}

export const json = (value: unknown, status = 200) =>
  new Answer(JSON.stringify(value), 'application/json; charset=utf-8', status);

export const done = (respuesta: unknown = null) => ({ codigo: '1', mensaje: 'OK', respuesta });
export const refused = (mensaje: string, codigo = '2') => ({ codigo, mensaje, respuesta: null });

/** The fields of a record that a reply carries: `pick(policy, 'poliza inciso alias')`. */
export const pick = (from: object, names: string) =>
  Object.fromEntries(Object.entries(from).filter(([name]) => names.split(' ').includes(name)));

export const filled = v.pipe(v.string(), v.nonEmpty());
export const degrees = v.pipe(v.string(), v.decimal());
/** Fields of a body that may be any text: `texts('marca modelo')`. */
export const texts = (names: string) => v.entriesFromList(names.split(' '), v.string());

/** An operation that refuses a body which lacks a field or has a wrong type, as the insurer does. */
export const checked =
  <Body>(
    shape: v.GenericSchema<unknown, Body>,
    run: (ask: Omit<Ask, 'body'> & { body: Body }) => unknown,
  ) =>
  (ask: Ask) => {
    const { success, output, issues } = v.safeParse(shape, ask.body);
    if (success) return run({ ...ask, body: output });
    const fields = issues.map((issue) => v.getDotPath(issue)).join(', ');
    console.error(`Sandbox: refused a request because of ${fields}`);
    return refused(`Dato no válido: ${fields}`);
  };
