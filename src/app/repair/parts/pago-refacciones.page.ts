import { Component } from '@angular/core';
import { goToPay } from '../explanation/amounts';
import { callContact, callPlace, supervisorCard } from '../explanation/contacts';
import { dateRow, DIVIDER, Explain, Explanation, Repair } from '../explanation/explanation';
import { ExplanationComponent } from '../explanation/explanation.component';
import { CALL_CLAIMS_LINE, deductibleRow, demeritRow, PARTS, PROOF_AT_THE_END } from './parts';

type Card = (repair: Repair) => Partial<Explanation>;

const bothOwed = (r: Repair) => [deductibleRow(r, false), demeritRow(r, false)];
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
      payment: { amounts: bothOwed(r) },
      actions: [CALL_CLAIMS_LINE, callPlace(r)],
    }),
    deductible: (r) => ({
      title: !r.deduciblePagado && 'PAGO_REFACCIONES.PAY_DEDUCTIBLE',
      lines: [
        r.deduciblePagado
          ? 'PAGO_REFACCIONES.CALL_AGENCY_REPAIR_STATUS'
          : 'PAGO_REFACCIONES.AFTER_CALL_AGENCY_PARTS_STATUS',
      ],
      payment: { amounts: [deductibleRow(r), r.demeritoPagado && demeritRow(r)] },
      actions: [!r.deduciblePagado && goToPay(r), callPlace(r)],
    }),
  },
  '12': {
    both: (r) => ({
      ...(r.isWorkshop && { title: 'PAGO_REFACCIONES.PARTS_ON_WAY', lines: [entryFrom(r)] }),
      ...(r.isAgency && {
        title: 'PAGO_REFACCIONES.PAY_DEDUCTIBLE_DEMERIT',
        lines: ['PAGO_REFACCIONES.AFTER_CALL_AGENCY_COORDINATE_PARTS_STATUS'],
      }),
      payment: { lines: [r.isWorkshop && PROOF_AT_THE_END], amounts: bothOwed(r) },
      actions: [CALL_CLAIMS_LINE, callLine(r)],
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
        lines: ['PAGO_REFACCIONES.FOR_VEHICLE_DELIVERY_NEED_PAYMENT_PROOF'],
        amounts: bothOwed(r),
      },
      actions: [!r.deduciblePagado && goToPay(r)],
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

function due({ pagaDeducible, pagaDemerito }: Repair) {
  if (pagaDeducible) return pagaDemerito ? 'both' : 'deductible';
  return pagaDemerito ? 'demerit' : 'nothing';
}

const explain: Explain = (r) => ({
  picture: PARTS,
  ...CARDS[r.escenario]?.[due(r)]?.(r),
  params: { dateAndPeriod: r.fechaPromesaMasPeriodo },
  contacts: [
    r.nombre && {
      title: 'PAGO_REFACCIONES.WORKSHOP_DATA',
      name: r.nombre,
      rows: [
        ['map-pin', r.proveedor],
        ['envelope-simple', r.correoSupervisor],
        ['phone', r.telefono],
      ],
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
