import * as v from 'valibot';
import { chance, grid, nearest, place } from '../src/app/core/maps/local/city.ts';
import mexico from '../src/app/core/maps/local/mexico.json' with { type: 'json' };
import { checked, done, type Operations } from './replies.ts';
import { flat, globe, type Point, pointOf } from './roads.ts';

const STREETS = [
  'AV. JUAREZ',
  'AV. REFORMA',
  'CALLE ALLENDE',
  'AV. UNIVERSIDAD',
  'CALLE 5 DE MAYO',
];
/** The capital has several offices; elsewhere a city has one. */
const CAPITAL = ['Centro,19.44,-99.15', 'Tlalpan,19.28,-99.17', 'Santa Fe,19.36,-99.3'];

const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toUpperCase();
const km = (a: Point, b: Point) => Math.hypot((a.lat - b.lat) * 111, (a.lng - b.lng) * 103);

/** The cities of the app's own map; a suburb is served by its neighbour. */
const sites = mexico.states
  .flatMap((row) => {
    const [state, short, , cities] = row.split('|');
    return (short === 'CDMX' ? CAPITAL : cities.split(';')).map((city, rank) => {
      const [name, lat, lng] = city.split(',');
      return { state, name, rank, lat: +lat, lng: +lng };
    });
  })
  .filter((site, n, all) => !all.slice(0, n).some((other) => km(site, other) < 14));

const directory = sites.map((site, n) => {
  const at = globe(place(nearest(grid(flat(site))).spot));
  const number = 1 + Math.floor(chance(n, 0, 0) * 900);
  const office = {
    nombre: `${101 + n} ${site.name}`.toUpperCase(),
    direccion:
      `${STREETS[n % STREETS.length]} ${number}, ${site.name}, ${site.state}`.toUpperCase(),
    estado: plain(site.state),
    municipio: plain(site.name),
    horario: 'Lunes a viernes de 8:30 a 18:30',
    latitud: at.lat.toFixed(6),
    longitud: at.lng.toFixed(6),
    telefono: `+52555550${String(101 + n).padStart(4, '0')}`,
    tipo: null,
    tipoOfi: 'ODS',
    atencionSiniestro: site.rank % 2 === 0,
  };
  return { at, office };
});

const Search = v.union([
  v.strictObject({ latitud: v.string(), longitud: v.string() }),
  v.strictObject({ estado: v.string() }),
  v.strictObject({ nombreOficina: v.string() }),
]);

function find(search: v.InferOutput<typeof Search>) {
  if ('estado' in search) return directory.filter(({ office }) => office.estado === search.estado);
  if ('nombreOficina' in search)
    return directory.filter(({ office }) =>
      plain(office.nombre).includes(plain(search.nombreOficina).trim()),
    );
  const here = pointOf(search);
  return directory.toSorted((a, b) => km(a.at, here) - km(b.at, here)).slice(0, 8);
}

export const offices: Operations = {
  'POST get-oficinas-directorio/': checked(Search, ({ body }) =>
    done(find(body).map(({ office }) => office)),
  ),
};
