import type { TextKey } from '../../core/common/language';
import { contactsOf } from '../explanation/contacts';
import { distinct, present, Repair } from '../explanation/explanation';
import { callToPay, payable } from '../payment/payable';
import { scenarioOf, serverScenario, STAGES } from '../scenarios';

/** A repair as a parcel's tracking: what is done, what happens now, what the customer has to do. */
export function trackingOf(repair: Repair) {
  const { stages, message, caption, todo, opens } = scenarioOf(repair);
  if (!stages.length) return undefined;

  const done = STAGES.indexOf(stages[0]);
  const { deductible, demerit } = payable(repair);
  const todos = present([
    deductible && 'PAGO_REFACCIONES.PAY_DEDUCTIBLE',
    demerit && 'REPAIR_STEPS.CALL_TO_PAY',
    todo,
  ]);
  const next = {
    text: 'COMMON.CONTINUE',
    opens,
    query: opens === '/admision' ? { numReport: repair.reporte } : undefined,
  };
  const { cards, call } = contactsOf(repair, serverScenario(repair));
  return {
    message,
    caption: caption === message ? undefined : caption,
    steps: STAGES.map((stage, index) => ({
      name: `REPAIR_STEPS.${stage}` satisfies TextKey,
      isDone: index < done,
      isCurrent: stages.includes(stage),
    })),
    todos: todos.length ? todos : ['REPAIR_STEPS.NOTHING_TO_DO'],
    next,
    contacts: cards,
    actions: distinct([next, demerit && callToPay, call]),
  };
}
