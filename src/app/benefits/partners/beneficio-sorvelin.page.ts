import { Component } from '@angular/core';
import { settings } from '../../core/settings';
import { Partner, PartnerComponent } from './partner.component';

/** Renting, selling and buying a car. */
@Component({
  selector: 'app-beneficio-sorvelin',
  imports: [PartnerComponent],
  template: '<app-partner [partner]="partner" />',
})
export default class BeneficioSorvelinPage {
  protected readonly partner: Partner = {
    texts: 'SORVELIN_PAGE',
    name: 'Sorvelin',
    site: settings.SORVELIN_URL,
    cards: [
      { text: 'SORVELIN_PAGE.ITEM_1' },
      { text: 'SORVELIN_PAGE.ITEM_2' },
      { text: 'SORVELIN_PAGE.ITEM_3', hasQr: true },
    ],
  };
}
