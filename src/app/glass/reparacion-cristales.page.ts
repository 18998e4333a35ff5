import { Component, inject, input, OnInit } from '@angular/core';
import { form, FormField, required } from '@angular/forms/signals';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import carDuotone from '@phosphor-icons/core/duotone/car-duotone.svg';
import clockDuotone from '@phosphor-icons/core/duotone/clock-duotone.svg';
import piggyBankDuotone from '@phosphor-icons/core/duotone/piggy-bank-duotone.svg';
import shieldCheckDuotone from '@phosphor-icons/core/duotone/shield-check-duotone.svg';
import wrenchDuotone from '@phosphor-icons/core/duotone/wrench-duotone.svg';
import { ExpressTrack, recordAtStep } from '../claims/flow/express-track';
import { TextKey } from '../core/common/language';
import { Navigation } from '../core/common/navigation';
import { HeaderComponent } from '../core/ui/header.component';
import { useIcons } from '../core/ui/icons';
import { load } from '../core/ui/load';
import { MissingDataComponent } from '../core/ui/missing-data.component';
import { resetOn } from '../core/ui/reset-on';
import { StepTitleDirective } from '../core/ui/step-title.directive';
import { task } from '../core/ui/task';
import { WizardComponent } from '../core/ui/wizard.component';
import { glassAnalytics, glassClaimAnalytics } from './glass-analytics';

useIcons({ carDuotone, clockDuotone, piggyBankDuotone, shieldCheckDuotone, wrenchDuotone });

const BENEFITS = (
  [
    ['piggy-bank-duotone', 'NO_DEDUCTIBLE'],
    ['clock-duotone', 'LESS_WAIT'],
    ['shield-check-duotone', 'RESISTANCE'],
    ['car-duotone', 'HERMETICITY'],
    ['wrench-duotone', 'GUARANTEED_REPAIR'],
  ] as const
).map(([icon, name]) => ({
  icon,
  start: `REPARACION_CRISTALES.${name}.PART1` satisfies TextKey,
  end: `REPARACION_CRISTALES.${name}.PART2` satisfies TextKey,
}));

/** Asks where the windshield is damaged. In the blue zone it can be repaired, and the page tells why that is good. */
@Component({
  selector: 'app-reparacion-cristales',
  imports: [
    FormField,
    HeaderComponent,
    IonIcon,
    IonRadio,
    IonRadioGroup,
    MissingDataComponent,
    StepTitleDirective,
    TranslatePipe,
    WizardComponent,
  ],
  styleUrl: './reparacion-cristales.page.scss',
  templateUrl: './reparacion-cristales.page.html',
})
export default class ReparacionCristalesPage implements OnInit {
  readonly report = input<string>();

  private readonly express = inject(ExpressTrack);
  private readonly trackZones = glassClaimAnalytics('area_de_dano', this.report);
  private readonly trackBenefits = glassClaimAnalytics('beneficios', this.report);
  // Not a slip to mend: analytics knows the clicks of this screen by this name.
  private readonly trackClicks = glassAnalytics('area_dl_dano');

  protected readonly benefits = BENEFITS;
  protected readonly nav = inject(Navigation);
  protected readonly record = recordAtStep(this.report, 6);
  protected readonly showsBenefits = resetOn(this.report, false);
  protected readonly zone = form(resetOn(this.report, ''), (zone) => required(zone));

  protected readonly goToRepairAdjuster = task(
    () => {
      this.trackClicks.click('ok');
      return this.express.reach(this.report()!, 'glassZoneChosen');
    },
    () =>
      this.nav.replaceAll('/seguir-cristales', {
        name: this.record()?.nameCond,
        report: this.report(),
      }),
  );

  constructor() {
    // Runs in the background: the user goes on whatever the insurer answers. A link can open the page before its time.
    load({
      params: () =>
        this.record()?.urlPage === '/reparacion-cristales' ? this.report() : undefined,
      loader: ({ params }) => this.express.reach(params, 'glassZoneAsked'),
    });
  }

  ngOnInit(): void {
    this.trackZones.view();
  }

  protected typeRepair(): void {
    if (this.zone().value() === 'yellow') return void this.goToRepairAdjuster();
    this.showsBenefits.set(true);
    this.trackBenefits.view();
    this.trackClicks.click('continuar');
  }
}
