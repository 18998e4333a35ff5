// npm run bench: how much the app loads at its start, and how long it takes on a slow phone, next to an Ionic app with
// three empty tabs (scripts/tabs-app/) built and measured in the same run.
import { type BrowserContextOptions, chromium } from '@playwright/test';
import { spawnSync } from 'node:child_process';
import { readFileSync, rmSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { join, resolve } from 'node:path';
import { brotliCompressSync } from 'node:zlib';
import { start } from '../sandbox/server.ts';
import { findChromium } from './setup.mjs';

const root = resolve(import.meta.dirname, '..');
const ROUNDS = 9;
const [FIRST, HOME] = ['ion-footer ion-button', '#coach-siniestro button'];
const phone = { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true };
type State = BrowserContextOptions['storageState'];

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

interface Output {
  inputs: Record<string, { bytesInOutput: number }>;
  imports: { path: string; kind: string }[];
  bytes: number;
}

/** Whose a source file is: a package, or a folder of the app. */
function owner(path: string) {
  const [, name] = /.*node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(path) ?? [];
  if (name) return name.replace(/^@(angular|ionic|stencil|ngrx)\/.*/, '@$1');
  return /^src\/(app\/)?[^/]+(?=\/)/.exec(path)?.[0] ?? 'src';
}

/** Prints what the scripts and styles of the first load are made of, in kB. */
function weigh(folder: string) {
  const { outputs }: { outputs: Record<string, Output> } = JSON.parse(
    readFileSync(join(folder, 'browser-stats.json'), 'utf8'),
  );
  const page = readFileSync(join(folder, 'browser/index.html'), 'utf8');
  const first = new Set(Object.keys(outputs).filter((file) => page.includes(`"${file}"`)));
  for (const file of first)
    for (const { path, kind } of outputs[file].imports)
      if (kind === 'import-statement' && path in outputs) first.add(path);

  const parts: Record<string, { raw: number; compressed: number }> = {};
  const add = (name: string, raw: number, compressed: number) => {
    parts[name] ??= { raw: 0, compressed: 0 };
    parts[name].raw += raw / 1000;
    parts[name].compressed += compressed / 1000;
  };
  for (const file of first) {
    const content = readFileSync(join(folder, 'browser', file));
    const compressed = brotliCompressSync(content).length;
    add('all', content.length, compressed);
    const inputs = Object.entries(outputs[file].inputs);
    const sum = inputs.reduce((sum, [, { bytesInOutput }]) => sum + bytesInOutput, 0);
    for (const [path, { bytesInOutput }] of inputs)
      add(owner(path), (content.length * bytesInOutput) / sum, (compressed * bytesInOutput) / sum);
  }
  const rows = Object.entries(parts).sort(([, a], [, b]) => b.compressed - a.compressed);
  for (const [name, { raw, compressed }] of rows)
    if (compressed >= 0.5)
      console.log(`${compressed.toFixed(0).padStart(6)} ${raw.toFixed(0).padStart(6)}  ${name}`);
}

/** Opens the app as on a slow phone that has never seen it, until `target` can be tapped: in ms. */
async function time(address: string, target: string, storageState?: State) {
  const context = await browser.newContext({ ...phone, storageState });
  const page = await context.newPage();
  await (await context.newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.goto(address, { waitUntil: 'commit' });
  const reached = await page.waitForFunction(
    (target) => {
      const element = document.querySelector(target);
      const { x = 0, y = 0, width = 0, height = 0 } = element?.getBoundingClientRect() ?? {};
      const top = width && document.elementFromPoint(x + width / 2, y + height / 2);
      return top && element!.contains(top) && performance.now();
    },
    target,
    { polling: 'raf' },
  );
  const ms = Number(await reached.jsonValue());
  const state = await context.storageState();
  await context.close();
  return { ms, state };
}

const zintra = build('zintra', '.');
const empty = build('tabs-app', 'scripts/tabs-app');
console.log('First load in kB, compressed and raw:');
weigh(zintra);

const servers = await Promise.all([zintra, empty].map((app) => start(0, join(app, 'browser'))));
const [app, tabs] = servers.map((s) => `http://localhost:${(s.address() as AddressInfo).port}`);
const browser = await chromium.launch({ executablePath: findChromium() });

// Someone who signed in earlier; the first start encrypts what lies here in the clear.
const entries = { phone: '5510000001', Uuid: 'bench', first: 'true' };
const localStorage = Object.entries(entries).map(([name, _value]) => ({
  name: `CapacitorStorage.${name}`,
  value: JSON.stringify({ _value }),
}));
localStorage.push({ name: 'CapacitorStorage.tutorial_seen', value: 'true' });
const { state } = await time(app, HOME, { cookies: [], origins: [{ origin: app, localStorage }] });

const times: Record<string, number[]> = { empty: [], 'first screen': [], home: [] };
for (let round = 0; round < ROUNDS; round++) {
  times.empty.push((await time(tabs, 'ion-tab-button')).ms);
  times['first screen'].push((await time(app, FIRST)).ms);
  times.home.push((await time(app, HOME, state)).ms);
}
const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1];
console.log('Until it can be tapped, next to an Ionic app with three empty tabs:');
for (const [name, values] of Object.entries(times)) {
  const ratio = median(values) / median(times.empty);
  console.log(
    `${ratio.toFixed(2).padStart(6)} ${median(values).toFixed(0).padStart(6)} ms  ${name}`,
  );
}
await browser.close();
for (const server of servers) server.close();
