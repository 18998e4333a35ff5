import * as v from 'valibot';
import mexico from '../src/app/core/maps/local/mexico.json' with { type: 'json' };
import { report } from './clock.ts';
import { choose } from './invented.ts';
import { checked, degrees, done, filled, type Operations, refused } from './replies.ts';
import { pointOf } from './roads.ts';

const PANES = ['PA', 'V1', 'V2', 'V3', 'V4', 'ME', 'QC', 'A1', 'A2', 'A3', 'A4'];

/** The body of a glass report, with the fields that only one of its two forms has. */
export const glassReport = <Own extends v.ObjectEntries>(own: Own) =>
  v.object({
    cristales: v.pipe(v.array(v.picklist(PANES)), v.nonEmpty()),
    datosReporte: v.object({
      latitud: degrees,
      longitud: degrees,
      telefono: filled,
      fechaOcurrido: v.pipe(v.string(), v.isoTimestamp()),
      ...own,
    }),
  });

const withPolicy = glassReport({
  poliza: v.pipe(v.string(), v.minLength(10)),
  inciso: filled,
  pushToken: filled,
  referencia: v.string(),
  uuid: filled,
  tipoDispositivo: filled,
  tipoBeneficio: v.literal('CRISTALES'),
  tipoLugar: filled,
  nombreCond: filled,
  apCond: filled,
  amCond: filled,
});

/** The agents API's operations about glass. */
export const glass: Operations = {
  'POST registraCristales': checked(withPolicy, ({ ids, body, customer }) => {
    const { poliza, inciso } = ids;
    const at = pointOf(ids);
    const ajusteExpress = body.cristales.length < 4;
    const { reporte } = report(customer, 'glass', { poliza, inciso, ajusteExpress, scene: { at } });
    return done({ reporte, ajusteExpress });
  }),
  'GET cristaleras/estado/:estado': ({ ids }) => done(shops(+ids.estado)),
  'POST asignaCristalera': checked(
    v.object({ claveCristalera: filled, claveSucursal: v.number(), reporte: filled }),
    ({ claim }) =>
      claim
        ? done('CRISTALERA ASIGNADA. TE LLAMARÁ PARA AGENDAR TU CITA')
        : refused('EL REPORTE NO EXISTE'),
  ),
};

/** Each branch: its company, and how many degrees north and east of the city's centre it lies. */
const BRANCHES = [
  ['CRISTALES DEL VALLE', 0.11, -0.13],
  ['AUTOVIDRIO LA ESTRELLA', -0.12, -0.07],
  ['PARABRISAS ORTEGA', 0.03, 0.15],
] as const;

/** The shops around the largest city of a state; its key is its official number times 1000. */
function shops(key: number) {
  const [state, , zip, cities] = mexico.states[key / 1000 - 1]?.split('|') ?? [];
  if (!state) return null;
  const [city, lat, lng] = cities.split(',');
  return BRANCHES.map(([company, north, east], n) => ({
    sucursal: `${company} ${city}`.toUpperCase(),
    calle: `${choose(['AV. JUÁREZ', 'CALLE HIDALGO', 'AV. REFORMA', 'BLVD. MADERO'], `${key} ${n}`)} ${120 + n * 215}`,
    colonia: ['LAS FLORES', 'JARDINES DEL SUR', 'INDUSTRIAL'][n],
    // The insurer spells this field both ways.
    [n ? 'Municipio' : 'municipio']: city.toUpperCase(),
    estado: state.toUpperCase(),
    cp: `${zip}${n + 1}40`,
    telefono1: `80055502${n}0`,
    telefono2: n ? `80055502${n}1` : '',
    latitud: (+lat + north).toFixed(4),
    longitud: (+lng + east).toFixed(4),
    claveCristalera: 70 + n,
    claveSucursal: key + n,
    referencia: '',
  }));
}
