import { Component } from '@angular/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import handCoinsDuotone from '@phosphor-icons/core/duotone/hand-coins-duotone.svg';
import scalesDuotone from '@phosphor-icons/core/duotone/scales-duotone.svg';
import { settings } from '../../core/settings';
import { deductible } from '../explanation/amounts';
import { supervisorCard } from '../explanation/contacts';
import { Action, bold, Explain, Repair } from '../explanation/explanation';
import { ExplanationComponent } from '../explanation/explanation.component';

const CALL: Action = { text: 'PAGO_DANOS.CALL_BTN', dials: settings.CLAIMS_LINE };
const requirements = (text: string): Action => ({ text, opens: '/menu/tabs/tab2' });

const AUTHORIZED = {
  picture: { carProfileDuotone, handCoinsDuotone },
  overline: ['PAGO_DANOS.VALUATION_RESULT', '·', 'PAGO_DANOS.DAMAGE_PAYMENT'],
  title: 'PAGO_DANOS.AUTHORIZED_DAMAGE_PAYMENT',
  lines: [
    [
      'PAGO_DANOS.TO_KNOW_AMOUNT',
      ...bold('PAGO_DANOS.CALL_YOUR_SUPERVISOR'),
      'PAGO_DANOS.BREVANTA_SERVICE',
    ],
  ],
  actions: [CALL, requirements('PAGO_DANOS.SEE_PROCEDURE_REQUIREMENTS')],
};
const BELOW_DEDUCTIBLE = {
  picture: { carProfileDuotone, scalesDuotone },
  title: 'REPAIR_ENTRY.DAMAGE_LESS_DEDUCTIBLE',
};

const discounted = (r: Repair) => ({
  ...deductible(r, false),
  note: 'PAGO_DANOS.WILL_BE_DISCOUNTED',
});

const OUTCOMES: Partial<Record<string, Explain>> = {
  '20': (r) => ({
    ...AUTHORIZED,
    contacts: [supervisorCard(r)],
    actions: [!r.telefonoSupervisor && CALL, requirements('PAGO_DANOS.VIEW_REQUIREMENTS')],
  }),
  '21': (r) => ({ ...AUTHORIZED, payment: { amounts: [discounted(r)] } }),
  '22': (r) => ({
    ...AUTHORIZED,
    lines: [bold('PAGO_DANOS.CALL_ASSESSMENT_CENTER')],
    payment: {
      amounts: [
        { label: 'PAGO_DANOS.DAMAGE_PAYMENT_AMOUNT', value: r.montoDanios },
        r.pagaDeducible && discounted(r),
      ],
    },
  }),
  '23': () => ({
    ...BELOW_DEDUCTIBLE,
    lines: [
      'PAGO_DANOS.REPAIR_LESS_THAN_DEDUCTIBLE',
      'PAGO_DANOS.REPAIR_AT_WORKSHOP',
      'PAGO_DANOS.CALL_ATTENTION_CENTER',
    ],
    actions: [CALL],
  }),
  '24': () => ({
    ...BELOW_DEDUCTIBLE,
    lines: ['PAGO_DANOS.DAMAGE_LESS_THAN_DEDUCTIBLE', 'PAGO_DANOS.REPAIR_AT_WORKSHOP'],
  }),
};

const explain: Explain = (repair) => OUTCOMES[repair.escenario]?.(repair);

/** A valuation that ends without a repair: the damage is paid out, or lies below the deductible. */
@Component({
  selector: 'app-pago-danos',
  imports: [ExplanationComponent],
  template: '<app-explanation header="PAGO_DANOS.PAGE_TITLE" [explain]="explain" />',
})
export default class PagoDanosPage {
  protected readonly explain = explain;
}
