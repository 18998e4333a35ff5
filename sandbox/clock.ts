import {
  causes,
  type Claim,
  type Help,
  helperKey,
  type Kind,
  PROVIDER_NAME,
  reportNumber,
  type State,
  states,
} from './claims.ts';
import { type ClaimFields, type Customer, push } from './customers.ts';
import { isoDay, time } from './invented.ts';
import { moveFiles } from './ptcrm.ts';
import { enterWorkshop } from './repair.ts';
import { type Point, trip } from './roads.ts';

const started = Date.now();
export const clock = { speed: 1 };

/** Each customer has a time of his own, which the control address can put forward. */
export const now = ({ ahead }: Customer) => (Date.now() - started) * clock.speed + ahead;

const second = 1000;
const minute = 60_000;
type Scene = Claim['scene'];

interface Step {
  due(scene: Scene): number;
  state?: State;
  code?: string;
  data?(claim: Claim): object;
}

const assigned = (claim: Claim) => ({
  ajustador: helperKey(claim),
  ...arrived(claim),
  tiempoEstimadoArribo: Math.ceil(route(claim).minutes),
});
const arrived = ({ scene: { helper } }: Claim) => ({
  nombreAjustador: helper.nombre,
  placas: helper.placas,
});
const arrival = (scene: Scene) => scene.left! + scene.trip!.minutes * minute;

const adjuster: Step[] = [
  { due: ({ began }) => began! + 20 * second, state: 'on the way', code: 'AAJU', data: assigned },
  {
    due: ({ left }) => left! + 15 * second,
    code: 'SAJU',
    data: () => ({ mensaje: 'Tu ajustador va en camino' }),
  },
  { due: arrival, state: 'arrived', code: 'ARRAJU', data: arrived },
  { due: (scene) => arrival(scene) + 20 * minute, state: 'attended' },
];
/** A collision's visit is short, so that its workshop follows while one watches. */
const collision: Step[] = [
  ...adjuster.slice(0, 3),
  { due: (scene) => arrival(scene) + minute, state: 'attended' },
];
/** After the adjuster's visit the investigation folder is asked for, the car is looked for, and at last given up. */
const stolenCar: Step[] = [
  ...adjuster.slice(0, 3),
  ...(['attended', 'car found', 'car not found', 'car lost'] as const).map((state, n) => ({
    due: (scene: Scene) => arrival(scene) + Math.max(n, 1) * minute,
    state,
  })),
];
const searching = (monitor: string): Step => ({
  due: ({ began }) => began! + 8 * second,
  code: 'RAVB',
  data: () => ({ monitor }),
});
const provider: Step[] = [
  searching('WUNT'),
  {
    due: ({ began }) => began! + 20 * second,
    state: 'ASIGNADO',
    code: 'APROV',
    data: (claim) => ({
      ...assigned(claim),
      nombreAjustador: PROVIDER_NAME,
      fechaAsignacion: `${isoDay()} ${time().slice(0, 5)}`,
    }),
  },
  { due: arrival, state: 'ARRIBO', code: 'ARRGRUA' },
  { due: (scene) => arrival(scene) + 20 * minute, state: 'CERRADO' },
];

const roadside: Record<Help, Step[]> = {
  tracked: provider,
  untracked: provider,
  generic: provider,
  adjuster: [searching('DEX'), ...adjuster],
  appointment: [searching('WUNT'), { due: ({ began }) => began! + 20 * second, state: 'CITA' }],
};

/** Takes all steps that are due, with their push messages. */
export function move(customer: Customer) {
  moveFiles(customer);
  for (const claim of customer.claims) {
    askForShop(customer, claim);
    const { scene } = claim;
    if (scene.began === undefined || scene.cancelled) continue;
    const byAdjuster =
      { [causes.collision]: collision, [causes.theft]: stolenCar }[claim.causa] ?? adjuster;
    const steps = claim.descripcionTipoAV ? roadside[scene.help] : byAdjuster;
    while (scene.stepsDone < steps.length) {
      const { due, state, code, data } = steps[scene.stepsDone];
      if (due(scene) > now(customer)) break;
      scene.stepsDone++;
      if (scene.left === undefined && state) {
        route(claim);
        scene.left = due(scene);
      }
      if (state) Object.assign(claim, states[state](scene.helper));
      if (code) push(customer, code, { reporte: claim.reporte, ...data?.(claim) });
    }
    enterWorkshop(customer, claim);
  }
}

/** The wait begins once the customer's phone listens: it ignores a message about a claim that it has not loaded. */
function askForShop(customer: Customer, { reporte, scene }: Claim) {
  if (!scene.needsShop || scene.cancelled || !customer.pushToken) return;
  scene.shopDue ??= now(customer) + 30 * second;
  if (scene.shopDue > now(customer)) return;
  scene.needsShop = false;
  push(customer, 'SELCRIS', { reporteXOLA: reporte });
}

/** A claim that the customer reports; an express adjustment waits for his choice. */
export function report(customer: Customer, kind: Kind, changes: ClaimFields): Claim {
  const claim = customer.claim(kind, 'searching', {
    ...changes,
    // Not that of a claim before the last start, whose record may still be on the phone.
    reporte: reportNumber(String(Date.now())),
  });
  if (kind === 'roadside' && claim.scene.help === 'adjuster') {
    // A tow truck or a locksmith is always a provider; of an adjuster the providers' dispatch knows nothing.
    if (/GRUA|CERRAJERO/.test(claim.descripcionTipoAV ?? '')) claim.scene.help = 'tracked';
    else claim.av = {};
  }
  if (!claim.ajusteExpress) begin(customer, claim);
  return claim;
}

/** From here on the claim moves by itself. */
export function begin(customer: Customer, { scene }: Claim) {
  scene.began ??= now(customer);
}

function route({ reporte, scene }: Claim) {
  const { at } = scene;
  const side = +reporte.at(-1)! % 2 ? 0.005 : -0.005;
  scene.from ??= { lat: at.lat + side, lng: at.lng + 0.004 };
  return (scene.trip ??= trip(scene.from, at));
}

/** Where the helper is; in a claim that stands still, a part of the way. */
export function helperAt(customer: Customer, claim: Claim): Point & { minutes: number } {
  const { minutes, at } = route(claim);
  const { left } = claim.scene;
  const arrived = !claim.seguir && !/ASIGNADO|PENDIENTE ARRIBO/.test(claim.av.status ?? '');
  let part = left === undefined ? 0.3 : (now(customer) - left) / minute / minutes;
  if (arrived) part = 1;
  return { ...at(part), minutes: minutes * Math.max(1 - part, 0) };
}

/** The customer moved the place of the claim: the helper turns there. */
export function moveClaim(customer: Customer, claim: Claim, to: Point) {
  const { lat, lng } = helperAt(customer, claim);
  Object.assign(claim.scene, { at: to, from: { lat, lng }, trip: undefined });
  if (claim.scene.left !== undefined) claim.scene.left = now(customer);
  route(claim);
}
