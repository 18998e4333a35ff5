import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { INSURED_NAME } from './keys';
import { SecureStorageService } from './secure-storage.service';
import { onPersonChange, Session } from './session';

const ANA = '5550000001';
const LUIS = '5550000002';
const KEPT = ['first', 'kybCorreo', 'lang', 'tokenNotification', 'tutorial_seen'];

let session: Session;
let store: SecureStorageService;
const signIn = (phone: string) => session.signIn(phone, 'device');
const signOut = () => session.signOut();
const damagePhone = () => localStorage.setItem('CapacitorStorage.phone', 'unreadable');

beforeEach(async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  session = TestBed.inject(Session);
  store = TestBed.inject(SecureStorageService);
  await signIn(ANA);
  await store.setItem(INSURED_NAME, 'Ana');
  for (const key of KEPT) localStorage.setItem(`CapacitorStorage.${key}`, 'x');
  localStorage.setItem('progressOf', '04260000001');
});

it('knows who is signed in, also at the next start', async () => {
  const restarted = TestBed.runInInjectionContext(() => new Session());
  expect([await restarted.restore(), restarted.phone()]).toEqual([true, ANA]);
  await restarted.signOut();
  expect([await restarted.restore(), restarted.phone()]).toEqual([false, '']);
});

it.each<[string, () => unknown, string, boolean]>([
  ['the same number after a sign-out', signOut, ANA, true],
  ['the same number without a sign-out', () => undefined, ANA, true],
  ['another number after a sign-out', signOut, LUIS, false],
  ['another number without a sign-out', () => undefined, LUIS, false],
  ['any number when the stored one is unreadable', damagePhone, LUIS, false],
])('a sign-in of %s', async (_, before, phone, keepsData) => {
  await before();
  await signIn(phone);
  expect(session.phone()).toBe(phone);
  expect(new Set(await store.keys())).toEqual(
    new Set([...KEPT, 'phone', 'Uuid', ...(keepsData ? [INSURED_NAME.name] : [])]),
  );
  expect('progressOf' in localStorage).toBe(keepsData);
});

it('does not take an earlier user for the owner of a later one’s data', async () => {
  await signOut();
  await signIn(LUIS);
  await store.setItem(INSURED_NAME, 'Luis');
  damagePhone();
  await signIn(ANA);
  expect(await store.getItem(INSURED_NAME)).toBeNull();
});

it.each<[string, () => Promise<void>, boolean]>([
  ['a sign-out', signOut, true],
  ['another number’s sign-in', () => signIn(LUIS), true],
  ['the same number’s sign-in', () => signIn(ANA), false],
])('pending replies, failures and memory after %s', async (_, change, isDropped) => {
  const reply = new Subject<string>();
  const failure = new Subject<string>();
  const settled = vi.fn();
  const forget = vi.fn();
  for (const request of [reply, failure]) session.forThisPerson(request).then(settled, settled);
  TestBed.runInInjectionContext(() => onPersonChange(forget));
  await change();
  reply.next('late');
  failure.error(new Error('late'));
  await store.keys();
  expect(settled).toHaveBeenCalledTimes(isDropped ? 0 : 2);
  expect(forget).toHaveBeenCalledTimes(isDropped ? 1 : 0);
});
