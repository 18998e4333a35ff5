import { Component } from '@angular/core';
import { callPlace } from '../explanation/contacts';
import { Explain } from '../explanation/explanation';
import { ExplanationComponent } from '../explanation/explanation.component';
import { paymentActions } from '../payment/payable';
import { deductibleRow, demeritRow, PARTS, PROOF_AT_THE_END } from './parts';

const explain: Explain = (r) =>
  r.escenario === '16' && {
    picture: PARTS,
    ...(r.isWorkshop && {
      title: 'ATRASO_REFACCIONES.PARTS_DELAY',
      lines: ['ATRASO_REFACCIONES.STILL_WAITING', 'ATRASO_REFACCIONES.EXECUTIVE_REVIEW'],
    }),
    payment: {
      lines: [r.pagaDeducible && !r.pagaDemerito && PROOF_AT_THE_END],
      amounts: [deductibleRow(r), (r.pagaDemerito || r.demeritoPagado) && demeritRow(r)],
    },
    actions: [...paymentActions(r), callPlace(r)],
  };

/** The parts are late. */
@Component({
  selector: 'app-atraso-refacciones',
  imports: [ExplanationComponent],
  template: '<app-explanation header="PAGO_REFACCIONES.PAGE_TITLE" [explain]="explain" />',
})
export default class AtrasoRefaccionesPage {
  protected readonly explain = explain;
}
