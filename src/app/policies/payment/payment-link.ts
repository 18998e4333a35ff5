import { cerosPoliza } from '../../core/common/commons-functions.service';
import { settings } from '../../core/settings';

export interface PaymentLinkRequest {
  wptoken: string;
  m: 'genWSPLink' | 'genlinkCaja' | 'genOpenWSPLink' | 'genOpenlink';
  /** Of a receipt: the policy. */
  poliza?: string;
  /** Of a claim's deductible: the claim, the amount, and always "0". */
  referencia?: string;
  monto?: string;
  deducible?: '0';
  tel?: string;
  email?: string;
  id_branch: '666';
  user: string;
}

/**
 * What the gateway is asked for. The host's address decides: one that names a claim asks for its deductible, any
 * other for a receipt of the policy. Undefined when something is missing, since the link would pay for something else.
 */
export function paymentLink(
  policy: string | undefined,
  { poliza, reporte, deducible, siniestro }: Partial<Record<string, string>>,
  to: { email: string } | { tel: string },
): PaymentLinkRequest | undefined {
  const byMail = 'email' in to;
  const wptoken = settings.WPTOKENPAGO;
  const rest = { ...to, id_branch: '666', user: settings.WPUSERPAGO } as const;

  if ([poliza, reporte, deducible].every((value) => value === undefined)) {
    const m = byMail ? 'genlinkCaja' : 'genWSPLink';
    return policy ? { wptoken, m, poliza: cerosPoliza(policy), ...rest } : undefined;
  }
  const m = byMail ? 'genOpenlink' : 'genOpenWSPLink';
  const year = reporte?.slice(2, 4);
  const monto = deducible?.replace(/[\s$,]/g, '');
  if (year?.length !== 2 || !siniestro || !monto) return undefined;
  return { wptoken, m, referencia: `04${year}${siniestro}`, monto, deducible: '0', ...rest };
}
