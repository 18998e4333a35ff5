// npm run bench -- [filter] [--rounds 9]: how much the app loads at its start, and how long things take on a slow phone,
// next to the start of an Ionic app with three empty tabs (scripts/tabs-app/), built and measured in the same run.
import { spawnSync } from 'node:child_process';
import { rmSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { parseArgs } from 'node:util';
import { customers } from '../sandbox/customers.ts';
import { start } from '../sandbox/server.ts';
import { bareChromium } from './bare-chromium.ts';
import { weigh } from './first-load.ts';
import { hourOnMap } from './hour-on-map.ts';
import { onSlowPhone, type SlowPhone } from './slow-phone.ts';

interface Measurement {
  name: string;
  /** The start is over when this can be tapped. */
  target: string;
  /** How long the back ends take to answer, in ms. */
  latency?: number;
  signedIn?: boolean;
  /** The phone number of who is signed in, where one policy will not do. */
  customer?: string;
  /** What is timed after the start; without it, the start itself. */
  measure?: (phone: SlowPhone) => Promise<number>;
}

const TILE = '#coach-siniestro button';
const home = { target: TILE, signedIn: true };

/** Each tap, and what shows that it was answered. The usual driver is taken, so nothing is typed. */
const COLLISION_TAPS: [tapped: string, shown?: string][] = [
  [TILE, 'app-policy-card ion-button'],
  ['app-policy-card ion-button', 'app-place-picker ion-button'],
  ['app-place-step ion-footer ion-button', 'app-driver-fields ion-checkbox'],
  ['app-driver-fields ion-checkbox'],
  ...[1, 2, 3, 4].map((at): [string] => [`app-question:nth-of-type(${at}) ion-radio`]),
  ['app-colision-confirmar ion-footer ion-button', 'app-seguir-ajustador ion-header ion-button'],
];

/** Gives the ms that each tap took. As with a person, a second passes before each, in which a page finishes its drawing. */
async function reportCollision(phone: SlowPhone) {
  const times = [];
  for (const [tapped, shown] of COLLISION_TAPS) {
    await wait(1_000);
    times.push(await phone.tap(tapped, shown));
  }
  return times;
}

const measurements: Measurement[] = [
  { name: 'first screen', target: 'ion-footer ion-button' },
  { name: 'home', ...home },
  {
    name: 'longest task in the list of 50 claims (aim: 300 ms)',
    ...home,
    customer: '5520000010',
    measure: (phone) => phone.longestTask('#coach-seguimiento'),
  },
  {
    name: 'longest task in the list of 60 policies (aim: 300 ms)',
    ...home,
    customer: '5510000008',
    measure: (phone) => phone.longestTask('#coach-polizas'),
  },
  { name: 'home, answers after 300 ms (aim: 2.1 times)', ...home, latency: 300 },
  { name: 'home, silent server (aim: 4000 ms)', ...home, latency: 600_000 },
  {
    name: 'from a tap on "Colisión" to its screen',
    ...home,
    measure: (phone) => phone.tap(TILE, 'app-header ion-button'),
  },
  {
    name: `from the home to a registered collision, in ${COLLISION_TAPS.length} taps (aim: 10)`,
    ...home,
    measure: async (phone) => (await reportCollision(phone)).reduce((sum, ms) => sum + ms),
  },
  {
    name: 'the slowest screen on the way to that collision (aim: 400 ms)',
    ...home,
    measure: async (phone) => Math.max(...(await reportCollision(phone))),
  },
];

const root = resolve(import.meta.dirname, '..');
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { rounds: { type: 'string', default: '9' } },
});

function build(name: string, folder: string) {
  const output = join(root, 'test-results', name);
  rmSync(output, { recursive: true, force: true });
  const { status, stdout, stderr } = spawnSync(
    'ng',
    ['build', '--stats-json', `--output-path=${output}`],
    { cwd: join(root, folder), encoding: 'utf8' },
  );
  if (status) throw new Error(`${stdout}${stderr}`);
  return output;
}

const zintra = build('zintra', '.');
const emptyApp = build('tabs-app', 'scripts/tabs-app');
console.log('First load in kB, compressed (aim: 300) and raw:');
weigh(zintra);

const browser = bareChromium();

async function run<T>(
  app: string,
  { target, latency, signedIn, customer }: Omit<Measurement, 'name'>,
  measure: (phone: SlowPhone) => T | Promise<T>,
) {
  // An earlier run's collision would go on, and its messages would open their screens in this one.
  customers.clear();
  const server = await start(0, join(app, 'browser'), latency);
  const { url } = server;
  const storage = signedIn ? { ...signedInStorage } : {};
  if (customer) storage['CapacitorStorage.phone'] = JSON.stringify({ _value: customer });
  return onSlowPhone(browser, { url, target, storage }, measure).finally(() => server.close());
}

// Someone who signed in earlier. The first start encrypts these entries, so it is not measured.
let signedInStorage: Record<string, string> = { 'CapacitorStorage.tutorial_seen': 'true' };
for (const [name, _value] of Object.entries({ phone: '5510000001', Uuid: 'bench', first: 'true' }))
  signedInStorage[`CapacitorStorage.${name}`] = JSON.stringify({ _value });
signedInStorage = await run(zintra, home, (phone) => phone.storage());

const empty: Measurement = { name: 'three empty tabs', target: 'app-tab p' };
const chosen = measurements.filter(({ name }) => name.includes(positionals[0] ?? ''));
const times = new Map([empty, ...chosen].map((measurement) => [measurement, [] as number[]]));
// In turns, so that a busy moment of the machine hits all alike.
for (let round = 0; round < Number(values.rounds); round++)
  for (const [measurement, found] of times) {
    const measure = measurement.measure ?? ((phone: SlowPhone) => phone.startTime);
    found.push(await run<number>(measurement === empty ? emptyApp : zintra, measurement, measure));
  }
void browser('Browser.close'); // the browser may end before it answers

const median = (all: number[]) => all.sort((a, b) => a - b)[all.length >> 1];
console.log("Until it can be tapped, as a multiple of the empty app's start and in ms:");
for (const [{ name }, found] of times) {
  const ratio = median(found) / median(times.get(empty)!);
  console.log(`${ratio.toFixed(2).padStart(6)} ${median(found).toFixed(0).padStart(6)}  ${name}`);
}

const HOUR = "an hour on the adjuster's map (aim: under 5 MB, no request after leaving)";
if (HOUR.includes(positionals[0] ?? '')) {
  const { megabytes, requests } = await hourOnMap(join(zintra, 'browser'));
  console.log(`${megabytes.toFixed(2).padStart(6)} MB, ${requests} requests  ${HOUR}`);
}
