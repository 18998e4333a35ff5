import { inject, Injectable } from '@angular/core';
import { Policy, PolicyDetail, PolizaService } from '../../core/backend/poliza.service';
import { Device } from '../../core/platform/device';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { PolicyKey, PolicyRecords } from './policy-records.service';

/** The policies linked to the user's phone, as the insurer has them. A refusal is a failure. */
@Injectable({ providedIn: 'root' })
export class LinkedPolicies {
  private readonly backEnd = inject(PolizaService);
  private readonly device = inject(Device);
  private readonly records = inject(PolicyRecords);
  private readonly store = inject(SecureStorageService);

  async list(): Promise<Policy[]> {
    const phone = await this.store.getItem<string>('phone');
    if (!phone) throw new Error('Nobody is signed in');
    const reply = await this.backEnd.consultPolicyByPhone(phone, await this.device.id());
    if (reply.codigo !== '1') throw reply;
    return reply.respuesta ?? [];
  }

  async detail(policy: PolicyKey): Promise<PolicyDetail> {
    const { poliza, inciso } = this.records.withZeros(policy);
    const reply = await this.backEnd.getDetailPolicy(poliza, inciso);
    if (!reply.respuesta?.poliza) throw reply;
    return reply.respuesta;
  }
}
