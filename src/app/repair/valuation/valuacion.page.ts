import { Component } from '@angular/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import magnifyingGlassDuotone from '@phosphor-icons/core/duotone/magnifying-glass-duotone.svg';
import { settings } from '../../core/settings';
import { callBrevanta, supervisorCard } from '../explanation/contacts';
import { bold, Explain, Explanation, Repair, Words } from '../explanation/explanation';
import { ExplanationComponent } from '../explanation/explanation.component';

type Texts = (repair: Repair) => Partial<Explanation>;

const evaluating = (dateAndPeriod: string, ...lines: Words[]): Partial<Explanation> => ({
  title: 'VALUACION.EVALUATING_DAMAGES',
  lines: [...lines, dateAndPeriod && 'VALUACION.FROM_DATE_CONSULT_STATUS'],
  params: { dateAndPeriod },
});
const lookAgain = (r: Repair) => r.fechaPromesaMasPeriodo || r.businessDayAfter(r.entryDate);

const late: Texts = () => ({
  title: 'VALUACION.VALUATION_DELAY',
  lines: ['VALUACION.STILL_REVIEWING', 'VALUACION.EXECUTIVE_CALL_48H'],
});

const TEXTS: Partial<Record<string, Texts>> = {
  '1': (r) => evaluating(lookAgain(r), 'VALUACION.DETERMINE_PARTS_DEDUCTIBLE'),
  '4': (r) => evaluating(r.fechaPromesaMasPeriodo, 'VALUACION.DETERMINE_PARTS_DEDUCTIBLE'),
  '27': (r) => evaluating(lookAgain(r)),
  '3': late,
  '6': late,
  '7': late,
  '26': late,
  '33': () => ({
    title: 'VALUACION.VALUING_DAMAGES',
    lines: [bold('VALUACION.IMPORTANT'), 'VALUACION.METICULOUS_PROCESS'],
  }),
  '29': (r) => ({
    title: 'VALUACION.VALUATION_CONCLUDED',
    lines: ['VALUACION.KNOW_STATUS_CALL_SUPERVISOR'],
    contacts: [supervisorCard(r)],
  }),
};

const explain: Explain = (repair) => ({
  picture: { carProfileDuotone, magnifyingGlassDuotone },
  actions: [callBrevanta(settings.REPAIR_LINE)],
  ...TEXTS[repair.escenario]?.(repair),
});

/** Where the valuation of the damage stands. */
@Component({
  selector: 'app-valuacion',
  imports: [ExplanationComponent],
  template: '<app-explanation header="VALUACION.PAGE_TITLE" [explain]="explain" />',
})
export default class ValuacionPage {
  protected readonly explain = explain;
}
