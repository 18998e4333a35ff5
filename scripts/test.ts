// npm test: everything that has to hold, side by side where it can, a line for each step.
import { spawn } from 'node:child_process';
import { stripVTControlCharacters } from 'node:util';

interface Step {
  command: string;
  /** What to do when it fails. */
  advice: string;
  /** How its runner words the number of tests that passed or failed. */
  count?: (result: 'pass' | 'fail') => RegExp;
}

const checks: Record<string, Step> = {
  types: { command: 'npm run -s types', advice: 'Run alone: npm run types' },
  lint: { command: 'npm run -s lint', advice: 'Formatting is mended by: npm run format' },
  'unit tests': {
    command: 'ng test',
    advice: 'Run one file alone: npm run unit -- --include FILE',
    count: (result) => new RegExp(`^ *Tests .*?(\\d+) ${result}ed`, 'm'),
  },
  'sandbox and scripts': {
    command: 'node --test "sandbox/**/*.test.ts" "scripts/**/*.test.ts"',
    advice: 'Run one file alone: npx node --test FILE',
    count: (result) => new RegExp(`^ℹ ${result} (\\d+)`, 'm'),
  },
  build: { command: 'npm run -s build', advice: 'Run alone: npm run build' },
};
const journeys: Step = {
  command: 'npm run -s e2e',
  advice:
    'Run one alone: npm run build && npm run e2e -- FILE --trace on; pictures and traces are in test-results/',
  count: (result) => new RegExp(`^ *(\\d+) ${result}ed`, 'm'),
};

const tests = { pass: 0, fail: 0 };
const failed: string[] = [];

async function run(name: string, { command, advice, count }: Step) {
  const start = performance.now();
  const child = spawn(command, { shell: true });
  let output = '';
  for (const stream of [child.stdout, child.stderr]) stream.on('data', (text) => (output += text));
  const code = await new Promise((done) => child.on('close', done));
  output = stripVTControlCharacters(output);
  for (const result of ['pass', 'fail'] as const)
    tests[result] += Number((count && output.match(count(result))?.[1]) ?? 0);
  const seconds = ((performance.now() - start) / 1000).toFixed(0);
  console.log(`${code === 0 ? '✔' : '✘'} ${name} (${seconds} s)`);
  if (code === 0) return;
  console.log(`${output}\n${advice}\n`);
  failed.push(name);
}

await Promise.all(Object.entries(checks).map(([name, step]) => run(name, step)));
if (!failed.includes('build')) await run('journeys', journeys);
if (failed.length) console.log(`Failed: ${failed.join(', ')}`);
console.log(`${tests.pass} passed, ${tests.fail} failed`);
process.exitCode = failed.length ? 1 : 0;
