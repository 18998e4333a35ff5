/** A number from 0 to `below` that always is the same for a text. */
export function chance(text: string, below: number): number {
  let hash = 2166136261;
  // Math.imul keeps the low 32 bits of the product. A plain `*` could pass 2^53 and round those
  // bits away.
  for (const letter of text) hash = Math.imul(hash ^ letter.charCodeAt(0), 16777619);
  // The `>>> 0` makes the signed hash unsigned. Without it the remainder could be negative, and
  // `choose` would look before the start of its list. The result stays below `below`: for 8 it is
  // 0 to 7.
  return ((hash ^ (hash >>> 15)) >>> 0) % below;
}
/**
 * The pick depends on the list's length and order as well as the text, so adding an entry can
 * change what existing seeds give. An empty list gives undefined.
 */
export const choose = <T>(list: readonly T[], text: string) => list[chance(text, list.length)];

/** DD/MM/YYYY, so many days from today. */
export function day(after = 0): string {
  const date = new Date();
  // A day past the end of the month rolls over: on 30 April, 2 days ahead sets day 32, which
  // becomes 2 May.
  date.setDate(date.getDate() + after);
  return `${two(date.getDate())}/${two(date.getMonth() + 1)}/${date.getFullYear()}`;
}
/** As `day`, but YYYY-MM-DD. */
export const isoDay = (after = 0) => day(after).split('/').reverse().join('-');
/** HH:mm:ss, now. */
export const time = () => new Date().toTimeString().slice(0, 8);
export const two = (value: number) => String(value).padStart(2, '0');

const women = ['MARIANA', 'MA ELENA', 'FERNANDA', 'XIMENA', 'LUCIA', 'CARMEN', 'REGINA', 'PAOLA'];
const men = ['JORGE', 'EMILIANO', 'RAUL', 'HECTOR', 'ANDRES', 'TOMAS', 'IVAN', 'OSCAR'];
const families = [
  'ROBLES',
  'CAMACHO',
  'OROZCO',
  'VILLEGAS',
  'SALAZAR',
  'MONTES',
  'FUENTES',
  'ARCE',
];

export interface Person {
  nombre: string;
  paterno: string;
  materno: string;
}
/**
 * Each part has its own suffix on the seed. With one shared text both surnames would always be
 * equal, as they come from the same list.
 */
export const person = (seed: string): Person => ({
  nombre: choose([...women, ...men], `${seed} name`),
  paterno: choose(families, `${seed} father`),
  materno: choose(families, `${seed} mother`),
});
export const fullName = ({ nombre, paterno, materno }: Person) => `${nombre} ${paterno} ${materno}`;

/** What the insurer writes of a car, and the start of its serial number. */
export const cars = [
  { marca: 'NISSAN', vehiculo: 'VERSA ADVANCE', name: 'Versa', modelo: '2021', vin: '3N1CN7AD2ML' },
  {
    marca: 'VOLKSWAGEN',
    vehiculo: 'JETTA TRENDLINE',
    name: 'Jetta',
    modelo: '2020',
    vin: '3VWW57BU4LM',
  },
  { marca: 'CHEVROLET', vehiculo: 'AVEO LS', name: 'Aveo', modelo: '2022', vin: 'LSGHD52H7ND' },
  {
    marca: 'MAZDA',
    vehiculo: 'MAZDA 3 I SPORT',
    name: 'Mazda',
    modelo: '2023',
    vin: '3MZBPADL8PM',
  },
  { marca: 'KIA', vehiculo: 'RIO SEDAN LX', name: 'Rio', modelo: '2022', vin: '3KPA24AD5NE' },
  { marca: 'TOYOTA', vehiculo: 'COROLLA LE', name: 'Corolla', modelo: '2024', vin: '5YFB4MDE1RP' },
  { marca: 'HONDA', vehiculo: 'CR-V TOURING', name: 'CR-V', modelo: '2019', vin: '5J6RW2H93KL' },
  { marca: 'FORD', vehiculo: 'RANGER XL', name: 'Ranger', modelo: '2021', vin: '8AFWR5AA9M6' },
  { marca: 'SEAT', vehiculo: 'IBIZA STYLE', name: 'Ibiza', modelo: '2018', vin: 'VSSAJ86J5JR' },
];
export const colours = ['BLANCO', 'GRIS', 'ROJO', 'AZUL', 'NEGRO', 'PLATINO', 'VINO'];

/** Such as NRK-48-27. */
export function plates(seed: string): string {
  // I, O and Q are left out.
  const letters = 'ABCDEFGHJKLMNPRSTUVWXYZ';
  const letter = (n: number) => letters[chance(`${seed} ${n}`, letters.length)];
  // Adding 1000 to a number from 0 to 8999 always gives four digits, so both slices are two long:
  // 4827 becomes 48-27.
  const digits = String(1000 + chance(`${seed} digits`, 9000));
  return `${letter(1)}${letter(2)}${letter(3)}-${digits.slice(0, 2)}-${digits.slice(2)}`;
}
