import { TestBed } from '@angular/core/testing';
import { id, list } from '../common/shapes';
import { ANY_CODE, BackEnd, BARE, NUMBER_TOO } from './back-end';
import { ColisionService } from './colision.service';
import { ifRefused } from './refusal';
import { replying } from './fake-insurer.testing';

const FAILED = 'failed';
const reply = (codigo: unknown, respuesta: unknown, mensaje: unknown = 'No') => ({
  codigo,
  mensaje,
  respuesta,
});

/** What the caller gets when the back end answers `body`. */
function outcome(body: unknown, request: () => Promise<unknown>) {
  TestBed.configureTestingModule({ providers: [replying(() => body)] });
  return request()
    .catch(ifRefused(({ mensaje }) => `refused: ${mensaje}`))
    .catch(() => FAILED);
}

it.each([
  ['a success', {}, reply('1', ['a']), ['a']],
  ['another code', {}, reply('2', ['a']), 'refused: No'],
  ['a number as the message', {}, reply('2', null, 404), 'refused: 404'],
  ['the number 1', {}, reply(1, ['a']), 'refused: No'],
  ['the number 1, where it counts', NUMBER_TOO, reply(1, ['a']), ['a']],
  ['any code with a payload', ANY_CODE, reply('2', ['a']), ['a']],
  ['another code without a payload', ANY_CODE, reply('2', null), 'refused: No'],
  ['a success that cannot be read', {}, reply('1', { a: 1 }), FAILED],
  ['a reply without a code', {}, { error: 'x' }, FAILED],
  ['an empty body', ANY_CODE, null, FAILED],
  ['a page of the network', ANY_CODE, '<html>', FAILED],
  ['a bare reply', BARE, ['a'], ['a']],
])('BackEnd reads %s', async (_, options, body, expected) => {
  const request = () => TestBed.inject(BackEnd).get('/x', list(id), options);
  expect(await outcome(body, request)).toEqual(expected);
});

const claim = { reporte: '9', causa: '27 COLISION' };

it.each([
  ['none', reply('1', null), []],
  ['none that the back end knows of', reply('2', null), 'refused: No'],
  [
    'one without a number',
    reply('1', [{ causa: '27 COLISION' }, claim]),
    [{ ...claim, confirmed: true }],
  ],
  ['one with another code', reply('2', [claim]), [{ ...claim, confirmed: false }]],
])('open claims: %s', async (_, body, expected) => {
  const found = await outcome(body, () => TestBed.inject(ColisionService).getCommonBase('55'));
  expect({ found }).toMatchObject({ found: expected });
});

it('an open claim keeps null, false and absent apart', async () => {
  const body = reply('1', [
    { ...claim, ajuste: null, seguir: false, claveAjustador: null, escenarioRobo: '' },
  ]);
  const [entry] = (await outcome(body, () =>
    TestBed.inject(ColisionService).getCommonBase('55'),
  )) as object[];
  expect(entry).toMatchObject({
    ajuste: null,
    seguir: false,
    claveAjustador: null,
    escenarioRobo: '',
  });
  expect(entry).not.toHaveProperty('fechaTerminoAjuste');
});
