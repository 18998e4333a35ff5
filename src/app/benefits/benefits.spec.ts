import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { accepted, fakeInsurer, PHONE } from '../core/backend/fake-insurer.testing';
import { ifRefused } from '../core/backend/refusal';
import { text } from '../core/common/shapes';
import { storedKey } from '../core/stores/keys';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { Session } from '../core/stores/session';
import { KybAccount } from './kyb-account';
import { explained, KybRegistrationRequest, KybService } from './kyb.service';
import { fieldsOf, isDate, maskDate } from './registration-rules';

const refusedWith = ifRefused(({ mensaje }) => `refused: ${mensaje}`);

describe('the benefits platform', () => {
  const operations = {
    register: (kyb: KybService) => kyb.registrarAsegurado({} as KybRegistrationRequest),
    signIn: async (kyb: KybService) => (await kyb.loginAsegurado('a@b.mx')).urlRedireccion,
    code: (kyb: KybService) => kyb.enviarOtp({}, '123456'),
    discounts: (kyb: KybService) => kyb.getPmwUrl('a@b.mx'),
  };

  it.each([
    ['register', '2', 'reason', 'refused: reason'],
    ['signIn', '1', { urlRedireccion: 'address', stateToken: 't' }, 'address'],
    ['signIn', 1, { urlRedireccion: 'address' }, 'refused: message'],
    ['signIn', '3', 'reason', 'refused: reason'],
    ['signIn', '2', 'reason', 'refused: message'],
    ['code', '1', { stateToken: 't' }, 'refused: message'],
    ['discounts', '1', 'address', 'address'],
    ['discounts', '1', { urlRedireccion: 'address' }, 'address'],
    ['discounts', '1', {}, 'refused: message'],
    ['discounts', '3', 'reason', 'refused: reason'],
  ] as const)('%s, answered with %j and %j: %s', async (operation, codigo, respuesta, outcome) => {
    const { replies } = await fakeInsurer();
    replies['asegurados'] = { codigo, mensaje: 'message', respuesta };
    expect(await operations[operation](TestBed.inject(KybService)).catch(refusedWith)).toBe(
      outcome,
    );
  });

  it.each([
    [{ respuesta: 'reason', mensaje: 'outer' }, 'reason'],
    [{ respuesta: { mensaje: 'inner' }, mensaje: 'outer' }, 'inner'],
    [{ respuesta: {}, mensaje: 'outer' }, 'default'],
    [{ respuesta: null, mensaje: 'outer' }, 'outer'],
    [accepted(''), 'default'],
    ['<html>', 'default'],
  ])('a failure with the body %j says %s', async (error, message) => {
    const failure = Promise.reject(new HttpErrorResponse({ error }) as Error);
    expect(await failure.catch(explained('default')).catch(refusedWith)).toBe(
      `refused: ${message}`,
    );
  });

  it('each person on the phone keeps their own address, also one that an earlier version stored', async () => {
    await fakeInsurer();
    const account = TestBed.inject(KybAccount);
    const session = TestBed.inject(Session);
    await TestBed.inject(SecureStorageService).setItem(storedKey('kybCorreo', text), 'ana@b.mx');
    expect(await account.email()).toBe('ana@b.mx');
    await session.signIn('5599999999', 'device');
    expect(await account.email()).toBeUndefined();
    await account.remember('5599999999', 'luis@b.mx');
    await session.signIn(PHONE, 'device');
    expect(await account.email()).toBe('ana@b.mx');
  });
});

describe('the registration', () => {
  it.each([
    ['1', '12', '12/'],
    ['12/0', '12/03', '12/03/'],
    ['12/', '12', '12'],
    ['12', '123', '12/3'],
    ['', '1990-03-12', '12/03/1990'],
  ])('the date %j, changed to %j, reads %j', (before, typed, shown) => {
    expect(maskDate(typed, before)).toBe(shown);
  });

  it('takes only real dates', () => {
    expect(['29/02/2000', '29/02/1999', '12/03/199'].filter(isDate)).toEqual(['29/02/2000']);
  });

  it.each([
    [{ inciso: '1', vin: '3G1TA5AF4DL100011 ' }, '0001', '00011'],
    [{ inciso: '12345', noSerie: 'AB1' }, '2345', 'AB1'],
    [{ inciso: '' }, '0000', ''],
  ])('the policy %j fills %s and %s', (policy, inciso, vinUlt5) => {
    expect(fieldsOf({ poliza: '7', ...policy })).toMatchObject({ poliza: '7', inciso, vinUlt5 });
  });

  it("fills in the driver whom the user entered, and the insurer's where a field is empty", () => {
    const policy = {
      poliza: '7',
      inciso: '1',
      nombreConductor: 'LUIS',
      apePatConductor: 'PEREZ',
      apeMatConductor: 'SOTO',
      conductorNombre: 'Ana',
      conductorPaterno: 'Argüello',
      conductorMaterno: '',
    };
    expect(fieldsOf(policy)).toMatchObject({ nombre: 'Ana', apellido: 'Argüello SOTO' });
  });
});
