import { inject, Injectable } from '@angular/core';
import type { Policy, PolicyDetail, PolicyRenewalRecord } from '../../core/backend/poliza.service';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { SecureStorageService } from '../../core/stores/secure-storage.service';

/** What the user says of a linked vehicle. It never leaves the phone. */
export interface PolicyLocalRecord {
  alias: string;
  conductorNombre: string;
  conductorPaterno: string;
  conductorMaterno: string;
  placa: string;
  color: string;
  /** The general conditions were asked for. */
  ingresoCondicionesGenerales: boolean;
}

/** A vehicle of a policy, its numbers with or without their leading zeros. */
export type PolicyKey = Pick<Policy, 'poliza' | 'inciso'>;

/** What the user has said, and where that is nothing the server's list. An emptied text is the user's own. */
const merge = (row: Policy, own?: Partial<PolicyLocalRecord> | null): PolicyLocalRecord => ({
  alias: own?.alias ?? row.alias ?? '',
  conductorNombre: own?.conductorNombre ?? row.nombreConductor ?? '',
  conductorPaterno: own?.conductorPaterno ?? row.apePatConductor ?? '',
  conductorMaterno: own?.conductorMaterno ?? row.apeMatConductor ?? '',
  placa: own?.placa ?? row.placa ?? '',
  color: own?.color ?? row.color ?? '',
  ingresoCondicionesGenerales:
    own?.ingresoCondicionesGenerales ?? row.ingresoCondicionesGenerales ?? false,
});

/** What the screens show of a policy's detail, on its listed row. */
export const withDetail = (row: Policy, detail: PolicyDetail): Policy => ({
  ...row,
  conCendrix: detail.conCendrix,
  proveedorSatelital: detail.proveedorSatelital,
  descripcionAuto: detail.descripcionAuto,
  nombreAsegurado: detail.nombreAsegurado,
  vin: detail.vin,
  inciso: detail.inciso || row.inciso,
  endoso: detail.endoso,
  tipoEndoso: detail.tipoEndoso,
  estatus: detail.estatus,
  contratacion: detail.contratacion,
  vencimiento: detail.vencimiento,
  vigencia: detail.vencimiento,
});

/** What the phone keeps of each policy: the insurer's last detail, the user's own data and announced renewals. */
@Injectable({ providedIn: 'root' })
export class PolicyRecords {
  private readonly common = inject(CommonsFunctionsService);
  private readonly store = inject(SecureStorageService);

  /** The insurer's last detail. The vehicles of one policy share it: look at its `inciso`. */
  detail(poliza: string): Promise<PolicyDetail | null> {
    return this.store.getItem(this.detailKey(poliza));
  }

  keepDetail(poliza: string, detail: PolicyDetail): Promise<void> {
    return this.store.setItem(this.detailKey(poliza), detail);
  }

  /** The user's own data, as far as they are known. */
  own(policy: PolicyKey): Promise<Partial<PolicyLocalRecord> | null> {
    return this.store.getItem(this.ownKey(policy));
  }

  /** Changes these fields and no others; makes the record when there is none. */
  change(policy: PolicyKey, fields: Partial<PolicyLocalRecord>): Promise<void> {
    return this.store.changeItem(this.ownKey(policy), (record) => ({ ...record, ...fields }));
  }

  /** A listed policy with the user's own data, while its detail is still to come. */
  async listed(row: Policy): Promise<Policy> {
    return { ...row, ...merge(row, await this.own(row)) };
  }

  /**
   * A listed policy with its detail and the user's own data. What the user's record lacks it takes from the list, for
   * good.
   */
  async complete(row: Policy, detail: PolicyDetail): Promise<Policy> {
    let own!: PolicyLocalRecord;
    await this.store.changeItem<Partial<PolicyLocalRecord>>(
      this.ownKey(row),
      (record) => (own = merge(row, record)),
    );
    return { ...withDetail(row, detail), ...own };
  }

  /** The policy was taken off this phone; the vehicles of it that are still listed need the detail. */
  async forget(policy: PolicyKey, listed: PolicyKey[]): Promise<void> {
    await this.store.removeItem(this.ownKey(policy));
    const key = this.detailKey(policy.poliza);
    if (!listed.some(({ poliza }) => this.detailKey(poliza) === key))
      await this.store.removeItem(key);
  }

  /** The policy's detail names the one that renews it: to be offered once. */
  async noteRenewal({ poliza, renuevaPor, vin }: PolicyDetail, row: Policy): Promise<void> {
    const number = this.common.cerosPoliza(poliza);
    if (await this.store.getItem(`polizaRenovada-${number}`)) return;
    const { color = '', alias = '' } = row;
    const { nombreConductor = '', apePatConductor = '', apeMatConductor = '' } = row;
    const driver = { nombreConductor, apePatConductor, apeMatConductor };
    const renewal: PolicyRenewalRecord = { poliza, renuevaPor, vin, color, alias, ...driver };
    await this.store.setItem(`polizaDetalle-${number}`, renewal);
    await this.store.changeItem('registrosRenovacion', (list) => [...(list ?? []), number]);
    await this.store.changeItem(`polizaRenovada-${number}`, (state) => state ?? 'noRenovada');
  }

  /** The earliest renewal that was neither linked nor declined. The user may have linked one by its number alone. */
  async pendingRenewal(listed: PolicyKey[]): Promise<PolicyRenewalRecord | null> {
    const numbers = listed.map(({ poliza }) => this.common.cerosPoliza(poliza));
    for (const number of (await this.store.getItem<string[]>('registrosRenovacion')) ?? []) {
      if ((await this.store.getItem(`polizaRenovada-${number}`)) !== 'noRenovada') continue;
      const renewal = await this.store.getItem<PolicyRenewalRecord>(`polizaDetalle-${number}`);
      if (renewal && !numbers.includes(this.common.cerosPoliza(renewal.renuevaPor))) return renewal;
    }
    return null;
  }

  /** The policy's renewal was linked or declined: it is never offered again. */
  endRenewal(poliza: string): Promise<void> {
    return this.store.setItem(`polizaRenovada-${this.common.cerosPoliza(poliza)}`, 'renovada');
  }

  /** The numbers as requests want them. */
  withZeros = ({ poliza, inciso }: PolicyKey): PolicyKey => ({
    poliza: this.common.cerosPoliza(poliza),
    inciso: this.common.cerosInciso(inciso),
  });

  /** Whether both are the same vehicle of the same policy. */
  same = (one: PolicyKey, other: PolicyKey) => this.ownKey(one) === this.ownKey(other);

  private detailKey = (poliza: string) =>
    `consultar-poliza-${this.common.cerosPoliza(poliza)}` as const;

  private ownKey(policy: PolicyKey) {
    const { poliza, inciso } = this.withZeros(policy);
    return `poliza-${poliza}-${inciso}` as const;
  }
}
