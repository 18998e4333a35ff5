import type { Page } from '@playwright/test';
import type { ClaimOrder } from '../../sandbox/control.ts';
import { heading } from '../taps.ts';
import type { Screen } from './index.ts';

const report = '04260000301';
const place = { latitud: '19.4189', longitud: '-99.1626' };
const helper = { claveAjustador: '44444', nombreAjustador: 'Ricardo Salas', placas: 'NVR-482-A' };
const position = { latAjustador: '19.4109', lngAjustador: '-99.1696' };
const located = {
  path: 'consulta-reporte-dex',
  body: { codigo: '1', respuesta: { mapaTelefonia: place } },
  always: true,
};

const said = (text: string | RegExp) => (page: Page) => heading(page, text).waitFor();
async function routed(page: Page) {
  await said(/\d min/)(page);
  await page.locator('.map-marker').first().waitFor();
  await page.waitForFunction(
    () => !document.querySelector('.leaflet-zoom-anim') && !document.getAnimations().length,
  );
}

/** A screen of a claim that only the phone knows, so that the home's refresh leaves its record alone. */
const ofRecord = (name: string, path: string, record: object, act?: Screen['act']): Screen => ({
  name: `follow ${name}`,
  path: `${path}?report=${report}`,
  order: { fail: located },
  store: { [`repActivo-${report}`]: { nameCond: 'ANA', ...place, ...record } },
  act,
});

/** A screen that a roadside claim's card opens. */
const ofCard = (path: string, state: ClaimOrder['state'], act?: Screen['act']): Screen => ({
  name: `follow ${path.slice(1)} ${state}`,
  path: `${path}?report=${report}`,
  order: { customer: { policies: 1, claims: [{ kind: 'roadside', state, reporte: report }] } },
  act,
});

const collision = { tituloSeguir: 'Reporte de colisión', expressColition: '2' };
const tow = { tipoReporte: 'grua', tituloSeguir: 'Grúa' };
const countdown = { fechaAsignacion: '2020-01-01 10:00', tiempoEstimadoArribo: '40' };

export default [
  ofRecord('assigning', '/seguir-ajustador', { ...collision, paso: 2 }, said('Asignando')),
  ofRecord(
    'express choice',
    '/seguir-ajustador',
    { ...collision, expressColition: '1', paso: 3 },
    said('exprés'),
  ),
  ofRecord('adjuster map', '/mapa-ajustador', { ...helper, ...position }, routed),
  ofRecord('adjuster arrived', '/llegada-ajustador', helper, said('llegó')),
  { name: 'follow ajustador', path: '/ajustador' },
  { name: 'follow buscando-ajustador', path: `/buscando-ajustador?report=${report}` },
  ofCard('/ajustador-en-camino', 'on the way', routed),
  ofCard('/ajustador-llego', 'arrived'),

  ofRecord('roadside assigning', '/seguir-asistencia', { ...tow, paso: 3 }, said('Asignando')),
  {
    ...ofCard('/seguir-asistencia', 'CITA', said('cita')),
    store: { [`repActivo-${report}`]: { cita: true } },
  },
  ofRecord(
    'express attended',
    '/seguir-asistencia',
    { expressColition: '1', fechaTerminoAjuste: null },
    said('Exprés'),
  ),
  ofRecord('tow map', '/mapa-grua', { ...helper, ...position }, routed),
  ofRecord('tow countdown', '/sinmapa-grua', { ...helper, ...countdown }, said('min')),
  ofRecord('tow generic', '/clave-grua', {}),
  ofRecord('tow arrived', '/llegada-grua', { ...helper, vehiculoAjustador: 'BLANCO' }),
  ofCard('/seguir-asistencia', 'NO ATENCION', said('Nadie')),
  ofCard('/seguir-asistencia', 'CERRADO', said('Atendimos')),
  ofCard('/buscando-proveedor', 'PENDIENTE'),
  ofCard('/grua-en-camino', 'ASIGNADO', routed),
  ofCard('/grua-llego', 'ARRIBO'),
  { name: 'follow seguir-grua', path: `/seguir-grua?report=${report}&name=Ana` },
  { name: 'follow mapa-llanta', path: `/mapa-llanta?reportG=${report}&provider=Grúas&numGrua=585` },
  { name: 'follow llegada-llanta', path: '/llegada-llanta' },
] satisfies Screen[];
