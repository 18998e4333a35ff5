import { inject, Injectable } from '@angular/core';
import { Policy, PolicyDetail, PolizaService } from '../../core/backend/poliza.service';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { Device } from '../../core/platform/device';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import type { PolicyKey } from './policy-records.service';

/** The policies linked to the user's phone, as the insurer has them. A refusal is a failure. */
@Injectable({ providedIn: 'root' })
export class LinkedPolicies {
  private readonly backEnd = inject(PolizaService);
  private readonly common = inject(CommonsFunctionsService);
  private readonly device = inject(Device);
  private readonly store = inject(SecureStorageService);

  async list(): Promise<Policy[]> {
    const phone = await this.store.getItem<string>('phone');
    if (!phone) throw new Error('Nobody is signed in');
    const reply = await this.backEnd.consultPolicyByPhone(phone, await this.device.id());
    if (reply.codigo !== '1') throw reply;
    return reply.respuesta ?? [];
  }

  async detail({ poliza, inciso }: PolicyKey): Promise<PolicyDetail> {
    const { cerosPoliza, cerosInciso } = this.common;
    const reply = await this.backEnd.getDetailPolicy(cerosPoliza(poliza), cerosInciso(inciso));
    if (!reply.respuesta) throw reply;
    return reply.respuesta;
  }
}
