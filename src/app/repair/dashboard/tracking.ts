import type { TextKey } from '../../core/common/language';
import { contactsOf } from '../explanation/contacts';
import { present, Repair } from '../explanation/explanation';
import { scenarioOf, serverScenario, STAGES } from '../scenarios';

/** A repair as a parcel's tracking: what is done, what happens now, what the customer has to do. */
export function trackingOf(repair: Repair) {
  const { stages, message, caption, todo, opens, detail } = scenarioOf(repair);
  if (!stages.length) return undefined;

  const done = STAGES.indexOf(stages[0]);
  const canPay = present(detail?.(repair).actions).some(
    (action) => 'opens' in action && action.opens === '/deductible-pay',
  );
  const todos = present([
    canPay && repair.pagaDeducible && 'PAGO_REFACCIONES.PAY_DEDUCTIBLE',
    todo,
  ]);
  return {
    message,
    caption: caption === message ? undefined : caption,
    steps: STAGES.map((stage, index) => ({
      name: `REPAIR_STEPS.${stage}` satisfies TextKey,
      isDone: index < done,
      isCurrent: stages.includes(stage),
    })),
    todos: todos.length ? todos : ['REPAIR_STEPS.NOTHING_TO_DO'],
    next: {
      text: 'COMMON.CONTINUE',
      opens,
      query: opens === '/admision' ? { numReport: repair.reporte } : undefined,
    },
    contacts: contactsOf(repair, serverScenario(repair)),
  };
}
