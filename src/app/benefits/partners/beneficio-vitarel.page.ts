import { Component } from '@angular/core';
import { settings } from '../../core/settings';
import { Partner, PartnerComponent } from './partner.component';

/** The health benefit, which a call activates. */
@Component({
  selector: 'app-beneficio-vitarel',
  imports: [PartnerComponent],
  template: '<app-partner [partner]="partner" />',
})
export default class BeneficioVitarelPage {
  protected readonly partner: Partner = {
    texts: 'VITAREL_PAGE',
    name: 'Vitarel',
    site: settings.VITAREL_URL,
    cards: [
      { text: 'VITAREL_PAGE.ITEM_1' },
      { text: 'VITAREL_PAGE.ITEM_2' },
      { text: 'VITAREL_PAGE.ITEM_3_TITLE', phone: settings.HEALTH_LINE },
    ],
  };
}
