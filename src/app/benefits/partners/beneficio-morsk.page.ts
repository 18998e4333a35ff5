import { Component } from '@angular/core';
import { settings } from '../../core/settings';
import { Partner, PartnerComponent } from './partner.component';

/** The shop for spare parts, with its coupon. */
@Component({
  selector: 'app-beneficio-morsk',
  imports: [PartnerComponent],
  template: '<app-partner [partner]="partner" />',
})
export default class BeneficioMorskPage {
  protected readonly partner: Partner = {
    texts: 'MORSK_PAGE',
    name: 'Morsk',
    site: settings.MORSK_URL,
    cards: [
      { text: 'MORSK_PAGE.ITEM_1' },
      { text: 'MORSK_PAGE.ITEM_2', picture: { file: 'Tarjeta-Morsk.svg', alt: 'Cupón Morsk 15%' } },
      { text: 'MORSK_PAGE.ITEM_3', hasQr: true },
    ],
  };
}
