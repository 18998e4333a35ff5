import type { Receipt } from '../../core/backend/poliza.service';
import { differenceInCalendarDays, readDay, writeDate } from '../../core/common/dates';

/** The receipts of one endorsement. */
export interface ReceiptGroup {
  endoso: string;
  recibos: Receipt[];
}

/** Without its leading zeros. One that is no number stays as the server wrote it. */
const endorsementOf = ({ endoso }: Receipt) => endoso.replace(/^0+/, '') || '0';

/** By endorsement. One that has several receipts and a cancelled one among them was replaced, and is left out. */
export function receiptGroups(receipts: Receipt[]): ReceiptGroup[] {
  return [...new Set(receipts.map(endorsementOf))]
    .sort((one, other) => one.localeCompare(other, 'es', { numeric: true }))
    .map((endoso) => ({
      endoso,
      recibos: receipts.filter((receipt) => endorsementOf(receipt) === endoso),
    }))
    .filter(({ recibos }) => recibos.length === 1 || !recibos.some(is('CANCELADO')));
}

/** "20 Apr 2022" in every language. */
export const deadlineOf = ({ fechaVencimiento }: Receipt) =>
  writeDate(fechaVencimiento, 'dd MMM yyyy', 'en');

/** By how many receipts a year is paid with. */
const payTypes: Record<number, string> = {
  1: 'Anual',
  2: 'Semestral',
  4: 'Trimestral',
  6: 'Bimestral',
};
export const calculatePayType = ([first]: ReceiptGroup[]) =>
  payTypes[first?.recibos.length] ?? 'Mensual';

/** What the policy number of a special business begins with. */
const SPECIAL = /^(416|417|288|289|301|329|330|412|593|405|570|572)/;

/**
 * Whether a receipt can be paid in the app; the policy's numbers come filled with zeros. The first receipt of an
 * endorsement can be for two weeks after its deadline, the others until it, and only where the policy has one vehicle.
 */
export function payDecision(
  policy: { poliza: string; inciso: string },
  groups: ReceiptGroup[],
  { recibos }: ReceiptGroup,
  receipt: Receipt,
  now = new Date(),
): 'pay' | 'refuse' | 'special' {
  if (SPECIAL.test(policy.poliza)) return 'special';
  const earlier = recibos.slice(0, recibos.indexOf(receipt));
  if (groups.length === 1 && earlier.some(is('PENDIENTE', 'VENCIDO'))) return 'refuse';
  const late = daysAfterDue(receipt.fechaVencimiento, now);
  if (!earlier.length && late >= 1 && late <= 14) return 'pay';
  const tooLate = late > 0 && receipt.estado.includes('PENDIENTE');
  if (tooLate || receipt.estado.includes('VENCIDO')) return 'refuse';
  return policy.inciso === '0001' ? 'pay' : 'refuse';
}

function is(...states: string[]) {
  return ({ estado }: Receipt) => states.includes(estado);
}

/** NaN for a day that cannot be read. */
const daysAfterDue = (day: string, now: Date) => differenceInCalendarDays(now, readDay(day) ?? NaN);
