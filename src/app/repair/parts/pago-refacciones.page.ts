import { Component } from '@angular/core';
import { callContact, callPlace, supervisorCard } from '../explanation/contacts';
import {
  dateRow,
  distinct,
  DIVIDER,
  Explain,
  Explanation,
  Repair,
} from '../explanation/explanation';
import { ExplanationComponent } from '../explanation/explanation.component';
import { payable, paymentActions } from '../payment/payable';
import { deductibleRow, demeritRow, PARTS, PROOF_AT_THE_END } from './parts';

type Card = (repair: Repair) => Partial<Explanation>;

const amounts = (r: Repair) => [
  deductibleRow(r),
  (r.pagaDemerito || r.demeritoPagado) && demeritRow(r),
];
const callLine = (r: Repair) => callContact(r, r.telefono || undefined);
const entryFrom = (r: Repair) =>
  r.fechaPromesaMasPeriodo && 'PAGO_REFACCIONES.FROM_DATE_COORDINATE_WITH_WORKSHOP';

/** By the scenario and by what the customer has to pay. */
const CARDS: Partial<
  Record<string, Partial<Record<'nothing' | 'deductible' | 'demerit' | 'both', Card>>>
> = {
  '17': {
    nothing: (r) => ({
      title: 'PAGO_REFACCIONES.VALUED_YOUR_VEHICLE',
      lines: ['PAGO_REFACCIONES.CALL_AGENCY_PARTS_STATUS'],
      actions: [callPlace(r)],
    }),
    both: (r) => ({
      title: 'PAGO_REFACCIONES.PAY_DEDUCTIBLE_DEMERIT',
      lines: ['PAGO_REFACCIONES.AFTER_CALL_AGENCY_PARTS_STATUS'],
      payment: { amounts: amounts(r) },
      actions: [...paymentActions(r), callPlace(r)],
    }),
    deductible: (r) => ({
      title: !r.deduciblePagado && 'PAGO_REFACCIONES.PAY_DEDUCTIBLE',
      lines: [
        r.deduciblePagado
          ? 'PAGO_REFACCIONES.CALL_AGENCY_REPAIR_STATUS'
          : 'PAGO_REFACCIONES.AFTER_CALL_AGENCY_PARTS_STATUS',
      ],
      payment: { amounts: amounts(r) },
      actions: [...paymentActions(r), callPlace(r)],
    }),
  },
  '12': {
    both: (r) => ({
      ...(r.isWorkshop && { title: 'PAGO_REFACCIONES.PARTS_ON_WAY', lines: [entryFrom(r)] }),
      ...(r.isAgency && {
        title: 'PAGO_REFACCIONES.PAY_DEDUCTIBLE_DEMERIT',
        lines: ['PAGO_REFACCIONES.AFTER_CALL_AGENCY_COORDINATE_PARTS_STATUS'],
      }),
      payment: { lines: [r.isWorkshop && PROOF_AT_THE_END], amounts: amounts(r) },
      actions: distinct([...paymentActions(r), callLine(r)]),
    }),
    deductible: (r) => ({
      title: 'PAGO_REFACCIONES.DAMAGE_VALUATION_COMPLETED',
      ...(r.isWorkshop && {
        lines: [
          'PAGO_REFACCIONES.PARTS_ARE_ON_WAY',
          dateRow('PAGO_REFACCIONES.FROM_DATE_LABEL', r.fechaPromesaMasPeriodo),
          'PAGO_REFACCIONES.VERIFY_WITH_WORKSHOP_ENTRY_DATE',
          DIVIDER,
          'PAGO_REFACCIONES.PARTS_DELIVERY_TIME_VARIES',
        ],
      }),
      payment: {
        lines: [
          r.pagaDemerito
            ? 'PAGO_REFACCIONES.FOR_VEHICLE_DELIVERY_NEED_PAYMENT_PROOF'
            : PROOF_AT_THE_END,
        ],
        amounts: amounts(r),
      },
      actions: paymentActions(r),
    }),
    nothing: (r) => ({
      ...(r.isWorkshop && {
        title: 'PAGO_REFACCIONES.PARTS_ON_WAY',
        lines: ['PAGO_REFACCIONES.ALREADY_REQUESTED', entryFrom(r)],
      }),
      ...(r.isAgency && { lines: ['PAGO_REFACCIONES.CALL_AGENCY_COORDINATE_PARTS_ENTRY_DATE'] }),
      payment: (r.deduciblePagado || !r.demeritoPagado) && {
        amounts: [deductibleRow(r), r.demeritoPagado && demeritRow(r)],
      },
      actions: [callLine(r)],
    }),
  },
};

function due(r: Repair) {
  const { deductible, demerit } = payable(r);
  if (r.pagaDeducible) return deductible && demerit ? 'both' : 'deductible';
  return demerit ? 'demerit' : 'nothing';
}

const explain: Explain = (r) => ({
  picture: PARTS,
  payment: { amounts: [payable(r).demerit && demeritRow(r)] },
  actions: paymentActions(r),
  ...CARDS[r.escenario]?.[due(r)]?.(r),
  params: { dateAndPeriod: r.fechaPromesaMasPeriodo },
  contacts: [
    r.nombre && {
      title: 'PAGO_REFACCIONES.WORKSHOP_DATA',
      name: r.nombre,
      rows: [
        ['map-pin', r.proveedor],
        ['envelope-simple', r.correoSupervisor],
      ],
      phone: r.telefono,
    },
    supervisorCard(r),
  ],
});

/** What is to be paid while the car waits for parts. */
@Component({
  selector: 'app-pago-refacciones',
  imports: [ExplanationComponent],
  template: '<app-explanation header="PAGO_REFACCIONES.PAGE_TITLE" [explain]="explain" />',
})
export default class PagoRefaccionesPage {
  protected readonly explain = explain;
}
