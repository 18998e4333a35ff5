import { settings } from '../../core/settings';
import { callBrevanta } from '../explanation/contacts';
import { Action, Optional, Repair } from '../explanation/explanation';
import type { RepairRecord } from '../repair-reports.service';
import { scenarioOf } from '../scenarios';

/**
 * What the customer can pay now: he owes it, has not paid it yet, and the scenario's page shows its amount. A link pays
 * the deductible; the demerit takes a call.
 */
export function payable(repair: Repair) {
  const { pagaDeducible, deduciblePagado, montoDeducible, pagaDemerito, demeritoPagado } = repair;
  const showsAmounts = !!scenarioOf(repair).detail?.(repair).payment;
  return {
    deductible: showsAmounts && pagaDeducible && !deduciblePagado && !!montoDeducible,
    demerit: showsAmounts && pagaDemerito && !demeritoPagado,
  };
}

export const paymentQuery = ({ poliza, reporte, montoDeducible, siniestro }: RepairRecord) => ({
  poliza: poliza || undefined,
  reporte,
  deducible: montoDeducible || undefined,
  siniestro: siniestro || undefined,
});

export const callToPay = callBrevanta(settings.CLAIMS_LINE);

/** The buttons for what can be paid now. */
export function paymentActions(repair: Repair): Optional<Action>[] {
  const { deductible, demerit } = payable(repair);
  return [
    deductible && {
      text: 'DELIVER_GENERAL.GO_TO_PAY',
      opens: '/deductible-pay',
      query: paymentQuery(repair),
    },
    demerit && callToPay,
  ];
}
