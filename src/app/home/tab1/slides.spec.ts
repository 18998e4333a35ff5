import { ActiveReportCard } from '../../core/backend/colision.service';
import { slides } from './slides';
import { getWordsName } from './words-name';

const claim = (fields: object) =>
  ({
    confirmed: true,
    reporte: '04261234567',
    vehiculo: 'SEDAN',
    reparacion: 2,
    mensaje: 'Tu grúa llegó',
    mensajeReparacion: 'En valuación',
    gruaInfo: null,
    ...fields,
  }) as ActiveReportCard;

const COLLISION = ' COLISION';
const GLASS = ' ROTURA DE CRISTALES';
const FLOOD = ' INUNDACION';
const ended = { fechaTerminoAjuste: '01/02/2026' };
const theft = { causa: ' ROBO TOTAL', ...ended };

it.each<[string, object, string[]]>([
  ['a collision', { causa: COLLISION }, ['car-profile']],
  ['a collision that ended', { causa: COLLISION, ...ended }, []],
  ['a collision in repair', { causa: COLLISION, ...ended, reparacion: 1 }, ['wrench']],
  ['a repair without a stage', { causa: COLLISION, ...ended, reparacion: 0 }, []],
  ['roadside help, ended or not', { causa: ' ASISTENCIA VIAL', ...ended }, ['tire']],
  ['broken glass', { causa: GLASS }, ['image-broken']],
  ['a stolen car', { causa: ' ROBO TOTAL' }, ['lock-key-open']],
  ['a stolen car that is searched for', { ...theft, escenarioRobo: '1' }, ['lock-key-open']],
  ['a stolen car whose folder is awaited', { ...theft, escenarioRobo: '3' }, ['lock-key-open']],
  ['a stolen car, now a total loss', { ...theft, escenarioRobo: '2', pt: true }, ['hand-coins']],
  ['a theft that ended', { ...theft, escenarioRobo: '' }, []],
  ['a stolen car in repair', { ...theft, escenarioRobo: '7', isReparacion: true }, []],
  ['stolen parts', { causa: ' ROBO PARCIAL' }, ['lock-key-open']],
  ['a flood', { causa: FLOOD }, ['car-profile']],
  ['a flood with a total loss', { causa: FLOOD, pt: true }, ['hand-coins']],
  ['hail', { causa: ' HURACAN Y GRANIZO' }, ['car-profile']],
  ['hail, in repair', { causa: ' HURACAN Y GRANIZO', ...ended, reparacion: 1 }, ['wrench']],
  ['a roll-over with a total loss', { causa: ' VOLCADURA', ...ended, pt: true }, ['hand-coins']],
  ['what was attended', { causa: COLLISION, mensaje: 'Atendimos tu reporte' }, []],
  ['the same in English', { causa: COLLISION, mensaje: 'We attended your report' }, []],
  ['a legal case beside the claim', { causa: GLASS, juridico: true }, ['image-broken', 'scales']],
  ['a legal case alone', { causa: COLLISION, ...ended, juridico: true }, ['scales']],
  ['an answer that is no success', { causa: COLLISION, confirmed: false }, []],
])('the home shows %s', (_, fields, icons) => {
  const shown = slides([claim(fields)]).flatMap((slide) => slide.icons);
  expect(shown).toEqual(icons);
});

const tow = { causa: ' ASISTENCIA VIAL', mensaje: '', gruaInfo: undefined };
it.each<[object, string, string]>([
  [{ causa: COLLISION }, 'TAB1_MESSAGES.YOUR_TOW_TRUCK_ARRIVED', 'SEDAN'],
  [{ causa: COLLISION, mensaje: 'A text of a message' }, 'A text of a message', 'SEDAN'],
  [{ causa: COLLISION, ...ended, reparacion: 1 }, 'En valuación', 'SEDAN'],
  [{ causa: COLLISION, mensaje: '' }, 'TAB1.KNOW_STATUS', 'SEDAN'],
  [tow, 'COMMON.LOADING', 'SEDAN'],
  [{ ...tow, gruaInfo: null }, 'TAB1.KNOW_STATUS', 'SEDAN'],
])('a claim %j says %s', (fields, status, vehicle) => {
  expect(slides([claim(fields)])).toMatchObject([{ status, vehicle }]);
});

it.each([
  ['ELENA RUIZ MORA', 'Elena'],
  ['MA ELENA RUIZ', 'Ma elena'],
  ['LI', 'Li'],
  ['', ''],
])('%s is greeted as "%s"', (name, short) => expect(getWordsName(name)).toBe(short));
