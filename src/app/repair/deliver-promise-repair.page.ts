import { Component } from '@angular/core';
import { contactsOf } from './explanation/contacts';
import { distinct, Explain } from './explanation/explanation';
import { ExplanationComponent } from './explanation/explanation.component';
import { paymentActions } from './payment/payable';
import { serverScenario } from './scenarios';

const explain: Explain = (repair) => {
  const scenario = serverScenario(repair);
  const detail = scenario.detail?.(repair);
  if (!detail) return undefined;
  const noContacts = scenario.detailOnly || !scenario.stages.length;
  const { cards, call } = contactsOf(repair, noContacts ? { noContacts } : scenario);
  return {
    ...detail,
    contacts: cards,
    actions: distinct([...paymentActions(repair), ...(detail.actions ?? []), call]),
  };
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
