import { Component } from '@angular/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import fileMagnifyingGlassDuotone from '@phosphor-icons/core/duotone/file-magnifying-glass-duotone.svg';
import { settings } from '../../core/settings';
import { Explain } from '../explanation/explanation';
import { ExplanationComponent } from '../explanation/explanation.component';

/** The file is being validated. No page places it: the dashboard has a notice of its own for that. */
@Component({
  selector: 'app-valuation-expedient',
  imports: [ExplanationComponent],
  styles: ':host { display: contents }',
  template: '<app-explanation [explain]="explain" />',
})
export class ValuationExpedientComponent {
  protected readonly explain: Explain = () => ({
    picture: { carProfileDuotone, fileMagnifyingGlassDuotone },
    title: 'VALUATION_EXPEDIENT.TITLE',
    lines: ['VALUATION_EXPEDIENT.MESSAGE'],
    actions: [{ text: 'VALUATION_EXPEDIENT.CALL_BUTTON', dials: settings.CLAIMS_LINE }],
  });
}
