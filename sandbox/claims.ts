import { chance, choose, day, fullName, person, plates } from './invented.ts';

export const causes = {
  collision: '27 COLISION',
  glass: '17 ROTURA DE CRISTALES',
  flood: '09 INUNDACION',
  hail: '05 HURACAN Y GRANIZO',
  'partial theft': '34 ROBO PARCIAL',
  theft: '01 ROBO TOTAL',
  roadside: '51 ASISTENCIA VIAL',
};
export type Kind = keyof typeof causes;

const adjuster = (seed: string) => ({
  claveAjustador: String(20000 + chance(seed, 9000)),
  asignado: fullName(person(`${seed} adjuster`)),
});
const over = { ajuste: false, seguir: false, fechaTerminoAjuste: day(-1) };

/** Where a claim can stand: what its entry in the list of open claims says then. */
export const states = {
  searching: () => ({ ajuste: false }),
  'on the way': (seed: string) => ({ ajuste: true, seguir: true, ...adjuster(seed) }),
  arrived: (seed: string) => ({ ajuste: true, ...adjuster(seed) }),
  attended: (seed: string) => ({ ...adjuster(seed), ...over }),
  'total loss': (seed: string) => ({ ...adjuster(seed), ...over, pt: true }),
  repair: (seed: string) => ({ ...adjuster(seed), ...over, reparacion: true }),
  legal: (seed: string) => ({ ajuste: true, ...adjuster(seed), juridico: true }),
} satisfies Record<string, (seed: string) => object>;
export type State = keyof typeof states;

const used = new Set<string>();
/** 11 digits, the third and fourth the year. */
export function reportNumber(seed: string): string {
  let number = chance(seed, 10_000_000);
  const text = () => `04${day().slice(-2)}${String(number).padStart(7, '0')}`;
  while (used.has(text())) number = (number + 1) % 10_000_000;
  used.add(text());
  return text();
}

/** A claim as the list of open claims gives it. */
export function newClaim(seed: string) {
  return {
    reporte: '',
    numReporte: '',
    poliza: '',
    inciso: '',
    causa: causes.collision,
    tipo: '',
    ajuste: false,
    ajusteExpress: false,
    asignado: null as string | null,
    claveAjustador: null as string | null,
    seguir: false,
    cita: false,
    citas: null as unknown,
    fechaReporte: day(),
    fechaTerminoAjuste: null as string | null,
    telefono: '',
    vehiculo: null as string | null,
    reparacion: false,
    statusReparacion: null as string | null,
    juridico: false,
    pt: false,
    robo: false,
    escenarioRobo: '',
    claveTipoAV: null as string | null,
    descripcionTipoAV: null as string | null,
    mensaje: '',
    /** What the list does not tell. */
    scene: { at: choose(places, seed), plates: plates(`${seed} adjuster`) },
  };
}
export type Claim = ReturnType<typeof newClaim>;
export const entry = (claim: Claim) => ({ ...claim, scene: undefined });

const places = [
  { lat: 19.4189, lng: -99.1626 },
  { lat: 19.3907, lng: -99.1745 },
  { lat: 20.6736, lng: -103.3704 },
  { lat: 25.6694, lng: -100.3098 },
];
