import { inject, Injectable } from '@angular/core';
import { ColisionService, DexReportInfo } from '../../core/backend/colision.service';
import {
  Policy,
  PolicyDetail,
  PolicyRegistry,
  PolizaService,
} from '../../core/backend/poliza.service';
import { ifRefused } from '../../core/backend/refusal';
import { AlertsService } from '../../core/common/alerts.service';
import { Device } from '../../core/platform/device';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { LinkedPolicies } from '../records/linked-policies.service';
import { PolicyRecords } from '../records/policy-records.service';
import { refusedAgent } from '../refused-agent';

/** The policy of an open claim, as the claims back end tells it. */
export interface ClaimPolicy {
  poliza: string;
  inciso: string;
  nombreAsegurado: string;
  /** First and last day of validity. */
  inicioVig: string | null;
  vigencia: string;
  estado: string | null;
  vehiculo: string;
  vin: string;
  placa: string;
  color: string;
}

/** What the user typed about a found policy. */
export type TypedPolicy = Pick<
  PolicyRegistry,
  | 'noSerie'
  | 'alias'
  | 'placa'
  | 'color'
  | 'nombreConductor'
  | 'apePatConductor'
  | 'apeMatConductor'
>;

/** Links policies to the user's phone. */
@Injectable({ providedIn: 'root' })
export class PolicyLinks {
  private readonly alerts = inject(AlertsService);
  private readonly claims = inject(ColisionService);
  private readonly data = inject(DataBeahaviorService);
  private readonly device = inject(Device);
  private readonly linked = inject(LinkedPolicies);
  private readonly policies = inject(PolizaService);
  private readonly records = inject(PolicyRecords);
  private readonly store = inject(SecureStorageService);

  /** The policy of the phone's open claim, when it may be linked; `found` runs when it is not linked yet. */
  async ofOpenClaim(found: () => void): Promise<ClaimPolicy | undefined> {
    const open = await this.policies.getReportNum(await this.phone());
    if (/^0*$/.test(open)) return undefined;
    const claim = await this.claims.getInfoDEX(open);
    const policy = claim && claimPolicy(claim);
    if (!policy) return undefined;
    const known = this.data.$getArrayPolicy.value;
    if (known.some((row) => this.records.same(row, policy))) return undefined;
    found();
    const detail = await this.policies.getDetailPolicy(policy.poliza, policy.inciso);
    return refusedAgent(detail.claveAgente) ? undefined : policy;
  }

  /** Answers whether the insurer linked it. */
  async linkOfClaim(policy: ClaimPolicy): Promise<boolean> {
    const registry = {
      ...this.records.withZeros(policy),
      ...(await this.phoneData()),
      alias: '',
      noSerie: policy.vin.slice(-5),
      placa: policy.placa,
      color: policy.color,
    };
    const linked = await this.policies.savePolicyReportNum(registry).then(
      () => true,
      ifRefused(() => false),
    );
    if (!linked) return false;
    const { vehiculo, vin, nombreAsegurado, vigencia } = policy;
    this.list({ ...registry, vehiculo, descripcionAuto: vehiculo, vin, nombreAsegurado, vigencia });
    return true;
  }

  /** Answers whether the insurer linked it. What follows then does not hold up the user. */
  async link(poliza: string, detail: PolicyDetail, typed: TypedPolicy): Promise<boolean> {
    const phone = await this.phoneData();
    const registry: PolicyRegistry = {
      poliza,
      inciso: String(detail.inciso),
      ...phone,
      token: phone.token ?? Math.random().toString(12).slice(2),
      ...typed,
      ingresoCondicionesGenerales: true,
    };
    const linked = await this.policies.savePolicy(registry).then(
      () => true,
      ifRefused(() => false),
    );
    if (!linked) return false;

    const own = {
      alias: typed.alias,
      conductorNombre: typed.nombreConductor,
      conductorPaterno: typed.apePatConductor,
      conductorMaterno: typed.apeMatConductor,
      placa: typed.placa,
      color: typed.color,
      ingresoCondicionesGenerales: true,
    };
    const { descripcionAuto, conCendrix, nombreAsegurado, vin, vencimiento: vigencia } = detail;
    this.list({ ...registry, ...own, descripcionAuto, conCendrix, nombreAsegurado, vin, vigencia });
    this.records.change(registry, own).catch(console.error);
    this.keepDetail(registry).catch(console.warn);
    this.askForConditions(registry, detail.endoso).catch(console.warn);
    return true;
  }

  private async keepDetail(policy: PolicyRegistry): Promise<void> {
    await this.records.keepDetail(policy.poliza, await this.linked.detail(policy));
  }

  /** The insurer sends the policy and its general conditions by WhatsApp. */
  private async askForConditions(registry: PolicyRegistry, endoso: string): Promise<void> {
    const remark = await this.policies.registerGeneralConditions({
      poliza: `04${registry.poliza}${endoso}`,
      destino: '',
      telefono: registry.numeroTelefono,
      copia: '',
    });
    if (remark !== '') return;
    await this.alerts.ask(
      'Agregar póliza',
      'En breve recibirás un mensaje de WhatsApp donde podrás descargar tu póliza y las condiciones generales.',
      [{ text: 'OK' }],
    );
  }

  /** The policy tab shows it at once, before it has asked the server again. */
  private list(row: Omit<Policy, 'token'>): void {
    this.linked.add(row);
  }

  private phone = async () => (await this.store.getItem<string>('phone')) ?? '';

  private phoneData = async () => ({
    token: await this.store.getItem<string>('tokenNotification'),
    tipoDispositivo: this.device.platform.toUpperCase(),
    uuid: await this.device.id(),
    numeroTelefono: await this.phone(),
  });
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
