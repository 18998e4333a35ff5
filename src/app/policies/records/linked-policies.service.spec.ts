/*
 * Tests how `LinkedPolicies` joins the insurer's list, the details and the user's own data, and
 * how it copes with replies that are late, missing or out of date. Each test sets replies by path
 * on a fake insurer, then looks at the service, at the shared state or at the requests sent. The
 * clock is fake, so that ages and waits can be passed at once.
 */
import { TestBed } from '@angular/core/testing';
import type { PolicyDetail } from '../../core/backend/poliza.service';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { Session } from '../../core/stores/session';
import { accepted, fakeInsurer, PHONE } from '../../core/backend/fake-insurer.testing';
import { LinkedPolicies } from './linked-policies.service';
import { PolicyRecords } from './policy-records.service';

const LIST = 'polizas/telefono';
const DETAIL = 'consulta-poliza';
/**
 * The same vehicle as `row`, whose numbers lack the zeros. Tests that use both show that the two
 * forms are matched.
 */
const key = { poliza: '0000012345', inciso: '0001' };
const row = { poliza: '12345', inciso: '1', alias: 'Viejo', placa: 'OLD', nombreConductor: 'ANA' };
const detail = {
  ...key,
  descripcionAuto: 'RIO',
  vencimiento: '06/03/2026',
  recibos: [{ estado: 'PAGADO' }, { estado: 'PENDIENTE' }],
};

let insurer: Awaited<ReturnType<typeof fakeInsurer>>;
let policies: LinkedPolicies;
let state: DataBeahaviorService;

/** Holds a reply back; what this returns lets it go. */
function delay(path: string) {
  // Takes the reply that is set at this moment, so a test must set its own before calling this.
  const reply = insurer.replies[path];
  let release!: () => void;
  insurer.replies[path] = new Promise((resolve) => (release = () => resolve(reply)));
  return release;
}

beforeEach(async () => {
  // The fake clock also moves on with real time, so polling such as `vi.waitFor` does not hang.
  vi.useFakeTimers({ now: new Date(2026, 2, 5, 9, 30), shouldAdvanceTime: true });
  vi.spyOn(console, 'warn').mockReturnValue();
  insurer = await fakeInsurer();
  Object.assign(insurer.replies, {
    [LIST]: accepted([row]),
    [DETAIL]: accepted(detail),
    eliminar: accepted(''),
  });
  policies = TestBed.inject(LinkedPolicies);
  state = TestBed.inject(DataBeahaviorService);
});

it.each(['', null, []])('takes the list %j for no policies', async (respuesta) => {
  insurer.replies[LIST] = accepted(respuesta);
  expect(await policies.load()).toEqual([]);
});

// Today is 5 March 2026. A policy is still in force on its last day, and one without an end date
// does not count as expired.
it.each([
  ['today', '05/03/2026', 'PENDIENTE'],
  ['yesterday', '04/03/2026', 'VENCIDO'],
  ['on no day', undefined, 'PENDIENTE'],
])('tells the state of a policy that ends %s', async (_, vencimiento, estado) => {
  insurer.replies[DETAIL] = accepted({ ...detail, vencimiento });
  await policies.load();
  await policies.loadDetails();
  expect(policies.all()).toMatchObject([{ alias: 'Viejo', conductorNombre: 'ANA', estado }]);
});

it('keeps the user’s own data and the detail in every holder when the list comes again', async () => {
  await policies.load();
  await policies.loadDetails();
  await policies.change(key, { alias: 'Nuevo', placa: 'NEW' });
  await policies.load();
  // Both holders in the shared state are checked, since the second list still says "Viejo" and
  // "OLD" and must overwrite neither.
  for (const { value } of [state.$getArrayPolicy, state.$getObjectDetailPolices])
    expect(value).toMatchObject([{ alias: 'Nuevo', placa: 'NEW', descripcionAuto: 'RIO' }]);
});

// The number is the total of detail requests after two rounds: 1 means that the first reply was
// used again, 2 that it was asked for anew.
it.each<[string, () => unknown, number]>([
  ['has just come', () => undefined, 1],
  ['is a minute old', () => vi.advanceTimersByTime(60_000), 2],
  ['was pulled for', () => policies.expireDetails(), 2],
  ['came for another person', () => TestBed.inject(Session).signIn('5510000002', 'device'), 2],
])('asks for a detail that %s', async (_, between, requests) => {
  await policies.load();
  await policies.loadDetails();
  await between();
  await policies.load();
  await policies.loadDetails();
  expect(insurer.sent(DETAIL)).toHaveLength(requests);
});

it('goes on without a slow detail after three seconds, and completes the selection when it comes', async () => {
  const release = delay(DETAIL);
  const [listed] = await policies.load();
  // Not awaited yet: the detail is held back, and the clock must first be moved by the three
  // seconds.
  const completed = policies.completed(listed);
  await vi.advanceTimersByTimeAsync(3_000);
  policies.select(await completed);
  expect(state.selectedPolicy()).toMatchObject({ conductorNombre: 'ANA', hasPolicy: true });
  release();
  // The late detail reaches the selection without a second call of `select`.
  await vi.waitFor(() => expect(state.selectedPolicy()?.descripcionAuto).toBe('RIO'));
});

// A kept detail must match the vehicle as well as the policy: "0002" has the same policy number,
// yet its detail is not used for "0001".
it.each([
  ['0001', 'RIO'],
  ['0002', undefined],
])('takes the kept detail of vehicle %s for one that fails: %s', async (inciso, vehicle) => {
  insurer.replies[DETAIL] = new Error('no answer');
  await TestBed.inject(PolicyRecords).keepDetail(key.poliza, { ...detail, inciso } as PolicyDetail);
  const [listed] = await policies.load();
  expect((await policies.completed(listed)).descripcionAuto).toBe(vehicle);
});

it('removes a policy known by its numbers alone, and an older list does not bring it back', async () => {
  const release = delay(LIST);
  // The list is asked for before the removal and answered after it, so its reply still holds the
  // removed policy.
  const late = policies.load();
  await policies.remove(key);
  expect(insurer.sent('eliminar')[0].body).toMatchObject({ ...key, telefono: PHONE });
  release();
  expect(await late).toEqual([]);
});
