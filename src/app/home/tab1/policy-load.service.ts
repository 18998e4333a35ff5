import { inject, Injectable } from '@angular/core';
import { AnalyticsCoreService } from '../../core/analytics/analytics-core.service';
import { PolicyListRow, PolizaService } from '../../core/backend/poliza.service';
import { Device } from '../../core/platform/device';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { LinkedPolicies } from '../../policies/records/linked-policies.service';
import { PolicyRecords } from '../../policies/records/policy-records.service';

/** Brings the user's policies to the phone, for all screens that need them. */
@Injectable({ providedIn: 'root' })
export class PolicyLoad {
  private readonly analytics = inject(AnalyticsCoreService);
  private readonly backEnd = inject(PolizaService);
  private readonly device = inject(Device);
  private readonly linked = inject(LinkedPolicies);
  private readonly records = inject(PolicyRecords);
  private readonly shared = inject(DataBeahaviorService);
  private readonly store = inject(SecureStorageService);

  /** Publishes the policies as `$getArrayPolicy`. */
  async getPolicyPhone(): Promise<PolicyListRow[]> {
    const phone = String(await this.store.getItem('phone'));
    this.analytics.setUserId(phone).catch(console.warn);
    const reply = await this.backEnd.consultPolicyByPhone(phone, await this.device.id());
    const rows = reply.respuesta ?? [];
    this.shared.savePolicyArray(await Promise.all(rows.map((row) => this.withOwnData(row))));
    return rows;
  }

  /** Keeps the policy's detail, and the insured's name for the next greeting. */
  async keepDetail(row: PolicyListRow): Promise<void> {
    const detail = await this.linked.detail(row);
    await this.records.keepDetail(detail.poliza, detail);
    await this.store.setItem('nombreAsegurado', detail.nombreAsegurado);
  }

  /** What the user says of the vehicle counts, as far as he says something. */
  private async withOwnData(row: PolicyListRow) {
    const own = Object.entries((await this.records.own(row)) ?? {});
    return { ...row, ...Object.fromEntries(own.filter(([, value]) => value)) };
  }
}
