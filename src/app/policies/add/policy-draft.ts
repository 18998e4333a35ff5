import { inject, Injectable, signal } from '@angular/core';
import { disabled, form } from '@angular/forms/signals';
import {
  PolicyDetail,
  PolicyRenewalRecord,
  PolizaService,
} from '../../core/backend/poliza.service';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { requireAll } from '../../core/ui/form';
import { load } from '../../core/ui/load';
import { FoundPolicy, serialEnd } from './policy-links.service';

/**
 * What the user has typed and the insurer has answered so far, with one form for each step. The wizard provides it,
 * so it outlives the steps: going back and forth loses nothing.
 */
@Injectable()
export class PolicyDraft {
  private readonly client = inject(PolizaService);
  private readonly common = inject(CommonsFunctionsService);

  /** The old policy, when the wizard was opened to link its renewal. */
  readonly renewal = takeRenewal();
  readonly colours = load({ loader: () => this.client.getColorList() });
  /** The policy covers one vehicle, so there is no inciso to type. */
  readonly isIndividualPolicy = signal(false);
  readonly detail = signal<PolicyDetail | undefined>(undefined);

  readonly number = form(
    signal({ poliza: this.common.cerosPoliza(this.renewal?.renuevaPor) }),
    (path) => requireAll(path.poliza),
  );
  readonly proof = form(
    signal({ inciso: '', noSerie: serialEnd(this.renewal?.vin ?? '') }),
    (path) => {
      disabled(path.inciso, { when: () => this.isIndividualPolicy() });
      requireAll(path.inciso, path.noSerie);
    },
  );
  readonly vehicle = form(signal({ placa: '', color: '' }), (path) =>
    requireAll(path.placa, path.color),
  );
  readonly driver = form(
    signal({
      alias: this.renewal?.alias ?? '',
      nombreConductor: this.renewal?.nombreConductor ?? '',
      apePatConductor: this.renewal?.apePatConductor ?? '',
      apeMatConductor: this.renewal?.apeMatConductor ?? '',
    }),
    (path) =>
      requireAll(path.alias, path.nombreConductor, path.apePatConductor, path.apeMatConductor),
  );

  /** The policy that the inciso was typed for, and the vehicle that the plates and the colour were typed for. */
  private incisoFor = this.poliza;
  private vehicleFor = '';

  get poliza(): string {
    return this.number.poliza().value();
  }

  /** The renewal counts only as long as the user has not gone back and searched for another policy. */
  private get renewed(): PolicyRenewalRecord | undefined {
    return this.common.cerosPoliza(this.renewal?.renuevaPor) === this.poliza
      ? this.renewal
      : undefined;
  }

  setPolicy(poliza: string, isIndividual: boolean): void {
    const inciso = this.proof.inciso().value;
    if (isIndividual) inciso.set('0001');
    else if (poliza !== this.incisoFor || this.isIndividualPolicy()) inciso.set('');
    this.incisoFor = poliza;
    this.isIndividualPolicy.set(isIndividual);
    this.number.poliza().value.set(poliza);
  }

  setVehicle(detail: PolicyDetail): void {
    this.detail.set(detail);
    const vehicle = `${this.poliza} ${detail.inciso}`;
    if (vehicle === this.vehicleFor) return;
    this.vehicleFor = vehicle;
    const color = this.renewed?.color ?? detail.color;
    const isListed = this.colours.value()?.some((row) => row.color === color);
    this.vehicle().reset({ placa: detail.placas, color: isListed ? color : '' });
  }

  /** For the last step, when every form is valid. */
  result(): FoundPolicy {
    const { placa, color } = this.vehicle().value();
    return {
      poliza: this.poliza,
      detail: this.detail()!,
      typed: { ...this.driver().value(), placa: placa.toUpperCase(), color },
      renews: this.renewed,
    };
  }
}

/** The policy tab hands over a renewal, which is taken once: the policy after it is a new one. */
function takeRenewal(): PolicyRenewalRecord | undefined {
  const state = inject(DataBeahaviorService);
  const renewal = state.$getRenovationPolicySource.value;
  state.bindingRenovationPolicyObject(null);
  return renewal?.renuevaPor ? (renewal as PolicyRenewalRecord) : undefined;
}
