/*
 * Lists the linked policies, opens one of them, and offers a renewal when one is pending. The rows
 * come from `LinkedPolicies`, while `policyList` loads them and handles the pull to refresh. A
 * moment after the page shows, a second load runs in the background and looks for a renewal to ask
 * about. Both the add button and a yes to that question lead to the same wizard, which gets the
 * renewal, or null, through the shared state.
 */
import { Component, inject, input, signal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import magnifyingGlassBold from '@phosphor-icons/core/bold/magnifying-glass-bold.svg';
import plusBold from '@phosphor-icons/core/bold/plus-bold.svg';
import { analytics } from '../../core/analytics/analytics';
import type { Policy, PolicyRenewalRecord } from '../../core/backend/poliza.service';
import { AlertsService } from '../../core/common/alerts.service';
import { Language } from '../../core/common/language';
import { Navigation } from '../../core/common/navigation';
import { FilterPoliciesPipe } from '../../core/common/pipes';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { onBackButton } from '../../core/ui/back-button';
import { GraduallyPipe } from '../../core/ui/gradually.pipe';
import { useIcons } from '../../core/ui/icons';
import { LoadComponent } from '../../core/ui/load.component';
import { TabHeaderComponent } from '../../core/ui/tab-header.component';
import { after } from '../../core/ui/timers';
import { PolicyCardComponent } from '../card/policy-card.component';
import { LinkedPolicies } from '../records/linked-policies.service';
import { PolicyRecords } from '../records/policy-records.service';
import { NoPoliciesComponent } from './no-policies.component';
import { policyList } from './policy-list';
import { policyEventFields } from '../policy-event';

useIcons({
  magnifyingGlassBold,
  plusBold,
});

/** The back end shows a policy that was just linked or removed only after a while. */
const SETTLE_MS = 2_500;

/** The policies linked to the user's phone. */
@Component({
  selector: 'app-tab3',
  imports: [
    FilterPoliciesPipe,
    GraduallyPipe,
    FormField,
    IonButton,
    IonContent,
    IonIcon,
    IonInput,
    IonRefresher,
    IonRefresherContent,
    LoadComponent,
    NoPoliciesComponent,
    PolicyCardComponent,
    TabHeaderComponent,
    TranslatePipe,
  ],
  templateUrl: './tab3.page.html',
})
export class Tab3Page {
  private readonly alerts = inject(AlertsService);
  private readonly nav = inject(Navigation);
  protected readonly policies = inject(LinkedPolicies);
  private readonly records = inject(PolicyRecords);
  private readonly state = inject(DataBeahaviorService);
  private readonly language = inject(Language);
  private readonly eventFields = policyEventFields();
  private readonly track = analytics({ screenName: 'mis_polizas', eventCategory: 'polizas' });

  /** Where the user came from: "0" (the tab bar) for the receipts of a policy, else for its data. */
  readonly flag = input<string>();

  protected readonly search = form(signal(''));
  /**
   * The same wait serves a pull and the background load below.
   */
  protected readonly list = policyList(SETTLE_MS);

  constructor() {
    this.track.view();
    // Nobody waits for this load, so a failure is only logged. `left` goes on to the question, so
    // that it can be ended from outside.
    after(SETTLE_MS, (left) => this.doRefresh(left).catch(console.warn));
    onBackButton(() => this.nav.home());
  }

  protected registryPolicy() {
    this.track.click('agregar');
    return this.openWizard(null);
  }

  protected navigateDetailPolicy(policy: Policy) {
    this.track.click('ver_detalle', this.eventFields(policy));
    // The tab bar's "0" leads to the receipts, any other value or none to the data. Each page
    // reads the policy from its own place in `LinkedPolicies`, which must be set before the page
    // opens.
    if (this.flag() === '0') {
      this.policies.receiptsOf.set(policy);
      return this.nav.open('/recibos-segment');
    }
    this.policies.select(policy);
    return this.nav.open('/detalle-poliza');
  }

  /** Runs in the background at each showing, and offers the earliest renewal that a detail has announced. */
  private async doRefresh(left: AbortSignal) {
    const listed = await this.policies.load();
    // Not awaited, so the question does not depend on how long the details take. A renewal that
    // this load announces can therefore miss the lookup below and wait for a later showing.
    void this.policies.loadDetails();
    const renewal = await this.records.pendingRenewal(listed);
    if (renewal) await this.alertRenuevaPoliza(renewal, left);
  }

  private async alertRenuevaPoliza(renewal: PolicyRenewalRecord, left: AbortSignal) {
    // Found by the vehicle, since the renewal record itself carries no description of the car.
    const car = this.policies.all().find(({ vin }) => vin === renewal.vin);
    // `||` and not `??`, so that an empty alias also gives way to the car's description. With the
    // alias "Mi auto" the text says 1000000001 (Mi auto); with neither, the number stands alone.
    const name = renewal.alias || car?.descripcionAuto;
    const numbers = {
      oldPolicy: name ? `${renewal.poliza} (${name})` : renewal.poliza,
      newPolicy: renewal.renuevaPor,
    };
    // The answer is the `text` of the chosen button, so the comparisons below must use the same
    // keys.
    const answer = await this.alerts.ask(
      'TAB3.ALERT_RENEWAL_TITLE',
      this.language.text('TAB3.ALERT_RENEWAL_MESSAGE', numbers),
      [{ text: 'TAB3.YES', main: true }, { text: 'TAB3.NO' }],
      left,
    );
    // Yes hands the renewal to the wizard and does not end it here.
    if (answer === 'TAB3.YES') await this.openWizard(renewal);
    // Only a no ends the renewal. A question closed without either answer changes nothing, so the
    // renewal stays pending.
    if (answer === 'TAB3.NO') await this.records.endRenewal(renewal);
  }

  private openWizard(renewal: PolicyRenewalRecord | null) {
    // Set before the page opens. Null matters too: it replaces a renewal left by an earlier yes,
    // which would otherwise turn up when the user just adds a policy.
    this.state.bindingRenovationPolicyObject(renewal);
    return this.nav.open('/agregar-poliza');
  }
}
