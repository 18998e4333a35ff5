import { inject, Injectable } from '@angular/core';
import { Policy, PolicyDetail, PolicyRenewalRecord } from '../../core/backend/poliza.service';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { fields, flag, id, list, maybe, Read, text } from '../../core/common/shapes';
import { INSURED_NAME, storedKey } from '../../core/stores/keys';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { hasEnded } from './policy-status';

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

/** The record as stored: earlier versions of the app left fields out. */
const StoredRecord = fields({
  alias: maybe(text),
  conductorNombre: maybe(text),
  conductorPaterno: maybe(text),
  conductorMaterno: maybe(text),
  placa: maybe(text),
  color: maybe(text),
  ingresoCondicionesGenerales: maybe(flag),
});
type StoredRecord = Read<typeof StoredRecord>;

const Renewal = fields({
  poliza: id,
  renuevaPor: id,
  color: text,
  vin: text,
  alias: text,
  nombreConductor: text,
  apePatConductor: text,
  apeMatConductor: text,
});

/** The announced renewals, the earliest first, by their `renewalId`. */
const RENEWALS = storedKey('registrosRenovacion', list(id));
const renewalKey = (renewal: string) => storedKey(`polizaDetalle-${renewal}`, Renewal);
/** "noRenovada" while the renewal is offered, "renovada" once it was linked or declined. */
const renewalStateKey = (renewal: string) => storedKey(`polizaRenovada-${renewal}`, text);

type RenewedCar = Pick<PolicyRenewalRecord, 'poliza' | 'vin'>;

/** A vehicle of a policy, its numbers with or without their leading zeros. */
export type PolicyKey = Pick<Policy, 'poliza' | 'inciso'>;

/**
 * The user's own data win over the server's list, field by field. An empty text is none: earlier versions of the app
 * gave every vehicle an empty record.
 */
const merge = (row: Policy, own: StoredRecord | null): PolicyLocalRecord => ({
  alias: own?.alias || row.alias || '',
  conductorNombre: own?.conductorNombre || row.nombreConductor || '',
  conductorPaterno: own?.conductorPaterno || row.apePatConductor || '',
  conductorMaterno: own?.conductorMaterno || row.apeMatConductor || '',
  placa: own?.placa || row.placa || '',
  color: own?.color || row.color || '',
  ingresoCondicionesGenerales:
    own?.ingresoCondicionesGenerales ?? row.ingresoCondicionesGenerales ?? false,
});

/**
 * A listed policy with its detail; the user's own data stay. `estado` becomes the code of the last receipt ("PAGADO",
 * "PENDIENTE", ...), and "VENCIDO" after the last day of validity.
 */
export function withDetail(row: Policy, detail: PolicyDetail): Policy {
  return {
    ...row,
    ...detail,
    ...merge(row, row),
    poliza: row.poliza,
    inciso: detail.inciso || row.inciso,
    vigencia: detail.vencimiento,
    estado: hasEnded(detail) ? 'VENCIDO' : detail.recibos?.at(-1)?.estado,
  };
}

/** What the phone keeps of each policy: the insurer's last detail, the user's own data and announced renewals. */
@Injectable({ providedIn: 'root' })
export class PolicyRecords {
  private readonly common = inject(CommonsFunctionsService);
  private readonly store = inject(SecureStorageService);

  /** The insurer's last detail. A policy has one for all its vehicles, so check its `inciso`. */
  detail(poliza: string): Promise<PolicyDetail | null> {
    return this.store.getItem(this.detailKey(poliza));
  }

  keepDetail(poliza: string, detail: PolicyDetail): Promise<void> {
    return this.store.setItem(this.detailKey(poliza), detail);
  }

  /** The user's own data, as far as they are known. */
  own(policy: PolicyKey): Promise<StoredRecord | null> {
    return this.store.getItem(this.ownKey(policy));
  }

  /** Changes these fields and no others; makes the record when there is none. */
  change(policy: PolicyKey, fields: Partial<PolicyLocalRecord>): Promise<void> {
    return this.store.changeItem(this.ownKey(policy), (record) => ({ ...record, ...fields }));
  }

  async withOwnData(row: Policy): Promise<Policy> {
    return { ...row, ...merge(row, await this.own(row)) };
  }

  /** Keeps what a listed policy's detail brings, and fills the gaps of the user's record from the list. */
  async keepListed(row: Policy, detail: PolicyDetail): Promise<void> {
    await Promise.all([
      this.keepDetail(row.poliza, detail),
      this.store.changeItem(this.ownKey(row), (record) => merge(row, record)),
      detail.nombreAsegurado && this.store.setItem(INSURED_NAME, detail.nombreAsegurado),
      detail.renuevaPor && this.noteRenewal(detail, row),
    ]);
  }

  /** Removes an unlinked vehicle's records. The detail stays while another vehicle of the policy is listed. */
  async forget(policy: PolicyKey, listed: PolicyKey[]): Promise<void> {
    await this.store.removeItem(this.ownKey(policy));
    const key = this.detailKey(policy.poliza);
    if (!listed.some(({ poliza }) => this.detailKey(poliza).name === key.name))
      await this.store.removeItem(key);
  }

  /** Records the renewal that a car's detail announces, unless it is known already. */
  async noteRenewal({ poliza, renuevaPor, vin }: PolicyDetail, row: Policy): Promise<void> {
    const { color = '', alias = '' } = row;
    const { nombreConductor = '', apePatConductor = '', apeMatConductor = '' } = row;
    const driver = { nombreConductor, apePatConductor, apeMatConductor };
    const renewal: PolicyRenewalRecord = { poliza, renuevaPor, vin, color, alias, ...driver };
    // The details of a policy's cars come together: the first to write has the policy's number for its id.
    const first = renewalKey(this.common.cerosPoliza(poliza));
    await this.store.changeItem(first, (known) => known ?? renewal);
    const id = await this.renewalId(renewal);
    if (await this.store.getItem(renewalStateKey(id))) return;
    await this.store.setItem(renewalKey(id), renewal);
    await this.store.changeItem(RENEWALS, (known) => [...(known ?? []), id]);
    await this.store.changeItem(renewalStateKey(id), (state) => state ?? 'noRenovada');
  }

  /** The earliest renewal that was neither linked nor declined. The user may have linked one by its number alone. */
  async pendingRenewal(
    listed: Pick<Policy, 'poliza' | 'vin'>[],
  ): Promise<PolicyRenewalRecord | null> {
    for (const id of (await this.store.getItem(RENEWALS)) ?? []) {
      if ((await this.store.getItem(renewalStateKey(id))) !== 'noRenovada') continue;
      const renewal = await this.store.getItem(renewalKey(id));
      if (!renewal) continue;
      const { renuevaPor, vin } = renewal;
      const number = this.common.cerosPoliza(renuevaPor);
      // A row has no serial number until its detail has come. It may be this car's until then.
      const isLinked = listed.some(
        (row) => this.common.cerosPoliza(row.poliza) === number && (row.vin || vin) === vin,
      );
      if (!isLinked) return renewal;
    }
    return null;
  }

  /** The car's renewal was linked or declined: it is never offered again. */
  async endRenewal(renewal: RenewedCar): Promise<void> {
    await this.store.setItem(renewalStateKey(await this.renewalId(renewal)), 'renovada');
  }

  /** The numbers as requests want them. */
  withZeros = ({ poliza, inciso }: PolicyKey): PolicyKey => ({
    poliza: this.common.cerosPoliza(poliza),
    inciso: this.common.cerosInciso(inciso),
  });

  /** Names one vehicle of one policy, with or without leading zeros. */
  id(policy: PolicyKey): string {
    const { poliza, inciso } = this.withZeros(policy);
    return `${poliza}-${inciso}`;
  }

  same = (one: PolicyKey, other: PolicyKey) => this.id(one) === this.id(other);

  /** The policy's number, and for any further car of the policy its serial number too. */
  private async renewalId({ poliza, vin }: RenewedCar): Promise<string> {
    const number = this.common.cerosPoliza(poliza);
    const first = await this.store.getItem(renewalKey(number));
    return !first || first.vin === vin ? number : `${number}-${vin}`;
  }

  private detailKey = (poliza: string) =>
    storedKey(`consultar-poliza-${this.common.cerosPoliza(poliza)}`, PolicyDetail);

  private ownKey = (policy: PolicyKey) => storedKey(`poliza-${this.id(policy)}`, StoredRecord);
}
