import { Component } from '@angular/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import creditCardDuotone from '@phosphor-icons/core/duotone/credit-card-duotone.svg';
import shieldCheckDuotone from '@phosphor-icons/core/duotone/shield-check-duotone.svg';
import { deductible } from '../explanation/amounts';
import { callPlace } from '../explanation/contacts';
import { bold, Explain } from '../explanation/explanation';
import { ExplanationComponent } from '../explanation/explanation.component';
import { paymentActions } from '../payment/payable';

const repaired: Explain = (r) => {
  const card = {
    picture: { carProfileDuotone, creditCardDuotone },
    params: { txtPlaceType: r.isWorkshop ? 'ENTREGA.TO_WORKSHOP' : 'ENTREGA.TO_AGENCY' },
    actions: [...paymentActions(r), callPlace(r)],
  };
  if (r.deduciblePagado) {
    return {
      ...card,
      title: 'ENTREGA.VEHICLE_REPAIRED',
      lines: ['ENTREGA.CALL_TO_SCHEDULE_PAID', 'ENTREGA.PAYMENT_PROOF_REQUIRED'],
    };
  }
  if (!r.pagaDeducible) return card;
  return {
    ...card,
    title: 'ENTREGA.PAY_DEDUCTIBLE',
    lines: ['ENTREGA.CALL_TO_SCHEDULE'],
    payment: { lines: [bold('ENTREGA.PAYMENT_PROOF_REQUIRED')], amounts: [deductible(r)] },
  };
};

const delivered: Explain = (r) => ({
  picture: { shieldCheckDuotone, carProfileDuotone },
  title: r.nombrePersona ? 'ENTREGA.VEHICLE_DELIVERED' : 'DELIVER_GENERAL.DELIVERED',
  params: {
    name: r.nombrePersona,
    tallerAgencia: r.isWorkshop ? 'ENTREGA.AT_WORKSHOP' : 'ENTREGA.AT_AGENCY',
  },
  actions: [{ text: 'DELIVER_GENERAL.FINISH', opens: '/menu/tabs/tab1' }],
});

const CARDS: Partial<Record<string, Explain>> = { '8': repaired, '25': delivered };
const explain: Explain = (repair) => CARDS[repair.escenario]?.(repair);

/** A car that is ready, or was handed back. */
@Component({
  selector: 'app-entrega',
  imports: [ExplanationComponent],
  template: '<app-explanation header="ENTREGA.TITLE" [explain]="explain" />',
})
export default class EntregaPage {
  protected readonly explain = explain;
}
