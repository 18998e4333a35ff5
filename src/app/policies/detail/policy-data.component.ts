import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import caretRightBold from '@phosphor-icons/core/bold/caret-right-bold.svg';
import { analytics } from '../../core/analytics/analytics';
import type { Policy } from '../../core/backend/poliza.service';
import { ifRefused } from '../../core/backend/refusal';
import { AlertsService } from '../../core/common/alerts.service';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { Navigation } from '../../core/common/navigation';
import { useIcons } from '../../core/ui/icons';
import { MainButtonComponent } from '../../core/ui/main-button.component';
import { task } from '../../core/ui/task';
import { policyEventFields } from '../policy-event';
import { LinkedPolicies } from '../records/linked-policies.service';
import { policyStatus, STATUS_TEXTS } from '../records/policy-status';

useIcons({ caretRightBold });

/** A policy's own data, to be changed or taken off the phone. */
@Component({
  selector: 'app-policy-data',
  imports: [IonButton, IonIcon, MainButtonComponent, TranslatePipe],
  host: { class: 'stack' },
  styles: '.bar dl { flex: 1 }',
  templateUrl: './policy-data.component.html',
})
export class PolicyDataComponent {
  private readonly alerts = inject(AlertsService);
  private readonly common = inject(CommonsFunctionsService);
  private readonly nav = inject(Navigation);
  private readonly policies = inject(LinkedPolicies);
  private readonly eventFields = policyEventFields();
  private readonly track = analytics(() => ({
    screenName: 'mis_polizas_poliza_detalle',
    eventCategory: 'poliza',
    ...this.eventFields(this.policy()),
  }));

  readonly policy = input.required<Policy>();

  protected readonly driver = computed(() => {
    const { conductorNombre, conductorPaterno, conductorMaterno } = this.policy();
    return [conductorNombre, conductorPaterno, conductorMaterno].filter(Boolean).join(' ');
  });
  protected readonly facts = computed(() => {
    const policy = this.policy();
    // "05/Marzo/2025" in every language
    const until = this.common.formatDetaiLDate(policy.vigencia ?? '');
    return [
      { label: 'TAB3.INCISO', value: policy.inciso },
      {
        label: 'TAB3.VALIDITY',
        value: until.replace(/[a-z]/, (first) => first.toUpperCase()),
        wide: true,
      },
      { label: 'POLICY_DETAIL.INSURED', value: policy.nombreAsegurado, wide: true },
      { label: 'TAB3.VEHICLE', value: policy.descripcionAuto || policy.vehiculo, wide: true },
      { label: 'POLICY_DETAIL.COLOR', value: policy.color },
      { label: 'POLICY_DETAIL.PLATES', value: policy.placa },
    ];
  });
  protected readonly status = computed(() => {
    const policy = this.policy();
    const status = policyStatus(policy) ?? (policy.estado === 'VENCIDO' ? 'expired' : undefined);
    const kind = status === 'expired' || status === 'cancelled' ? 'bad' : 'good';
    return { text: status && STATUS_TEXTS[status], kind };
  });

  protected navigateToEditPolicy() {
    this.track.click('editar');
    const { poliza, inciso } = this.policy();
    this.policies.select(this.policy());
    return this.nav.open('/editar-poliza', { param: poliza, inciso });
  }

  protected readonly alertDeleteConfirm = task(async () => {
    this.track.click('eliminar_poliza');
    const answer = await this.alerts.ask(
      'POLICY_DETAIL.DELETE_POLICY',
      'POLICY_DETAIL.DELETE_POLICY_MESSAGE',
      [{ text: 'POLICY_DETAIL.CANCEL', main: true }, { text: 'POLICY_DETAIL.DELETE' }],
    );
    if (answer === 'POLICY_DETAIL.DELETE') await this.deletePolicy();
  });

  protected readonly deletePolicy = task(
    () => this.policies.remove(this.policy()),
    () => this.nav.backTo('/menu/tabs/tab3/2', { refresh: Date.now() }),
    { failed: ifRefused(() => this.alerts.tell('', 'COMMON.TRY_LATER', 'OK')) },
  );
}
