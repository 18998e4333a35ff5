import { inject, Injectable } from '@angular/core';
import { ColisionService, DexReportInfo } from '../../core/backend/colision.service';
import {
  PolicyDetail,
  PolicyRegistry,
  PolicyRenewalRecord,
  PolizaService,
} from '../../core/backend/poliza.service';
import { AlertsService } from '../../core/common/alerts.service';
import { Device } from '../../core/platform/device';
import { PUSH_TOKEN } from '../../core/stores/keys';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { Session } from '../../core/stores/session';
import { LinkedPolicies } from '../records/linked-policies.service';
import { PolicyRecords } from '../records/policy-records.service';
import { refusedAgent } from '../refused-agent';

/** The policy of an open claim, as the claims back end tells it. */
export interface ClaimPolicy {
  poliza: string;
  inciso: string;
  nombreAsegurado: string;
  /** First and last day of validity. */
  inicioVig: string;
  vigencia: string;
  estado: string | null;
  vehiculo: string;
  vin: string;
  placa: string;
  color: string;
}

/** A policy that the user has found, proven and named. */
export interface FoundPolicy {
  poliza: string;
  detail: PolicyDetail;
  typed: Pick<
    PolicyRegistry,
    'alias' | 'placa' | 'color' | 'nombreConductor' | 'apePatConductor' | 'apeMatConductor'
  >;
  /** What was known of the old policy, if this one renews it. */
  renews?: PolicyRenewalRecord;
}

/** The part of a serial number that proves whose vehicle it is. */
export const serialEnd = (vin: string) => vin.slice(-5);

/** This registration takes A to Z only; the phone keeps the name as it was typed. */
const withoutAccents = (name: string) => name.normalize('NFD').replace(/\p{M}/gu, '');

/** Links policies to the user's phone. A refusal by the insurer is thrown. */
@Injectable({ providedIn: 'root' })
export class PolicyLinks {
  private readonly alerts = inject(AlertsService);
  private readonly colision = inject(ColisionService);
  private readonly client = inject(PolizaService);
  private readonly device = inject(Device);
  private readonly policies = inject(LinkedPolicies);
  private readonly records = inject(PolicyRecords);
  private readonly session = inject(Session);
  private readonly store = inject(SecureStorageService);

  /** The policy of the phone's open claim, when it may be linked; `onUnlinked` runs before its agent is checked. */
  async verifyReportActive(onUnlinked: () => void): Promise<ClaimPolicy | undefined> {
    const report = await this.client.getReportNum(this.session.phone());
    if (/^0*$/.test(report)) return undefined;
    const claim = await this.colision.getInfoDEX(report);
    const policy = claim && claimPolicy(claim);
    if (!policy || this.policies.find(policy)) return undefined;
    onUnlinked();
    const { claveAgente } = await this.client.getDetailPolicy(policy.poliza, policy.inciso);
    return refusedAgent(claveAgente) ? undefined : policy;
  }

  async linkOfClaim(policy: ClaimPolicy): Promise<void> {
    const { placa, color, vehiculo, vin, nombreAsegurado, vigencia } = policy;
    const row = {
      ...this.records.withZeros(policy),
      alias: '',
      noSerie: serialEnd(vin),
      placa,
      color,
    };
    const phone = await this.phoneData();
    await this.client.savePolicyReportNum({ ...row, ...phone });
    const { numeroTelefono } = phone;
    this.policies.add({
      ...row,
      numeroTelefono,
      vehiculo,
      descripcionAuto: vehiculo,
      vin,
      nombreAsegurado,
      vigencia,
    });
  }

  async link({ poliza, detail, typed, renews }: FoundPolicy): Promise<void> {
    const {
      inciso,
      descripcionAuto,
      conCendrix,
      nombreAsegurado,
      vin,
      vencimiento: vigencia,
    } = detail;
    const phone = await this.phoneData();
    const registry = {
      poliza,
      inciso,
      ...phone,
      token: phone.token ?? Math.random().toString(12).slice(2),
      noSerie: serialEnd(vin),
      ...typed,
      nombreConductor: withoutAccents(typed.nombreConductor),
      apePatConductor: withoutAccents(typed.apePatConductor),
      apeMatConductor: withoutAccents(typed.apeMatConductor),
      ingresoCondicionesGenerales: true,
    };
    await this.client.savePolicy(registry);

    this.policies.add({ ...registry, descripcionAuto, conCendrix, nombreAsegurado, vin, vigencia });
    await this.policies.change(registry, {
      alias: typed.alias,
      conductorNombre: typed.nombreConductor,
      conductorPaterno: typed.apePatConductor,
      conductorMaterno: typed.apeMatConductor,
      placa: typed.placa,
      color: typed.color,
      ingresoCondicionesGenerales: true,
    });
    if (renews) await this.records.endRenewal(renews);
    // These run in the background: the policy is linked whether they succeed or not.
    this.policies.detail(registry).catch(console.warn);
    this.askForConditions(registry, detail.endoso).catch(console.warn);
  }

  /** The insurer sends the policy and its general conditions by WhatsApp, and answers with an empty text if it does. */
  private async askForConditions(registry: PolicyRegistry, endoso: string): Promise<void> {
    const answer = await this.client.registerGeneralConditions({
      poliza: `04${registry.poliza}${endoso}`,
      destino: '',
      telefono: registry.numeroTelefono,
      copia: '',
    });
    if (answer !== '') return;
    await this.alerts.tell(
      'Agregar póliza',
      'En breve recibirás un mensaje de WhatsApp donde podrás descargar tu póliza y las condiciones generales.',
      'OK',
    );
  }

  private async phoneData() {
    return {
      token: await this.store.getItem(PUSH_TOKEN),
      tipoDispositivo: this.device.platform.toUpperCase(),
      uuid: await this.device.id(),
      numeroTelefono: this.session.phone(),
    };
  }
}

function claimPolicy({ asegurado, vehiculo, status }: DexReportInfo): ClaimPolicy | undefined {
  if (!asegurado?.poliza) return undefined;
  return {
    ...asegurado,
    placa: vehiculo?.placas ?? '',
    color: vehiculo?.color ?? '',
    vehiculo: vehiculo?.marca ?? '',
    vin: vehiculo?.serie ?? '',
    estado: status?.status ?? null,
  };
}
