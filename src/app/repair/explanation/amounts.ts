import type { RepairRecord } from '../repair-reports.service';
import { Amount } from './explanation';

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
  note: !paid && 'DELIVER_GENERAL.DEMERIT_BY_PHONE',
});

/** The amounts that are the customer's to pay, paid or not. */
export const amountsDue = (repair: RepairRecord) => [
  repair.pagaDeducible && deductible(repair),
  repair.pagaDemerito && demerit(repair),
];
