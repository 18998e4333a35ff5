import { chance, choose, colours, day, fullName, person, plates } from './invented.ts';
import type { LegalTags } from './legal.ts';
import type { Repair } from './repair.ts';
import type { Point, Trip } from './roads.ts';

export const causes = {
  collision: '27 COLISION',
  glass: '17 ROTURA DE CRISTALES',
  flood: '09 INUNDACION',
  hail: '05 HURACAN Y GRANIZO',
  'rolled finishedBy': '11 VOLCADURA',
  'partial theft': '34 ROBO PARCIAL',
  theft: '01 ROBO TOTAL',
  roadside: '51 ASISTENCIA VIAL',
};
export type Kind = keyof typeof causes;

/** The roadside services by their names in a request; then as the list of open claims has them. */
export const services: Record<string, string> = {
  GRUA: 'GRUA',
  LLANTAS: 'CAMBIO DE LLANTA',
  LLAVES: 'CERRAJERO',
  GASOLINA: 'ENVIO DE GASOLINA',
  PASO_CORRIENTE: 'PASO DE CORRIENTE',
};

/** How the dispatch serves a request for roadside help. */
export type Help = 'tracked' | 'untracked' | 'generic' | 'adjuster' | 'appointment';

export const PROVIDER_NAME = 'GRUAS Y AUXILIO DEL CENTRO';

/** The adjuster or the provider. */
const newHelper = (seed: string) => ({
  clave: String(20000 + chance(`${seed} helper`, 70000)),
  nombre: fullName(person(`${seed} helper`)),
  placas: plates(`${seed} helper`),
  vehiculo: choose(['NISSAN MARCH', 'CHEVROLET BEAT', 'FORD F-350'], `${seed} helper`),
  color: choose(colours, `${seed} helper`),
});

/** A claim: what the list of open claims gives, and then what other operations know of it. */
export function newClaim(seed: string) {
  const places = [
    { lat: 19.4189, lng: -99.1626 },
    { lat: 19.3907, lng: -99.1745 },
    { lat: 20.6736, lng: -103.3704 },
    { lat: 25.6694, lng: -100.3098 },
  ];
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
    citas: null as object[] | null,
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

    /** Fields of the provider's status that differ from what the state gives. */
    av: {} as { status?: string | null; [field: string]: unknown },
    scene: {
      at: choose<Point>(places, seed),
      helper: newHelper(seed),
      help: 'tracked' as Help,
      /** Where the helper sets out: about a kilometre away, unless given. */
      from: undefined as Point | undefined,
      trip: undefined as Trip | undefined,
      /** The customer's time of the report; a claim without it stands still. */
      began: undefined as number | undefined,
      /** The customer's time when the helper set out. */
      left: undefined as number | undefined,
      /** Glass: the customer is still to be asked for a shop, and his time when that happens. */
      needsShop: false,
      shopDue: undefined as number | undefined,
      repair: {} as Repair,
      stepsDone: 0,
      cancelled: false,
      secondAttention: false,
      /** What differs from the usual legal case; null: the office does not find it. */
      legal: {} as LegalTags | null,
    },
  };
}
export type Claim = ReturnType<typeof newClaim>;
type Helper = Claim['scene']['helper'];

export const helperKey = ({ scene }: Claim) =>
  scene.help === 'generic' ? '95555' : scene.helper.clave;

/** A claim as the list of open claims gives it. */
export const entry = (claim: Claim) => ({ ...claim, av: undefined, scene: undefined });

const assignedTo = ({ clave, nombre }: Helper) => ({ claveAjustador: clave, asignado: nombre });
const finishedBy = (helper: Helper) => ({
  ...assignedTo(helper),
  ajuste: false,
  seguir: false,
  fechaTerminoAjuste: day(),
});

const appointment = () => ({ cita: true, citas: [{ fechaCita: day(1), horaCita: '10:30' }] });

/** The provider's own words, as he spells them. */
const provider = (status: string) => () => ({ av: { status } });
const providerFinished = (status: string) => () => ({ av: { status }, fechaTerminoAjuste: day() });

/** Where a claim can stand, and the fields that say so. */
export const states = {
  searching: () => ({}),
  'on the way': (helper: Helper) => ({ ...assignedTo(helper), ajuste: true, seguir: true }),
  arrived: (helper: Helper) => ({ ...assignedTo(helper), ajuste: true, seguir: false }),
  attended: finishedBy,
  express: () => ({ ajusteExpress: true }),
  appointment,
  'total loss': (helper: Helper) => ({ ...finishedBy(helper), pt: true }),
  repair: (helper: Helper) => ({ ...finishedBy(helper), reparacion: true, statusReparacion: '3' }),
  legal: (helper: Helper) => ({ ...finishedBy(helper), juridico: true }),
  'car not found': (helper: Helper) => ({ ...assignedTo(helper), escenarioRobo: '1' }),
  'car lost': (helper: Helper) => ({ ...assignedTo(helper), escenarioRobo: '2', pt: true }),
  'car found': (helper: Helper) => ({ ...assignedTo(helper), escenarioRobo: '3' }),
  'car brought back': (helper: Helper) => ({ ...assignedTo(helper), escenarioRobo: '7' }),

  'PENDIENDE ASIGNAR': provider('PENDIENDE ASIGNAR'),
  PENDIENTE: provider('PENDIENTE'),
  'PENDIENDE CONFIRMAR': provider('PENDIENDE CONFIRMAR'),
  ASIGNADO: provider('ASIGNADO'),
  'PENDIENTE ARRIBO': provider('PENDIENTE ARRIBO'),
  ARRIBO: provider('ARRIBO'),
  'PENDIENTE TERMINO': provider('PENDIENTE TERMINO'),
  CITA: () => ({ ...appointment(), av: { status: 'CITA' } }),
  CERRADO: providerFinished('CERRADO'),
  'NO ATENCION': providerFinished('NO ATENCION'),
  CANCELADO: providerFinished('CANCELADO'),
} satisfies Record<string, (helper: Helper) => Partial<Claim>>;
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
