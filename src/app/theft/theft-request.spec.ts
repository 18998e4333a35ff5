import { SelectedPolicy } from '../core/backend/poliza.service';
import { TheftAnswers, theftRequest } from './theft-request';

const request = (car: Partial<SelectedPolicy>, answers: Partial<TheftAnswers> = {}) =>
  theftRequest(
    { poliza: '12345', inciso: '1', hasPolicy: true, ...car },
    {
      nombreCond: 'ANA',
      apCond: 'RUIZ',
      amCond: 'MORA',
      tipoRobo: '03',
      parking: '05',
      injured: true,
      date: '2024-03-05T14:07',
      point: { lat: 19.4, lng: -99.1 },
      referencia: undefined,
      ...answers,
    },
    [{ id: '13', color: 'BLANCO' }],
  );

it.each([
  ['13', '13'],
  [' blanco ', '13'],
  ['TORNASOL', ''],
  [undefined, ''],
])('the colour %j is sent as %j', (color, code) => {
  expect(request({ color }).colorVehiculo).toBe(code);
});

it.each([
  ['01', ''],
  ['02', '05'],
  ['03', ''],
])('a theft of type %s sends the parking type %j', (tipoRobo, parking) => {
  expect(request({}, { tipoRobo }).claveTipoEstacionamiento).toBe(parking);
});

it('fills the policy number, but not the inciso', () => {
  expect(request({})).toMatchObject({
    poliza: '0000012345',
    inciso: '1',
    latitud: 19.4,
    preguntas: '',
  });
});

it('describes the vehicle when there is no policy', () => {
  const vehicle = { marca: '07', modelo: '2020', placas: 'ABC123', color: 'BLANCO', tipo: 'VERSA' };
  expect(request({ ...vehicle, hasPolicy: false })).toMatchObject({
    poliza: '',
    latitud: '19.4',
    vehiculo: { ...vehicle, serie: '' },
    preguntas: {
      fechaHora: expect.stringMatching(/^2024-03-05T14:07[+-]\d\d:\d\d$/),
      lesionados: true,
    },
  });
});
