import packageDuotone from '@phosphor-icons/core/duotone/package-duotone.svg';
import wrenchDuotone from '@phosphor-icons/core/duotone/wrench-duotone.svg';
import { deductible, demerit } from '../explanation/amounts';
import { Amount, Repair } from '../explanation/explanation';

// What the pages of this folder share. No screen leads to them, only links.

export const PARTS = { packageDuotone, wrenchDuotone };
export const PROOF_AT_THE_END = 'PAGO_REFACCIONES.AT_END_REPAIR_REQUEST_PAYMENT_PROOF';

const helpWhileOwed = (amount: Amount): Amount => ({
  ...amount,
  help: !amount.paid && amount.help,
});

export const deductibleRow = (r: Repair) => helpWhileOwed(deductible(r));

/** Keeps its label once it is paid. */
export const demeritRow = (r: Repair) =>
  helpWhileOwed({ ...demerit(r), label: 'PAGO_REFACCIONES.DEMERIT_AMOUNT' });
