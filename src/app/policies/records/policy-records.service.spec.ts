/*
 * Runs `PolicyRecords` against the injected secure store and checks what it keeps of a policy: the
 * user's own data, the insurer's detail and the announced renewals. The fixtures write one vehicle
 * both as 12345/2 and with leading zeros, so tests that mix the two pass only if both lead to the
 * same key. In the renewal tests every step builds on the state left by the step before, so their
 * order matters.
 */
import { TestBed } from '@angular/core/testing';
import { Policy, PolicyDetail } from '../../core/backend/poliza.service';
import { anything, read } from '../../core/common/shapes';
import { storedKey } from '../../core/stores/keys';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { PolicyRecords, withDetail } from './policy-records.service';

const row: Policy = { poliza: '12345', inciso: '2', alias: 'Mi auto', nombreConductor: 'ANA' };
/**
 * The key is spelled out, which pins its format: with other padding, records already on a phone
 * would no longer be found.
 */
const OWN = storedKey('poliza-0000012345-0002', anything);
const detail = read(PolicyDetail, {
  poliza: '0000012345',
  inciso: '0002',
  vencimiento: '01/02/2030',
});

describe('PolicyRecords', () => {
  let records: PolicyRecords;
  let store: SecureStorageService;

  beforeEach(() => {
    records = TestBed.inject(PolicyRecords);
    store = TestBed.inject(SecureStorageService);
  });

  // An empty text counts as a gap: a stored alias '' gives way to the row's 'Mi auto', while a
  // stored 'ROJO' stays.
  it.each([
    ['no record', null, { alias: 'Mi auto', conductorNombre: 'ANA', color: '' }],
    ['a field that is missing', { color: 'ROJO' }, { alias: 'Mi auto', color: 'ROJO' }],
    ['an empty record', { alias: '', conductorNombre: '' }, { alias: 'Mi auto', color: '' }],
  ])('completes a listed policy: %s', async (_, record, expected) => {
    await store.setItem(OWN, record);
    const policy = withDetail(await records.withOwnData(row), detail);
    await records.keepListed(policy, detail);
    expect(policy).toMatchObject({ ...expected, inciso: '0002', vigencia: '01/02/2030' });
    // `keepListed` writes the merged values back, so the gaps are filled in the store too and not
    // just in the returned row.
    expect(await store.getItem(OWN)).toMatchObject(expected);
  });

  it('changes only the fields given, also when both changes are under way', async () => {
    // Neither change is awaited, and both spellings share one key. If their reads and writes
    // interleaved, the later write would drop the other's field.
    void records.change(row, { alias: 'Nuevo' });
    void records.change(
      { poliza: '0000012345', inciso: '0002' },
      { ingresoCondicionesGenerales: true },
    );
    expect(await records.own(row)).toEqual({ alias: 'Nuevo', ingresoCondicionesGenerales: true });
  });

  it('keeps the detail while another vehicle of the policy is listed', async () => {
    await records.keepDetail(row.poliza, detail);
    // The detail is stored per policy number, so vehicle 0001 still needs it after 0002 is
    // forgotten.
    await records.forget(row, [{ poliza: '0000012345', inciso: '0001' }]);
    expect(await records.detail('12345')).toEqual(detail);
    await records.forget(row, []);
    expect(await records.detail('12345')).toBeNull();
  });

  it('offers each renewal until it is ended, the earliest first', async () => {
    // The repeated 0000000001 finds its state already stored and returns early, so it is neither
    // listed twice nor moved behind 0000000002.
    for (const poliza of ['0000000001', '0000000002', '0000000001']) {
      await records.noteRenewal({ ...detail, poliza, renuevaPor: `9${poliza}` }, row);
    }
    const first = '0000000001';
    const second = '0000000002';
    expect(await records.pendingRenewal([])).toMatchObject({ poliza: first, alias: 'Mi auto' });
    const linked = [{ poliza: '90000000001' }];
    expect(await records.pendingRenewal(linked)).toMatchObject({ poliza: second });
    // The number 1 is padded to the same id. Noting the renewal again must not revive it, because
    // the stored state is no longer empty.
    await records.endRenewal({ ...detail, poliza: '1' });
    await records.noteRenewal({ ...detail, poliza: '0000000001' }, row);
    expect(await records.pendingRenewal([])).toMatchObject({ renuevaPor: '90000000002' });
    await records.endRenewal({ ...detail, poliza: '0000000002' });
    expect(await records.pendingRenewal([])).toBeNull();
  });

  it('offers a renewal for each car of a policy, also when the other one is linked', async () => {
    const renewed = { ...detail, renuevaPor: '2000000001' };
    const cars = ['VIN1', 'VIN2'].map((vin) => ({ ...renewed, vin }));
    // Both cars start together: the first to write takes the bare policy number as its id, the
    // other gets its `vin` appended.
    await Promise.all(cars.map((car) => records.noteRenewal(car, row)));
    const linked = (vin?: string) => [{ poliza: '2000000001', vin }];
    expect(await records.pendingRenewal(linked('VIN1'))).toMatchObject({ vin: 'VIN2' });
    expect(await records.pendingRenewal(linked('VIN2'))).toMatchObject({ vin: 'VIN1' });
    await records.endRenewal(cars[0]);
    await records.noteRenewal(cars[0], row);
    expect(await records.pendingRenewal([])).toMatchObject({ vin: 'VIN2' });
    // A linked row without a `vin` might be either car, so VIN2 is held back although its renewal
    // is still open.
    expect(await records.pendingRenewal(linked())).toBeNull();
    await records.endRenewal(cars[1]);
    expect(await records.pendingRenewal([])).toBeNull();
  });
});
