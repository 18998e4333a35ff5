import { Component, inject } from '@angular/core';
import { Navigation } from '../../core/common/navigation';
import { task } from '../../core/ui/task';
import { KybAccount } from '../kyb-account';
import { KybService } from '../kyb.service';
import { Partner, PartnerComponent } from './partner.component';

/** The discount membership. Its site has an address for each user of the benefits platform. */
@Component({
  selector: 'app-beneficio-pmw',
  imports: [PartnerComponent],
  template: '<app-partner [partner]="partner" />',
})
export default class BeneficioPmwPage {
  private readonly account = inject(KybAccount);
  private readonly nav = inject(Navigation);
  private readonly platform = inject(KybService);

  private readonly accessPmw = task(
    async () => {
      const email = await this.account.email();
      return email && this.platform.getPmwUrl(email);
    },
    (address) =>
      address
        ? this.account.openOverList(address)
        : this.nav.open('/kyb-registro', { origin: 'pmw' }),
    { failed: this.account.tellRefusal },
  );

  protected readonly partner: Partner = {
    texts: 'PMW_PAGE',
    name: 'PMW',
    site: this.accessPmw,
    cards: [
      { text: 'PMW_PAGE.ITEM_1' },
      { text: 'PMW_PAGE.ITEM_2', picture: { file: 'Tarjeta-PMW.svg', alt: 'Tarjeta PMW' } },
      { text: 'PMW_PAGE.ITEM_3' },
    ],
    closesBack: true,
  };
}
