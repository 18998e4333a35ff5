import { TestBed } from '@angular/core/testing';
import { KeyValueStore } from '../platform/key-value-store';
import { anything, fields, list, text } from '../common/shapes';
import { settings } from '../settings';
import { storedKey } from './keys';
import { localTexts } from './local-texts';
import { decrypt, encrypt } from './openssl';
import { SecureStorageService } from './secure-storage.service';
import { StorageService } from './storage.service';

const { execFileSync } = process.getBuiltinModule('node:child_process');

const stored = (key: string) => localStorage.getItem(`CapacitorStorage.${key}`);
const store = (key: string, text: string) => localStorage.setItem(`CapacitorStorage.${key}`, text);

const anyValue = (name: string) => storedKey(name, anything);
const RECORD = storedKey('record', fields({}));

let secure: SecureStorageService;
beforeEach(() => {
  settings.environment.production = true;
  secure = TestBed.inject(SecureStorageService);
  vi.spyOn(console, 'warn').mockReturnValue();
});

describe('the cipher', () => {
  const passphrase = 'a-passphrase-of-32-characters-ñ!';
  const plain = '{"_value":"Pérdida total, 95 % · 車"}';
  const options = ['enc', '-aes-256-cbc', '-md', 'md5', '-base64', '-pass', `pass:${passphrase}`];
  const openssl = (input: string, ...more: string[]) =>
    execFileSync('openssl', [...options, ...more], { input, encoding: 'utf8', stdio: 'pipe' });

  it('reads what OpenSSL wrote', () => {
    expect(
      decrypt(
        'U2FsdGVkX19BQrgKgI74DowmRGUl53TwK34nYL6VOaTAMBtWyqaFP7VTOWW2ZeUZLY6/kx3JpYFSZpQ1pRHeHw==',
        passphrase,
      ),
    ).toBe(plain);
  });

  it('reads and writes as the OpenSSL of this machine', ({ skip }) => {
    try {
      openssl('');
    } catch {
      skip('no OpenSSL here');
    }
    expect(decrypt(openssl(plain), passphrase)).toBe(plain);
    expect(openssl(encrypt(plain, passphrase), '-d', '-A')).toBe(plain);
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
      void secure.setItem(anyValue('status'), value);
      expect(await secure.getItem(anyValue('status'))).toEqual(value);
      expect(stored('status')!.startsWith('U2FsdGVkX1')).toBe(production);
    }
    expect(await secure.getItem(anyValue('alias'))).toBeNull();
  });

  it('works in the order of the calls, though nobody waits', async () => {
    const record = { step: 1 };
    void secure.setItem(RECORD, record);
    record.step = 9;
    const first = secure.getItem(RECORD);
    void secure.changeItem(RECORD, (old) => ({ ...old, seen: true }));
    const second = secure.getItem(RECORD);
    void secure.removeItem(RECORD);
    const third = secure.getItem(RECORD);
    expect(await Promise.all([first, second, third])).toEqual([
      { step: 1 },
      { step: 1, seen: true },
      null,
    ]);
  });
});

it('encrypts what a build without encryption left, and never over a newer value', async () => {
  store('abogado', '{"nombre":"Ana"}');
  expect(await secure.getItem(anyValue('abogado'))).toEqual({ nombre: 'Ana' });
  expect(stored('abogado')).toMatch(/^U2FsdGVkX1/);
  expect(await secure.getItem(anyValue('abogado'))).toEqual({ nombre: 'Ana' });

  store('gerente', '{"_value":"old"}');
  const old = secure.getItem(anyValue('gerente'));
  void secure.setItem(anyValue('gerente'), 'new');
  expect([await old, await secure.getItem(anyValue('gerente'))]).toEqual(['old', 'new']);
});

it.each(['es', 'U2FsdGVkX1', encrypt('{"_value":1}', 'another passphrase')])(
  'reads %s as nothing and leaves it there',
  async (text) => {
    store('notas', text);
    expect(await secure.getItem(anyValue('notas'))).toBeNull();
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

it.each([
  ['a number for a text', [7, 'b'], ['7', 'b']],
  ['one bad row', ['a', {}], ['a']],
])('reads a list with %s', async (_, value, expected) => {
  await secure.setItem(anyValue('names'), value);
  expect(await secure.getItem(storedKey('names', list(text)))).toEqual(expected);
});

it('reads a value of another shape as nothing, and lets a change replace it', async () => {
  await secure.setItem(anyValue(RECORD.name), 'no record');
  expect(await secure.getItem(RECORD)).toBeNull();
  await secure.changeItem(RECORD, (record) => ({ ...record, step: 1 }));
  expect(await secure.getItem(RECORD)).toEqual({ step: 1 });
});

it('keeps in memory what a full store refuses, until a later write succeeds', async () => {
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('full');
  });
  await secure.setItem(RECORD, { step: 1 });
  localTexts.set('indexStep', 'infoBank');
  expect(await secure.getItem(RECORD)).toEqual({ step: 1 });
  expect(await secure.keys()).toEqual([RECORD.name]);
  expect(localTexts.get('indexStep')).toBe('infoBank');

  full.mockRestore();
  await secure.changeItem(RECORD, (record) => ({ ...record, seen: true }));
  expect(await secure.getItem(RECORD)).toEqual({ step: 1, seen: true });
  expect(stored(RECORD.name)).not.toBeNull();
  localTexts.clear();
  expect(localTexts.get('indexStep')).toBeNull();
});
