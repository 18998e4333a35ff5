import { TestBed } from '@angular/core/testing';
import { KeyValueStore } from '../platform/key-value-store';
import { settings } from '../settings';
import { decrypt, encrypt } from './openssl';
import { SecureStorageService } from './secure-storage.service';
import { StorageService } from './storage.service';

const { execFileSync } = process.getBuiltinModule('node:child_process');

const stored = (key: string) => localStorage.getItem(`CapacitorStorage.${key}`);
const store = (key: string, text: string) => localStorage.setItem(`CapacitorStorage.${key}`, text);

let secure: SecureStorageService;
beforeEach(() => {
  localStorage.clear();
  settings.environment.production = true;
  secure = TestBed.inject(SecureStorageService);
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
});

describe('the cipher', () => {
  const passphrase = 'a-passphrase-of-32-characters-ñ!';
  const text = '{"_value":"Pérdida total, 95 % · 車"}';
  const options = ['enc', '-aes-256-cbc', '-md', 'md5', '-base64', '-pass', `pass:${passphrase}`];
  const openssl = (input: string, ...more: string[]) =>
    execFileSync('openssl', [...options, ...more], { input, encoding: 'utf8', stdio: 'pipe' });

  it('reads what OpenSSL wrote', () => {
    expect(
      decrypt(
        'U2FsdGVkX19BQrgKgI74DowmRGUl53TwK34nYL6VOaTAMBtWyqaFP7VTOWW2ZeUZLY6/kx3JpYFSZpQ1pRHeHw==',
        passphrase,
      ),
    ).toBe(text);
  });

  it('reads and writes as the OpenSSL of this machine', ({ skip }) => {
    try {
      openssl('');
    } catch {
      skip('no OpenSSL here');
    }
    expect(decrypt(openssl(text), passphrase)).toBe(text);
    expect(openssl(encrypt(text, passphrase), '-d', '-A')).toBe(text);
  });
});

describe.each([true, false])('the encrypted store, production %s', (production) => {
  beforeEach(() => (settings.environment.production = production));

  it('gives back every kind of value', async () => {
    for (const value of [
      '',
      'es',
      'true',
      '12',
      0,
      7,
      false,
      true,
      null,
      [],
      { a: [1, { b: 'ñ' }] },
    ]) {
      secure.setItem('status', value);
      expect(await secure.getItem('status')).toEqual(value);
      expect(stored('status')!.startsWith('U2FsdGVkX1')).toBe(production);
    }
    expect(await secure.getItem('alias')).toBeNull();
  });

  it('works in the order of the calls, though nobody waits', async () => {
    const record = { step: 1 };
    secure.setItem('repActivo-1', record);
    record.step = 9;
    const first = secure.getItem('repActivo-1');
    secure.changeItem('repActivo-1', (old) => ({ ...old, seen: true }));
    const second = secure.getItem('repActivo-1');
    secure.removeItem('repActivo-1');
    const third = secure.getItem('repActivo-1');
    expect(await Promise.all([first, second, third])).toEqual([
      { step: 1 },
      { step: 1, seen: true },
      null,
    ]);
  });
});

it('encrypts what a build without encryption left, and never over a newer value', async () => {
  store('abogado', '{"nombre":"Ana"}');
  expect(await secure.getItem('abogado')).toEqual({ nombre: 'Ana' });
  expect(stored('abogado')).toMatch(/^U2FsdGVkX1/);
  expect(await secure.getItem('abogado')).toEqual({ nombre: 'Ana' });

  store('gerente', '{"_value":"old"}');
  const old = secure.getItem('gerente');
  secure.setItem('gerente', 'new');
  expect([await old, await secure.getItem('gerente')]).toEqual(['old', 'new']);
});

it.each(['es', 'U2FsdGVkX1', encrypt('{"_value":1}', 'another passphrase')])(
  'reads %s as nothing and leaves it there',
  async (text) => {
    store('notas', text);
    expect(await secure.getItem('notas')).toBeNull();
    expect(stored('notas')).toBe(text);
  },
);

it('starts without a store that does not answer', async () => {
  vi.useFakeTimers();
  vi.spyOn(TestBed.inject(KeyValueStore), 'change').mockReturnValue(new Promise(() => {}));
  const signedIn = TestBed.inject(StorageService).loadStorage();
  await vi.advanceTimersByTimeAsync(5_000);
  vi.useRealTimers();
  expect(await signedIn).toBe(false);
});

it('knows who is signed in, and keeps nothing of one person for another', async () => {
  const storage = TestBed.inject(StorageService);
  const signIn = async (phone: string) => {
    const other = await storage.keepOnlyFor(phone);
    await secure.setItem('phone', phone);
    await secure.setItem('Uuid', 'phone-1');
    expect(await storage.loadStorage()).toBe(true);
    return other;
  };
  const things = { first: 'true', tokenNotification: 'token', nombreAsegurado: 'Ana' } as const;
  for (const key in things) secure.setItem(key as keyof typeof things, 'x');
  store('lang', 'en');
  localStorage.setItem('indexStep', 'infoBank');

  expect(await signIn('5550000001')).toBe(false);
  await storage.signOut();
  expect(await storage.loadStorage()).toBe(false);
  expect(await signIn('5550000001')).toBe(false);
  expect(await secure.getItem('nombreAsegurado')).toBe('x');
  await storage.signOut();
  expect(await signIn('5550000002')).toBe(true);
  expect((await secure.keys()).sort()).toEqual(
    ['Uuid', 'first', 'lang', 'lastPhone', 'phone', 'tokenNotification'].sort(),
  );
  expect(localStorage.getItem('indexStep')).toBeNull();
  expect(await signIn('5550000001'), 'without a logout before').toBe(true);
});
