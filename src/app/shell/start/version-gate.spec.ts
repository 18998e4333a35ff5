import { TestBed } from '@angular/core/testing';
import { AuthService } from '../../core/backend/auth.service';
import { replying } from '../../core/backend/fake-insurer.testing';
import { ordersUpdate } from './version-gate';

const answer = (codigo: unknown, version?: unknown) => ({ codigo, respuesta: { version } });

it.each([
  ['the number 0', answer(0, 1), 9, true],
  ['the text "0"', answer('0', 9), 9, false],
  ['the installed version', answer('1', '9'), 9, false],
  ['a higher version, as a number and not as text', answer('1', '10'), 9, true],
  ['no version', answer('1'), 9, true],
  ['a version that all have', answer('1', 0), 9, false],
  ['a failure', { codigo: '2', mensaje: 'Error', respuesta: null }, 9, false],
  ['a refusal without a version', answer('2'), 9, false],
  ['a refusal with a higher version', answer('2', 10), 9, true],
  ['no answer', undefined, 9, false],
  ['a page of the network', '<html>', 9, false],
  ['an object in no known form', { error: 'x' }, 9, false],
  ['a version, but the installed one is unknown', answer('1', 9), undefined, false],
])('%s: %o over %s', async (_, reply, installed, expected) => {
  TestBed.configureTestingModule({ providers: [replying(() => reply)] });
  const lowest = await TestBed.inject(AuthService)
    .updateApp('ANDROID')
    .catch(() => 0);
  expect(ordersUpdate(lowest, installed)).toBe(expected);
});
