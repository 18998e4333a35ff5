import { Component } from '@angular/core';
import { callPlace } from '../explanation/contacts';
import { Explain } from '../explanation/explanation';
import { ExplanationComponent } from '../explanation/explanation.component';
import { paymentActions } from '../payment/payable';
import { deductibleRow, demeritRow, PARTS } from './parts';

const WAITING_FOR_PARTS = ['11', '13', '18', '19'];

const explain: Explain = (r) =>
  WAITING_FOR_PARTS.includes(r.escenario) &&
  (r.deduciblePagado || !r.demeritoPagado) && {
    picture: PARTS,
    title: 'PAGO_REFACCIONES.PARTS_ON_WAY',
    lines: [
      'PAGO_REFACCIONES.ALREADY_REQUESTED',
      r.fechaPromesaMasPeriodo && 'REPARACION_PAGO.CHECK_STATUS_LATER',
    ],
    params: { dateAndPeriod: r.fechaPromesaMasPeriodo },
    payment: {
      amounts: [deductibleRow(r), r.deduciblePagado === r.demeritoPagado && demeritRow(r)],
    },
    actions: [...paymentActions(r), callPlace(r)],
  };

/** The parts are on the way; the amounts go by what is paid alone. */
@Component({
  selector: 'app-reparacion-pago',
  imports: [ExplanationComponent],
  template: '<app-explanation header="PAGO_REFACCIONES.PAGE_TITLE" [explain]="explain" />',
})
export default class ReparacionPagoPage {
  protected readonly explain = explain;
}
