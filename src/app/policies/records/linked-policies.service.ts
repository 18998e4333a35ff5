import { inject, Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Policy, PolicyDetail, PolizaService } from '../../core/backend/poliza.service';
import { Device } from '../../core/platform/device';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { onPersonChange, Session } from '../../core/stores/session';
import { PolicyKey, PolicyLocalRecord, PolicyRecords, withDetail } from './policy-records.service';

/** A detail this young is not asked for again. */
const FRESH_MS = 30_000;
/** How long the start of a report waits for a detail. */
const DETAIL_WAIT_MS = 3_000;

/**
 * The policies linked to the user's phone. Only this service loads them and writes their holders.
 *
 *     policies.all()         // a signal: each row has the user's own data, and its detail once that has come
 *     policies.select(row)   // hands a policy to the next screen, which reads `selectedPolicy()`
 */
@Injectable({ providedIn: 'root' })
export class LinkedPolicies {
  private readonly backEnd = inject(PolizaService);
  private readonly device = inject(Device);
  private readonly records = inject(PolicyRecords);
  private readonly state = inject(DataBeahaviorService);
  private readonly phone = inject(Session).phone;

  readonly all = toSignal(this.state.$getArrayPolicy, { requireSync: true });

  /** Whose receipts the receipts page shows. A message can change it at any time, so nothing else reads it. */
  readonly receiptsOf = signal<PolicyKey | undefined>(undefined);

  /** The last request for each listed policy's detail, unless it failed. */
  private readonly requests = new Map<string, { sentAt: number; reply: Promise<PolicyDetail> }>();
  /** Loads and the user's changes are numbered: a list asked for earlier never replaces a later one. */
  private lastBegun = 0;
  private lastApplied = 0;

  constructor() {
    onPersonChange(() => {
      this.expireDetails();
      this.receiptsOf.set(undefined);
    });
  }

  find(key: PolicyKey): Policy | undefined {
    return this.all().find((row) => this.records.same(row, key));
  }

  /** Asks for the list. A policy that was listed before keeps its detail. */
  async load(): Promise<Policy[]> {
    if (!this.phone()) throw new Error('Nobody is signed in');
    const turn = ++this.lastBegun;
    const listed = await this.backEnd.consultPolicyByPhone(this.phone(), await this.device.id());
    const rows = await Promise.all(listed.map((row) => this.records.withOwnData(row)));
    if (turn > this.lastApplied) {
      this.lastApplied = turn;
      this.publish(rows.map((row) => this.withKnownDetail(row)));
    }
    return this.all();
  }

  /** Completes each row as its detail comes. Never fails; answers whether all details came. */
  async loadDetails(): Promise<boolean> {
    const requests = this.all().map((row) => this.recentDetail(row));
    return (await Promise.allSettled(requests)).every(({ status }) => status === 'fulfilled');
  }

  /** Makes the next `loadDetails` ask for every detail, also for those that have just come. */
  expireDetails(): void {
    this.requests.clear();
  }

  /** Asks for a policy's detail, keeps it on the phone and completes the policy's row with it. */
  detail(key: PolicyKey): Promise<PolicyDetail> {
    const id = this.records.id(key);
    const reply = this.requestDetail(key);
    if (this.find(key)) this.requests.set(id, { sentAt: Date.now(), reply });
    reply.catch(() => this.requests.delete(id));
    return reply;
  }

  /** The row with its detail. A slow or failing server stops no report: the detail kept on the phone stands in. */
  async completed(row: Policy): Promise<Policy> {
    if (row.descripcionAuto) return row;
    const timeUp = new Promise((resolve) => setTimeout(resolve, DETAIL_WAIT_MS));
    await Promise.race([this.recentDetail(row).catch(console.warn), timeUp]);
    const kept = await this.records.detail(row.poliza);
    const latest = this.find(row) ?? row;
    const needsKept = !latest.descripcionAuto && kept && this.records.same(kept, row);
    return needsKept ? withDetail(latest, kept) : latest;
  }

  /** Hands a policy to the next screen. The numbers alone will do: the selection follows the policy's row. */
  select(policy: Policy): void {
    this.state.bindingFilterObject([{ ...policy, ...this.find(policy), hasPolicy: true }]);
  }

  /** Lists a policy that the insurer has just linked; its own list shows it only after a while. */
  add(policy: Policy): void {
    this.lastApplied = ++this.lastBegun;
    this.publish([...this.without(policy), policy]);
  }

  /** Changes the user's own data of a policy, on the phone only. */
  async change(key: PolicyKey, fields: Partial<PolicyLocalRecord>): Promise<void> {
    await this.records.change(key, fields);
    this.update(key, (row) => ({ ...row, ...fields }));
  }

  /** Has the insurer unlink a policy from this phone, then forgets it. */
  async remove(policy: Policy): Promise<void> {
    await this.backEnd.deletePolicy({
      inciso: policy.inciso,
      numPoliza: 1,
      poliza: this.records.withZeros(policy).poliza,
      telefono: policy.numeroTelefono || this.phone(),
    });
    this.lastApplied = ++this.lastBegun;
    this.requests.delete(this.records.id(policy));
    this.publish(this.without(policy));
    await this.records.forget(policy, this.all());
  }

  private withKnownDetail(row: Policy): Policy {
    const known = this.find(row);
    if (!known) this.requests.delete(this.records.id(row));
    return { ...known, ...row, inciso: known?.inciso ?? row.inciso };
  }

  private recentDetail(row: Policy): Promise<PolicyDetail> {
    const last = this.requests.get(this.records.id(row));
    return last && Date.now() - last.sentAt < FRESH_MS ? last.reply : this.detail(row);
  }

  private async requestDetail(key: PolicyKey): Promise<PolicyDetail> {
    const { poliza, inciso } = this.records.withZeros(key);
    const detail = await this.backEnd.getDetailPolicy(poliza, inciso);
    this.update(key, (row) => withDetail(row, detail));
    const row = this.find(key);
    if (row) await this.records.keepListed(row, detail).catch(console.warn);
    return detail;
  }

  private update(key: PolicyKey, change: (row: Policy) => Policy): void {
    this.publish(this.all().map((row) => (this.records.same(row, key) ? change(row) : row)));
  }

  private without(key: PolicyKey): Policy[] {
    return this.all().filter((row) => !this.records.same(row, key));
  }

  private publish(rows: Policy[]): void {
    const selected = this.state.selectedPolicy();
    const before = selected && this.find(selected);
    this.state.savePolicyArray(rows);
    this.state.bindDetailPoliciesObject(rows);
    this.state.saveCendrixPolicies(rows.filter(hasTracker));
    if (selected && this.find(selected) !== before) this.select(selected);
  }
}

/** Whether the car carries a device of one of the two tracking providers; known once the detail has come. */
export const hasTracker = ({ proveedorSatelital }: Policy) =>
  /700-HXW|100-CENDRIX/.test(proveedorSatelital ?? '');
