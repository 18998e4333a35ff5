import { Component, effect, inject, input, signal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { AlertController } from '@ionic/angular/alert-controller';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import magnifyingGlassBold from '@phosphor-icons/core/bold/magnifying-glass-bold.svg';
import plusBold from '@phosphor-icons/core/bold/plus-bold.svg';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import shieldPlusDuotone from '@phosphor-icons/core/duotone/shield-plus-duotone.svg';
import { AnalyticsEventsService } from '../../core/analytics/analytics-events.service';
import type { Policy, PolicyRenewalRecord } from '../../core/backend/poliza.service';
import { AlertsService } from '../../core/common/alerts.service';
import { FilterPoliciesPipe } from '../../core/common/pipes';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { FailedComponent } from '../../core/ui/failed.component';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';
import { TabHeaderComponent } from '../../core/ui/tab-header.component';
import { whenShown } from '../../core/ui/when-shown';
import { PolicyCardComponent } from '../card/policy-card.component';
import { LinkedPolicies } from '../records/linked-policies.service';
import { PolicyRecords } from '../records/policy-records.service';
import { policyEventFields } from '../policy-event';

useIcons({
  carProfileDuotone,
  magnifyingGlassBold,
  plusBold,
  shieldPlusDuotone,
});

/** The back end shows a policy that was just linked or removed only after a while. */
const SETTLED = 2_500;

/** The policies linked to the user's phone. */
@Component({
  selector: 'app-tab3',
  imports: [
    FailedComponent,
    FilterPoliciesPipe,
    FormField,
    IonButton,
    IonContent,
    IonIcon,
    IonInput,
    IonRefresher,
    IonRefresherContent,
    IonSkeletonText,
    PictureComponent,
    PolicyCardComponent,
    TabHeaderComponent,
    TranslatePipe,
  ],
  templateUrl: './tab3.page.html',
})
export class Tab3Page {
  private readonly alerts = inject(AlertsService);
  private readonly alertController = inject(AlertController);
  private readonly analytics = inject(AnalyticsEventsService);
  private readonly linked = inject(LinkedPolicies);
  private readonly nav = inject(NavController);
  private readonly platform = inject(Platform);
  private readonly records = inject(PolicyRecords);
  private readonly shared = inject(DataBeahaviorService);
  private readonly translate = inject(TranslateService);

  /** Where the user came from: "0" (the tab bar) for the receipts of a policy, else for its data. */
  readonly flag = input<string>();
  /** Each new value loads the list again. */
  readonly refresh = input<string>();

  protected readonly search = form(signal(''));
  protected readonly policies = this.linked.all;
  private readonly eventFields = policyEventFields();
  protected readonly loading = signal(true);
  protected readonly failed = signal(false);
  private shown = false;
  private asking = false;
  private reload?: ReturnType<typeof setTimeout>;
  private begun = 0;

  constructor() {
    this.analytics.trackScreenView({ screenName: 'mis_polizas' });
    this.load(true);
    whenShown(() => {
      this.shown = true;
      this.doRefresh();
      const back = this.platform.backButton.subscribeWithPriority(1, () =>
        this.nav.navigateRoot('/menu/tabs/tab1'),
      );
      return () => {
        this.shown = false;
        clearTimeout(this.reload);
        back.unsubscribe();
        if (this.asking) this.alertController.dismiss().catch(console.warn);
      };
    });
    effect(() => {
      if (this.refresh()) this.doRefresh();
    });
  }

  protected pull({ target }: Event) {
    setTimeout(async () => {
      await this.load(true, true);
      (target as HTMLIonRefresherElement).complete();
    }, SETTLED);
  }

  /** `asked`: the user waits for it, and is told when it fails. */
  protected async load(asked = false, force = false) {
    const load = ++this.begun;
    this.loading.set(true);
    try {
      const rows = await this.linked.load();
      this.failed.set(false);
      const details = this.linked.loadDetails({ force });
      this.alertasRenovacion(rows);
      await details;
    } catch (error) {
      this.failed.set(true);
      if (asked && this.shown) this.alerts.alertServiceError(error);
    } finally {
      if (load === this.begun) this.loading.set(false);
    }
  }

  protected registryPolicy() {
    this.track('agregar');
    this.openWizard(null);
  }

  protected navigateDetailPolicy(policy: Policy) {
    this.track('ver_detalle', policy);
    this.linked.select(policy);
    this.nav.navigateForward(this.flag() === '0' ? '/recibos-segment' : '/detalle-poliza');
  }

  private doRefresh() {
    clearTimeout(this.reload);
    this.reload = setTimeout(() => this.load(), SETTLED);
  }

  /** Offers the earliest renewal that earlier loads have found: one at a time, and only over this page. */
  private async alertasRenovacion(listed: Policy[]) {
    const renewal = await this.records.pendingRenewal(listed);
    if (!renewal || !this.shown || this.asking) return;
    this.asking = true;
    await this.alertRenuevaPoliza(renewal);
    this.asking = false;
  }

  private async alertRenuevaPoliza(renewal: PolicyRenewalRecord) {
    const message = this.translate.instant('TAB3.ALERT_RENEWAL_MESSAGE', {
      oldPolicy: renewal.poliza,
      newPolicy: renewal.renuevaPor,
    });
    const answer = await this.alerts.ask('TAB3.ALERT_RENEWAL_TITLE', message, [
      { text: 'TAB3.YES', main: true },
      { text: 'TAB3.NO' },
    ]);
    if (answer === 'TAB3.YES') this.openWizard(renewal);
    if (answer === 'TAB3.NO') await this.records.endRenewal(renewal.poliza);
  }

  private openWizard(renewal: PolicyRenewalRecord | null) {
    this.shared.bindingRenovationPolicyObject(renewal);
    this.nav.navigateForward('/agregar-poliza');
  }

  private track(eventLabel: string, policy?: Policy) {
    this.analytics.trackClickEvent({
      eventCategory: 'polizas',
      eventAction: 'click',
      eventLabel,
      ...this.eventFields(policy),
      screenName: 'mis_polizas',
    });
  }
}
