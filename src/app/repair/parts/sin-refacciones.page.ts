import { Component } from '@angular/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import paintRollerDuotone from '@phosphor-icons/core/duotone/paint-roller-duotone.svg';
import { callPlace } from '../explanation/contacts';
import { Explain } from '../explanation/explanation';
import { ExplanationComponent } from '../explanation/explanation.component';
import { payable, paymentActions } from '../payment/payable';
import { deductibleRow, PROOF_AT_THE_END } from './parts';

const picture = { carProfileDuotone, paintRollerDuotone };
const PAY = 'PAGO_REFACCIONES.PAY_DEDUCTIBLE';
const CALL = 'SIN_REFACCIONES.CALL_TALLER';
const says = (title: string, line: string) => ({ title, lines: [line] });

const inRepair: Explain = (r) => ({
  picture,
  ...(r.isWorkshop &&
    says('SIN_REFACCIONES.REPAIRING_VEHICLE', 'SIN_REFACCIONES.CALL_WORKSHOP_ESTIMATED_DATE')),
  ...(r.isAgency &&
    (payable(r).deductible
      ? says(PAY, 'PAGO_REFACCIONES.CALL_AGENCY_REPAIR_STATUS')
      : says(CALL, 'SIN_REFACCIONES.CALL_AGENCY_STATUS'))),
  payment: {
    lines: [(r.pagaDeducible || r.deduciblePagado) && PROOF_AT_THE_END],
    amounts: [deductibleRow(r)],
  },
  actions: [...paymentActions(r), callPlace(r)],
});

const readyForEntry: Explain = (r) => {
  const owes = payable(r).deductible;
  const amount = r.pagaDeducible
    ? {
        ...deductibleRow(r),
        label: 'PAGO_REFACCIONES.DEDUCTIBLE_AMOUNT',
        note: r.deduciblePagado && 'PAGO_REFACCIONES.DEDUCTIBLE_PAID',
      }
    : !(r.isAgency && r.deduciblePagado) && { ...deductibleRow(r), label: '', paid: r.isAgency };
  return {
    picture,
    ...(owes && r.isAgency
      ? says(PAY, 'SIN_REFACCIONES.CALL_AGENCY_COORDINATE')
      : says(CALL, 'SIN_REFACCIONES.COORDINATE_ENTRY_DATE')),
    payment: { lines: [owes && r.isWorkshop && PROOF_AT_THE_END], amounts: [amount] },
    actions: [...paymentActions(r), callPlace(r)],
  };
};

const CARDS: Partial<Record<string, Explain>> = { '14': inRepair, '15': readyForEntry };
const explain: Explain = (repair) => CARDS[repair.escenario]?.(repair);

/** A repair that needs no parts. */
@Component({
  selector: 'app-sin-refacciones',
  imports: [ExplanationComponent],
  template: '<app-explanation header="PAGO_REFACCIONES.PAGE_TITLE" [explain]="explain" />',
})
export default class SinRefaccionesPage {
  protected readonly explain = explain;
}
