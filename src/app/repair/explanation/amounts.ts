import type { RepairRecord } from '../repair-reports.service';
import { Action, Amount } from './explanation';

const DEDUCTIBLE_HELP = {
  heading: 'DELIVER_GENERAL.WHAT_IS_DEDUCTIBLE',
  message: 'DELIVER_GENERAL.DEDUCTIBLE_HELP',
};
const DEMERIT_HELP = {
  heading: 'DELIVER_GENERAL.WHAT_IS_DEMERIT',
  message: 'DELIVER_GENERAL.DEMERIT_HELP',
};

export const deductible = (repair: RepairRecord, paid = repair.deduciblePagado): Amount => ({
  label: paid ? 'DELIVER_GENERAL.DEDUCTIBLE_PAID' : 'DELIVER_GENERAL.DEDUCTIBLE_AMOUNT',
  value: repair.montoDeducible,
  paid,
  help: DEDUCTIBLE_HELP,
});

export const demerit = ({ montoDemerito, demeritoPagado: paid }: RepairRecord): Amount => ({
  label: paid ? 'DELIVER_GENERAL.DEMERIT_PAID' : 'DELIVER_GENERAL.DEMERIT_AMOUNT',
  value: montoDemerito,
  paid,
  help: DEMERIT_HELP,
});

/** The amounts that are the customer's to pay, paid or not. */
export const amountsDue = (repair: RepairRecord) => [
  repair.pagaDeducible && deductible(repair),
  repair.pagaDemerito && demerit(repair),
];

export const paymentQuery = ({ poliza, reporte, montoDeducible, siniestro }: RepairRecord) => ({
  poliza: poliza || undefined,
  reporte,
  deducible: montoDeducible || undefined,
  siniestro: siniestro || undefined,
});

export const goToPay = (repair: RepairRecord): Action => ({
  text: 'DELIVER_GENERAL.GO_TO_PAY',
  opens: '/deductible-pay',
  query: paymentQuery(repair),
});
