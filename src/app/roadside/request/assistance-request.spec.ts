import { assistanceRequest } from './assistance-request';
import { findService, Given, SERVICES } from '../../claims/roadside-services';

const driver = { nombreCond: 'ANA', apCond: 'RUIZ', amCond: 'PAZ' };
const vehicle = { marca: 'NI', modelo: '2020', color: '04', tipo: 'Versa', placas: 'ABC123' };
const car = { ...vehicle, poliza: '12345', inciso: '1', numeroTelefono: '5512345678' };
const origin = { lat: 19.4, lng: -99.1 };

const build = (type: string, hasPolicy: boolean, given: Given = {}) => {
  const towing = type === 'grua' && {
    destination: { lat: 20.5, lng: -100.3 },
    referenceD: 'Taller',
  };
  const places = { origin, reference: '', ...towing };
  return assistanceRequest(findService(type)!, { ...car, hasPolicy }, places, { driver, given });
};

it.each([
  ['grua', 'GRUA', undefined, undefined],
  ['llanta', 'LLANTAS', 'CIUDAD', undefined],
  ['cerrajero', 'LLAVES', 'CIUDAD', undefined],
  ['gasolina', 'GASOLINA', undefined, undefined],
  ['corriente', 'PASO_CORRIENTE', undefined, 'CIUDAD'],
])('%s names the policy, or without one the car', (type, tipoBeneficio, insured, uninsured) => {
  const always = {
    ...driver,
    latitud: '19.4',
    longitud: '-99.1',
    telefono: '5512345678',
    tipoBeneficio,
    referencia: '',
    km: '',
    usuCab: 'ZINTRA',
    preguntas: expect.anything(),
  };
  expect(build(type, true)).toEqual({
    ...always,
    poliza: '0000012345',
    inciso: '0001',
    tipoLugar: insured,
    hasPolicy: true,
  });
  expect(build(type, false)).toEqual({
    ...always,
    ...vehicle,
    descripcion: '',
    tipoLugar: uninsured,
    hasPolicy: false,
  });
});

const towing = {
  blindada: false,
  fallaMecanica: 'No prende',
  llantaGira: true,
  tipoVehiculo: 'AUTO_MOTO',
  unidadCargada: false,
  transmision: 'ESTANDAR',
  estacionamiento: false,
  neutral: true,
  latitud: '20.5',
  longitud: '-100.3',
  referenciaDestino: 'Taller',
};
const handOver = { quienEntrega: 'Ana Ruiz', quienRecibe: 'Luis' };

it.each<[string, Given, object]>([
  [
    'grua',
    { acompanaGrua: 'si', numPasajeros: '3', estacionamiento: 'no', neutral: 'si' },
    { ...towing, acompanaGrua: true, numPasajeros: 3, quienEntrega: 'N/A', quienRecibe: 'N/A' },
  ],
  [
    'grua',
    { acompanaGrua: 'no', numPasajeros: '', ...handOver, estacionamiento: 'no', neutral: 'si' },
    { ...towing, acompanaGrua: false, numPasajeros: null, ...handOver },
  ],
  [
    'llanta',
    { birloSeguridad: 'si', birloSeguridadMano: 'si', refaccionBuenEstado: 'no' },
    { birloSeguridad: true, birloSeguridadMano: true, refaccionBuenEstado: false },
  ],
  ['cerrajero', { llavesDentro: 'si' }, { llavesDentro: true, roboLlaves: false }],
  [
    'gasolina',
    { tipoGasolina: 'MAGNA', litrosAdicionales: '' },
    { tipoGasolina: 'MAGNA', litrosAdicionales: 0 },
  ],
  [
    'gasolina',
    { tipoGasolina: 'DIESEL', litrosAdicionales: '10' },
    { tipoGasolina: 'DIESEL', litrosAdicionales: 10 },
  ],
  ['corriente', { intentoPasar: 'no' }, { intentoPasar: false }],
])('%s sends the answers %j', (type, given, preguntas) => {
  expect(build(type, true, given).preguntas).toEqual(preguntas);
});

it('each service is found by its own key', () => {
  expect(SERVICES.map(({ key }) => findService(key))).toEqual(SERVICES);
});
