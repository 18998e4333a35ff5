// npm run bench: how much the app loads at its start, and how long it takes on a slow phone, next to an Ionic app with
// three empty tabs (scripts/tabs-app/) built and measured in the same run.
import { spawnSync } from 'node:child_process';
import { readFileSync, rmSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { join, resolve } from 'node:path';
import { brotliCompressSync } from 'node:zlib';
import { start } from '../sandbox/server.ts';
import { bareChromium } from './bare-chromium.ts';

const root = resolve(import.meta.dirname, '..');
const ROUNDS = 9;
/** How long a back end takes to answer on the road, in ms. */
const LATENCY = 300;
const [EMPTY, FIRST, HOME] = ['app-tab p', 'ion-footer ion-button', '#coach-siniestro button'];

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

/** Runs in the page: the time of the first frame that shows `target` where a finger reaches it. */
function usable(target: string) {
  return new Promise((resolve) => {
    const look = () => {
      const element = document.querySelector(target);
      const { x = 0, y = 0, width = 0, height = 0 } = element?.getBoundingClientRect() ?? {};
      const top = width && document.elementFromPoint(x + width / 2, y + height / 2);
      if (!top || !element!.contains(top) || !element!.checkVisibility({ opacityProperty: true }))
        return void requestAnimationFrame(look);
      const { port1, port2 } = new MessageChannel(); // heard once the frame is drawn
      port1.onmessage = () => resolve(performance.now());
      port2.postMessage(0);
    };
    new MutationObserver((_, observer) => {
      if (!document.querySelector(target)) return;
      observer.disconnect();
      requestAnimationFrame(look);
    }).observe(document, { childList: true, subtree: true });
  });
}

/** Opens the app as on a slow phone that has none of its code cached, until `target` can be tapped: in ms. */
async function time(url: string, target: string, store = {}) {
  const { browserContextId } = await browser('Target.createBrowserContext');
  const { targetId } = await browser('Target.createTarget', {
    url: 'about:blank',
    browserContextId,
  });
  const { sessionId } = await browser('Target.attachToTarget', { targetId, flatten: true });
  const page = (method: string, params = {}) => browser(method, params, sessionId);
  const ask = async (expression: string) =>
    (await page('Runtime.evaluate', { expression, awaitPromise: true, returnByValue: true })).result
      .value;

  await page('Page.enable');
  await page('Emulation.setDeviceMetricsOverride', {
    width: 390,
    height: 844,
    deviceScaleFactor: 1,
    mobile: true,
  });
  await page('Emulation.setTouchEmulationEnabled', { enabled: true });
  await page('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page('Page.addScriptToEvaluateOnNewDocument', {
    source: `Object.assign(localStorage, ${JSON.stringify(store)}); usable = (${usable})('${target}')`,
  });
  await page('Page.navigate', { url });
  const ms: number = await ask(
    'Promise.race([usable, new Promise((end) => setTimeout(end, 60_000))])',
  );
  if (!ms) throw new Error(`${target} could not be tapped`);
  const stored = await ask('({ ...localStorage })');
  await browser('Target.disposeBrowserContext', { browserContextId });
  return { ms, stored };
}

const zintra = build('zintra', '.');
const empty = build('tabs-app', 'scripts/tabs-app');
console.log('First load in kB, compressed and raw:');
weigh(zintra);

const servers = await Promise.all(
  [zintra, zintra, empty].map((app, at) => start(0, join(app, 'browser'), at === 1 ? LATENCY : 0)),
);
const [app, far, tabs] = servers.map(
  (s) => `http://localhost:${(s.address() as AddressInfo).port}`,
);
const browser = bareChromium();

// Someone who signed in earlier; the first start encrypts what lies here in the clear.
const entries = Object.entries({ phone: '5510000001', Uuid: 'bench', first: 'true' }).map(
  ([name, _value]) => [`CapacitorStorage.${name}`, JSON.stringify({ _value })],
);
entries.push(['CapacitorStorage.tutorial_seen', 'true']);
const { stored } = await time(app, HOME, Object.fromEntries(entries));

const starts: Record<string, Parameters<typeof time>> = {
  empty: [tabs, EMPTY],
  'first screen': [app, FIRST],
  home: [app, HOME, stored],
  [`home, answers after ${LATENCY} ms`]: [far, HOME, stored],
};
const times: Record<string, number[]> = {};
for (let round = 0; round < ROUNDS; round++)
  for (const [name, how] of Object.entries(starts))
    (times[name] ??= []).push((await time(...how)).ms);
const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1];
console.log('Until it can be tapped, next to an Ionic app with three empty tabs:');
for (const [name, values] of Object.entries(times)) {
  const ratio = median(values) / median(times.empty);
  console.log(
    `${ratio.toFixed(2).padStart(6)} ${median(values).toFixed(0).padStart(6)} ms  ${name}`,
  );
}
await browser('Browser.close');
for (const server of servers) server.close();
