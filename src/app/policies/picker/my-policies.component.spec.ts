/*
 * Runs the picker against a fake insurer and records what its host would hear. `show` sets the
 * replies, creates the component in one mode and gathers its outputs in one `events` array, so a
 * test checks their order as well as their content. The cases cover the tap on a card, the search,
 * a detail that comes late or fails, and the limit on reports without a policy.
 */
import { TestBed } from '@angular/core/testing';
import { AlertsService } from '../../core/common/alerts.service';
import { Navigation } from '../../core/common/navigation';
import { anything } from '../../core/common/shapes';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { storedKey } from '../../core/stores/keys';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { accepted, fakeInsurer } from '../../core/backend/fake-insurer.testing';
import { PolicyRecords } from '../records/policy-records.service';
import { receiptState } from '../records/policy-status';
import { PickerMode } from './modes';
import { MyPoliciesComponent } from './my-policies.component';

/**
 * The list gives the numbers short and the detail gives them filled up with zeros; both mean the
 * same vehicle. Only the detail has `descripcionAuto`, so "RIO" in an event proves that the two
 * were joined.
 */
const row = { poliza: '12345', inciso: '1', alias: 'Mi auto', nombreConductor: 'ANA' };
const detail = {
  poliza: '0000012345',
  inciso: '0001',
  descripcionAuto: 'RIO',
  vencimiento: '06/03/2026',
  recibos: [{ estado: 'PAGADO' }, { estado: 'PENDIENTE' }],
  proveedorSatelital: '100-CENDRIX',
};

/**
 * After the reset before each test, `ask` returns undefined, as if no button had been chosen,
 * unless a test sets an answer.
 */
const alerts = { ask: vi.fn(), tell: vi.fn(), alertServiceError: vi.fn() };
let insurer: Awaited<ReturnType<typeof fakeInsurer>>;

beforeEach(async () => {
  vi.resetAllMocks();
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue(); // the refresher misses its page
  // Fakes the date alone, as no fake timers are on, so waiting still works. Months count from
  // zero: this is 5 March 2026, a day before the policy in `detail` ends.
  vi.setSystemTime(new Date(2026, 2, 5, 9, 30));
  insurer = await fakeInsurer([{ provide: AlertsService, useValue: alerts }]);
});

/** The picker once its requests are answered; `events` is what its host has heard. */
async function show(mode: PickerMode, rows: object[], detailReply: unknown = accepted(detail)) {
  insurer.replies['polizas/telefono'] = accepted(rows);
  insurer.replies['consulta-poliza'] = detailReply;
  const fixture = TestBed.createComponent(MyPoliciesComponent);
  fixture.componentRef.setInput('mode', mode);
  const picker = fixture.componentInstance;
  const events: unknown[] = [];
  picker.policylength.subscribe((hasPolicies) => events.push(hasPolicies));
  picker.searched.subscribe((text) => events.push(text));
  picker.policyDraft.subscribe((policy) => events.push(receiptState(policy)?.eventStatus));
  picker.chosen.subscribe(({ policy, source }) =>
    events.push(`${policy.descripcionAuto} from ${source}`),
  );
  const view = fixture.nativeElement as HTMLElement;
  // Waits for the first card's button before the click, since the cards may not be drawn yet.
  const choose = async () =>
    (await vi.waitUntil(() => view.querySelector<HTMLElement>('article ion-button'))).click();
  // A reply given as a promise is still held back. Waiting for stability is left out then, so that
  // the test can act before the detail comes.
  if (!(detailReply instanceof Promise)) await fixture.whenStable();
  return { view, events, choose };
}

it.each([
  ['report', { alias: '' }, 'COMMON.CONTINUE', 'RIO from list'],
  ['report', { nombreConductor: '' }, 'EDIT_POLICY.TITLE', '/editar-poliza'],
  ['assistance', { alias: '' }, 'COMMON.CONTINUE', 'RIO from list'],
  ['theft', { alias: '' }, 'no question', 'RIO from list'],
  ['detail', { alias: '' }, 'no question', 'RIO from list'],
  ['report', {}, 'no question', 'RIO from list'],
])('in the mode %s with the row %j, after %s, opens %s', async (mode, fields, answer, opened) => {
  // The user's own alias and driver are recorded as empty, so the names in the listed row decide.
  // The last case, with a full row, asks no question.
  await TestBed.inject(PolicyRecords).change(row, { alias: '', conductorNombre: '' });
  alerts.ask.mockResolvedValue(answer);
  const { events, choose } = await show(mode as PickerMode, [{ ...row, ...fields }]);
  // Navigation goes into the same array as the outputs, in its place in the order.
  vi.spyOn(TestBed.inject(Navigation), 'open').mockImplementation(async (address) => {
    events.push(address);
  });
  await choose();
  // The whole array is compared. After "EDIT_POLICY.TITLE" the edit page's address is last, so
  // `chosen` must not have been emitted.
  await vi.waitFor(() => expect(events).toEqual([true, 'pago_pendiente', opened]));
  expect(TestBed.inject(DataBeahaviorService).selectedPolicy()).toMatchObject({
    poliza: '12345',
    hasPolicy: true,
  });
  expect(alerts.ask).toHaveBeenCalledTimes(answer === 'no question' ? 0 : 1);
});

it('tells its host what was searched and chosen', async () => {
  const { view, events, choose } = await show('report', [row]);
  view
    .querySelector('ion-input')!
    .dispatchEvent(new CustomEvent('ionInput', { detail: { value: 'Mi Auto' } }));
  // The search text reaches the host as typed, with its capital letters, and before the events of
  // the tap.
  await choose();
  await vi.waitFor(() =>
    expect(events).toEqual([true, 'Mi Auto', 'pago_pendiente', 'RIO from list']),
  );
});

it('waits for the detail of a card that is tapped before it has come', async () => {
  // The promise's executor runs at once, so `answer` is set before `show` uses the promise.
  let answer!: (reply: unknown) => void;
  const { view, events, choose } = await show(
    'report',
    [row],
    new Promise((resolve) => (answer = resolve)),
  );
  await choose();
  await vi.waitUntil(() => view.querySelector('ion-spinner'));
  answer(accepted(detail));
  await vi.waitFor(() => expect(events).toContain('RIO from list'));
});

// In the mode "tracking" a failed detail must not read as a car without a device, because the
// filter needs the detail to decide. In the mode "report" the row alone is enough for a card.
it.each([
  ['tracking', 'a car with a device', accepted(detail), 'Mi auto'],
  [
    'tracking',
    'a car without one',
    accepted({ ...detail, proveedorSatelital: '' }),
    'NONE_TRACKED',
  ],
  ['tracking', 'an outage', new Error('no answer'), 'LOAD_FAILED'],
  ['report', 'a detail that cannot be read', accepted(null), 'Mi auto'],
] as const)('in the mode %s shows for %s', async (mode, _, reply, text) => {
  const { view } = await show(mode, [row], reply);
  expect(view.textContent).toContain(text);
});

// The clock stands at 09:30 on 5 March. A collision at 21:30 the day before is exactly 12 hours
// old and still counts; at 21:29 it no longer does.
it.each([
  ['11 hours ago', 'Colisión', '04/03/2026 22:30', true],
  ['12 hours ago', 'Colisión', '04/03/2026 21:30', true],
  ['a minute more', 'Colisión', '04/03/2026 21:29', false],
  ['without a date', 'Colisión', '', true],
  ['now, of glass', 'Cristales', '05/03/2026 09:30', false],
])('after a report without a policy %s', async (_, tipoReporte, date, mustCall) => {
  const report = { poliza: 'SIN POLIZA', tipoReporte, fechaLevantamientoReporte: date };
  // The report must be stored before the picker is created, which looks for it once the list turns
  // out empty.
  await TestBed.inject(SecureStorageService).setItem(
    storedKey('reporteSinPoliza-04260000001', anything),
    report,
  );
  const { view } = await show('report', []);
  expect(alerts.ask).toHaveBeenCalledTimes(mustCall ? 1 : 0);
  expect(view.textContent.includes('CALL_TO_REPORT')).toBe(mustCall);
  // The circulation card and the call centre exclude each other: the card is missing exactly when
  // the user must call.
  expect(!view.querySelector('app-circulation-report')).toBe(mustCall);
});
