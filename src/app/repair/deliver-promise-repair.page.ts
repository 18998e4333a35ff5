import { Component } from '@angular/core';
import { contactsOf } from './explanation/contacts';
import { Explain } from './explanation/explanation';
import { ExplanationComponent } from './explanation/explanation.component';
import { serverScenario } from './scenarios';

const explain: Explain = (repair) => {
  const scenario = serverScenario(repair);
  const detail = scenario.detail?.(repair);
  if (!detail || scenario.detailOnly || !scenario.stages.length) return detail;
  const { cards, call } = contactsOf(repair, scenario);
  // Two buttons must not read the same.
  const isNew = !detail.actions?.some((action) => action && action.text === call?.text);
  return { ...detail, contacts: cards, actions: [...(detail.actions ?? []), isNew && call] };
};

/** Explains the dashboard's current stage: its dates, its amounts and whom to ask. */
@Component({
  selector: 'app-deliver-promise-repair',
  imports: [ExplanationComponent],
  template: '<app-explanation header="DELIVER_PROMISE.TITLE" [explain]="explain" />',
})
export default class DeliverPromiseRepairPage {
  protected readonly explain = explain;
}
