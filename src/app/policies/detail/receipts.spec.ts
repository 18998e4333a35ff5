/*
 * Checks how receipts are grouped by endorsement, how their count gives the payment frequency, and
 * when one may be paid. Each case builds receipts from short texts, sends them through
 * `receiptGroups` and hands the groups on to the function under test, so the later cases rely on
 * the grouping too. Deadlines are counted from a fixed moment, so the results don't depend on the
 * day of the run.
 */
import { addDays, writeDate } from '../../core/common/dates';
import { payDecision, calculatePayType, receiptGroups } from './receipts';

/**
 * Months count from zero, so this is 20 April, at six in the evening.
 */
const now = new Date(2026, 3, 20, 18);
/** "000000 PAGADO -90": endorsement, state and days until the deadline. */
const receipts = (...texts: string[]) =>
  texts.map((text) => {
    const [endoso, estado, days] = text.split(' ');
    // "0" is a non-empty text and so gives today's date; only a text without a third part gets an
    // empty deadline.
    const fechaVencimiento = days ? writeDate(addDays(now, +days)) : '';
    return { endoso, estado, fechaVencimiento, importe: '1.00' };
  });

it('groups receipts by endorsement, without those that were replaced', () => {
  const groups = receiptGroups(
    receipts('000002 CANCELADO', '000001 PAGADO', '000001 CANCELADO', '000000 PAGADO'),
  );
  // Endorsement 1 has a paid and a cancelled receipt, so it is dropped; 2 stays, because its
  // cancelled receipt is the only one.
  expect(groups.map(({ endoso, recibos }) => [endoso, recibos.length])).toEqual([
    ['0', 1],
    ['2', 1],
  ]);
});

it('orders endorsements by number, and keeps the receipts of one that is no number', () => {
  const groups = receiptGroups(receipts('A1 PENDIENTE', '000010 PAGADO', '9 PAGADO', '09 PAGADO'));
  // "9" and "09" both become "9". Numeric order puts 9 before 10, where plain text order would
  // not.
  expect(groups.map(({ endoso, recibos }) => [endoso, recibos.length])).toEqual([
    ['9', 2],
    ['10', 1],
    ['A1', 1],
  ]);
});

it.each([
  [1, 'Anual'],
  [2, 'Semestral'],
  [3, 'Mensual'],
  [4, 'Trimestral'],
  [6, 'Bimestral'],
  [12, 'Mensual'],
])('%i receipts are paid "%s"', (count, text) => {
  // One shared endorsement gives a single group of `count` receipts. 3 and 12 are not in the table
  // and fall back to "Mensual".
  const same = Array<string>(count).fill('000000 PAGADO');
  expect(calculatePayType(receiptGroups(receipts(...same)))).toBe(text);
});

describe('the decision on the last receipt', () => {
  it.each([
    ['due today', ['0 PENDIENTE 0'], {}, 'pay'],
    ['of another vehicle', ['0 PENDIENTE 0'], { inciso: '0002' }, 'refuse'],
    ['first, 14 days late, any vehicle', ['0 VENCIDO -14'], { inciso: '0002' }, 'pay'],
    ['first, 15 days late', ['0 VENCIDO -15'], {}, 'refuse'],
    ['not the first, a day late', ['0 PAGADO -90', '0 PENDIENTE -1'], {}, 'refuse'],
    ['overdue by its state only', ['0 PAGADO -90', '0 VENCIDO 5'], {}, 'refuse'],
    ['after an unpaid one', ['0 PENDIENTE 0', '0 PENDIENTE 90'], {}, 'refuse'],
    ['after an unpaid one, several groups', ['1 PAGADO', '0 VENCIDO', '0 PENDIENTE 9'], {}, 'pay'],
    ['of a special business', ['0 PENDIENTE 0'], { poliza: '5930000001' }, 'special'],
    ['of a short number that starts like one', ['0 PENDIENTE 0'], { poliza: '0059300001' }, 'pay'],
  ])('%s: %s', (_, texts, changes, decision) => {
    const groups = receiptGroups(receipts(...texts));
    const policy = { poliza: '1000000001', inciso: '0001', ...changes };
    // The receipt must be the very object from the group, because `payDecision` finds the earlier
    // ones with `indexOf`.
    expect(payDecision(policy, groups, groups[0], groups[0].recibos.at(-1)!, now)).toBe(decision);
  });
});
