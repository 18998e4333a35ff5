/*
 * Posts an order as JSON and parses the reply before checking its status, because a failed one
 * carries its error text there.
 */
import type { Order, Result } from './control.ts';

/** Sends an order to a running sandbox. */
export async function sandbox(order: Order, address = 'http://localhost:4300'): Promise<Result> {
  const reply = await fetch(`${address}/sandbox/control`, {
    method: 'POST',
    body: JSON.stringify(order),
  });
  const result = await reply.json();
  if (!reply.ok) throw new Error(result.error);
  return result;
}
